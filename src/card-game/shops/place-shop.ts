import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZCardShop',
  name: '商店',
  picture: 'place/shop',
  at: 'event',
  order: 4,
  hasNews: () => APP.DATA.DailyGift.ISShowRedPoint() || APP.DATA.CardPackages.HaveNewGift(),
});
