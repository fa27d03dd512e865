/*
 * Holds the player's arena standing, the opponents on offer and the outcome of the last fight, and
 * updates them from server replies. A fight started here sends along the code that came with the
 * line-up loaded last. Its outcome arrives in two ways: the reply brings score and attempts, while
 * battle reports are pushed one by one into a cache that the replay reads. Rewards are marked as
 * taken once the server has answered, and the checks for waiting rewards compare those marks with
 * the tables.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { confirm } from '../../../net/feedback.ts';
import { HANDLED } from '../../../net/socket/pending-requests.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { askForFight, askWithRetry, C2S, hear, load, S2C } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { DAY_START_HOUR, lastFightTime, nextSeason } from '../../rules/arena-season.ts';
import { teamFightPrice, teamFightsFor } from '../../rules/ranks.ts';
import type { ArenaOpponent, ShownTeam } from '../../rules/refuge-replies.ts';
import type { BattleReport } from '../../rules/report.ts';
import { TeamArenaDailyTaskRewardConfig, TeamArenaRankIntegrRewardConfig } from '../../tables/draws.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { offerRank } from '../../toolbox/ranks.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { Gained } from '../../wire/records.ts';
import { showRounds } from './show-rounds.ts';
import { TeamRounds } from './team-rounds.ts';

type Done = (() => void) | undefined;
type Awarded = (awards: Gained[]) => void;

/** Storage key: the closing time of the last season that the player has seen. */
const SEASON = 'team_arena_season';
/** Refusal code: the opponent has changed the teams that the player was shown. */
const TEAMS_CHANGED = 895013;
/**
 * The team arena: three teams fight three of another player, one after the other. Opponents, scores and rewards:
 * `server/card-game/refuge/team-arena.ts`; fights a day and seasons: `src/card-game/rules/arena-season.ts`.
 */
export class TeamArena extends TeamRounds {
  rank = 0;
  score = 0;
  last_count = 0;
  buy_count = 0;
  last_refresh_time = 0;
  teams: readonly number[] = [];
  /** Rewards taken: for the score, and for the day's victories. */
  sel_ids: number[] = [];
  sel_win_ids: number[] = [];
  win_num = 0;
  enemyRank: ArenaOpponent[] = [];
  all_lineups: ShownTeam[] = [];
  /**
   * Comes with the opponent's line-up and goes back with the challenge, so both have to belong to
   * the same opponent.
   */
  team_code = 0;
  /** Result of the last fight. */
  last_uid = 0;
  last_is_win = false;
  detalScore = 0;
  enemtDetalScore = 0;
  protected override cacheBattleTeamId: readonly number[] = [1, 2, 3];
  private cacheTeamInfo: { teams: readonly { tid: number; power: number }[] } | null = null;

  Listen(): void {
    hear(S2C('group_arena.BattleReport'), (message) => this.CacheBattleReport(message));
  }

  Begin(): void {
    resetData(this);
    this.TryInitPlayerInfo();
  }

