/*
 * Runs a player's daily arena fights against computer-made teams and pays for score and victories.
 * One record lasts for a season (score, claimed rewards) and another for a day (fights left,
 * victories). The season record is read through standingOf, which first settles a season that has
 * ended, so handlers work on a current score. Opponents are stored as ids and their teams are
 * worked out again at each request; a code sent with the line-ups shows the server whether the
 * teams are still those that the player saw. A challenge checks everything first, then fights,
 * changes the score and draws new opponents.
 */
import {
  DAY_START_HOUR,
  FREE_FIGHTS,
  lastFightTime,
  seasonOf,
} from '../../../src/card-game/rules/arena-season.ts';
import { teamFightPrice, teamFightsFor } from '../../../src/card-game/rules/ranks.ts';
import { roundTeams } from '../../../src/card-game/rules/rounds.ts';
import {
  TeamArenaDailyTaskRewardConfig,
  TeamArenaRankIntegrRewardConfig,
} from '../../../src/card-game/tables/draws.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import type { BodyOf } from '../../../src/card-game/wire/messages.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { isMadeUp, rankOf } from '../../features/people/made-up.ts';
import { neighbours, personOf } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, onReset, part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { addFacts, checkFunction } from '../conditions.ts';
import { fight } from '../fights.ts';
import { roundLineUps } from '../first-team.ts';
import { gain, goodsOf, spend } from '../goods.ts';
import { answerNamed, pushNamed } from '../named.ts';
import { declarePeriod } from '../periods.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { type OpponentTeam, teamsAgainst } from './arena-opponents.ts';

// The team arena: opponents, scores and rewards. Free fights a day and seasons: `src/card-game/rules/arena-season.ts`;
// price of further fights: `ranks.ts` beside it; rewards: `content/card-game/tables/social.ts`. Fights, also bought
// ones, are lost at midnight. Players get rewards that they haven't taken at the end of the day or season. All
// opponents are computer players with a similar score; `arena-opponents.ts` makes their teams. The player sees them
// before he chooses his own; nobody sees his.

/** The score with which each season begins. */
const START = 1000;
/** Opponents to choose from. Others can be asked for at any time, for free. */
const OPPONENTS = 4;
const type = TeamType.GROUP_ARENA_TEAM;
const TEAMS = roundTeams(type);

type PastFight = BodyOf<'group_arena.S2C_GroupArenaGetReport'>['reports'][number];

/** The start of the arena's current day. */
function todayIn({ clock }: World): number {
  // Before DAY_START_HOUR the arena still counts as being in the day that began yesterday, so the
  // start is moved back by one day. Seasons and the closing time are both derived from this moment
  // and therefore change together.
  const start = clock.atHour(DAY_START_HOUR);
  return start <= clock.now() ? start : clock.daysLater(-1, start);
}

declarePeriod(({ world }) => seasonOf(todayIn(world)));

/**
 * Opponents are kept as ids, not as teams or scores. An empty list means that none have been drawn
 * yet, and opponentsOf then draws them.
 */
const standings = part('card arena', () => ({
  /** The season that the score and the claimed rewards belong to; 0 before the first visit. */
  season: 0,
  score: START,
  refreshed: 0,
  opponents: [] as number[],
  claimed: [] as number[],
  reports: [] as PastFight[],
}));

/**
 * Reward groups are turned into goods here, so both callers, the end of a season and the end of a
 * day, pass group numbers from their own tables.
 */
const keepRewards = (player: Player, groups: readonly number[]) =>
  giveUnclaimed(
    player,
    FunctionType.TeamArena,
    groups.flatMap((group) => goodsOf(player, group)),
  );

/** The player's record. A new season resets the score and the rewards. */
function standingOf(player: Player) {
  const kept = standings.of(player);
  const season = seasonOf(todayIn(player.world));
  // Season 0 marks a new record, which has nothing to settle and merely gets the current season
  // below.
  if (kept.season && kept.season !== season) {
    // The old values are taken out before the record is overwritten, because the rewards depend on
    // the score and claims of the ended season. The new season is stored before anything is given,
    // so a further call finds the record settled and gives nothing twice. Last opponents and
    // reports stay.
    const { season: ended, score, claimed } = kept;
    Object.assign(kept, { season, score: START, claimed: [] });
    const due = TeamArenaRankIntegrRewardConfig.rows().filter(
      ({ ID, AchieventIegral }) => score >= AchieventIegral && !claimed.includes(ID),
    );
    // If the clock was set back, the stored season is later than the current one. The score still
    // starts again, but no rewards are given for a season that hasn't ended.
    if (ended < season)
      keepRewards(
        player,
        due.map(({ RewardGroup }) => RewardGroup),
      );
  }
  kept.season = season;
  return kept;
}

/**
 * The claimed list here holds ids of daily victory rewards; the one in the season record holds ids
 * of score rewards. The two come from different tables and mustn't be mixed.
 */
const today = dailyPart('card arena today', () => ({
  left: FREE_FIGHTS,
  bought: 0,
  wins: 0,
  claimed: [] as number[],
}));

