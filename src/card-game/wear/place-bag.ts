/*
 * Registers the bag among the places on loading; one red point decides whether it has news.
 */
import { lit } from '../data/red-points/red-points.ts';
import { registerPlace } from '../ground/places.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

registerPlace({
  screen: 'BIZCardBag',
  name: '背包',
  picture: 'place/bag',
  at: 'row',
  order: 5,
  hasNews: lit(Type.Box_Show_In_Bag),
});
