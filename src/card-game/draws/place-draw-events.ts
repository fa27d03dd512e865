import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZDrawActivity',
  name: '抽卡节',
  picture: 'place/festival',
  at: 'row',
  order: 5,
  hasNews: () => APP.DATA.DrawFestivals.hasNews,
});
