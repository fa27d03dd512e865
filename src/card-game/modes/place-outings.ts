/*
 * Registers the outings place, which has news as soon as one of the functions in `outingNews`
 * returns true.
 */
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { outingNews } from './outing-news.ts';

registerPlace({
  screen: 'BIZOutings',
  name: '出门走走',
  picture: 'place/outing',
  at: 'row',
  order: 6,
  opensWith: FunctionType.Outings,
  hasNews: () => Object.values(outingNews).some((hasNews) => hasNews()),
});