// Settles ended seasons for players who don't open the arena. The check for an existing part keeps
// this from making records for players who have never been there.
asTimePasses((player) => {
  if (player.has(standings.name)) standingOf(player);
});

// Works on the values of the day that ended: with 3 victories, rewards that need 1, 2 or 3 are due
// unless their ids were claimed.
onReset(today, (player, { wins, claimed }) => {
  const due = TeamArenaDailyTaskRewardConfig.rows().filter(
    ({ ID, Param }) => wins >= Param && !claimed.includes(ID),
  );
  keepRewards(
    player,
    due.map(({ Reward }) => Reward),
  );
});

/** A player's score. Those of computer players are fixed by their rank. */
const scoreOf = (player: Player): number =>
  isMadeUp(player.id) ? Math.max(800, 2400 - 60 * rankOf(player.id)) : standingOf(player).score;

/**
 * Equal scores share a place, since just higher ones count. A computer player of rank 10 has 2400
 * - 600 = 1800 and stands before a player with 1000; from rank 27 on the formula falls below 800
 * and the minimum holds. Asking for the score of a real neighbour goes through standingOf and can
 * settle that neighbour's season too.
 */
const placeOf = (player: Player): number =>
  1 + neighbours(player).filter((other) => other !== player && scoreOf(other) > scoreOf(player)).length;

addFacts((player) => ({
  // A getter, so that the comparison with the neighbours is made when the rank is read and not
  // whenever facts are gathered.
  get arenaRank() {
    return placeOf(player);
  },
}));

answerNamed('group_arena.C2S_GroupArenaInfo', (player) => {
  const { score, refreshed, claimed } = standingOf(player);
  const day = today.of(player);
  return {
    ...{ rank: placeOf(player), last_count: day.left, buy_count: day.bought, last_refresh_time: refreshed },
    ...{ teams: TEAMS, score, sel_ids: claimed, sel_win_ids: day.claimed, win_num: day.wins },
  };
});

/** Chooses new opponents with a similar score. */
function findOpponents(player: Player): void {
  const { random } = player.world;
  const own = scoreOf(player);
  // The pool is the 8 computer players with the nearest scores, of which 4 are drawn, so that new
  // requests can bring other opponents. Filtering makes a new array, which the draw below may
  // empty without touching the list of neighbours.
  const near = neighbours(player)
    .filter((other) => other !== player && isMadeUp(other.id))
    .sort((a, b) => Math.abs(scoreOf(a) - own) - Math.abs(scoreOf(b) - own))
    .slice(0, 2 * OPPONENTS);
  // Each drawn player is taken out of the pool, so nobody appears twice. With 3 candidates the
  // length is 3, and the draw never meets an empty pool.
  standingOf(player).opponents = Array.from({ length: Math.min(OPPONENTS, near.length) }, () => {
    const [one] = near.splice(random.from(0, near.length - 1), 1);
    return one!.id;
  });
}

function opponentsOf(player: Player) {
  const state = standingOf(player);
  // Draws just when the list is empty; otherwise looking at the opponents again shows the same
  // ones.
  if (!state.opponents.length) findOpponents(player);
  return state.opponents
    .map((uid) => personOf(player.world, uid))
    .map((other) => {
      const { name, head } = users.of(other);
      const teams = theirTeams(player, other).map(({ id: tid, power }) => ({ tid, power }));
      return { uid: other.id, name, head, rank: placeOf(other), score: scoreOf(other), teams };
    });
}

answerNamed('group_arena.C2S_GroupArenaRankFresh', (player) => ({ rank: opponentsOf(player) }));

answerNamed('group_arena.C2S_GroupArenaChangeFresh', (player) => {
  findOpponents(player);
  const state = standingOf(player);
  state.refreshed = player.world.clock.now();
  return { rank: opponentsOf(player), last_refresh_time: state.refreshed };
});

/** A code that changes when an opponent's teams do: each day, and as the player's cards grow. */
const codeOf = (teams: readonly OpponentTeam[]): number =>
  teams
    .flatMap(({ level, lineUp }) => lineUp.fighters.map(({ id, pos }) => id * pos + level))
    .reduce((sum, one) => sum + one, 0);
/** Return code for changed teams. The client asks whether to fight anyway. */
const TEAMS_CHANGED = 895013;

/**
 * The third argument is positive when the opponent has the higher score: 1800 against 1000 gives
 * 800. The display, the line-ups and the fight all get their teams here, so they agree as long as
 * the player's state does.
 */
const theirTeams = (player: Player, other: Player): OpponentTeam[] =>
  teamsAgainst(player, other, scoreOf(other) - scoreOf(player));

function offeredOpponent(player: Player, uid: number): Player {
  // Accepts opponents from the current list alone. A fight or a refresh replaces that list, so an
  // id from an older screen is usually refused.
  if (!standingOf(player).opponents.includes(uid)) refuse(Code.OPPONENT_GONE);
  return personOf(player.world, uid);
}

