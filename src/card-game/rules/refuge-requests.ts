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

declare module '../wire/messages.ts' {
  interface Bodies extends TowerBodies {}
}
