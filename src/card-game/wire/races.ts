import type { Gained } from './records.ts';

/** A runner comes to a new stretch of the track. */
export interface RunPoint {
  /** Since the start of the run. */
  second: number;
  distance: number;
  /** Milliseconds for that distance. */
  intime: number;
  /** What happens on the stretch. */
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
      /** For whoever has cheered for the last winner. */
      awards: Gained[];
    };
    'useract.S2C_ZombieRunawaySupport': { todaysupportcount: number };
    /** All cheers of this run. */
    'useract.S2C_RunawaySupportNotify': { support: number };
  }
}
