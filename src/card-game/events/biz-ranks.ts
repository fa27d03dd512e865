import { withPanel } from '../panels/panel.ts';
import { asGained } from '../rules/goods.ts';
import { privilegeOf, vipAt, yuanFor } from '../rules/ranks.ts';
import { Board } from '../tables/enums/events.ts';
import { VipPrivilege } from '../tables/enums/shops.ts';
import { APP, GetMilitaryName, ItemIDEnum, registerController } from '../toolbox/index.ts';
import { type BoardLook, boardRows, takeAll } from './board-rows.ts';

const nameOf = (vip: number) => GetMilitaryName(vip + 1);

/** Privileges of the rank that this sum of payments gives. */
function gainsOf(yuan: number): string {
  const of = (type: VipPrivilege) => privilegeOf(vipAt(yuan), type);
  return `金币多${of(VipPrivilege.Vip_GJMoney) / 10}%，每关重来${of(VipPrivilege.Vip_28)}次`;
}

const ranks: BoardLook = {
  board: Board.Ranks,
  name: (yuan) => nameOf(vipAt(yuan)),
  texts: [],
  describe: gainsOf,
};

/**
 * The player's rank, which rises with payments, and the reward for each rank. Payments and privileges: `VIPConfig` in
 * `content/card-game/tables/shops.ts`. Each reward is given once: `event-steps.ts` beside it.
 */
class BIZRanks extends withPanel((panel) => {
  const { vip, vipExp } = APP.DATA.Role;
  const next = yuanFor(vip + 1);
  const [gift] = APP.DATA.EventBoards.steps(Board.Ranks).filter(({ needs = 0 }) => needs > vipExp);
  return {
    title: '军衔',
    line: '衔越高，起得越体面',
    scene: 'ranks',
    purse: [ItemIDEnum.Ticket, ItemIDEnum.Gem],
    state: {
      text: nameOf(vip),
      progress: next ? { now: vipExp, all: next, text: `${vipExp}/${next}元` } : undefined,
      hint: next ? undefined : '再往上就得值夜班了',
      next: gift && { text: '升一级送', goods: asGained(gift.goods) },
    },
    rows: boardRows(panel, ranks),
    next: takeAll(panel, [ranks]),
  };
}) {}

registerController('BIZRanks', BIZRanks);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRanks: BIZRanks;
  }
}
