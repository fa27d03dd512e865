import type { Gained } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

/** How far a tournament is. */
export enum Race_Step {
  NoBattle = -1,
  NotOpen = 0,
  Pre = 1,
  SignUp = 2,
  PreBattle = 3,
  Eight2Four = 4,
  Four2Two = 5,
  Final = 6,
  End = 7,
}

/** 1 to 4 among eight, 5 and 6 among four, 7 is the final. */
export interface RaceMatch {
  id: number;
  uid: number;
  match_uid: number;
  /** Who has won two is through. */
  win_num: number;
  match_win_num: number;
  /** What their teams are worth. */
  fv: number;
  match_fv: number;
}

export const isDecided = ({ win_num, match_win_num }: RaceMatch): boolean =>
  win_num >= 2 || match_win_num >= 2;
export const winnerOf = (match: RaceMatch): number => (match.win_num >= 2 ? match.uid : match.match_uid);

/** One of the two in a match, with the cards that fight for him. */
export interface RaceSide {
  uid: number;
  name: string;
  fv: number;
  cards: number[];
}

interface RankedMember {
  name: string;
  score: number;
  vip: number;
}

declare module '../wire/messages.ts' {
  interface Bodies {
    'cs.S2C_RaceBattleActState': { state_id: Race_Step; match: RaceMatch[] };
    'cs.S2C_RaceBattleGetRace': {
      /** `RaceType` */
      race: number;
      signup: boolean;
      support_id: number;
      team_id: number;
      /** What has come of earlier tournaments and cheers. */
      awards: Gained[];
    };
    'cs.S2C_RaceBattleSetTeam': { camp: number; team_id: number };
    'cs.S2C_RaceBattleMatchHistory': { race: number; history: RaceMatch[] };
    'cs.S2C_RaceBattleMVP': { mvps: { race: number; uid: number }[] };
    'cs.S2C_RaceBattlePreMatchMember': { members: { uid: number; name: string; fv: number }[] };
    /** For whoever has entered a match: without a result before it is over. */
    'cs.S2C_RaceBattleMatchMember': { match: RaceMatch; sides: RaceSide[] };
    /** A match is over that somebody has entered. */
    'cs.S2C_RaceBattleMatchBattleResult': { match: RaceMatch };
    'cs.S2C_RaceBattleReport': { report: BattleReport };
    'cs.S2C_ArenaGetRankReplay': { report: BattleReport };
    'campboss.S2C_CampActivityRankNotify': { rank: { mems: RankedMember[]; score: number } };
  }
}
