/*
 * Registers the card list as a place on the ground, first in its row by order.
 */
import { hasCardActions } from '../data/cards/card-actions.ts';
import { isAnyLit } from '../data/red-points/red-points.ts';
import { registerPlace } from '../ground/places.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

registerPlace({
  screen: 'BIZCardList',
  name: '卡牌',
  picture: 'place/cards',
  at: 'row',
  order: 1,
  // Passed as a function, so the answer follows the data at each call.
  hasNews: () => hasCardActions() || isAnyLit([Type.Skin_NotWared, Type.GirlGift]),
});
