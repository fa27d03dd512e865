import { Race_Step, type RaceMatch } from '../../rules/race-battle.ts';
import type { BattleReport } from '../../rules/report.ts';
import type { RankedUser } from '../player/helper-network.ts';

export interface CampRanking {
  mems: { rank: number; name: string; score: number; military: number }[];
  /** The player's own rank; 0 if he isn't listed. */
  selfrank: number;
  score: number;
}

/** What the client knows of a tournament. A new one is the state before the server's first message. */
export class RaceState {
  race_step: Race_Step = Race_Step.NoBattle;
  /** The matches of the current knock-out step. */
  matches: RaceMatch[] = [];

  // The player's part

  /** The server has sent the player's sign-up, team and supported player. */
  has_data = false;
  is_sign_up = false;
  /** Uid of the player that this one cheers for; 0 for none. */
  support_id = 0;

  // Match ids: the one to show first, and the one being watched (0 for none)

  pre_id = 0;
  cur_id = 0;

  // Whether the player has an undecided match in the current and in the previous knock-out step

  is_in_rise = false;
  last_is_in_rise = false;

  // Messages to show: the player went through to the next knock-out step, or dropped out

  need_show_rise_up = false;
  need_show_rise_down = false;

  // Pop-ups for `TryShowBattleReport`

  need_show_schedule = false;
  need_show_report = false;

  // Past matches by race, champions, and the players in both by uid

  race_step_data: Record<number, RaceMatch[]> = {};
  battle_step_user_dic: Record<number, RankedUser> = {};
  mvps: { race: number; uid: number }[] = [];
  mvp_user_dic: Record<number, RankedUser> = {};

  // Battle reports by race and match (`4-7`), and by battle id

  protected battle_reports: Record<string, BattleReport> = {};
  protected battle_replay: Record<number, BattleReport> = {};

  // The camp's ranking, now and before its last change

  rank_info: CampRanking | null = null;
  old_rank_info: CampRanking | null = null;

  /** Not read in this client. */
  is_look_race_step = false;
}
