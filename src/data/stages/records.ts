import type {
  Plain,
  S2C_GetStageInfo,
  StageServerInfo,
  StageServerReward,
  Stage as StageWire,
} from '../../codec/index.ts';
import { type Chests, chestsOf } from './chests.ts';

/** How the home screen shows its stage: as any other, or with the ceremony for one that has just been opened. */
export enum RecordType {
  Normal = 0,
  New = 1,
}

/** The player's progress in one kind of battle. */
export class Stage {
  /**
   * On the main line the farthest stage that may be fought. In the free mode and the mutation the next one, for a
   * boss its own, in the abyss the level below the deepest one where a run has ended.
   */
  maxPassedStage = 0;
  lastChallengeStage = 0;
  /** The kind of battle. */
  difficult = 0;
  /** Of today. */
  num = 0;
  buyNum = 0;
  swpNum = 0;
  /** Doubled rewards. */
  dbTm = 0;
  /** When the last challenge was made, in seconds since 1970. */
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

/** One stage of the main line, as far as the player has asked for it. */
export class StageDetail {
  id = 0;
  /** Percent of the wall that the best win has left; null without a win. */
  bestPassHpRate: number | null = null;
  awardBoxes: Chests = chestsOf();
  raidCount = 0;
  resetCount = 0;
  lastRaitTime: number | null = null;

  InitByServer(wire: Plain<S2C_GetStageInfo>): void {
    this.id = wire.stage_id ?? 0;
    this.bestPassHpRate = wire.hpRate ?? null;
    this.awardBoxes = chestsOf(wire.rd);
    this.raidCount = wire.times ?? 0;
    this.resetCount = wire.reset_times ?? 0;
    this.lastRaitTime = wire.wpTm ?? null;
  }
}

/** Who was the first of the server to pass a stage, and when this player took the reward that it opened for all. */
export class StageProgressAwardInfo {
  stageId = 0;
  functionId = 1;
  /** Seconds since 1970; 0 while the reward waits. */
  time = 0;
  uid = 0;
  name = '';
  head = 0;
  frame = 0;
  level = 1;

  get isGetAward(): boolean {
    return this.time !== 0;
  }

  /** Each of the two messages knows one half: the other one stays. */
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
