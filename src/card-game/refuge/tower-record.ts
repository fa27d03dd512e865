/*
 * Builds the panel of the selected tower as plain data: title, progress, rows and one main button.
 * `towerRecord` reads `Tower.selected` and gathers the rows from the helpers above it, which read
 * the tower data afresh on each call. Nothing is kept here in between, so actions change that data
 * or ask the server, and `Refresh` or `ShowTaken` on the panel follows. Stage ids pass through
 * `floorOf` before they are shown as floors. The main button borrows its action from the row that
 * `nextRows` returns, so both lead to the same fight or chest.
 */
import type { TowerStage } from '../data/refuge/tower.ts';
import type { PanelRow, PlaceRecord, RecordScreen } from '../panels/record.ts';
import { fightFor } from '../panels/with-team.ts';
import { wavePower } from '../rules/enemy.ts';
import type { Amount } from '../rules/goods.ts';
import { FIRST_TOWER, floorOf, sweptStages, TOWER_LIMITS, TOWER_PRICES } from '../rules/tower.ts';
import { TowerBattlePassConfig, TowerRaceConfig } from '../tables/modes.ts';
import {
  APP,
  askWithRetry,
  C2S,
  CombineRewards,
  confirmPurchase,
  faceOf,
  GetAwardsByDropId,
  ItemIDEnum,
  plainName,
  shortCount,
  toast,
  word,
} from '../toolbox/index.ts';

/**
 * The pass that this panel deals with. The same number goes to the pass methods of `Tower` and, as
 * `battleid`, to the server.
 */
const PASS = 1;

function climb(stage: TowerStage): void {
  const { Race = 0 } = TowerRaceConfig.Get(stage.RaceID) ?? {};
  // A `Race` of 0 lets everybody in and skips the check. Otherwise one owned card of the race is
  // enough; without one the player gets a toast and no fight starts.
  if (Race && !APP.DATA.CardBag.Array.some(({ cfg }) => cfg.Race === Race)) {
    toast(word('tower_of_others'));
    return;
  }
  const [{ battleID }] = APP.DATA.Tower.GetDetails(stage).infos;
  fightFor(battleID, { result: 'BIZBattleResult_Tower' }, (show) => APP.DATA.Tower.Challenge(stage, show));
}

function sweepRow(panel: RecordScreen, tower: number): PanelRow {
  const { Tower } = APP.DATA;
  // A tower without a final stage counts as 0. If no stages come back, or no sweeps are left, the
  // button below gets no `go`, so the purchase can't begin.
  const stages = sweptStages(tower, Tower.finalStage[tower] ?? 0);
  const left = TOWER_LIMITS.sweep - Tower.sweeps;
  const price: Amount = [ItemIDEnum.Gem, TOWER_PRICES.sweep];
  const buy = () =>
    askWithRetry(C2S('refuge.TowerSweep'), { difficult: tower }, ({ awards }) => panel.ShowTaken(awards));
  const go = () => confirmPurchase({ goods: '一次扫荡', price: () => price, buy });
  return {
    thing: 'sweep',
    name: stages.length > 1 ? `扫荡最近${stages.length}层` : '扫荡楼梯',
    text: '走过的楼梯，顺手扫一扫',
    progress: { now: left, all: TOWER_LIMITS.sweep, text: `剩${left}次` },
    goods: CombineRewards(stages.map(({ Drop }) => ({ awards: GetAwardsByDropId(Drop) }))).slice(0, 2),
    action: {
      text: '扫荡',
      tone: 'green',
      price: { value: price[0], size: price[1] },
      go: stages.length && left > 0 ? go : undefined,
    },
  };
}

