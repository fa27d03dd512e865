/*
 * Builds three screens of the team arena: the main panel, the list of past fights and the result
 * of a fight. The main panel loads the arena info first and the opponents after it, then turns
 * what TeamArena holds into rows for opponents, rewards and extra actions. Challenging someone
 * caches him, requests his line-up and only then opens the choice of teams, from which the battle
 * is sent. The screens pass no data to each other directly: they share the TeamArena object in
 * APP.DATA.
 */
import { BattleResult } from '../panels/battle-result.ts';
import { withMode } from '../panels/mode-panel.ts';
import { Notes } from '../panels/notes.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { withTeams } from '../panels/with-team.ts';
import { FREE_FIGHTS } from '../rules/arena-season.ts';
import { teamFightPrice, teamFightsFor } from '../rules/ranks.ts';
import type { ArenaOpponent } from '../rules/refuge-replies.ts';
import { TeamArenaDailyTaskRewardConfig, TeamArenaRankIntegrRewardConfig } from '../tables/draws.ts';
import { TeamType } from '../tables/enums/cards.ts';
import {
  APP,
  GetAwardsByDropId,
  type Goods,
  ItemIDEnum,
  ifStaying,
  registerController,
  roughTime,
  shortCount,
  watchScreen,
  word,
} from '../toolbox/index.ts';

/** Shows the opponent's teams, and lets the player choose his own. */
function challenge(opponent: ArenaOpponent): void {
  const { TeamArena } = APP.DATA;
  const { uid, name } = opponent;
  TeamArena.CacheSelectTeamInfo(opponent);
  // A function, so that each foe's cards and power are read from TeamArena when the line-up reply
  // arrives, not when the button is pressed.
  const choose = () =>
    withTeams({
      type: TeamType.GROUP_ARENA_TEAM,
      title: '三队对三队',
      hint: '三场里赢两场，就算赢',
      foes: opponent.teams.map(({ tid }) => ({
        name,
        cards: TeamArena.GetEnemyLineUp(tid).map(({ base_id }) => base_id),
        power: TeamArena.GetEnemyTeamCE(tid),
      })),
      fight: (teams) => {
        // Taken before the battle request goes out, so it refers to the screen from which the
        // player starts. OnBattleStart gets it in the callback.
        const isStaying = watchScreen();
        TeamArena.OnBattle(uid, teams, () => TeamArena.OnBattleStart(1, isStaying));
      },
    });
  // The callback is wrapped when the request is made, which ties the choice of teams to the player
  // still being here when the reply comes.
  TeamArena.GetEnemyLineUpServer(uid, ifStaying(choose));
}

/**
 * An opponent with a higher score than the player's gets rarity 3, an equal or lower one 2. The
 * power shown is the sum over his teams. The bar stops at 2400 while its text keeps the real
 * score: 2600 gives a full bar and still reads 2600. In the offseason the action has no handler.
 */
function opponentRow(opponent: ArenaOpponent): PanelRow {
  const { head, name, score, rank, teams } = opponent;
  const { TeamArena } = APP.DATA;
  return {
    head,
    rarity: score > TeamArena.GetScore() ? 3 : 2,
    name,
    text: word('arena_power', shortCount(teams.reduce((sum, { power }) => sum + power, 0))),
    progress: { now: Math.min(score, 2400), all: 2400, text: `第${rank}名 ${score}分` },
    action: { text: '约一场', go: TeamArena.IsOffseason() ? undefined : () => challenge(opponent) },
  };
}

/**
 * Common shape of the daily and the season reward, so that one function can draw both. The group
 * is a drop id from which the goods are looked up; take sends the claim and hands the awards to
 * done.
 */
interface Reward {
  name: string;
  text: string;
  now: number;
  all: number;
  group: number;
  isTaken: boolean;
  take(done: (awards: Goods[]) => void): void;
}

/**
 * A reward can be claimed only if it isn't taken and the goal is reached. With a goal of 3, 5 wins
 * show as 3 of 3 and can be claimed; 2 wins show as 2 of 3 and the button has no handler.
 */
const rewardRow = (panel: Panel, { name, text, now, all, group, isTaken, take }: Reward): PanelRow => ({
  picture: 'item/trophy',
  rarity: 3,
  name,
  text,
  progress: { now: Math.min(now, all), all },
  goods: GetAwardsByDropId(group).slice(0, 2),
  action: {
    text: isTaken ? '领过了' : '领取',
    go: !isTaken && now >= all ? () => take(panel.ShowTaken) : undefined,
  },
});

