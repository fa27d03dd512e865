import type { TowerStage } from '../data/refuge/tower.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { foesPower } from '../rules/enemy.ts';
import { FIRST_TOWER, floorsOf, sweptStages, TOWER_PRICES, TOWER_TIMES } from '../rules/tower.ts';
import { TowerBattlePassConfig, TowerRaceConfig } from '../tables/modes.ts';
import {
  APP,
  askOnce,
  C2S,
  CombineRewards,
  faceOf,
  GetAwardsByDropId,
  registerController,
  shortly,
  toast,
  word,
} from '../toolbox/index.ts';

const DIAMOND = 2;
const PASS = 1;
const SIGNS = ['item/ladder', 'item/seedling', 'item/star', 'item/gear', 'item/spiral-shell'];

function climb(stage: TowerStage): void {
  const { Race = 0 } = TowerRaceConfig.Get(stage.RaceID) ?? {};
  if (Race && !APP.DATA.CardBag.Array.some(({ cfg }) => cfg.Race === Race)) {
    toast(word('tower_of_others'));
    return;
  }
  const [{ battleID }] = APP.DATA.Tower.GetDetails(stage).infos;
  fightFor(battleID, { result: 'BIZBattleResult_Tower' }, (show) => APP.DATA.Tower.Challenge(stage, show));
}

function sweeping(panel: Panel, tower: number): PanelRow {
  const { Tower } = APP.DATA;
  const stages = sweptStages(tower, Tower.finalStage[tower] ?? 0);
  const left = TOWER_TIMES.sweep - Tower.sweeps;
  const go = () =>
    askOnce(C2S('refuge.TowerSweep'), { difficult: tower }, ({ awards }) => panel.ShowTaken(awards));
  return {
    picture: 'item/broom',
    rarity: 1,
    name: stages.length > 1 ? `扫荡最近${stages.length}层` : '扫荡楼梯',
    text: '走过的楼梯，顺手扫一扫',
    progress: {
      now: Tower.sweeps,
      all: TOWER_TIMES.sweep,
      text: `今天 ${Tower.sweeps}/${TOWER_TIMES.sweep}`,
    },
    goods: CombineRewards(stages.map(({ Drop }) => ({ awards: GetAwardsByDropId(Drop) }))).slice(0, 2),
    action: {
      text: '扫荡',
      tone: 'green',
      price: { value: DIAMOND, size: TOWER_PRICES.sweep },
      go: stages.length && left > 0 ? go : undefined,
    },
  };
}

function pass(panel: Panel): PanelRow {
  const { Tower } = APP.DATA;
  const level = Tower.GetLastCanGetTag();
  const canTake = Tower.CanTakePass(PASS);
  const isBought = Tower.IsWarTokenBought(PASS);
  const floor = floorsOf(Tower.finalStage[FIRST_TOWER] ?? 0);
  const next =
    TowerBattlePassConfig.rows().find(({ RewardLvl, OpenParam1 }) =>
      canTake ? RewardLvl === level : floorsOf(OpenParam1[0] ?? 0) > floor,
    ) ?? TowerBattlePassConfig.rows().at(-1)!;
  const needed = floorsOf(next.OpenParam1[0] ?? 0);
  const take = () => Tower.GetWarTokenAward(PASS, 0, 0, ({ awards }) => panel.ShowTaken(awards));
  const buy = () =>
    askOnce(C2S('refuge.TowerBuyPass'), { battleid: PASS }, () => {
      Tower.BuyWarToken(PASS);
      panel.Refresh();
    });
  return {
    picture: 'item/ticket',
    rarity: 3,
    name: '登塔通行证',
    text: '爬够了就领一份，腿酸不退',
    progress: { now: Math.min(floor, needed), all: needed, text: `${floor}/${needed}层` },
    goods: [
      { value: next.FreeReward[0]!, size: next.FreeCount[0]! },
      { value: next.PaidReward[0]!, size: next.PaidCount[0]! },
    ],
    action: canTake
      ? { text: '领取', go: take }
      : isBought
        ? { text: '接着爬' }
        : { text: '购买', price: { value: DIAMOND, size: TOWER_PRICES.pass }, go: buy },
  };
}

function oneMore(panel: Panel): PanelRow {
  const { Tower } = APP.DATA;
  const left = TOWER_TIMES.moreTimes - Tower.moreTimes;
  const go = () => askOnce(C2S('refuge.TowerMoreTimes'), {}, () => panel.Refresh());
  return {
    picture: 'item/hourglass-not-done',
    rarity: 2,
    name: '再来一次',
    text: '输了不算，赢了才算一次',
    progress: { now: left, all: TOWER_TIMES.moreTimes, text: `剩余 ${left}/${TOWER_TIMES.moreTimes}` },
    action: {
      text: '加一次',
      price: { value: DIAMOND, size: TOWER_PRICES.moreTimes },
      go: left > 0 ? go : undefined,
    },
  };
}

