import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

// Replies of the modes on tile maps. Their rules: `tiles.ts`, and a file each in `server/card-game/modes`.

export interface TileMapState {
  map_id: number;
  cur_unique_id: number;
  /** The tiles that have changed; 0 when there is none yet. */
  unique_state: Pair[] | 0;
  pressure_num?: number;
}

/** The replies of the three modes that are played on tile maps. */
interface Replies {
  Info: TileMapState;
  Move: object;
  Battle: { is_win: boolean; report?: BattleReport };
  GetAwards: { awards: Gained[] };
  Machine: object;
  Plot: object;
  Reset: object;
  /** Only the first time that a map is finished gives goods. */
  End: { awards: Gained[] };
}

type Names<Action extends string> =
  | `coopinvitation.S2C_CoopInvitation${Action}`
  | `girltrial.S2C_GirlTrial${Action}`
  | `toptime.S2C_TopTime${Action}`;
type TileBodies = { [Action in keyof Replies as Names<Action>]: Replies[Action] };

/** A card's life and anger after a fight, in a mode in which they carry over to the next one. */
export interface LastingLife {
  base_id: number;
  /** The share of life that is left, 0 to 1. */
  hp_per: number;
  anger: number;
}

export interface CoopInfo {
  /** The partner on the outing. */
  knightid: number;
  /** Seconds since 1970. */
  endtime: number;
  tasks: { taskid: number; process: number; target: number }[];
  /** Unclaimed rewards; only a 0 when all are claimed. */
  cubeids: number[];
  battlelevel: number;
  /** Claimed rewards, by levels: bit 0 for the free one, bit 1 for the paid one. */
  getaward: Pair[];
  /** 2: the paid rewards are bought. */
  battlebuy: number;
}

declare module '../wire/messages.ts' {
  interface Bodies extends TileBodies {
    'coopinvitation.S2C_GetCoopInvitationInfo': { info: CoopInfo };
    'coopinvitation.S2C_GetCoopInvitationTaskAward': { info: CoopInfo; awards: Gained[] };
    'coopinvitation.S2C_GetCoopInvitationBattlePassAward': { getaward: Pair[]; awards: Gained[] };
    'coopinvitation.S2C_GetCoopInvitationMapId': { map_id: number; pass_maps: number[] };
    'girltrial.S2C_GetGirlTrialMapId': {
      act_maps: { act_id: number; map_id: number; pass_maps: number[] }[];
    };
    'toptime.S2C_GetTopTimeMapId': { map_id: number; pass_maps: number[] };
    'toptime.S2C_TopTimeKnights': { knights: LastingLife[] };
  }
}
