import { ItemIDEnum } from '../tables/enums/items.ts';
import type { Gained } from '../wire/records.ts';
import type { Amount } from './goods.ts';
import type { BattleReport } from './report.ts';

// The tournament's steps and the champion's reward. Hours: `RaceSportsOpenTime` in
// `content/card-game/tables/modes/races.ts`. Sign-up and all other rewards are decided in
// `server/card-game/modes/race-battle.ts`, the matches in `tournament.ts` beside it.

/** The stages of a tournament. */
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

const SHINE_TICKET = 22;

/** What the winner of the final gets, besides a head frame. */
export const CHAMPION_REWARD: readonly Amount[] = [
  [ItemIDEnum.Coin, 30_000],
  [ItemIDEnum.Gem, 150],
  [SHINE_TICKET, 1],
];

/** A match of the tournament: 1 to 4 are quarter-finals, 5 and 6 semi-finals, 7 is the final. */
export interface RaceMatch {
  id: number;
  uid: number;
  match_uid: number;
  /** Won fights; the first to win two wins the match. */
  win_num: number;
  match_win_num: number;
  /** Combat power of the two teams. */
  fv: number;
  match_fv: number;
}

export const isDecided = ({ win_num, match_win_num }: RaceMatch): boolean =>
  win_num >= 2 || match_win_num >= 2;
export const winnerOf = (match: RaceMatch): number => (match.win_num >= 2 ? match.uid : match.match_uid);

/** One player of a match and the cards of his team. */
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
      /** Rewards of earlier tournaments, also for supporting their winners. */
      awards: Gained[];
    };
    'cs.S2C_RaceBattleSetTeam': { camp: number; team_id: number };
    'cs.S2C_RaceBattleMatchHistory': { race: number; history: RaceMatch[] };
    'cs.S2C_RaceBattleMVP': { mvps: { race: number; uid: number }[] };
    'cs.S2C_RaceBattlePreMatchMember': { members: { uid: number; name: string; fv: number }[] };
    /** Only for the two players of the match. It has no result before the match is over. */
    'cs.S2C_RaceBattleMatchMember': { match: RaceMatch; sides: RaceSide[] };
    /** Sent to the two players when their match is over. */
    'cs.S2C_RaceBattleMatchBattleResult': { match: RaceMatch };
    'cs.S2C_RaceBattleReport': { report: BattleReport };
    'cs.S2C_ArenaGetRankReplay': { report: BattleReport };
    'campboss.S2C_CampActivityRankNotify': { rank: { mems: RankedMember[]; score: number } };
  }
}
