import { sprite, views } from '../kit/index.ts';

/** The two pictures of red points: a plain one, and one that attracts more attention. */
export const redDots = views('ui', {
  'common/redDot/RedDot1': sprite('', 'common:icon/dot'),
  'common/redDot/RedDot2': sprite('', 'common:icon/dot-new'),
});
