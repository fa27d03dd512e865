import { isLit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

const TICKET = 21;

registerPlace({
  screen: 'BIZGachaMain',
  name: '抽卡',
  picture: 'home/draws',
  at: 'draw',
  hasNews: () =>
    APP.DATA.ItemBag.GetCount(TICKET) > 0 || isLit(Type.DrawCardAct) || isLit(Type.EnouchDrawCore_shine),
});
