import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZDungeon', name: '出征', picture: 'home/next', at: 'start' });