answerNamed('group_arena.C2S_GroupArenaLineup', (player, { uid }) => {
  const teams = theirTeams(player, offeredOpponent(player, uid));
  const all_lineups = teams.map(({ id: team_id, level, power, lineUp }) => ({
    team_id,
    team_info: { members: lineUp.fighters.map(({ id: base_id, pos }) => ({ base_id, level, pos })) },
    power,
  }));
  // The client sends this sum back with its challenge. A fighter with id 100 at position 2 in a
  // team of level 30 adds 100 * 2 + 30 = 230.
  return { all_lineups, team_code: codeOf(teams) };
});

/** The score that a victory brings, and the one that a defeat costs. Two of three rounds win a fight. */
const [WON, LOST] = [30, 15];
const REPORTS = 10;

answerNamed('group_arena.C2S_GroupArenaChallenge', (player, { uid, team_ids, team_code, is_ignore }) => {
  checkFunction(player, FunctionType.TeamArena);
  const state = standingOf(player);
  const day = today.of(player);
  const { clock } = player.world;
  if (lastFightTime(todayIn(player.world)) < clock.now()) refuse(Code.CLOSED);
  const other = offeredOpponent(player, uid);
  if (day.left <= 0) refuse(Code.USED_UP);
  // These same teams are compared with the client's code and then fought, so nothing can change
  // between the check and the fight.
  const theirs = theirTeams(player, other);
  if (team_code !== codeOf(theirs) && !is_ignore) refuse(TEAMS_CHANGED);
  const reports = roundLineUps(player, type, team_ids).map((attack, i) =>
    fight(player, { attack, defense: theirs[i]!.lineUp, versusPlayer: true }),
  );
  for (const [i, report] of reports.entries())
    pushNamed(player, 'group_arena.S2C_BattleReport', { num: i + 1, report });
  // More than half of the rounds must be won: 2 of 3 gives 4 > 3, while 1 of 3 gives 2 > 3 and is
  // a defeat.
  const is_win = reports.filter((report) => report.is_win).length * 2 > reports.length;
  day.left--;
  if (is_win) day.wins++;
  const before = state.score;
  // The score stops at 0, so a defeat at 10 costs 10 and not 15. The report below therefore stores
  // the real difference.
  state.score = Math.max(0, before + (is_win ? WON : -LOST));
  const { name, head } = users.of(other);
  state.reports.unshift({ uid, name, head, is_win, score: state.score - before, time: clock.now() });
  // The minimum matters: setting the length straight to 10 would fill a shorter list with empty
  // places.
  state.reports.length = Math.min(REPORTS, state.reports.length);
  // Comes after the score has changed, so the new opponents suit the new score.
  findOpponents(player);
  const { score } = state;
  return {
    rank: placeOf(player),
    score,
    last_count: day.left,
    uid,
    is_win,
    win_lose_score: is_win ? -WON : LOST,
  };
});

answerNamed('group_arena.C2S_GroupArenaGetReport', (player) => ({ reports: standingOf(player).reports }));

answerNamed('group_arena.C2S_GroupArenaBuyCount', (player, { count }) => {
  checkFunction(player, FunctionType.TeamArena);
  const day = today.of(player);
  // The client names the number of the purchase, not an amount. After 2 purchases just 3 is
  // accepted, so a request that arrives twice isn't paid twice.
  if (count !== day.bought + 1) refuse(Code.NOT_FOUND);
  if (count > teamFightsFor(users.of(player).vip ?? 0)) refuse(Code.USED_UP);
  spend(player, [[settingOf('TeamBuyType'), teamFightPrice(count)]]);
  day.bought = count;
  // One purchase can bring several fights, which is why bought and left are counted apart.
  day.left += settingOf('TeamBuyTimesPlay');
  return { buy_count: day.bought, sum_count: day.left };
});

answerNamed('group_arena.C2S_GroupArenaGetScoreReward', (player, { sel_id }) => {
  checkFunction(player, FunctionType.TeamArena);
  const { score, claimed } = standingOf(player);
  const row = TeamArenaRankIntegrRewardConfig.Get(sel_id) ?? refuse(Code.NOT_FOUND);
  if (score < row.AchieventIegral) refuse(Code.NOT_YET);
  if (claimed.includes(sel_id)) refuse(Code.TAKEN);
  // This is the array of the season record itself, so the push is what marks the reward as taken;
  // standingOf reads it again when the season ends.
  claimed.push(sel_id);
  return { awards: gain(player, goodsOf(player, row.RewardGroup)) };
});

answerNamed('group_arena.C2S_GroupArenaGetWinNumReward', (player, { win_id }) => {
  checkFunction(player, FunctionType.TeamArena);
  const { wins, claimed } = today.of(player);
  const row = TeamArenaDailyTaskRewardConfig.Get(win_id) ?? refuse(Code.NOT_FOUND);
  if (wins < row.Param) refuse(Code.NOT_YET);
  if (claimed.includes(win_id)) refuse(Code.TAKEN);
  claimed.push(win_id);
  return { awards: gain(player, goodsOf(player, row.Reward)) };
});