  TryInitPlayerInfo(): void {
    if (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.TeamArena, true)) this.GetArenaInfo();
  }

  GetArenaInfo(done?: Done): void {
    load(C2S('group_arena.GroupArenaInfo'), (info) => {
      // Copies the reply's fields under their own names, so the fields of this class have to be
      // named as in the message.
      Object.assign(this, info);
      done?.();
    });
  }

  // --- Opponents

  GetArenaRankEnemyInfo(done?: (reply: BodyOf<'group_arena.S2C_GroupArenaRankFresh'>) => void): void {
    load(C2S('group_arena.GroupArenaRankFresh'), (reply) => {
      this.enemyRank = reply.rank;
      done?.(reply);
    });
  }

  /** Replaces the opponents. Asks first if the last time was less than `TeamPVPRefreshInterval` seconds ago. */
  RefreshEnemyRankInfo(done?: (reply: BodyOf<'group_arena.S2C_GroupArenaChangeFresh'>) => void): void {
    const refresh = () =>
      askWithRetry(C2S('group_arena.GroupArenaChangeFresh'), {}, (reply) => {
        this.enemyRank = reply.rank;
        this.last_refresh_time = reply.last_refresh_time;
        done?.(reply);
      });
    // A gap of exactly the interval still counts as soon. With an interval of 60, the question
    // comes at 60 seconds and no longer at 61.
    const isSoon = APP.TIME.Now() - this.GetLastRefreshTime() <= settingOf('TeamPVPRefreshInterval');
    if (isSoon) confirm(word('teamArena_refresh_cd_tips'), refresh);
    else refresh();
  }

  GetEnemyLineUpServer(uid: number, done?: Done): void {
    askWithRetry(C2S('group_arena.GroupArenaLineup'), { uid }, ({ all_lineups, team_code }) => {
      Object.assign(this, { all_lineups, team_code });
      done?.();
    });
  }

  CacheSelectTeamInfo(info: { teams: readonly { tid: number; power: number }[] }): void {
    this.cacheTeamInfo = info;
  }
  ClearTeamInfo(): void {
    this.cacheTeamInfo = null;
  }

  /**
   * Gives 0 while no team info is cached, and for a team that isn't in it.
   */
  GetEnemyTeamCE = (team: number): number =>
    this.cacheTeamInfo?.teams.find(({ tid }) => tid === team)?.power ?? 0;
  GetEnemyLineUp = (team: number): ShownTeam['team_info']['members'] =>
    this.all_lineups.find(({ team_id }) => team_id === team)?.team_info.members ?? [];

  // --- Fights

  /** Starts a fight. Without an attempt left, the player is offered to buy one first. */
  OnBattle(uid: number, teams: readonly number[], done?: Done): void {
    // `team_code` is read when the fight starts, not when this closure is made. After a purchase,
    // `fight` runs straight from the reply without looking at the attempts again.
    const fight = () => this.ChallengeEnemy(uid, teams, this.team_code, false, done);
    if (this.GetChallengeCount() > 0) fight();
    else this.BuyChallengCount(this.GetBuyCount(), fight);
  }

  /** Name of the last opponent. */
  private lastName: string | undefined;

  /**
   * Sends the challenge and stores its outcome before calling `done`. `is_ignore` is false at
   * first; it is true when the player has been told that the opponent's teams changed and wants to
   * fight anyway.
   */
  ChallengeEnemy(
    uid: number,
    teams: readonly number[],
    team_code: number,
    is_ignore: boolean,
    done?: Done,
  ): void {
    // Reports are stored by number, so those of an earlier fight could otherwise mix with the new
    // ones. Clearing only in `take` would also drop reports that arrive before the reply.
    this.ClearBattleReportCache();
    const body = { uid, team_ids: [...teams], team_code, is_ignore };
    const take = (reply: BodyOf<'group_arena.S2C_GroupArenaChallenge'>) => {
      this.rank = reply.rank;
      // Needs the old score, so it comes before the assignment below: from 1000 to 1025 the change
      // is 25.
      this.detalScore = reply.score - this.score;
      this.score = reply.score;
      this.last_count = reply.last_count;
      this.last_uid = reply.uid;
      // Undefined if the opponent isn't among those loaded; the replay's names are then left as
      // they are.
      this.lastName = this.enemyRank.find(({ uid }) => uid === reply.uid)?.name;
      this.last_is_win = reply.is_win;
      // Victories are counted here, one for each fight won, and `IsNotGetDailyReward` relies on
      // the sum.
      this.win_num += Number(reply.is_win);
      this.enemtDetalScore = reply.win_lose_score;
      this.CacheTeamRound(teams);
      done?.();
    };
    askForFight(C2S('group_arena.GroupArenaChallenge'), body, take, (_, refusal) => {
      // Other refusals aren't dealt with here; null hands them back to the caller.
      if (refusal !== TEAMS_CHANGED) return null;
      // Repeats the same challenge with the same code; only `is_ignore` differs. `HANDLED` is
      // returned at once, while the question is still open, and declining it sends nothing.
      const again = () => this.ChallengeEnemy(uid, teams, team_code, true, done);
      confirm(word('team_arena_enemy_teanm_change'), again);
      return HANDLED;
    });
  }

  /** Offers an attempt for diamonds. `count` is the number of the purchase on this day, from 1. */
  BuyChallengCount(
    count: number,
    done?: (reply: BodyOf<'group_arena.S2C_GroupArenaBuyCount'>) => void,
  ): void {
    // The daily limit of purchases depends on the player's rank. Beyond it no purchase is offered,
    // and the player is pointed to `offerRank` instead.
    const most = teamFightsFor(APP.DATA.Player.viplevel);
    if (count > most) {
      offerRank(teamFightsFor, { none: word('buy_limited'), asks: 'team_arena_buy_time_tips' });
      return;
    }
    const price = teamFightPrice(count);
    // The last value counts the purchases left, including this one: with 5 allowed and `count` 2,
    // it is 4.
    confirm(word('vip_buy_tip', price, settingOf('TeamBuyTimesPlay'), most - count + 1), () => {
      // Checked only after the player agrees, so the amount owned is the one at that moment.
      if (APP.DATA.ItemBag.GetCount(settingOf('TeamBuyType')) < price) {
        toast(word('stuff_is_not_enough'));
        return;
      }
      askWithRetry(C2S('group_arena.GroupArenaBuyCount'), { count }, (reply) => {
        this.buy_count = reply.buy_count;
        // The reply's total replaces the attempts left; nothing is added up here.
        this.last_count = reply.sum_count;
        done?.(reply);
      });
    });
  }

  CacheBattleReport({ num, report }: { num: number; report: BattleReport }): void {
    this.battleReport[num] = report;
    // Only the first report is announced, so listeners hear of a fight once and not once for each
    // round.
    if (num === 1) EventManager.TriggerListener(EventType.OnRecvTeamArenaBattleReport);
  }

  /** Shows the fights of all teams, then the result. Skipping one leads to it. `isStaying`: see `showRounds`. */
  OnBattleStart(round = 1, isStaying?: () => boolean): void {
    // `Object.values` lists whole-number keys in ascending order, so the rounds follow their
    // numbers even if the reports came in another order.
    showRounds(
      {
        ...{
          reports: Object.values(this.battleReport),
          type: BattleType.PVP,
          skipRound: 1,
          skipsAll: true,
          isStaying,
        },
        foe: this.lastName,
        end: (replay) => {
          const result = replay.ShowResult('BIZTeamArenaBattleResult');
          if (!result) return;
          result.onBack = () => void replay.GoBack('BIZTeamArenaMain');
          // A player who has left the replay gets the result without the playback button. Playback
          // starts again at round 1 and passes no `isStaying`.
          if (replay.IsActive) result.onPlayback = () => this.OnBattleStart();
        },
      },
      round,
    );
  }

  GetArenaReport(done: (reports: BodyOf<'group_arena.S2C_GroupArenaGetReport'>['reports']) => void): void {
    load(C2S('group_arena.GroupArenaGetReport'), ({ reports }) => done(reports));
  }

  // --- Rewards

  GetScoreReward(sel_id: number, done?: Awarded): void {
    askWithRetry(C2S('group_arena.GroupArenaGetScoreReward'), { sel_id }, ({ awards }) => {
      // Marked only after the reply, so a refused request leaves the reward open, and before
      // `done`, so that a screen redrawn there shows it as taken.
      this.sel_ids.push(sel_id);
      done?.(awards);
    });
  }

  GetDailyReward(win_id: number, done?: Awarded): void {
    askWithRetry(C2S('group_arena.GroupArenaGetWinNumReward'), { win_id }, ({ awards }) => {
      this.sel_win_ids.push(win_id);
      done?.(awards);
    });
  }

  IsGetScoreReward = (id: number): boolean => this.sel_ids.includes(id);
  /**
   * True if a reward's score is reached and its id isn't marked: at a score of 1200, an untaken
   * reward for 1000 is enough.
   */
  IsNotGetScoreReward = (): boolean =>
    TeamArenaRankIntegrRewardConfig.rows().some(
      ({ ID, AchieventIegral }) => AchieventIegral <= this.score && !this.sel_ids.includes(ID),
    );
  IsNotGetDailyReward = (): boolean =>
    TeamArenaDailyTaskRewardConfig.rows().some(
      ({ ID, Param }) => Param <= this.win_num && !this.sel_win_ids.includes(ID),
    );

  // --- Values for screens

  GetLastRefreshTime = (): number => this.last_refresh_time;
  GetPlayRank = (): number => this.rank;
  GetScore = (): number => this.score;
  /**
   * The number of the next purchase, as `BuyChallengCount` expects it: 1 when nothing has been
   * bought.
   */
  GetBuyCount = (): number => this.buy_count + 1;
  GetChallengeEnemy = (): ArenaOpponent[] => this.enemyRank;
  GetChallengeCount = (): number => this.last_count;
  /**
   * The order is part of the contract: opponent, victory, the player's change in score, the
   * opponent's.
   */
  GetLastChallengeEnemy = () =>
    [this.last_uid, this.last_is_win, this.detalScore, this.enemtDetalScore] as const;
  GetTeamWinDailyRewardIDs = (): number[] => this.sel_win_ids;
  GetDailyWinNum = (): number => this.win_num;

  GetSeasonCloseTime = (): number => lastFightTime(APP.TIME.GetTodayResetTimeStamp(DAY_START_HOUR));
  GetNextSeasonTime = (): number => nextSeason(APP.TIME.GetTodayResetTimeStamp(DAY_START_HOUR));
  /** Whether the player hasn't opened the arena in this season. */
  get isNewSeason(): boolean {
    // The closing time serves as the season's identity. A player without a stored value gets 0,
    // which differs from any real closing time, so the first visit counts as new.
    return APP.PlayerPrefsManager.GetInt(SEASON, 0) !== this.GetSeasonCloseTime();
  }

  MarkSeason(): void {
    // `isNewSeason` stays true until this has run.
    APP.PlayerPrefsManager.SetInt(SEASON, this.GetSeasonCloseTime());
  }

  /**
   * At the closing second itself the season still counts as running.
   */
  IsOffseason = (): boolean => this.GetSeasonCloseTime() - APP.TIME.Now() < 0;

  /**
   * Resets standing, attempts and score rewards. The day's victories, the opponents and the last
   * fight's result stay.
   */
  Clear(): void {
    Object.assign(this, {
      rank: 0,
      last_count: 0,
      buy_count: 0,
      last_refresh_time: 0,
      teams: [],
      score: 0,
      sel_ids: [],
    });
  }

  // Not called in this client

  TryInitTeamInfo(done?: Done): void {
    // With the teams at hand, `done` runs at once, before this method returns; otherwise it waits
    // for the reply.
    if (APP.DATA.Team.GetTeamsInfoByType(TeamType.GROUP_ARENA_TEAM)) done?.();
    else this.GetArenaInfo(done);
  }

  GetCacheTeamInfo = () => this.cacheTeamInfo;
  GetEnemyTeamCode = (): number => this.team_code;
  /**
   * Takes the last row as the highest, so it relies on the table's order; an empty table gives 0.
   */
  GetMaxRewardCount = (): number => TeamArenaDailyTaskRewardConfig.rows().at(-1)?.Param ?? 0;
}

registerRecord('TeamArena', TeamArena);

/**
 * Adds the record to the type of `APP.DATA` only; the registration above is what acts at run time.
 */
declare module '../../ground/app.ts' {
  interface CardRecords {
    TeamArena: TeamArena;
  }
}
