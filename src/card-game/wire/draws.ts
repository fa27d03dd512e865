import type { Gained, Pair } from './records.ts';

/** A pool as the server counts it. */
export interface PoolRecord {
  /** `DrawCardType`; for cores 1 common, 2 shining, 101 for a while. */
  gachaid: number;
  /** Of several pools of a kind: the people, or the number of a pool that is open for a while. */
  drawid: number;
  /** Draws towards its guarantee. */
  curRound: number;
  total: number;
  /** Slots, and whom the player wishes for: 0 for an empty one. */
  hopegirls?: Pair[];
  /** Peoples' pools: 1 while it is open today. */
  isopen?: number;
}

/** Of all pools: those of cards, and those of cores. */
export interface DrawInfo {
  girldraw: PoolRecord[];
  /** By special numbers: draws towards the guarantee, and all. */
  girl_num: Pair[];
  girl_total: Pair[];
  excludraw: PoolRecord[];
  exclu_num: Pair[];
  exclu_total: Pair[];
  furnituredraw: PoolRecord[];
}

export interface DrawResult {
  /** What was drawn, in order. */
  getItem: number[];
  /** What the player had never had. */
  newItem: number[];
  curRound: number;
  total: number;
}

/** A festival of draws: how many there were, and what of it is 0 not yet, 1 ready, 2 taken. */
export interface DrawActivityRecord {
  actid: number;
  num: number;
  status: Pair[];
}

declare module './messages.ts' {
  interface Bodies {
    /** When the game is opened, and before the reply to whatever changes it. */
    'cultivate.S2C_DrawCardInfo': DrawInfo;
    'cultivate.S2C_DrawCard': DrawResult;
    'cultivate.S2C_ChooseDrawHope': { drawinfo: PoolRecord };
    'cultivate.S2C_BuyGirlRaceDraw': { drawinfo: PoolRecord };
    /** Bit row - 1 of `status`: who was chosen of that kind has come. */
    'useract.S2C_GetTwoWeekEventPageInfo': { status: number; gids: Record<number, number> };
    'useract.S2C_PostDrawCardAward': { award: Gained[] };
    'cs.S2C_ChangeDrawCardItem': { award: Gained[] };
    'gmact.S2C_GetDrawActivityActInfo': { acts: DrawActivityRecord[] };
    'gmact.S2C_GetDrawActivityActTask': { act: DrawActivityRecord; award: Gained[] };
  }
}
