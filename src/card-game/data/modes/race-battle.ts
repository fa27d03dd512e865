import { SystemConfig, settingOf } from '../../../config/legacy/SystemConfig.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { confirm, toast } from '../../../net/feedback.ts';
import { GameSocket } from '../../../net/socket/game-socket.ts';
import { NO_MATTER } from '../../../net/socket/waiting-replies.ts';
import { APP } from '../../ground/app.ts';
import { ask, askOnce, C2S, hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import { word } from '../../ground/words.ts';
import { isDecided, Race_Step, type RaceMatch } from '../../rules/race-battle.ts';
import type { BattleReport } from '../../rules/report.ts';
import { RaceType, TeamType } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { MiniUserInfoType as Flag } from '../../tables/enums/modes.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { RankedUser } from '../player/helper-network.ts';

type Done = (() => void) | undefined;
type State = BodyOf<'cs.S2C_RaceBattleActState'>;
type Ranking = BodyOf<'campboss.S2C_CampActivityRankNotify'>;

interface CampRanking {
  mems: { rank: number; name: string; score: number; military: number }[];
  /** 0 for nobody. */
  selfrank: number;
  score: number;
}

const { NoBattle, NotOpen, Pre, SignUp, PreBattle, Eight2Four, Four2Two, Final } = Race_Step;
const FIRST_UI = 'race_battle_first_ui';
const LAST_RACE = 'race_battle_last_race';
/** The team has empty places: the server wants to know whether that is meant. */
const NOT_FULL = 608008;
/** A tournament's day begins at this hour. */
const OPENS = 4;
const FINAL = 7;
const ABOUT_MATCHES =
  Flag.getFlagUserName |
  Flag.getFlagUserHead |
  Flag.getFlagUserPower |
  Flag.getFlagUserLevel |
  Flag.getFlagUserMilitary |
  Flag.getFlagUserFightTeam;
const ABOUT_CHAMPIONS =
  Flag.getFlagUserName |
  Flag.getFlagUserPower |
  Flag.getFlagUserMilitary |
  Flag.getFlagUserFightTeam |
  Flag.getFlagUserHome;
const openDays = (): readonly number[] => SystemConfig.Get('RaceSportsOpenWeekDay') ?? [];

/** What screens read for themselves. */
const forward = (event: string) => (push: object) => {
  if (Object.keys(push).length) EventManager.TriggerListener(event, push);
};

/** A tournament for each people, from the sign-up to its champion. */
export class RaceBattle {
  readonly Race_Step = Race_Step;
  race: number = RaceType.Mechine;
  teamid = 1;
  race_step: Race_Step = NoBattle;
  has_data = false;
  is_sign_up = false;
  support_id = 0;
  need_show_schedule = false;
  need_show_report = false;
  /** The match to show first, and the one that is being watched. */
  pre_id = 0;
  cur_id = 0;
  is_in_rise = false;
  last_is_in_rise = false;
  need_show_rise_up = false;
  need_show_rise_down = false;
  /** As the server has told them last. */
  matches: RaceMatch[] = [];
  race_step_data: Record<number, RaceMatch[]> = {};
  battle_step_user_dic: Record<number, RankedUser> = {};
  mvps: { race: number; uid: number }[] = [];
  mvp_user_dic: Record<number, RankedUser> = {};
  private battle_reports: Record<string, BattleReport> = {};
  private battle_replay: Record<number, BattleReport> = {};
  rank_info: CampRanking | null = null;
  old_rank_info: CampRanking | null = null;
  is_look_race_step = false;

  Listen(): void {
    hear(S2C('cs.RaceBattleActState'), (push) => this.OnRaceBattleActState(push));
    hear(S2C('cs.RaceBattleNotifyTeamChange'), this.OnRaceBattleNotifyTeamChange);
    hear(S2C('cs.RaceBattlePreResult'), this.OnRaceBattlePreResult);
    hear(S2C('cs.RaceBattleMatchMember'), this.OnRaceBattleMatchMember);
    hear(S2C('cs.RaceBattleMatchBattleResult'), this.OnRaceBattleMatchBattleResult);
    hear(S2C('campboss.CampActivityRankNotify'), (push) => this.OnCampActivityRank(push));
  }

  readonly OnRaceBattleNotifyTeamChange = forward(EventType.OnRaceBattleTeamChange);
  readonly OnRaceBattlePreResult = forward(EventType.OnRaceBattlePreResult);
  readonly OnRaceBattleMatchMember = forward(EventType.OnRaceBattleEightData);
  readonly OnRaceBattleMatchBattleResult = forward(EventType.OnRaceBattleEightResult);

  Begin(): void {
    this.SetData();
  }

  SetData(): void {
    Object.assign(this, { battle_reports: {}, battle_replay: {}, rank_info: null, teamid: 1 });
    this.race = APP.PlayerPrefsManager.GetInt(LAST_RACE, RaceType.Mechine);
    // The server has told the step already
    if (!this.IsRaceBattleOpen()) this.race_step = NoBattle;
    else if (this.race_step === NoBattle) this.race_step = NotOpen;
    if (this.race_step !== NoBattle) this.RaceBattleGetRace();
    EventManager.AddListener(EventType.OnLevelChange, this.onLevel);
  }

  private readonly onLevel = (): void => {
    if (this.has_data || !this.IsRaceBattleOpen()) return;
    this.has_data = true;
    this.RaceBattleGetRace();
  };

  Clear(): void {
    EventManager.RemoveListener(EventType.OnLevelChange, this.onLevel);
    Object.assign(this, { has_data: false, is_sign_up: false, race_step: NoBattle, support_id: 0 });
    Object.assign(this, { battle_reports: {}, battle_replay: {}, rank_info: null, old_rank_info: null });
    Object.assign(this, { pre_id: 0, cur_id: 0, is_in_rise: false, last_is_in_rise: false });
    Object.assign(this, { need_show_rise_up: false, need_show_rise_down: false, is_look_race_step: false });
    this.forgetMatches();
  }

  private forgetMatches(): void {
    this.mvps = [];
    this.mvp_user_dic = {};
    this.race_step_data = {};
    this.battle_step_user_dic = {};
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
    return APP.TIME.Now() >= APP.TIME.GetTodayZeroTime(OPENS) && !this.IsCrossRealmOpen();
  }

  IsRaceBattleShowChampion(): boolean {
    if (!this.IsFunctionOpen(true)) return false;
    const today = APP.TIME.S2D();
    const day = openDays().find((open) => today < open + settingOf('RaceSportsChampion'));
    if (day === undefined) return false;
    return day !== today || APP.TIME.Now() >= APP.TIME.GetTodayZeroTime(settingOf('AllResetTime'));
  }

  IsCrossRealmOpen = (): boolean => false;

  /** Seconds until the next step; 0 when nobody knows. */
  GetRaceBattleStep(): number {
    const hours = SystemConfig.Get('RaceSportsOpenTime') ?? [];
    const now = APP.TIME.Now();
    const next = [...hours, 24 + (hours[0] ?? 0)]
      .map((hour) => APP.TIME.GetTodayZeroTime(hour))
      .find((start) => start > now);
    return next ? next - now : 0;
  }

  TryOpenRaceBattleUI(): void {
    if (!this.IsFunctionOpen()) return;
    switch (this.race_step) {
      case NotOpen:
        toast(word('error'), 1);
        return;
      case Pre:
      case SignUp:
        APP.BIZ.Active('BIZRaceBattle_SignUp');
        return;
      case PreBattle:
        if (!this.is_sign_up) {
          toast(word('cannot_watch_pre'), 1);
          return;
        }
        APP.BIZ.Active('BIZRaceBattle_PreBattle');
        break;
      case Eight2Four:
      case Four2Two:
      case Final:
        APP.BIZ.Active('BIZRaceBattle_EightBattle');
        break;
      default:
        APP.BIZ.Active('BIZRaceBattle_Champion');
        return;
    }
    const today = APP.TIME.Date().getDay();
    if (APP.PlayerPrefsManager.GetInt(FIRST_UI, -1) !== today) APP.BIZ.Additive('BIZRaceBattle_FirstShowUI');
    APP.PlayerPrefsManager.SetInt(FIRST_UI, today);
  }

  TryShowBattleReport(): void {
    if (this.need_show_schedule) APP.BIZ.Additive('BIZRaceBattle_Schedule');
    if (this.need_show_report) APP.BIZ.Additive('BIZRaceBattle_BattleReport');
  }

  // --- The player's part in it

  RaceBattleGetRace(done?: Done): void {
    askOnce(C2S('cs.RaceBattleGetRace'), {}, ({ race, signup, support_id, team_id, awards }) => {
      Object.assign(this, { race, is_sign_up: signup, support_id, teamid: team_id, has_data: true });
      APP.PlayerPrefsManager.SetInt(LAST_RACE, race);
      showAwards(awards);
      done?.();
    });
  }

  GetTeamId = (): number => this.teamid;

  ChangeBattleTeam(team_id: number, done?: Done): void {
    const body = { team_type: TeamType.MAIN_TEAM, team_id };
    askOnce(C2S('cs.RaceBattleSetTeam'), body, (reply) => {
      this.race = reply.camp;
      this.teamid = reply.team_id;
      toast(word('change_race_battle_success', word(`girl_race_${this.race}`)));
      done?.();
    });
  }

  RaceBattleSignup(done?: Done): void {
    confirm(word('race_battle_signUp_tips'), () => this.signUp(false, done));
  }

  private signUp(isSure: boolean, done?: Done): void {
    const { id, encode, reply } = C2S('cs.RaceBattleSignup');
    const take = () => {
      this.is_sign_up = true;
      done?.();
    };
    const refused = (ret?: number) => {
      if (ret !== NOT_FULL || isSure) return null;
      confirm(word('race_battle_sign_up_confirm'), () => this.signUp(true, done));
      return NO_MATTER;
    };
    if (GameSocket.Ins.isWaitingFor(reply.id)) return;
    GameSocket.Ins.send(id, encode({ confirm: isSure }), reply.id, take, false, refused);
  }

  RaceBattleSupport(uid: number, done?: Done): void {
    askOnce(C2S('cs.RaceBattleSupport'), { uid }, () => {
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

  // --- Matches

  RaceBattlePreMatchMember(done: (reply: BodyOf<'cs.S2C_RaceBattlePreMatchMember'>) => void): void {
    ask(C2S('cs.RaceBattlePreMatchMember'), {}, done);
  }

  RaceBattleMatchHistory(race: number, done?: Done): void {
    ask(C2S('cs.RaceBattleMatchHistory'), { race }, (reply) => {
      if (reply.history.length) this.race_step_data[reply.race] = reply.history;
      const people = reply.history.flatMap(({ uid, match_uid }) => [uid, match_uid]);
      this.learn(people, this.battle_step_user_dic, ABOUT_MATCHES, done);
    });
  }

  RaceBattleMVP(done?: Done): void {
    ask(C2S('cs.RaceBattleMVP'), {}, ({ mvps }) => {
      this.mvps = mvps;
      const people = mvps.map(({ uid }) => uid);
      this.learn(people, this.mvp_user_dic, ABOUT_CHAMPIONS, done);
    });
  }

  /** Asks about those whom nobody has asked about. */
  private learn(
    uids: readonly number[],
    known: Record<number, RankedUser>,
    about: number,
    done?: Done,
  ): void {
    const unknown = [...new Set(uids)].filter((uid) => uid && !known[uid]);
    if (!unknown.length) {
      done?.();
      return;
    }
    APP.Helper.NetworkHelper.GetRankListUserInfos(about, unknown, (users) => {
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

  GetBattleReplay(bid: number, done: (report: BattleReport) => void): void {
    const known = this.battle_replay[bid];
    if (known) done(known);
    else
      ask(C2S('cs.ArenaGetRankReplay'), { bid, ct: 1 }, ({ report }) => {
        this.battle_replay[bid] = report;
        done(report);
      });
  }

  // --- What the server tells

  OnRaceBattleActState(push: State): void {
    const { state_id, match } = push;
    Object.assign(this, { race_step: state_id, matches: match, support_id: 0, battle_reports: {} });
    this.need_show_schedule = this.need_show_report = false;
    if (state_id === Eight2Four) this.forgetMatches();
    if (state_id === Eight2Four || state_id === Four2Two || state_id === Final) {
      this.findOwnMatch(match);
      if (state_id === Final) this.pre_id = FINAL;
      this.need_show_rise_up = this.last_is_in_rise && this.is_in_rise;
      this.need_show_rise_down = this.last_is_in_rise && !this.is_in_rise;
      this.last_is_in_rise = this.is_in_rise;
    }
    EventManager.TriggerListener(EventType.OnRaceBattleStatusChange, push);
  }

  /** The player's own open match, or the one in which the strongest stands. */
  private findOwnMatch(matches: readonly RaceMatch[]): void {
    this.is_in_rise = false;
    this.pre_id = 1;
    let best = 0;
    for (const match of matches.filter((one) => !isDecided(one))) {
      const isOwn = [match.uid, match.match_uid].includes(APP.DATA.Role.id);
      const power = Math.max(match.fv, match.match_fv);
      if (isOwn || (!this.is_in_rise && power > best)) this.pre_id = match.id;
      best = Math.max(best, power);
      this.is_in_rise ||= isOwn;
    }
  }

  /** Equal scores share a rank, and the next one takes the next number. */
  OnCampActivityRank({ rank }: Partial<Ranking>): void {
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
}

keep('RaceBattle', RaceBattle);

declare module '../../ground/app.ts' {
  interface CardSlots {
    RaceBattle: RaceBattle;
  }
}
