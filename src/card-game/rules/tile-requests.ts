import type { Gained, Pair } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

/** Where on a map; trials also say which of them. */
interface Place {
  map_id: number;
  unique_id: number;
  act_id?: number;
}
type Map_ = Omit<Place, 'unique_id'>;

export interface TileMapState {
  map_id: number;
  cur_unique_id: number;
  /** 0 when nothing has changed yet. */
  unique_state: Pair[] | 0;
  pressure_num?: number;
}

/** The three modes whose maps are walked ask the same. */
interface Actions {
  Info: [Map_, TileMapState];
  Move: [Place, object];
  /** Trials say who fights. */
  Battle: [Place & { knights_map?: Pair[] }, { is_win: boolean; report?: BattleReport }];
  GetAwards: [Place, { awards: Gained[] }];
  Machine: [Map_ & { unique_ids: number[] }, object];
  Plot: [Place, object];
  Reset: [Map_, object];
  /** Goods come when a map ends for the first time. */
  End: [Place, { awards: Gained[] }];
}

type Names<Way extends 'C2S' | 'S2C', A extends string> =
  | `coopinvitation.${Way}_CoopInvitation${A}`
  | `girltrial.${Way}_GirlTrial${A}`
  | `toptime.${Way}_TopTime${A}`;
type TileBodies = { [A in keyof Actions as Names<'C2S', A>]: Actions[A][0] } & {
  [A in keyof Actions as Names<'S2C', A>]: Actions[A][1];
};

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
    'coopinvitation.C2S_SetCoopInvitationKnight': { knightid: number };
    'coopinvitation.C2S_GetCoopInvitationTaskAward': { cubeid: number };
    'coopinvitation.S2C_GetCoopInvitationTaskAward': { info: CoopInfo; awards: Gained[] };
    'coopinvitation.C2S_GetCoopInvitationBattlePassAward': { level: number; id: number; allget: boolean };
    'coopinvitation.S2C_GetCoopInvitationBattlePassAward': { getaward: Pair[]; awards: Gained[] };
    'coopinvitation.S2C_GetCoopInvitationMapId': { map_id: number; pass_maps: number[] };
    'girltrial.S2C_GetGirlTrialMapId': {
      act_maps: { act_id: number; map_id: number; pass_maps: number[] }[];
    };
    'toptime.S2C_GetTopTimeMapId': { map_id: number; pass_maps: number[] };
    'toptime.S2C_TopTimeKnights': { knights: LastingLife[] };
    'toptime.C2S_TopTimeDeploy': Place;
    'toptime.C2S_TopTimeBlood': Place & { state: number };
  }
}
