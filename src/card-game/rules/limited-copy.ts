import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

export interface LimitedStage {
  stage: number;
  /** 1 plain, 2 hard. */
  difficulty: number;
  star: number;
  /** Fights of today. */
  todaycount: number;
  /** Who was the first to win it with all stars. */
  firstusername: string;
  militaryrank: number;
}

export interface LimitedTask {
  taskid: number;
  /** 1 under way, 2 its reward waits, 3 taken. */
  status: number;
  process: number;
}

declare module '../wire/messages.ts' {
  interface Bodies {
    'cs.S2C_NewGirlPVEInfo': { stage: LimitedStage[]; buyed: Pair[] };
    'cs.S2C_NewGirlPVEShopBuyItems': { buyed: Pair[]; award: Gained[] };
    'cs.S2C_NewGirlChallengePve': { stage: LimitedStage; report?: BattleReport; award: Gained[] };
    'cs.S2C_NewGirlPVEGetTaskInfo': { tasks: LimitedTask[] };
    /** The series' next task; none after the last. */
    'cs.S2C_NewGirlPVEGetTaskAward': { tasks?: LimitedTask; award: Gained[] };
  }
}
