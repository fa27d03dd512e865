import { SystemConfig, settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { confirm } from '../../../net/feedback.ts';
import { GameSocket } from '../../../net/socket/game-socket.ts';
import { HANDLED } from '../../../net/socket/pending-requests.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { isDecided, Race_Step, type RaceMatch } from '../../rules/race-battle.ts';
import type { BattleReport } from '../../rules/report.ts';
import { RaceType, TeamType } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { MiniUserInfoType as Flag } from '../../tables/enums/modes.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { RankedUser } from '../player/helper-network.ts';
import { RaceState } from './race-state.ts';

type Done = (() => void) | undefined;

const { NoBattle, NotOpen, Pre, SignUp, PreBattle, Eight2Four, Four2Two, Final, End } = Race_Step;
/** Storage keys: the weekday on which the introduction was last shown, and the player's last race. */
const FIRST_UI = 'race_battle_first_ui';
const LAST_RACE = 'race_battle_last_race';
/** Return code of a sign-up whose team has empty places: the player has to confirm it. */
const NOT_FULL = 608008;
/** Hour at which a tournament's day begins. */
const OPENING_HOUR = 4;
const FIRST_MATCH = 1;
const FINAL_MATCH = 7;

/** What to load of the players in past matches. */
const MATCH_FIELDS =
  Flag.getFlagUserName |
  Flag.getFlagUserHead |
  Flag.getFlagUserPower |
  Flag.getFlagUserLevel |
  Flag.getFlagUserMilitary |
  Flag.getFlagUserFightTeam;
/** What to load of champions. */
const CHAMPION_FIELDS =
  Flag.getFlagUserName |
  Flag.getFlagUserPower |
  Flag.getFlagUserMilitary |
  Flag.getFlagUserFightTeam |
  Flag.getFlagUserHome;

const SCREENS = {
  [NoBattle]: 'BIZRaceBattle_Champion',
  [Pre]: 'BIZRaceBattle_SignUp',
  [SignUp]: 'BIZRaceBattle_SignUp',
  [PreBattle]: 'BIZRaceBattle_PreBattle',
  [Eight2Four]: 'BIZRaceBattle_EightBattle',
  [Four2Two]: 'BIZRaceBattle_EightBattle',
  [Final]: 'BIZRaceBattle_EightBattle',
  [End]: 'BIZRaceBattle_Champion',
} as const;

const openDays = (): readonly number[] => SystemConfig.Get('RaceSportsOpenWeekDay') ?? [];

/** A handler that raises `event` with the message, unless that is empty. */
const forward = (event: string) => (push: object) => {
  if (Object.keys(push).length) EventManager.TriggerListener(event, push);
};

/** The match with the strongest team; the first of equals. */
function strongestMatch(matches: readonly RaceMatch[]): number {
  const strengthOf = ({ fv, match_fv }: RaceMatch) => Math.max(fv, match_fv);
  const most = Math.max(0, ...matches.map(strengthOf));
  return matches.find((match) => most > 0 && strengthOf(match) === most)?.id ?? FIRST_MATCH;
}

/**
 * A tournament for each race of cards, from the sign-up to its champion. Sign-up and rewards:
 * `server/card-game/modes/race-battle.ts`; opponents and matches: `tournament.ts` beside it.
 */
export class RaceBattle extends RaceState {
  readonly Race_Step = Race_Step;
  /** The race that the player fights for (`RaceType`), and his team. */
  race: number = RaceType.Mechine;
  teamid = 1;

  Listen(): void {
    hear(S2C('cs.RaceBattleActState'), (push) => this.OnRaceBattleActState(push));
    hear(S2C('cs.RaceBattleNotifyTeamChange'), this.OnRaceBattleNotifyTeamChange);
    hear(S2C('cs.RaceBattlePreResult'), this.OnRaceBattlePreResult);
    hear(S2C('cs.RaceBattleMatchMember'), this.OnRaceBattleMatchMember);
    hear(S2C('cs.RaceBattleMatchBattleResult'), this.OnRaceBattleMatchBattleResult);
    hear(S2C('campboss.CampActivityRankNotify'), (push) => this.OnCampActivityRank(push));
    EventManager.AddListener(EventType.OnLevelChange, this.onLevel);
  }

  Begin(): void {
    this.SetData();
  }

  SetData(): void {
    this.forgetHistory();
    this.battle_reports = {};
    this.battle_replay = {};
    this.rank_info = null;
    this.teamid = 1;
    this.race = APP.PlayerPrefsManager.GetInt(LAST_RACE, RaceType.Mechine);
    if (!this.IsRaceBattleOpen()) this.race_step = NoBattle;
    // The server may have sent the step already
    else if (this.race_step === NoBattle) this.race_step = NotOpen;
    if (this.race_step !== NoBattle) this.RaceBattleGetRace();
  }

  /** The level that opens the tournament is reached while the player is in the game. */
  private readonly onLevel = (): void => {
    if (this.has_data || !this.IsRaceBattleOpen()) return;
    this.has_data = true;
    this.RaceBattleGetRace();
  };

  Clear(): void {
    EventManager.RemoveListener(EventType.OnLevelChange, this.onLevel);
    Object.assign(this, new RaceState());
  }

  // --- When it is open

  IsFunctionOpen(isSilent = false): boolean {
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.RaceBattle, isSilent)) return false;
    const needs: [reached: number, needed: number, text: string][] = [
      [APP.TIME.GetServerOpenDay(), settingOf('RaceSportsOpenDay'), 'limit_activity_server_exam_desc'],
      [APP.DATA.Player.level, settingOf('RaceSportsOpenLevel'), 'open_condition_1'],
    ];
    const missing = needs.find(([reached, needed]) => reached < needed);
    if (missing && !isSilent) toast(word(missing[2], missing[1]), 1);
    return !missing;
  }

  IsRaceBattleOpen(): boolean {
    if (!this.IsFunctionOpen(true) || !openDays().includes(APP.TIME.S2D())) return false;
    return APP.TIME.Now() >= APP.TIME.GetTodayZeroTime(OPENING_HOUR) && !this.IsCrossRealmOpen();
  }

  /** Champions are shown for `RaceSportsChampion` days, from the daily reset of the tournament's day on. */
  IsRaceBattleShowChampion(): boolean {
    if (!this.IsFunctionOpen(true)) return false;
    const today = APP.TIME.S2D();
    const day = openDays().find((open) => today < open + settingOf('RaceSportsChampion'));
    if (day === undefined) return false;
    return day !== today || APP.TIME.Now() >= APP.TIME.GetTodayZeroTime(settingOf('AllResetTime'));
  }

  IsCrossRealmOpen = (): boolean => false;

  /** Seconds until the next step; 0 if the table has no hours. */
  GetRaceBattleStep(): number {
    const hours = SystemConfig.Get('RaceSportsOpenTime') ?? [];
    const now = APP.TIME.Now();
    const next = [...hours, 24 + (hours[0] ?? 0)]
      .map((hour) => APP.TIME.GetTodayZeroTime(hour))
      .find((start) => start > now);
    return next ? next - now : 0;
  }

  /** Opens the screen of the current step. */
  TryOpenRaceBattleUI(): void {
    if (!this.IsFunctionOpen()) return;
    const step = this.race_step;
    if (step === NotOpen) toast(word('error'), 1);
    else if (step === PreBattle && !this.is_sign_up) toast(word('cannot_watch_pre'), 1);
    else {
      APP.BIZ.Active(SCREENS[step]);
      if (step >= PreBattle && step < End) this.showIntroduction();
    }
  }

  /** Once a day. */
  private showIntroduction(): void {
    if (APP.PlayerPrefsManager.GetInt(FIRST_UI, -1) !== APP.TIME.Date().getDay())
      APP.BIZ.Additive('BIZRaceBattle_FirstShowUI');
  }

  /** The introduction is visible. A player who left while it was loading gets it at the next visit. */
  NoteIntroduction(): void {
    APP.PlayerPrefsManager.SetInt(FIRST_UI, APP.TIME.Date().getDay());
  }

  // --- The player's part

  RaceBattleGetRace(done?: Done): void {
    askWithRetry(C2S('cs.RaceBattleGetRace'), {}, ({ race, signup, support_id, team_id, awards }) => {
      this.race = race;
      this.is_sign_up = signup;
      this.support_id = support_id;
      this.teamid = team_id;
      this.has_data = true;
      APP.PlayerPrefsManager.SetInt(LAST_RACE, race);
      showAwards(awards);
      done?.();
    });
  }

  ChangeBattleTeam(team_id: number, done?: Done): void {
    const body = { team_type: TeamType.MAIN_TEAM, team_id };
    askWithRetry(C2S('cs.RaceBattleSetTeam'), body, (reply) => {
      this.race = reply.camp;
      this.teamid = reply.team_id;
      toast(word('change_race_battle_success', word(`girl_race_${this.race}`)));
      done?.();
    });
  }

  RaceBattleSignup(done?: Done): void {
    confirm(word('race_battle_signUp_tips'), () => this.signUp(false, done));
  }

  private signUp(isConfirmed: boolean, done?: Done): void {
    const { id, encode, reply } = C2S('cs.RaceBattleSignup');
    if (GameSocket.Ins.isWaitingFor(reply.id)) return;
    const onReply = () => {
      this.is_sign_up = true;
      done?.();
    };
    const onRefusal = (code?: number) => {
      if (code !== NOT_FULL || isConfirmed) return null;
      confirm(word('race_battle_sign_up_confirm'), () => this.signUp(true, done));
      return HANDLED;
    };
    GameSocket.Ins.send(id, encode({ confirm: isConfirmed }), reply.id, onReply, false, onRefusal);
  }

  RaceBattleSupport(uid: number, done?: Done): void {
    askWithRetry(C2S('cs.RaceBattleSupport'), { uid }, () => {
      this.support_id = uid;
      EventManager.TriggerListener(EventType.OnRefreshSupportCountChange);
      done?.();
    });
  }

  RaceBattleMatchEightEnter(id: number): void {
    ask(C2S('cs.RaceBattleMatchEightEnter'), { id }, () => {
      this.cur_id = id;
    });
  }

  RaceBattleQuit(): void {
    ask(C2S('cs.RaceBattleQuit'), {}, () => {
      this.cur_id = 0;
    });
  }

  // --- Matches and players

  /** Loads the players of the preliminaries. */
  RaceBattlePreMatchMember(done: (reply: BodyOf<'cs.S2C_RaceBattlePreMatchMember'>) => void): void {
    ask(C2S('cs.RaceBattlePreMatchMember'), {}, (reply) => {
      const uids = reply.members.map(({ uid }) => uid);
      this.loadUsers(uids, this.battle_step_user_dic, MATCH_FIELDS, () => done(reply));
    });
  }

  /** Loads the matches of a race, and the players in them. */
  RaceBattleMatchHistory(race: number, done?: Done): void {
    ask(C2S('cs.RaceBattleMatchHistory'), { race }, (reply) => {
      if (reply.history.length) this.race_step_data[reply.race] = reply.history;
      const uids = reply.history.flatMap(({ uid, match_uid }) => [uid, match_uid]);
      this.loadUsers(uids, this.battle_step_user_dic, MATCH_FIELDS, done);
    });
  }

  /** Loads each race's champion. */
  RaceBattleMVP(done?: Done): void {
    ask(C2S('cs.RaceBattleMVP'), {}, ({ mvps }) => {
      this.mvps = mvps;
      const uids = mvps.map(({ uid }) => uid);
      this.loadUsers(uids, this.mvp_user_dic, CHAMPION_FIELDS, done);
    });
  }

  /** Adds the players that `known` lacks. */
  private loadUsers(
    uids: readonly number[],
    known: Record<number, RankedUser>,
    fields: number,
    done?: Done,
  ): void {
    const missing = [...new Set(uids)].filter((uid) => uid && !known[uid]);
    if (!missing.length) {
      done?.();
      return;
    }
    APP.Helper.NetworkHelper.GetRankListUserInfos(fields, missing, (users) => {
      for (const user of users) known[user.uid] = user;
      done?.();
    });
  }

  GetRaceBattleReport(race: number, id: number, done: (report: BattleReport) => void): void {
    const known = this.battle_reports[`${race}-${id}`];
    if (known) done(known);
    else
      ask(C2S('cs.RaceBattleReport'), { id, race }, ({ report }) => {
        this.battle_reports[`${race}-${id}`] = report;
        done(report);
      });
  }

  // --- Messages from the server

  readonly OnRaceBattleNotifyTeamChange = forward(EventType.OnRaceBattleTeamChange);
  readonly OnRaceBattlePreResult = forward(EventType.OnRaceBattlePreResult);
  readonly OnRaceBattleMatchMember = forward(EventType.OnRaceBattleEightData);
  readonly OnRaceBattleMatchBattleResult = forward(EventType.OnRaceBattleEightResult);

  /** The tournament enters its next step, or a match of the step is decided. */
  OnRaceBattleActState(push: BodyOf<'cs.S2C_RaceBattleActState'>): void {
    const { state_id: step, match: matches } = push;
    // A restored link repeats the message, which isn't another step
    if (step === this.race_step && JSON.stringify(matches) === JSON.stringify(this.matches)) return;
    this.race_step = step;
    this.matches = matches;
    this.support_id = 0;
    this.battle_reports = {};
    this.need_show_schedule = false;
    this.need_show_report = false;
    if (step === Eight2Four) this.forgetHistory();
    if (step === Eight2Four || step === Four2Two || step === Final) this.updateKnockOut();
    EventManager.TriggerListener(EventType.OnRaceBattleStatusChange, push);
  }

  private forgetHistory(): void {
    this.mvps = [];
    this.mvp_user_dic = {};
    this.race_step_data = {};
    this.battle_step_user_dic = {};
  }

  /** Finds the match to show first, and whether the player is still in the tournament. */
  private updateKnockOut(): void {
    const open = this.matches.filter((match) => !isDecided(match));
    const own = open.find(({ uid, match_uid }) => [uid, match_uid].includes(APP.DATA.Role.id));
    this.pre_id = this.race_step === Final ? FINAL_MATCH : (own?.id ?? strongestMatch(open));
    this.is_in_rise = own !== undefined;
    this.need_show_rise_up = this.last_is_in_rise && this.is_in_rise;
    this.need_show_rise_down = this.last_is_in_rise && !this.is_in_rise;
    this.last_is_in_rise = this.is_in_rise;
  }

  /** Equal scores share a rank, and the next score takes the next number: 1, 1, 2. */
  OnCampActivityRank({ rank }: Partial<BodyOf<'campboss.S2C_CampActivityRankNotify'>>): void {
    if (!rank) return;
    if (this.rank_info) this.old_rank_info = { ...this.rank_info };
    let place = 0;
    let before = 0;
    const mems = rank.mems.map(({ name, score, vip }) => {
      if (score !== before) place++;
      before = score;
      return { rank: place, name, score, military: vip };
    });
    const selfrank = mems.findLast(({ name }) => name === APP.DATA.Role.name)?.rank ?? 0;
    this.rank_info = { mems, selfrank, score: rank.score };
  }

  // Not called in this client

  GetTeamId = (): number => this.teamid;

  TryShowBattleReport(): void {
    if (this.need_show_schedule) APP.BIZ.Additive('BIZRaceBattle_Schedule');
    if (this.need_show_report) APP.BIZ.Additive('BIZRaceBattle_BattleReport');
  }

  GetBattleReplay(bid: number, done: (report: BattleReport) => void): void {
    const known = this.battle_replay[bid];
    if (known) done(known);
    else
      ask(C2S('cs.ArenaGetRankReplay'), { bid, ct: 1 }, ({ report }) => {
        this.battle_replay[bid] = report;
        done(report);
      });
  }
}

registerRecord('RaceBattle', RaceBattle);

declare module '../../ground/app.ts' {
  interface CardRecords {
    RaceBattle: RaceBattle;
  }
}
