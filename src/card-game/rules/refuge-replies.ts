import type { PATROLSTATUS } from '../tables/enums/modes.ts';
import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

// Replies of the sanctuary's modes. Their rules are in `server/card-game/refuge`, a file each.

export interface Fought {
  report: BattleReport;
  awards: Gained[];
  suc: boolean;
}

export interface TowerProgress {
  /** The tower's id. */
  difficult: number;
  /** The highest stage that was won. */
  lastsid: number;
  /** The stages whose chest is open, each with the value 1. */
  getedbox: Pair[];
  /** The player's team for a tower that only cards of one race can climb. */
  team: number[];
}

/** Another player who has won a stage. */
export interface TowerClimber {
  /** 1: the one who won it at the lowest level; 2: the first one who won it. */
  flag: number;
  name: string;
  level: number;
}

export interface PassProgress {
  battleid: number;
  /** Claimed rewards, by levels: bit 0 for the free one, bit 1 for the paid one. */
  geted: Pair[];
}

interface TowerBodies {
  'mainchapter.S2C_GetTowerInfo': {
    tower: TowerProgress[];
    battlepass: { geted: PassProgress[]; buyed: number[] };
    /** Number of today's sweeps. */
    sweeps: number;
    moretimes: number;
  };
  'mainchapter.S2C_ChallengeTower': Fought;
  'mainchapter.S2C_GetRaceTowerStageHistoryInfo': { climbers: TowerClimber[] };
  'mainchapter.S2C_GetRaceTowerStageBattleInfo': { report: BattleReport };
  'mainchapter.S2C_GetRaceTowerOnBattle': { baseids: number[] };
  'mainchapter.S2C_GetBoxAward': { awards: Gained[] };
  'mainchapter.S2C_TowerBattlePassGetAward': { geted: PassProgress; awards: Gained[] };
  'refuge.S2C_TowerSweep': { awards: Gained[] };
  'refuge.S2C_TowerMoreTimes': object;
  'refuge.S2C_TowerBuyPass': object;
}

export interface HotSpringRecord {
  /** The cards in the spring. */
  kids: number[];
  /** Number of today's baths. */
  count: number;
  /** The bath's end, in seconds since 1970. */
  overtime: number;
  /** The item that floats in the water, or 0. */
  itemid: number;
}

interface SpringBodies {
  'refuge.S2C_HotSpring': HotSpringRecord;
  'girlrooms.S2C_GirlIntoHotSpring': { hot: HotSpringRecord };
  'girlrooms.S2C_HotSpringGetAward': { hot: HotSpringRecord; award: Gained[] };
  'girlrooms.S2C_HotSpringPlotGetAward': { award: Gained[] };
  'refuge.S2C_HotSpringHeat': { hot: HotSpringRecord };
}

interface WorkShopBodies {
  'refuge.S2C_WorkShopMake': { awards: Gained[] };
}

export interface RoomRecord {
  id: number;
  /** Number of today's victories. */
  cnt: number;
  /** The highest lesson that was won. */
  sid: number;
}

interface TrainingBodies {
  'mainchapter.S2C_TrainingRoomGetInfo': { info: RoomRecord[] };
  'mainchapter.S2C_TrainingRoomChallenge': Fought & { info: RoomRecord[] };
  'mainchapter.S2C_TrainingRoomFastChallenge': { awards: Gained[]; info: RoomRecord[] };
}

export interface ShelterRecord {
  /** Number of today's victories. */
  count: number;
  /** Chapters whose box was taken. */
  chapteraward: number[];
  /** The next stage; 0 when all are won. */
  stageid: number;
  /** Number of today's victories, by stages. */
  todayfinishstageids: Pair[];
}

interface ShelterBodies {
  'useract.S2C_ShelterInfo': ShelterRecord;
  'useract.S2C_ShelterChallenge': Omit<ShelterRecord, 'chapteraward'> & {
    report: BattleReport;
    award: Gained[];
  };
  'useract.S2C_ShelterGetChapterAward': { chapteraward: number[]; award: Gained[] };
}

export interface MemoryRecord {
  sid: number;
  /** Number of fights that are left today. */
  cnt: number;
}

