import type { Gained, Pair } from './records.ts';

/** The server's counts for one draw pool. */
export interface PoolRecord {
  /** `DrawCardType`; for cores 1 is the common pool, 2 the shining one, and 101 a limited-time pool. */
  gachaid: number;
  /** The race of a race pool, or the id of a limited-time pool. */
  drawid: number;
  /** Draws since the last guaranteed prize. */
  curRound: number;
  total: number;
  /** The player's wishes by slot; 0 for an empty one. */
  hopegirls?: Pair[];
  /** For race pools: 1 while the pool is open today. */
  isopen?: number;
}

/** The counts of all pools of cards and cores. */
export interface DrawInfo {
  girldraw: PoolRecord[];
  /** Shared counts of pools with the same `SpecialPool`: draws since the last guaranteed prize, and all draws. */
  girl_num: Pair[];
  girl_total: Pair[];
  excludraw: PoolRecord[];
  exclu_num: Pair[];
  exclu_total: Pair[];
  furnituredraw: PoolRecord[];
}

export interface DrawResult {
  /** Ids of the drawn cards or cores, in order. */
  getItem: number[];
  /** Those that the player has never had before. */
  newItem: number[];
  curRound: number;
  total: number;
}

/** A player's progress in an event that counts draws. `status` of each step: 0 not earned, 1 ready, 2 taken. */
export interface DrawActivityRecord {
  actid: number;
  num: number;
  status: Pair[];
}

declare module './messages.ts' {
  interface Bodies {
    /** Sent when the game opens, and before the reply to a request that has changed a pool. */
    'cultivate.S2C_DrawCardInfo': DrawInfo;
    'cultivate.S2C_DrawCard': DrawResult;
    'cultivate.S2C_ChooseDrawHope': { drawinfo: PoolRecord };
    'cultivate.S2C_BuyGirlRaceDraw': { drawinfo: PoolRecord };
    /** `status` has a bit for each row of `BiweeklyCardConfig` whose card is taken: bit 0 for row 1. */
    'useract.S2C_GetTwoWeekEventPageInfo': { status: number; gids: Record<number, number> };
    'useract.S2C_PostDrawCardAward': { award: Gained[] };
    'cs.S2C_ChangeDrawCardItem': { award: Gained[] };
    'gmact.S2C_GetDrawActivityActInfo': { acts: DrawActivityRecord[] };
    'gmact.S2C_GetDrawActivityActTask': { act: DrawActivityRecord; award: Gained[] };
  }
}
