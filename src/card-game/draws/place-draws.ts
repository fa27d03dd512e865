import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { DrawType } from '../tables/enums/cards.ts';

const TICKET = 21;

registerPlace({
  screen: 'BIZGachaMain',
  name: '抽卡',
  picture: 'home/draws',
  at: 'draw',
  hasNews: () =>
    APP.DATA.ItemBag.GetCount(TICKET) > 0 ||
    [DrawType.card, DrawType.exclusice].some((type) => APP.DATA.CardDraws.AllActPoolNeedShowRedot(type)),
});