interface MemoryBodies {
  'mainchapter.S2C_GirlStageGetInfo': { stages: MemoryRecord[] };
  'mainchapter.S2C_GirlStageChallenge': Fought & { stage: MemoryRecord };
  'mainchapter.S2C_GirlStageFastChallenge': { stages: MemoryRecord; fawards: Gained[] };
}

export interface Step {
  id: number;
  step: number;
}

/** A limited-time event in the factory. Its type decides which of the last four fields it has. */
export interface FactoryEvent {
  id: number;
  type: number;
  /** In seconds since 1970. */
  overtime: number;
  finish: boolean;
  battle?: { stage: number; lefthp: number; totalhp: number };
  /** The number of the right answer, from 1. */
  answer?: { question: number; answer: number };
  halfshop?: { items: number[]; status: number[] };
  employ?: { cardid: number };
}

type AwardList = { award: Gained[] }[];

interface FactoryBodies {
  'factory.S2C_RefugeFactoryGetInfo': { hispassids: number[]; step: Step[]; event: FactoryEvent[] };
  'factory.S2C_RefugeMachining': {
    step?: Step;
    baseaward: AwardList;
    secretaward: AwardList;
    finishaward: AwardList;
    bigsuccessaward: AwardList;
    boxaward: AwardList;
    bigaward: AwardList;
    newevent: FactoryEvent[];
  };
  'factory.S2C_RefugeEvent': { event: FactoryEvent; awards: Gained[]; report?: BattleReport };
  'factory.S2C_RefugeGetAward': {
    step: Step;
    bigsuccessaward: Gained[];
    firstpassaward: Gained[];
    awards: Gained[];
  };
  'factory.S2C_ChooseStage': { step: Step[] };
}

/** One fight of several that belong together. The server sends all of them before its reply. */
interface RoundReport {
  /** The fight's number, from 1. */
  num: number;
  report: BattleReport;
}

export interface RankEntry {
  uid: number;
  score: number;
  /** When the score was reached, in seconds since 1970. */
  intime: number;
}

interface EliteBodies {
  'mainchapter.S2C_EliteCopyInfo': {
    last_sid: number;
    last_boss_id: number;
    /** Number of today's victories over each boss. */
    boss_wins: Pair[];
  };
  'mainchapter.S2C_EliteCopyChallenge': { is_win: boolean; awards: Gained[] };
  'mainchapter.S2C_EliteCopyBossChallenge': { is_win: boolean; awards: Gained[] };
  'mainchapter.S2C_EliteCopyBattleReport': RoundReport;
  'cs.S2C_CommonRank': { rank: RankEntry[] };
}

/** A team as an opponent sees it. */
export interface ShownTeam {
  team_id: number;
  team_info: { members: { base_id: number; level: number; pos: number }[] };
  power: number;
}

export interface ArenaOpponent {
  uid: number;
  name: string;
  head: number;
  rank: number;
  score: number;
  teams: { tid: number; power: number }[];
}

/** A past fight. */
export interface ArenaReport {
  uid: number;
  name: string;
  head: number;
  is_win: boolean;
  /** The change of the player's score. */
  score: number;
  /** In seconds since 1970. */
  time: number;
}

interface ArenaBodies {
  'group_arena.S2C_GroupArenaInfo': {
    rank: number;
    last_count: number;
    buy_count: number;
    last_refresh_time: number;
    teams: number[];
    score: number;
    sel_ids: number[];
    sel_win_ids: number[];
    win_num: number;
  };
  'group_arena.S2C_GroupArenaRankFresh': { rank: ArenaOpponent[] };
  'group_arena.S2C_GroupArenaChangeFresh': { rank: ArenaOpponent[]; last_refresh_time: number };
  'group_arena.S2C_GroupArenaLineup': { all_lineups: ShownTeam[]; team_code: number };
  'group_arena.S2C_GroupArenaChallenge': {
    rank: number;
    score: number;
    last_count: number;
    uid: number;
    is_win: boolean;
    win_lose_score: number;
  };
  'group_arena.S2C_BattleReport': RoundReport;
  'group_arena.S2C_GroupArenaBuyCount': { buy_count: number; sum_count: number };
  'group_arena.S2C_GroupArenaGetReport': { reports: ArenaReport[] };
  'group_arena.S2C_GroupArenaGetScoreReward': { awards: Gained[] };
  'group_arena.S2C_GroupArenaGetWinNumReward': { awards: Gained[] };
}