/** How somebody else has got up there. */
const example = (stage: TowerStage): PanelRow => ({
  picture: 'item/running-shoe',
  rarity: 2,
  name: '前人的脚印',
  text: '看看别人带了谁，怎么上去的',
  action: { text: '看看', tone: 'teal', go: () => APP.BIZ.Active('BIZTowerClimbers', stage.id) },
});

/** Who goes up where only one people may: its strongest. */
function climbers(tower: number): PanelRow {
  const team = APP.DATA.Tower.towerData?.find(({ difficult }) => difficult === tower)?.team ?? [];
  return {
    picture: team.length ? faceOf(team[0]!) : 'item/bed',
    rarity: 3,
    name: '这次谁去',
    text: team.length ? '同族里最能打的几位' : word('tower_of_others'),
    goods: team.map((value) => ({ value, size: 1 })),
  };
}

/** The others: each lets in one people alone. */
function others(panel: Panel, shown: number): PanelRow[] {
  const { Tower } = APP.DATA;
  const { GetConditionContent } = APP.Helper.ConditionHelper;
  let isAhead = false;
  return TowerRaceConfig.rows().flatMap(({ ID, Race, name, OpenCondition, OpenParam1, OpenParam2 }, i) => {
    if (ID === shown || isAhead) return [];
    if (!Tower.isOpenTower(ID)) {
      // Of those that are closed, the next one is enough
      isAhead = true;
      const text = GetConditionContent(OpenCondition[0]!, OpenParam1[0], OpenParam2[0]);
      return { picture: SIGNS[i]!, rarity: 0, name, text: `${text}才开门`, action: { text: '锁着' } };
    }
    const all = Tower.GetStage(ID).length;
    const now = floorsOf(Tower.finalStage[ID] ?? 0);
    const go = () => {
      Tower.selected = ID;
      panel.Refresh();
    };
    return {
      picture: SIGNS[i]!,
      rarity: 2 + (i % 3),
      name,
      text: Race ? '只让同族进，串门请走楼下' : '谁都能爬，鞋别穿反',
      progress: { now, all, text: `${now}/${all}层` },
      action: { text: '换这座', tone: 'teal', go },
    };
  });
}

class BIZTower extends withMode(
  (then) => APP.DATA.Tower.Init(then),
  (panel) => {
    const { Tower } = APP.DATA;
    const tower = Tower.selected;
    const { name = '', Race = 0 } = TowerRaceConfig.Get(tower) ?? {};
    const [, stage] = Tower.GetNext(tower);
    const all = Tower.GetStage(tower).length;
    const now = floorsOf(Tower.finalStage[tower] ?? 0);
    const [left, total] = Tower.GetChallengeTimes();
    const chest = stage?.pass && stage.chest && !stage.chest.open ? stage.chest : null;
    const open = () => Tower.OpenChest(stage!, panel.ShowTaken);
    const isAtTop = stage?.pass && !chest;
    const isDone = isAtTop || (!chest && left <= 0);
    const floor = floorsOf(stage?.id ?? 0);
    const steps = chest
      ? { text: '打开楼层宝箱', go: open }
      : { text: `挑战第${floor}层`, go: () => climb(stage!) };
    const goods = chest
      ? GetAwardsByDropId(chest.dropID)
      : stage &&
        Tower.GetDetails(stage).infos[0].bonus.map(({ id, number }) => ({ value: id, size: number }));
    const about = Race ? '同族专用，楼梯也是老乡修的' : '打赢就上一层，隔几层有个箱子';
    const power = stage && !isDone && !chest && foesPower(Tower.GetDetails(stage).infos[0].battleID);
    return {
      title: name,
      line: power ? word('tower_foes', floor, shortly(power)) : about,
      scene: 'tower',
      state: {
        text: now ? `第${now}层` : '在楼下',
        note: `今天 ${left}/${total}`,
        progress: { now, all },
        next: isAtTop
          ? { text: '楼顶风景', goods: [] }
          : { text: chest ? '箱子里有' : `第${floor}层奖励`, goods: goods?.slice(0, 3) ?? [] },
      },
      rows: [
        ...(Race && !isAtTop ? [climbers(tower)] : []),
        sweeping(panel, tower),
        pass(panel),
        oneMore(panel),
        ...(stage && !isAtTop ? [example(stage)] : []),
        ...others(panel, tower),
      ],
      next: isDone ? undefined : steps,
      isDone,
    };
  },
) {}

registerController('BIZTower', BIZTower);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTower: BIZTower;
  }
}
