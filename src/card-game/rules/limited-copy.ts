import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

// The snack stall. Prices and daily attempts are in `content/card-game/tables/modes/stall.ts`; how long it stays is
// decided in `server/card-game/modes/limited-copy.ts`.

/** Cookies for a victory, by difficulty. Players keep them when the stall leaves, and spend them at the next one. */
export const COOKIES = [0, 6, 10];

export interface LimitedStage {
  stage: number;
  /** 1: normal; 2: hard. */
  difficulty: number;
  star: number;
  /** Number of today's fights. */
  todaycount: number;
  /** The first player who has won it with all stars. */
  firstusername: string;
  militaryrank: number;
}

export interface LimitedTask {
  taskid: number;
  /** 1: in progress; 2: the reward can be claimed; 3: claimed. */
  status: number;
  process: number;
}

declare module '../wire/messages.ts' {
  interface Bodies {
    'cs.S2C_NewGirlPVEInfo': { stage: LimitedStage[]; buyed: Pair[] };
    'cs.S2C_NewGirlPVEShopBuyItems': { buyed: Pair[]; award: Gained[] };
    'cs.S2C_NewGirlChallengePve': { stage: LimitedStage; report?: BattleReport; award: Gained[] };
    'cs.S2C_NewGirlPVEGetTaskInfo': { tasks: LimitedTask[] };
    /** `tasks` is the next task of the series; the last one has none. */
    'cs.S2C_NewGirlPVEGetTaskAward': { tasks?: LimitedTask; award: Gained[] };
  }
}