function passRow(panel: RecordScreen): PanelRow {
  const { Tower } = APP.DATA;
  const level = Tower.GetLastCanGetTag();
  const canTake = Tower.CanTakePass(PASS);
  const isBought = Tower.IsWarTokenBought(PASS);
  const floor = floorOf(Tower.finalStage[FIRST_TOWER] ?? 0);
  // A reward that can be taken comes first; otherwise the first row above the reached floor is the
  // goal. With rows for floors 10, 20 and 30 and a player on 12, that is 20, shown as 12/20. Past
  // 30 nothing matches, so the last row stays and `Math.min` holds the text at 30/30.
  const next =
    TowerBattlePassConfig.rows().find(({ RewardLvl, OpenParam1 }) =>
      canTake ? RewardLvl === level : floorOf(OpenParam1[0] ?? 0) > floor,
    ) ?? TowerBattlePassConfig.rows().at(-1)!;
  const needed = floorOf(next.OpenParam1[0] ?? 0);
  const take = () => Tower.GetWarTokenAward(PASS, 0, 0, ({ awards }) => panel.ShowTaken(awards));
  const buy = () =>
    askWithRetry(C2S('refuge.TowerBuyPass'), { battleid: PASS }, () => {
      // Must come before `Refresh`, as the rebuilt row asks `IsWarTokenBought` again to choose its
      // button.
      Tower.BuyWarToken(PASS);
      panel.Refresh();
    });
  const name = '登塔通行证';
  const price: Amount = [ItemIDEnum.Gem, TOWER_PRICES.pass];
  return {
    thing: 'pass',
    name,
    text: '爬够了就领一份，腿酸不退',
    progress: { now: Math.min(floor, needed), all: needed, text: `${Math.min(floor, needed)}/${needed}层` },
    goods: [
      { value: next.FreeReward[0]!, size: next.FreeCount[0]! },
      { value: next.PaidReward[0]!, size: next.PaidCount[0]! },
    ],
    action: canTake
      ? { text: '领取', go: take }
      : isBought
        ? { text: floor < needed ? '接着爬' : '领完了' }
        : {
            text: '购买',
            price: { value: price[0], size: price[1] },
            go: () => confirmPurchase({ goods: name, price: () => price, buy }),
          },
  };
}

function moreTimesRow(panel: RecordScreen): PanelRow {
  const { Tower } = APP.DATA;
  const left = TOWER_LIMITS.moreTimes - Tower.moreTimes;
  // Being at the top replaces the whole action, so no price is shown. Running out of purchases
  // keeps the price and only drops `go`.
  const isOnTop = !Tower.canClimbOn();
  const price: Amount = [ItemIDEnum.Gem, TOWER_PRICES.moreTimes];
  const buy = () => askWithRetry(C2S('refuge.TowerMoreTimes'), {}, () => panel.Refresh());
  const go = () => confirmPurchase({ goods: '一次机会', price: () => price, buy });
  return {
    thing: 'again',
    name: '再来一次',
    text: isOnTop ? '开着的塔都到顶了，腿歇歇' : '输了不算，赢了才算一次',
    progress: { now: left, all: TOWER_LIMITS.moreTimes, text: `剩${left}次` },
    action: isOnTop
      ? { text: '到顶了' }
      : { text: '加一次', price: { value: price[0], size: price[1] }, go: left > 0 ? go : undefined },
  };
}

/** Opens the ways in which other players have won this stage. */
const climbersRow = (stage: TowerStage): PanelRow => ({
  thing: 'prints',
  picture: 'item/running-shoe',
  name: '脚印',
  text: '看看别人带了谁，怎么上去的',
  action: { text: '', go: () => APP.BIZ.Active('BIZTowerClimbers', stage.id) },
});

/** The team that climbs. A tower for one race takes the strongest cards of it. */
function teamRow(tower: number): PanelRow {
  // The team stays empty while there is no tower data or no entry for this tower. A race tower
  // then shows the same words as the toast in `climb`; a tower for everybody doesn't use the list.
  const team = APP.DATA.Tower.towerData?.find(({ difficult }) => difficult === tower)?.team ?? [];
  const { Race = 0 } = TowerRaceConfig.Get(tower) ?? {};
  if (!Race) return { thing: 'climber', name: '你的第一队', text: '鞋带系好了，就等你点头' };
  return {
    thing: 'climber',
    name: '同族里最能打的几位',
    text: team.length ? team.map(plainName).join('、') : word('tower_of_others'),
  };
}

