import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

// What the sanctuary's modes ask and hear.

/** Whoever asks again with the same number hears the same. */
interface Once {
  serial?: number;
}

export interface Fought {
  report: BattleReport;
  awards: Gained[];
  suc: boolean;
}

export interface TowerProgress {
  /** The tower. */
  difficult: number;
  /** The highest stage that was won. */
  lastsid: number;
  /** By stages: 1 when its chest is open. */
  getedbox: Pair[];
}

export interface PassProgress {
  battleid: number;
  /** By levels: bit 0 for the free reward, bit 1 for the paid one. */
  geted: Pair[];
}

interface TowerBodies {
  'mainchapter.S2C_GetTowerInfo': {
    tower: TowerProgress[];
    battlepass: { geted: PassProgress[]; buyed: number[] };
    /** Of today. */
    sweeps: number;
    moretimes: number;
  };
  'mainchapter.C2S_ChallengeTower': { difficult: number; sid: number } & Once;
  'mainchapter.S2C_ChallengeTower': Fought;
  'mainchapter.C2S_GetBoxAward': { difficult: number; sid: number } & Once;
  'mainchapter.S2C_GetBoxAward': { awards: Gained[] };
  'mainchapter.C2S_TowerBattlePassGetAward': {
    level: number;
    id: number;
    allget: boolean;
    battleid: number;
  } & Once;
  'mainchapter.S2C_TowerBattlePassGetAward': { geted: PassProgress; awards: Gained[] };
  'refuge.C2S_TowerSweep': { difficult: number } & Once;
  'refuge.S2C_TowerSweep': { awards: Gained[] };
  'refuge.C2S_TowerMoreTimes': Once;
  'refuge.S2C_TowerMoreTimes': object;
  'refuge.C2S_TowerBuyPass': { battleid: number } & Once;
  'refuge.S2C_TowerBuyPass': object;
}

export interface HotSpringRecord {
  /** Who bathes. */
  kids: number[];
  /** Of today. */
  count: number;
  /** When it ends, in seconds since 1970. */
  overtime: number;
  /** What floats in it, or 0. */
  itemid: number;
}

interface SpringBodies {
  'refuge.S2C_HotSpring': HotSpringRecord;
  'girlrooms.C2S_GirlIntoHotSpring': { kids: number[]; showeritemid: number } & Once;
  'girlrooms.S2C_GirlIntoHotSpring': { hot: HotSpringRecord };
  'girlrooms.C2S_HotSpringGetAward': Once;
  'girlrooms.S2C_HotSpringGetAward': { hot: HotSpringRecord; award: Gained[] };
  'girlrooms.C2S_HotSpringPlotGetAward': { baseid: number; playid: number } & Once;
  'girlrooms.S2C_HotSpringPlotGetAward': { award: Gained[] };
  /** Hotter water: it is over at once. */
  'refuge.C2S_HotSpringHeat': Once;
  'refuge.S2C_HotSpringHeat': { hot: HotSpringRecord };
}

interface WorkShopBodies {
  'refuge.C2S_WorkShopMake': { workshopid: number; productid: number } & Once;
  'refuge.S2C_WorkShopMake': { awards: Gained[] };
}

export interface RoomRecord {
  id: number;
  /** Victories of today. */
  cnt: number;
  /** The highest lesson that was won. */
  sid: number;
}

interface TrainingBodies {
  'mainchapter.S2C_TrainingRoomGetInfo': { info: RoomRecord[] };
  'mainchapter.C2S_TrainingRoomChallenge': { id: number; sid: number } & Once;
  'mainchapter.S2C_TrainingRoomChallenge': Fought & { info: RoomRecord[] };
  'mainchapter.C2S_TrainingRoomFastChallenge': { id: number; sid: number } & Once;
  'mainchapter.S2C_TrainingRoomFastChallenge': { awards: Gained[]; info: RoomRecord[] };
}

export interface ShelterRecord {
  /** Victories of today. */
  count: number;
  /** Chapters whose box is taken. */
  chapteraward: number[];
  /** The next stage, 0 when all are won. */
  stageid: number;
  /** By stages: how often they were won today. */
  todayfinishstageids: Pair[];
}

interface ShelterBodies {
  'useract.S2C_ShelterInfo': ShelterRecord;
  'useract.C2S_ShelterChallenge': { stageid: number } & Once;
  'useract.S2C_ShelterChallenge': Omit<ShelterRecord, 'chapteraward'> & {
    report: BattleReport;
    award: Gained[];
  };
  'useract.C2S_ShelterGetChapterAward': { chapterid: number } & Once;
  'useract.S2C_ShelterGetChapterAward': { chapteraward: number[]; award: Gained[] };
}

export interface MemoryRecord {
  sid: number;
  /** Fights left today. */
  cnt: number;
}

interface MemoryBodies {
  'mainchapter.C2S_GirlStageGetInfo': { baseid: number };
  'mainchapter.S2C_GirlStageGetInfo': { stages: MemoryRecord[] };
  'mainchapter.C2S_GirlStageChallenge': { baseid: number; sid: number } & Once;
  'mainchapter.S2C_GirlStageChallenge': Fought & { stage: MemoryRecord };
  'mainchapter.C2S_GirlStageFastChallenge': { baseid: number; sid: number; num: number } & Once;
  'mainchapter.S2C_GirlStageFastChallenge': { stages: MemoryRecord; fawards: Gained[] };
}

declare module '../wire/messages.ts' {
  interface Bodies
    extends TowerBodies,
      SpringBodies,
      WorkShopBodies,
      TrainingBodies,
      ShelterBodies,
      MemoryBodies {}
}
