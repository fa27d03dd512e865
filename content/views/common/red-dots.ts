import { sprite, views } from '../kit/index.ts';

/** They say that something waits: the plain one, and the one that calls for more attention. */
export const redDots = views('ui', {
  'common/redDot/RedDot1': sprite('', 'common:icon/dot'),
  'common/redDot/RedDot2': sprite('', 'common:icon/dot-new'),
});
