import { BattleResult } from '../panels/battle-result.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { withTeams } from '../panels/with-team.ts';
import { teamFightPrice, teamFightsFor } from '../rules/ranks.ts';
import type { ArenaOpponent } from '../rules/refuge-replies.ts';
import { TeamArenaDailyTaskRewardConfig, TeamArenaRankIntegrRewardConfig } from '../tables/draws.ts';
import {
  APP,
  faceOf,
  GetAwardsByDropId,
  type Goods,
  ifStaying,
  registerController,
} from '../toolbox/index.ts';

const TEAMS = [1, 2, 3];
const ARENA_COIN = 51;
const WORDS = ['三队人，六个醒着', '昨晚练到十点，今早没起来', '队长在，队员在路上', '它说输了就请吃包子'];

function challenge({ uid }: ArenaOpponent): void {
  const { TeamArena } = APP.DATA;
  withTeams(TEAMS.length, () => {
    const show = ifStaying(() => TeamArena.OnBattleStart());
    TeamArena.GetEnemyLineUpServer(
      uid,
      ifStaying(() => TeamArena.OnBattle(uid, TEAMS, show)),
    );
  });
}

function opponentRow(opponent: ArenaOpponent, i: number): PanelRow {
  const { uid, name, score, rank } = opponent;
  return {
    // Whoever leads their first team
    picture: faceOf(91001 + (uid % 9)),
    rarity: score > APP.DATA.TeamArena.score ? 3 : 2,
    name,
    text: WORDS[i % WORDS.length]!,
    progress: { now: Math.min(score, 2400), all: 2400, text: `第${rank}名 ${score}分` },
    action: { text: '约一场', go: () => challenge(opponent) },
  };
}

interface Reward {
  name: string;
  text: string;
  now: number;
  all: number;
  group: number;
  isTaken: boolean;
  take(done: (awards: Goods[]) => void): void;
}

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

/** The next reward of each kind, or the last when all are taken. */
function rewards(panel: Panel): PanelRow[] {
  const { TeamArena } = APP.DATA;
  const days = TeamArenaDailyTaskRewardConfig.rows();
  const day = days.find(({ ID }) => !TeamArena.sel_win_ids.includes(ID)) ?? days.at(-1)!;
  const scores = TeamArenaRankIntegrRewardConfig.rows();
  const score = scores.find(({ ID }) => !TeamArena.IsGetScoreReward(ID)) ?? scores.at(-1)!;
  return [
    rewardRow(panel, {
      ...{ name: `今天赢${day.Param}场`, text: '赢了就不算白起床', now: TeamArena.win_num, all: day.Param },
      ...{ group: day.Reward, isTaken: TeamArena.sel_win_ids.includes(day.ID) },
      take: (done) => TeamArena.GetDailyReward(day.ID, done),
    }),
    rewardRow(panel, {
      ...{ name: `攒到${score.AchieventIegral}分`, text: '分数不能吃，奖品能', now: TeamArena.score },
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
  const isLeft = TeamArena.buy_count < teamFightsFor(APP.DATA.Player.viplevel);
  return [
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
        ...(isLeft && { price: { value: 2, size: teamFightPrice(TeamArena.buy_count + 1) } }),
        go: () => TeamArena.BuyChallengCount(TeamArena.GetBuyCount(), refresh),
      },
    },
  ];
}

class BIZTeamArenaMain extends withMode(
  (then) => APP.DATA.TeamArena.GetArenaInfo(() => APP.DATA.TeamArena.GetArenaRankEnemyInfo(then)),
  (panel) => {
    const { TeamArena } = APP.DATA;
    const [next] = TeamArena.enemyRank.toSorted((a, b) => a.score - b.score);
    const left = TeamArena.GetChallengeCount();
    return {
      title: '三队擂台',
      line: '挑个对手，三队各打一场',
      scene: 'arena',
      purse: [2, ARENA_COIN],
      state: {
        text: `第${TeamArena.rank || '?'}名`,
        note: `${TeamArena.score}分`,
        progress: { now: left, all: Math.max(left, 5), text: `今天还能打${left}场` },
      },
      rows: [...TeamArena.enemyRank.map(opponentRow), ...rewards(panel), ...moreRows(panel)],
      next: next && left > 0 ? { text: '挑个好打的', go: () => challenge(next) } : undefined,
    };
  },
) {}

/** How three rounds have ended. */
class BIZTeamArenaBattleResult extends BattleResult {
  override OnOpen(): void {
    super.OnOpen();
    const { TeamArena } = APP.DATA;
    const [, isWin, gained] = TeamArena.GetLastChallengeEnemy();
    const won = Object.values(TeamArena.GetAllBattleReport()).filter(({ is_win }) => is_win).length;
    this.onBack = () => void APP.BIZ.FallBack('BIZTeamArenaMain');
    this.onPlayback = () => TeamArena.OnBattleStart();
    this.SetOutcome(isWin);
    this.ShowRounds(TeamArena.statistics);
    this.SetDesc(`${won}比${3 - won}，积分${gained >= 0 ? '+' : ''}${gained}`);
  }
}

registerController('BIZTeamArenaMain', BIZTeamArenaMain);
registerController('BIZTeamArenaBattleResult', BIZTeamArenaBattleResult);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTeamArenaMain: BIZTeamArenaMain;
    BIZTeamArenaBattleResult: BIZTeamArenaBattleResult;
  }
}
