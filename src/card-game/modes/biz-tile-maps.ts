import { lit } from '../data/red-points/red-points.ts';
import { MAX_PRESSURE } from '../rules/tiles.ts';
import { CoopLevelConfig } from '../tables/camp.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import { ItemConfig } from '../tables/goods.ts';
import { GirlTrialLevelConfig, TimeTopOpenConfig } from '../tables/modes.ts';
import { APP, EventType, type Goods, plainName, registerController, roughTime } from '../toolbox/index.ts';
import { withTiles } from './tile-map.ts';

const MAZE_TEAM = 1;
const mainTeam = () => APP.DATA.Team.lineup.flatMap((card) => (card ? [{ card: card.id }] : []));
/** `size` of each item, the rarest first. */
const asGoods = (items: readonly number[], size: number): Goods[] =>
  items
    .map((value) => ({ value, size }))
    .sort((a, b) => (ItemConfig.Get(b.value)?.Rare ?? 0) - (ItemConfig.Get(a.value)?.Rare ?? 0));
const AFTER_THE_LAST = '先把前一张图走到头';

/**
 * The outing with a partner card. Pressure grows on the way, and makes enemies stronger. How much:
 * `src/card-game/rules/tiles.ts`; maps and rewards: `content/card-game/tables/modes/walks.ts`. No price, no daily
 * limit. When the next outing begins: `server/card-game/modes/coop.ts`. The partner can't be changed until then. Which
 * cards can be partners: `CoopSpecialDropConfig` in `walks.ts`.
 */
class BIZCoopStageMapManger extends withTiles({
  title: '结伴郊游',
  land: 'outing',
  run: () => APP.DATA.CoopInvitation,
  maps() {
    const { CoopInvitation } = APP.DATA;
    return CoopLevelConfig.rows().map(({ MapID: id, LastRound }) => {
      const [isOpen, days] = CoopInvitation.IsStageUnLock(id);
      const isLate = LastRound > 0 && !CoopInvitation.IsStageFinish(LastRound);
      const closed = isOpen ? (isLate ? AFTER_THE_LAST : undefined) : `再睡${days}天才开`;
      return { id, closed, isPassed: CoopInvitation.IsStageFinish(id) };
    });
  },
  sync(then) {
    const { CoopInvitation } = APP.DATA;
    CoopInvitation.GetUserData(() => CoopInvitation.GetMapPassInfo(then));
  },
  enter(map, then) {
    // Marks the map as visited for its red point
    APP.PlayerPrefsManager.SetInt(`coop_invitation_stage_${map}`, 1);
    APP.DATA.CoopInvitation.GetMapInfo(map, then);
  },
  fight: (tile, then) => APP.DATA.CoopInvitation.CharacterBattle(tile, then),
  rest: (tile, then) => APP.DATA.CoopInvitation.Rest(tile, then),
  end: (map, tile, then) => APP.DATA.CoopInvitation.ArriveDestination(map, tile, then),
  reset: (map, then) => APP.DATA.CoopInvitation.ResetMap(map, then),
  line: () => `起床气 ${APP.DATA.CoopInvitation.GetPlayerPressure()}/${MAX_PRESSURE}，越大对手越强`,
  team: mainTeam,
  more: {
    get text() {
      return APP.DATA.CoopInvitation.partners().length ? '请同伴' : '任务';
    },
    go: () => APP.BIZ.Active('BIZCoopTasks'),
    hasNews: lit(Type.CoopInvitationTaskRedot, Type.CoopInvitationWarTokenRedot),
  },
  extraGoods: (box) => asGoods(APP.DATA.CoopInvitation.partnerRewardsIn(box), 1),
  drops: (map) => asGoods(Object.keys(APP.DATA.CoopInvitation.GetDropAwards(map)).map(Number), 0),
}) {
  override OnActive(...args: unknown[]): Promise<void> {
    this.Listen(EventType.OnCoopPressureChange, () => this.Show());
    return super.OnActive(...args);
  }
}

/**
 * Trials: each week, another card is the main character of the maps. No price, no daily limit. Maps and rewards:
 * `content/card-game/tables/modes/walks.ts`; whose turn it is: `server/card-game/modes/girl-trial.ts`.
 */
