/*
 * Builds the panel of an outing from the state in `CoopInvitation`. The rows come in three groups:
 * cards to invite as partner, baskets with their tasks, and the pass. Each builder gets the same
 * `refresh`, which it hands to its request as the callback, so that the panel is built again from
 * the changed state. The large button claims pass rewards while there are some, and otherwise
 * leaves the panel.
 */
import { withMode } from '../panels/mode-panel.ts';
import type { PanelRow } from '../panels/panel.ts';
import { CoopTaskConfig } from '../tables/camp.ts';
import {
  APP,
  faceOf,
  GetAwardsByDropId,
  ItemIDEnum,
  plainName,
  registerController,
  roughTime,
} from '../toolbox/index.ts';

/**
 * Texts by the last digit of a task's id, counted from 1: id 12 gives 12 % 10 - 1 = 1, the second
 * text. A last digit without a text gives an empty line.
 */
const KINDS = ['赢几场', '开几个箱子', '走到几次终点'];
/** Reward group of the pass, shown as an example: each level gives the same as its basket. */
const passGoods = () => CoopTaskConfig.rows()[0]?.CommonDrop ?? 0;

/** Golden cards of the player: he chooses one as a partner for the whole outing. */
function partners(refresh: () => void): PanelRow[] {
  const { CoopInvitation } = APP.DATA;
  return CoopInvitation.partners().map(({ id, cfg }) => ({
    picture: faceOf(id),
    rarity: cfg.Rarity,
    name: cfg.name,
    text: '请它同行，箱子里多它的东西',
    goods: CoopInvitation.partnerRewards(id).map((value) => ({ value, size: 1 })),
    action: { text: '同行', go: () => CoopInvitation.SetGirl(id, refresh) },
  }));
}

function baskets(refresh: () => void): PanelRow[] {
  const { CoopInvitation } = APP.DATA;
  // Ids of the baskets that are still to be taken. A basket missing from this list counts as
  // taken, so without `info` they all do.
  const waiting = CoopInvitation.info?.cubeids ?? [];
  return CoopTaskConfig.rows().map(({ CubeID, TaskID, CommonDrop }) => {
    const tasks = TaskID.flatMap((id) => CoopInvitation.GetTask(id) ?? []);
    // The basket shows one task at a time: the first that isn't claimed yet, or the last one when
    // all are claimed. It is undefined only if no task was found, and then there is no progress
    // bar.
    const open = tasks.find(({ taskid }) => !CoopInvitation.isGetedTask(taskid)) ?? tasks.at(-1);
    const isTaken = !waiting.includes(CubeID);
    const go = () => CoopInvitation.GetMapReward(CubeID, refresh);
    return {
      picture: 'item/basket',
      rarity: CubeID,
      name: `第${CubeID}个野餐篮`,
      text: isTaken ? '吃完了，篮子还香着' : (KINDS[((open?.taskid ?? 1) % 10) - 1] ?? ''),
      progress: open && !isTaken ? { now: open.process, all: open.target } : undefined,
      goods: GetAwardsByDropId(CommonDrop).slice(0, 2),
      action: {
        text: isTaken ? '吃过了' : '打开',
        go: !isTaken && CoopInvitation.canTake(CubeID) ? go : undefined,
      },
    };
  });
}

/** The pass: doubles the level rewards, and adds pieces of the partner to each. */
function pass(refresh: () => void): PanelRow {
  const { CoopInvitation } = APP.DATA;
  const { Price = 0 } = CoopInvitation.passOffer ?? {};
  const isBought = CoopInvitation.isPassBought;
  const partner = CoopInvitation.info?.knightid ?? 0;
  // Without a partner the id is 0. A falsy result adds no piece to the goods below, so they are
  // just the first two of the level reward.
  const piece = CoopInvitation.RestructureData(partner, 1);
  return {
    picture: 'item/ticket',
    rarity: 4,
    name: '双人野餐垫',
    text: partner ? '升级礼都拿双份，再送同伴的碎片' : '升级礼都拿双份。先请一位同行',
    goods: [...GetAwardsByDropId(passGoods()).slice(0, 2), ...(piece ? [{ value: piece, size: 1 }] : [])],
    action: isBought
      ? { text: '铺好了' }
      : {
          text: '铺上',
          price: { value: ItemIDEnum.Ticket, size: Price },
          go: () => CoopInvitation.BuyWarToken(refresh),
        },
  };
}

/**
 * The outing's tasks, baskets and pass. Goods: `content/card-game/tables/modes/walks.ts`; price of the pass:
 * `offers.ts` in `content/card-game/tables`. All start again with the next outing: `server/card-game/modes/coop.ts`.
 */
class BIZCoopTasks extends withMode(
  (then) => APP.DATA.CoopInvitation.GetUserData(then),
  (panel) => {
    const { CoopInvitation } = APP.DATA;
    const { knightid = 0, battlelevel = 0 } = CoopInvitation.info ?? {};
    const refresh = () => panel.Refresh();
    // The level is measured against the number of config rows, so 3 levels with 10 rows fill three
    // tenths of the bar.
    return {
      title: '野餐篮',
      line: knightid ? `${plainName(knightid)}同行，箱子里多它的东西` : '走得越远，吃得越多',
      scene: 'picnic',
      state: {
        text: `郊游${battlelevel}级`,
        note: `剩${roughTime(CoopInvitation.GetEndTime() - APP.TIME.Now())}`,
        progress: { now: battlelevel, all: CoopTaskConfig.rows().length },
        next: {
          text: '每升一级再送',
          goods: GetAwardsByDropId(passGoods()).slice(0, 3),
        },
      },
      rows: [...partners(refresh), ...baskets(refresh), pass(refresh)],
      next: CoopInvitation.canTakePass()
        ? { text: '领升级礼', go: () => CoopInvitation.GetWarTokenReward(0, 0, true, refresh) }
        : { text: '接着走', go: () => panel.Leave() },
    };
  },
) {}

registerController('BIZCoopTasks', BIZCoopTasks);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCoopTasks: BIZCoopTasks;
  }
}
