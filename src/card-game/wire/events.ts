import type { Gained, Told } from './records.ts';

/** How far a player is with a list of rewards or offers. */
export interface BoardRecord {
  id: number;
  /** What of the deed is done, how often the step was taken, and when it goes, if it does. */
  steps: { id: number; now: number; taken: number; end?: number }[];
}

export interface MachineRecord {
  id: number;
  /** In all. */
  draws: number;
  /** That cost nothing today. */
  free: number;
  /** All draws of today. */
  today: number;
  /** Draws from the present box that were paid with diamonds. */
  paid: number;
  /** Capsules of the present box that are out, by their places. */
  gone: number[];
}

declare module './messages.ts' {
  interface Bodies {
    'gmact.S2C_EventBoards': Told<BoardRecord>;
    'gmact.S2C_EventMachines': Told<MachineRecord>;
  }
}

/** What all requests bring that take something. */
export interface Taken {
  award: Gained[];
}