/** In seconds; the text "null" without a task. */
export type PatrolTime = number | 'null';

export interface PatrolRecord {
  id: number;
  /** From 1. */
  index: number;
  bossChalenged: boolean;
  condition: number;
  param1: number;
  param2: number;
  status: PATROLSTATUS;
  occupy?: {
    /** The card on patrol, or 0. */
    uid: number;
    dailytask: number | null;
    dailytask_duration: PatrolTime;
    dailytask_endTime: PatrolTime;
    secrettask?: Record<number, { secrettask_duration: PatrolTime; secrettask_endTime: PatrolTime }>;
  };
}

interface PatrolBodies {
  'useract.S2C_GetPatrol': { areas: PatrolRecord[] };
  'useract.S2C_ChallengePatrol': Fought & { areas: PatrolRecord[] };
  'useract.S2C_OccuPatrol': { areas: PatrolRecord[] };
  'useract.S2C_DrawPatrol': { areas: PatrolRecord[]; awards: Gained[] };
}

export interface RailwayInfo {
  area_id: number;
  /** Stages with an enemy. */
  stage_enemy_map: { key: number }[];
  /** `is_over` is 0 until the stage is won. */
  cur_stage_info: { cur_stage_id: number; is_over: number };
  start_time: number;
  end_time: number;
  /** Number of won stages. */
  cur_num: number;
  buff_ids: number[];
  items: Pair[];
  /** The stages of the route. */
  sel_sids: number[];
  start_level: number;
  max_power: number;
}

export interface SupportKnight {
  /** A row of `EnemyConfig`. */
  support_id: number;
  anger: number;
  base_id?: number;
}

interface RailwayBodies {
  'railway.S2C_RailwayInfo': RailwayInfo;
  'railway.S2C_RailwayKnights': { knights: number[] };
  /** `support_pos` is the chosen supporter, or 0. */
  'railway.S2C_RailwayGetAllSupport': { knights: SupportKnight[]; support_pos: number };
  'railway.S2C_RailwayOnSupport': { support_pos: number };
  'railway.S2C_RailwayStage': Fought;
}

/** An invader: a boss that several players can fight together. */
export interface InfectionBoss {
  id: number;
  /** The player whose place it has invaded. */
  uid: number;
  name: string;
  /** A row of `RandomBossConfig`. */
  eventid: number;
  level: number;
  military: number;
  lefthp: number;
  totalhp: number;
  /** 2: defeated. */
  status: number;
  /** In seconds since 1970. */
  overtime: number;
  isshare: boolean;
  /** Number of other players who have fought it. */
  helpers: number;
}

export interface InvasionRanked {
  /** A player's id, or a camp's. */
  uid: number;
  name: string;
  /** 0 for camps. */
  head_id: number;
  /** Today's damage. */
  score: number;
}

export interface InvadeMission {
  id: number;
  /** 1: claimed; 2: the reward can be claimed. */
  status: number;
  now: number;
  all: number;
}

interface InvasionBodies {
  'refuge.S2C_InvasionInfo': { bosses: InfectionBoss[]; missions: InvadeMission[]; countaward: number };
  'cs.S2C_InfectionInvasionBattle': {
    boss: InfectionBoss;
    nowrank: number;
    report: BattleReport;
    hurt: number;
    awards: Gained[];
  };
  'cs.S2C_InfectionInvasionGetAward': { award: Gained[] };
  'cs.S2C_InfectionInvasionRankAward': { award: Gained[] };
  'cs.S2C_InfectionInvasionRankCountAward': { award: Gained[]; countaward: number };
  'cs.S2C_InfectionInvasionRank': { rank: InvasionRanked[] };
  /** Another player asks for help with an invader, or has fought one. */
  'refuge.S2C_InvasionBoss': { boss: InfectionBoss };
}

declare module '../wire/messages.ts' {
  interface Bodies
    extends TowerBodies,
      SpringBodies,
      WorkShopBodies,
      TrainingBodies,
      ShelterBodies,
      MemoryBodies,
      FactoryBodies,
      EliteBodies,
      ArenaBodies,
      PatrolBodies,
      RailwayBodies,
      InvasionBodies {}
}
