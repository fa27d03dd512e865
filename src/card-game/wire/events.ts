import type { Gained, ListUpdate } from './records.ts';

/** A player's progress on a board, a list of rewards or offers. */
export interface BoardRecord {
  id: number;
  /** For each step: the count reached, how often it was taken, and when it ends, if it does. */
  steps: { id: number; now: number; taken: number; end?: number }[];
}

export interface MachineRecord {
  id: number;
  /** All draws so far. */
  draws: number;
  /** Today's free draws. */
  free: number;
  /** All draws of today. */
  today: number;
  /** Draws from the current box that were paid with diamonds. */
  paid: number;
  /** Positions of the capsules drawn from the current box. */
  gone: number[];
}

declare module './messages.ts' {
  interface Bodies {
    'gmact.S2C_EventBoards': ListUpdate<BoardRecord>;
    'gmact.S2C_EventMachines': ListUpdate<MachineRecord>;
    /** Rewards that the player got without claiming them, and the functions that they come from. */
    'cs.S2C_NotifyNewMail': { from: number[]; award: Gained[] };
  }
}

/** The reply to any request that takes a reward. */
export interface RewardReply {
  award: Gained[];
}
