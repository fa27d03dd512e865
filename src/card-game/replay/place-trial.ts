/*
 * Registers a place for `BIZTrialFight`, whose module is imported for its side effects.
 */
import { registerPlace } from '../ground/places.ts';
import './screens/biz-trial-fight.ts';

registerPlace({ screen: 'BIZTrialFight', name: '练手', picture: 'face/rooster', at: 'row', order: 90 });