class BIZGirlTrial extends withTiles({
  title: '起床试炼',
  land: 'trial',
  run: () => APP.DATA.GirlTrial,
  maps() {
    const { GirlTrial } = APP.DATA;
    return GirlTrialLevelConfig.rows().map(({ MapID: id }) => ({
      id,
      closed: GirlTrial.stageLock(id) ? undefined : AFTER_THE_LAST,
      isPassed: GirlTrial.stageClear(id),
    }));
  },
  sync: (then) => APP.DATA.GirlTrial.GetServerInfo(then),
  enter(map, then) {
    APP.DATA.GirlTrial.SetCacheMapID(map);
    APP.DATA.GirlTrial.GetSelectMapInfo(map, then);
  },
  fight(tile, then) {
    const knights = APP.DATA.Team.lineup.map((card, key) => ({ key, value: card?.id ?? 0 }));
    APP.DATA.GirlTrial.ChallengeStage(tile, knights, then);
  },
  rest: (tile, then) => APP.DATA.GirlTrial.TimeTopPlot(tile, then),
  end: (map, tile, then) => APP.DATA.GirlTrial.ArriveDestination(map, tile, then),
  line() {
    const { GirlTrial } = APP.DATA;
    const name = plainName(GirlTrial.GetMapCharacter(1) ?? 0);
    return GirlTrial.AnyGirlTrialOpen()
      ? `本周主角：${name}，还剩${roughTime(GirlTrial.GetLastCloseTime())}`
      : '这周没人肯起床，下周再来';
  },
  team: mainTeam,
}) {}

/**
 * The maze: cards keep their wounds after a fight, until they drink tea. It begins anew each Monday. No price, no daily
 * limit. Maps and rewards: `content/card-game/tables/modes/walks.ts`; what tea heals:
 * `server/card-game/modes/time-top.ts`. Unlock level: `TimeTop` in `content/card-game/tables/functions.ts`.
 */
class BIZMapBattleSelect extends withTiles({
  title: '迷宫早市',
  land: 'maze',
  run: () => APP.DATA.TimeTop,
  maps() {
    const { TimeTop } = APP.DATA;
    return TimeTopOpenConfig.rows().map(({ MapID: id }) => ({
      id,
      closed: TimeTop.StageUnlock(id) ? undefined : AFTER_THE_LAST,
      isPassed: TimeTop.GetPassMap().includes(id),
    }));
  },
  sync(then) {
    const { TimeTop } = APP.DATA;
    TimeTop.SyncSelectMapInfo(() => TimeTop.SyncCardInfo(then));
  },
  enter(map, then) {
    APP.DATA.TimeTop.unique_state = {};
    APP.DATA.TimeTop.SyncMapInfo(map, then);
  },
  fight: (tile, then) => APP.DATA.TimeTop.CharacterBattle(tile, () => APP.DATA.TimeTop.SyncCardInfo(then)),
  rest(tile, then) {
    const { TimeTop } = APP.DATA;
    const map = TimeTop.selectMapID;
    TimeTop.TimeTopBlood(tile, 1, () => {
      TimeTop.finish(map, tile);
      TimeTop.SyncCardInfo(then);
    });
  },
  change: (tile, then) => APP.DATA.TimeTop.AdjustTeam(tile, then),
  end: (_, tile, then) => APP.DATA.TimeTop.ArriveDestination(tile, then),
  reset: (map, then) => APP.DATA.TimeTop.ResetMap(map, then),
  line: () => '伤了就一直伤着，喝茶才好。每周一换新巷子',
  team() {
    const { Team, TimeTop } = APP.DATA;
    const members = Team.GetTeamInfo(TeamType.TOPTIME_TEAM, MAZE_TEAM)?.baseids ?? [];
    return members.filter(Boolean).map((card) => ({ card, life: TimeTop.GetCardStatus(card).hp_per }));
  },
}) {}

registerController('BIZCoopStageMapManger', BIZCoopStageMapManger);
registerController('BIZGirlTrial', BIZGirlTrial);
registerController('BIZMapBattleSelect', BIZMapBattleSelect);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCoopStageMapManger: BIZCoopStageMapManger;
    BIZGirlTrial: BIZGirlTrial;
    BIZMapBattleSelect: BIZMapBattleSelect;
  }
}
