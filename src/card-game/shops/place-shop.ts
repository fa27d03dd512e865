/*
 * Registers the shop's place on import, with news if any page has some.
 */
import { registerPlace } from '../ground/places.ts';
import { shopNews } from './news.ts';

registerPlace({
  screen: 'BIZCardShop',
  name: '商店',
  picture: 'place/shop',
  at: 'event',
  order: 4,
  hasNews: () => Object.values(shopNews).some((hasNews) => hasNews!()),
});
