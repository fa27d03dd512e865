import type {
  Plain,
  S2C_GetStageInfo,
  StageServerInfo,
  StageServerReward,
  Stage as StageWire,
} from '../../codec/index.ts';
import { type Chests, readChests } from './chests.ts';

/** How the home screen shows the selected stage: normally, or with the animation for a newly unlocked one. */
export enum RecordType {
  Normal = 0,
  New = 1,
}

/** The player's progress in one type of battle. */
export class Stage {
  /**
   * Main stages: the highest stage that can be fought. Free mode and mutation: the next stage. Bosses: the boss's
   * stage. Abyss: the level before the one where the deepest run ended.
   */
  maxPassedStage = 0;
  lastChallengeStage = 0;
  /** Type of battle. */
  difficult = 0;
  /** Counts of today: challenges, bought challenges, sweeps. */
  num = 0;
  buyNum = 0;
  swpNum = 0;
  /** Number of doubled rewards today. */
  dbTm = 0;
  /** Time of the last challenge, in seconds since 1970. */
  lftTm = 0;
  curStage = 0;
  dmgVal = 0;

  InitByServer(wire: Plain<StageWire>): void {
    this.maxPassedStage = wire.stage_id ?? 0;
    this.lastChallengeStage = wire.lst_stage || this.maxPassedStage;
    this.difficult = wire.tp ?? 0;
    this.num = wire.num ?? 0;
    this.buyNum = wire.buy_num ?? 0;
    this.swpNum = wire.swpNum ?? 0;
    this.dbTm = wire.dbTm ?? 0;
    this.lftTm = wire.lftTm ?? 0;
    this.curStage = wire.cur_stage ?? 0;
    this.dmgVal = wire.dmgVal ?? 0;
  }
}

/** Details of a main stage, loaded when the player selects it. */
export class StageDetail {
  id = 0;
  /** Percentage of the wall's life left after the best win; null without a win. */
  bestPassHpRate: number | null = null;
  awardBoxes: Chests = readChests();
  raidCount = 0;
  resetCount = 0;
  lastRaitTime: number | null = null;

  InitByServer(wire: Plain<S2C_GetStageInfo>): void {
    this.id = wire.stage_id ?? 0;
    this.bestPassHpRate = wire.hpRate ?? null;
    this.awardBoxes = readChests(wire.rd);
    this.raidCount = wire.times ?? 0;
    this.resetCount = wire.reset_times ?? 0;
    this.lastRaitTime = wire.wpTm ?? null;
  }
}

/** The first player of the server who has passed a stage, and when this player claimed the reward for it. */
export class StageProgressAwardInfo {
  stageId = 0;
  functionId = 1;
  /** When the reward was claimed, in seconds since 1970, or 0. */
  time = 0;
  uid = 0;
  name = '';
  head = 0;
  frame = 0;
  level = 1;

  get isGetAward(): boolean {
    return this.time !== 0;
  }

  /** Two messages fill this record, each with its own fields: missing fields keep their values. */
  InitByServer(wire: Plain<StageServerInfo & StageServerReward>): void {
    this.stageId = wire.id ?? 0;
    this.functionId = wire.funId ?? this.functionId;
    this.time = wire.tm ?? this.time;
    this.uid = wire.uid ?? this.uid;
    this.name = wire.name ?? this.name;
    this.head = wire.head ?? this.head;
    this.frame = wire.frame ?? this.frame;
    this.level = wire.lv ?? this.level;
  }
}