/** The next reward for today's wins and for the season's score; the last one if all are taken. */
function rewards(panel: Panel): PanelRow[] {
  const { TeamArena } = APP.DATA;
  const days = TeamArenaDailyTaskRewardConfig.rows();
  const isDayTaken = ({ ID }: TeamArenaDailyTaskRewardConfig) =>
    TeamArena.GetTeamWinDailyRewardIDs().includes(ID);
  // Takes the first untaken row in table order, whether or not its goal is reached, so the table
  // order decides which reward comes next. The last row is the fallback, which needs a table with
  // at least one row.
  const day = days.find((row) => !isDayTaken(row)) ?? days.at(-1)!;
  const scores = TeamArenaRankIntegrRewardConfig.rows();
  // Same choice for the season's score, but here TeamArena answers for one ID at a time instead of
  // giving a list of taken ones.
  const score = scores.find(({ ID }) => !TeamArena.IsGetScoreReward(ID)) ?? scores.at(-1)!;
  return [
    rewardRow(panel, {
      ...{
        name: `今天赢${day.Param}场`,
        text: '赢了就不算白起床',
        now: TeamArena.GetDailyWinNum(),
        all: day.Param,
      },
      ...{ group: day.Reward, isTaken: isDayTaken(day) },
      take: (done) => TeamArena.GetDailyReward(day.ID, done),
    }),
    rewardRow(panel, {
      ...{ name: `攒到${score.AchieventIegral}分`, text: '分数不能吃，奖品能', now: TeamArena.GetScore() },
      ...{
        all: score.AchieventIegral,
        group: score.RewardGroup,
        isTaken: TeamArena.IsGetScoreReward(score.ID),
      },
      take: (done) => TeamArena.GetScoreReward(score.ID, done),
    }),
  ];
}

function moreRows(panel: Panel): PanelRow[] {
  const { TeamArena } = APP.DATA;
  const refresh = () => panel.Refresh();
  // Purchases so far against the number that the VIP level allows. Below the limit the row shows
  // the price of the next purchase, hence the count plus one: after 2 purchases it is the price of
  // the third. At the limit the price is left out and the text changes.
  const isLeft = TeamArena.buy_count < teamFightsFor(APP.DATA.Player.viplevel);
  return [
    {
      picture: 'item/scroll',
      rarity: 1,
      name: '打过的架',
      text: '谁输谁赢，裁判都记着',
      action: { text: '看看', tone: 'teal', go: () => void APP.BIZ.Additive('BIZTeamArenaReports') },
    },
    {
      picture: 'item/telescope',
      rarity: 1,
      name: '换一批对手',
      text: '这几位还没睡醒，换醒着的来',
      action: { text: '换', tone: 'teal', go: () => TeamArena.RefreshEnemyRankInfo(refresh) },
    },
    {
      picture: 'item/ticket',
      rarity: 2,
      name: '多打一场',
      text: isLeft ? '裁判加班，要付加班费' : '裁判已经下班了',
      action: {
        text: '加一场',
        ...(isLeft && { price: { value: ItemIDEnum.Gem, size: teamFightPrice(TeamArena.buy_count + 1) } }),
        go: () => TeamArena.BuyChallengCount(TeamArena.GetBuyCount(), refresh),
      },
    },
  ];
}

/**
 * The team arena. Free fights a day, until midnight: `FREE_FIGHTS` in `src/card-game/rules/arena-season.ts`; number and
 * price of further ones: `ranks.ts` beside it; opponents and score of a fight: `server/card-game/refuge/team-arena.ts`;
 * rewards and seasons: `content/card-game/tables/social.ts`. Asking for other opponents is free. Unlock level:
 * `TeamArena` in `content/card-game/tables/functions.ts`.
 */
