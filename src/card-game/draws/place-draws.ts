/*
 * Importing this module registers the entry to the draw screen.
 */
import { isLit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

registerPlace({
  screen: 'BIZGachaMain',
  name: '抽卡',
  picture: 'home/draws',
  at: 'draw',
  // A single ticket in the bag is enough, and then neither red point is checked.
  hasNews: () =>
    APP.DATA.ItemBag.GetCount(ItemIDEnum.DrawTicket) > 0 ||
    isLit(Type.DrawCardAct) ||
    isLit(Type.EnouchDrawCore_shine),
});
