import type { Gained } from './records.ts';

/** A stretch of a runner's way. */
export interface RunPoint {
  /** Seconds from the start of the run. */
  second: number;
  distance: number;
  /** Milliseconds for this distance. */
  intime: number;
  /** The event that happens there. */
  eventid: number;
}

export interface Runner {
  pos: number;
  uid: number;
  name: string;
  head: number;
}

declare module './messages.ts' {
  interface Bodies {
    'useract.S2C_ZombieRunaway': {
      players: Runner[];
      run: { pos: number; run: RunPoint[] }[];
      count: number;
      round: number;
      todaysupportcount: number;
      firstplayerid: number;
      /** Position of the runner that the player has cheered for last in this run; 0 for none. */
      favourite: number;
      /** For players who have cheered for the last winner. */
      awards: Gained[];
    };
    'useract.S2C_ZombieRunawaySupport': { todaysupportcount: number };
    /** Number of all cheers in this run. */
    'useract.S2C_RunawaySupportNotify': { support: number };
  }
}
