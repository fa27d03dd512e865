/*
 * Registers the draw festival's place on import, but reads APP.DATA only when hasNews is called.
 */
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';

registerPlace({
  screen: 'BIZDrawActivity',
  name: '抽卡节',
  picture: 'place/festival',
  at: 'row',
  order: 8,
  opensWith: FunctionType.DrawFestival,
  hasNews: () => APP.DATA.DrawFestivals.hasNews,
});