/** Buttons for the other towers. Most of them are for a single race. */
function towerRows(panel: RecordScreen, shown: number): PanelRow[] {
  const { Tower } = APP.DATA;
  const { GetConditionContent } = APP.Helper.ConditionHelper;
  // Set by the first locked tower, and it hides every later row, even an open one. The shown tower
  // is skipped before the lock is checked, so it never sets this.
  let isAhead = false;
  return TowerRaceConfig.rows().flatMap(({ ID, Race, name, OpenCondition, OpenParam1, OpenParam2 }, i) => {
    if (ID === shown || isAhead) return [];
    if (!Tower.isOpenTower(ID)) {
      // Only the first locked tower is shown
      isAhead = true;
      const text = GetConditionContent(OpenCondition[0]!, OpenParam1[0], OpenParam2[0]);
      return {
        thing: 'tower',
        picture: `tower/small${i}`,
        name,
        text: `${text}才开门`,
        action: { text: '锁着' },
      };
    }
    const all = Tower.GetStage(ID).length;
    const now = floorOf(Tower.finalStage[ID] ?? 0);
    // `selected` must change before the refresh, because `towerRecord` reads it to decide which
    // tower to build.
    const go = () => {
      Tower.selected = ID;
      panel.Refresh();
    };
    return {
      thing: 'tower',
      picture: `tower/small${i}`,
      name,
      text: Race ? '只让同族进，串门请走楼下' : '谁都能爬，鞋别穿反',
      progress: { now, all },
      action: { text: '', go },
    };
  });
}

/** The next enemy, or the chest that must be opened before it. */
function nextRows(panel: RecordScreen): PanelRow[] {
  const { Tower } = APP.DATA;
  // Gives one row at most. A passed stage counts only while its chest is closed, and an unpassed
  // one is the enemy, which stays visible without an action once today's attempts are used up.
  const [, stage] = Tower.GetNext(Tower.selected);
  const [left] = Tower.GetChallengeTimes();
  if (!stage) return [];
  if (stage.pass) {
    if (!stage.chest || stage.chest.open) return [];
    const go = () => Tower.OpenChest(stage, panel.ShowTaken);
    return [{ thing: 'chest', name: '楼层宝箱', text: '', action: { text: '打开', go } }];
  }
  return [
    {
      thing: 'foe',
      picture: faceOf(stage.imageID),
      name: `第${floorOf(stage.id)}层`,
      text: '今天爬够了，明天它还在',
      ...(left > 0 && { action: { text: '', go: () => climb(stage) } }),
    },
  ];
}

/** The record of the selected tower. Its rows name the objects of the place. */
export function towerRecord(panel: RecordScreen): PlaceRecord {
  const { Tower } = APP.DATA;
  const tower = Tower.selected;
  const { name = '', Race = 0 } = TowerRaceConfig.Get(tower) ?? {};
  const [, stage] = Tower.GetNext(tower);
  const all = Tower.GetStage(tower).length;
  const now = floorOf(Tower.finalStage[tower] ?? 0);
  const [left] = Tower.GetChallengeTimes();
  // Set only when the stage is passed and its chest is still closed. A passed stage without such a
  // chest means the top, as there is nothing left to fight.
  const chest = stage?.pass && stage.chest && !stage.chest.open ? stage.chest : null;
  const isAtTop = stage?.pass && !chest;
  // A closed chest keeps the record open even with 0 attempts left, since opening it costs none.
  // Without a chest, 0 attempts are enough to be done.
  const isDone = isAtTop || (!chest && left <= 0);
  const floor = floorOf(stage?.id ?? 0);
  const [step] = nextRows(panel);
  const goods = chest
    ? GetAwardsByDropId(chest.dropID)
    : stage &&
      Tower.GetDetails(stage).infos[0].bonus.map(({ id, number, ...rest }) => ({
        value: id,
        size: number,
        ...rest,
      }));
  const about = Race ? '同族专用，楼梯也是老乡修的' : '一层一层往上打，电梯还在修';
  // Stays falsy unless a fight comes next, and the line then falls back to `about`.
  const power = stage && !isDone && !chest && wavePower(Tower.GetDetails(stage).infos[0].battleID);
  return {
    title: name,
    line: power ? word('tower_foes', floor, shortCount(power)) : about,
    state: {
      text: `第${now}层`,
      progress: { now, all },
      next: { text: '', goods: isAtTop ? [] : (goods?.slice(0, 3) ?? []) },
    },
    rows: [
      ...nextRows(panel),
      teamRow(tower),
      sweepRow(panel, tower),
      passRow(panel),
      moreTimesRow(panel),
      ...(stage && !isAtTop ? [climbersRow(stage)] : []),
      ...towerRows(panel, tower),
    ],
    next:
      isDone || !step?.action?.go
        ? undefined
        : {
            text: chest ? '打开楼层宝箱' : `挑战第${floor}层`,
            note: chest ? '' : `今天还剩${left}次`,
            go: step.action.go,
            thing: step.thing!,
          },
    isDone: !!isDone,
  };
}
