import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

export interface TileMapState {
  map_id: number;
  cur_unique_id: number;
  /** 0 when nothing has changed yet. */
  unique_state: Pair[] | 0;
  pressure_num?: number;
}

/** The replies are the same in all three modes with maps. */
interface Replies {
  Info: TileMapState;
  Move: object;
  Battle: { is_win: boolean; report?: BattleReport };
  GetAwards: { awards: Gained[] };
  Machine: object;
  Plot: object;
  Reset: object;
  /** Goods come when a map ends for the first time. */
  End: { awards: Gained[] };
}

type Names<Action extends string> =
  | `coopinvitation.S2C_CoopInvitation${Action}`
  | `girltrial.S2C_GirlTrial${Action}`
  | `toptime.S2C_TopTime${Action}`;
type TileBodies = { [Action in keyof Replies as Names<Action>]: Replies[Action] };

/** What one of them has made of a fight in which its life lasts on. */
export interface LastingLife {
  base_id: number;
  /** 0 to 1. */
  hp_per: number;
  anger: number;
}

export interface CoopInfo {
  /** The card that comes along. */
  knightid: number;
  /** Seconds since 1970. */
  endtime: number;
  tasks: { taskid: number; process: number; target: number }[];
  /** Whose reward waits or will wait; 0 stands alone when all are taken. */
  cubeids: number[];
  battlelevel: number;
  /** By levels: bit 0 for the free reward, bit 1 for the paid one. */
  getaward: Pair[];
  /** 2 once it is paid for. */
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