class BIZTeamArenaMain extends withMode(
  (then) => APP.DATA.TeamArena.GetArenaInfo(() => APP.DATA.TeamArena.GetArenaRankEnemyInfo(then)),
  (panel) => {
    const { TeamArena } = APP.DATA;
    const opponents = TeamArena.GetChallengeEnemy();
    // The sort works on a copy, so the rows below keep the order in which TeamArena gives the
    // opponents. The first of the copy has the lowest score; with no opponents it is undefined and
    // the main button disappears.
    const [next] = opponents.toSorted((a, b) => a.score - b.score);
    // Can exceed the free fights, so the bar's maximum is the larger of the two. With 5 free
    // fights and 7 left, it would show 7 of 7 instead of running over.
    const left = TeamArena.GetChallengeCount();
    const isPause = TeamArena.IsOffseason();
    const now = APP.TIME.Now();
    // The countdown runs to the start of the next season during a pause and to the close of this
    // one otherwise. The same flag picks the wording, so the two must stay in step.
    const end = isPause ? TeamArena.GetNextSeasonTime() : TeamArena.GetSeasonCloseTime();
    return {
      title: '三队擂台',
      line: isPause ? '擂台在打蜡，休息几个钟头' : '挑个对手，三队各打一场',
      scene: 'arena',
      purse: [ItemIDEnum.Gem, ItemIDEnum.ArenaCoin],
      state: {
        text: `第${TeamArena.GetPlayRank() || '?'}名`,
        note: `${TeamArena.GetScore()}分`,
        progress: { now: left, all: Math.max(left, FREE_FIGHTS), text: `今天还能打${left}场` },
        next: {
          text: word(isPause ? 'arena_season_begins' : 'arena_season_ends', roughTime(end - now)),
          goods: [],
        },
      },
      rows: [...opponents.map(opponentRow), ...rewards(panel), ...moreRows(panel)],
      next: next && left > 0 && !isPause ? { text: '挑个好打的', go: () => challenge(next) } : undefined,
    };
  },
) {
  override OnOpen(): void {
    const { TeamArena } = APP.DATA;
    TeamArena.MarkSeason();
    TeamArena.ClearTeamInfo();
  }
}

/** Past arena fights, the latest first. */
class BIZTeamArenaReports extends Notes {
  override OnOpen(): void {
    const title = '打过的架';
    // Shows the empty list at once, so the title is there while the reports are loading.
    this.showNotes(title, []);
    APP.DATA.TeamArena.GetArenaReport((reports) => {
      // The reply can come after the screen has closed; then nothing may be drawn.
      if (!this.IsActive) return;
      // A score of 12 is shown as +12 and 0 as +0; a negative one brings its own sign. The age of
      // a fight is the present time minus its time.
      const notes = reports.map(({ name, head, is_win, score, time }) => ({
        head,
        name: `${is_win ? '赢了' : '输给'}${name}`,
        text: word('arena_report', score >= 0 ? `+${score}` : score, roughTime(APP.TIME.Now() - time)),
      }));
      // Used only after the reply, so that a list still loading isn't mistaken for an empty one.
      const none = { picture: 'item/bed', name: '还没打过', text: '裁判的本子是空的' };
      this.showNotes(title, notes.length ? notes : [none]);
    });
  }
}

/** The result of an arena fight, with its three rounds. */
class BIZTeamArenaBattleResult extends BattleResult {
  override OnOpen(): void {
    super.OnOpen();
    const { TeamArena } = APP.DATA;
    // The first element is skipped. The outcome comes from this record, not from the count of
    // rounds below.
    const [, isWin, gained] = TeamArena.GetLastChallengeEnemy();
    const won = Object.values(TeamArena.GetAllBattleReport()).filter(({ is_win }) => is_win).length;
    this.SetOutcome(isWin);
    this.ShowRounds(TeamArena.statistics);
    // The losses are whatever is missing from three rounds: 2 won gives 2 to 1. A plus is added
    // for gains of 0 or more, since negative numbers already carry a minus.
    this.SetDesc(`${won}比${3 - won}，积分${gained >= 0 ? '+' : ''}${gained}`);
  }
}

// The names must match the keys declared below. The reports screen is opened by this very string
// from a row of the main panel.
registerController('BIZTeamArenaMain', BIZTeamArenaMain);
registerController('BIZTeamArenaReports', BIZTeamArenaReports);
registerController('BIZTeamArenaBattleResult', BIZTeamArenaBattleResult);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTeamArenaMain: BIZTeamArenaMain;
    BIZTeamArenaReports: BIZTeamArenaReports;
    BIZTeamArenaBattleResult: BIZTeamArenaBattleResult;
  }
}
