/*
 * Answers the requests of the tournament, from sign-up and cheering to match reports and rewards.
 * A sign-up adds an entry with the player's team to a list that the whole world shares, and
 * matches are worked out from that list for a day and a people whenever they are needed. The
 * player's own record only says what he signed up for and whom he cheered for. `takeResults`
 * compares it with the matches once a tournament is over, so entries must stay in the list for as
 * long as somebody's reward depends on them.
 */
import { frame, item } from '../../../content/card-game/tables/ids.ts';
import {
  CHAMPION_REWARD,
  isDecided,
  type RaceMatch,
  Race_Step as Step,
  winnerOf,
} from '../../../src/card-game/rules/race-battle.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { RACES, RaceType, TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { neighbours } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { checkFunction } from '../conditions.ts';
import { playerLineUp } from '../fights.ts';
import { type Amount, gain } from '../goods.ts';
import { answerNamed, pushNamed, tellNamed } from '../named.ts';
import { declarePeriod } from '../periods.ts';
import { profiles } from '../player.ts';
import { teamOf } from '../teams.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import {
  bracketOf,
  type Entry,
  fightOf,
  matchesAt,
  matchesOf,
  roundsOf,
  stepAt,
  worthOf,
} from './tournament.ts';

// The tournament: sign-up, cheering and rewards. Signing up is free, once a day; players can cheer for one contender in
// each round. Rewards wait for the next visit. Hours: `RaceSportsOpenTime` in
// `content/card-game/tables/modes/races.ts`; matches: `tournament.ts`. The player's level for it:
// `content/card-game/tables/functions.ts`.

/** Return code for a team with empty places. The client asks whether to sign up anyway. */
const NOT_FULL = 608008;
/** Rewards for players who signed up, by the rounds that they survived. */
const PRIZES: readonly Amount[][] = [
  [[item.coin, 5000]],
  [
    [item.coin, 10_000],
    [item.diamond, 20],
  ],
  [
    [item.coin, 15_000],
    [item.diamond, 40],
  ],
  [
    [item.coin, 20_000],
    [item.diamond, 80],
  ],
  [...CHAMPION_REWARD, [frame.champion, 1]],
];
/**
 * Given for each cheer whose contender won, so cheers in several rounds add up.
 */
const SUPPORT_REWARD: Amount[] = [[item.diamond, 10]];

declarePeriod((player) => stepAt(player).day);

/** All players who have signed up, with their teams at that time. */
const entries = part<{ list: Entry[] }, World>('card race entries', () => ({ list: [] }));
const raceRecords = part('card race', () => ({
  teamId: 1,
  /** The day and the people of his last sign-up; day 0 once its reward was given. */
  day: 0,
  race: 0,
  /** Matches in which he supports somebody. */
  cheers: [] as { day: number; race: number; match: number; uid: number }[],
}));

/** The match that a player is watching; id 0 for none. */
const watchedMatch = part('card entered match', () => ({ day: 0, race: 0, id: 0 }));

/** Whether a player of the same server hasn't fetched his rewards for an entry's tournament yet. */
const isAwaited = (world: World, { uid, day, race }: Entry): boolean =>
  world
    .readable([uid])
    .flatMap(neighbours)
    .some((one) => {
      // Players without a record are passed over before `of` is called, as they have neither a
      // sign-up nor a cheer.
      if (!one.has(raceRecords.name)) return false;
      const kept = raceRecords.of(one);
      // The record has a `day` and a `race` like its cheers, so one comparison serves both. A
      // single open cheer is enough to keep all entries of that day and people.
      return [kept, ...kept.cheers].some((then) => then.day === day && then.race === race);
    });

const entriesOf = (player: Player) => entries.of(player.world).list;
const bracket = (player: Player, day: number, race: number) =>
  bracketOf(player, day, race, entriesOf(player));
const allMatches = (player: Player, day: number, race: number) =>
  matchesOf(bracket(player, day, race), day, race);

/** The people that most cards of a team belong to. */
function raceOf(player: Player, teamId: number): number {
  // Empty places give `undefined`, which counts for no people.
  const races = teamOf(player, TeamType.MAIN_TEAM, teamId).baseids.map((id) => CharacterConfig.Get(id)?.Race);
  const countOf = (race: number) => races.filter((one) => one === race).length;
  // Sorts a copy, because `RACES` is shared. The sort is stable: with three cards each of two
  // peoples, the one that comes first in `RACES` wins.
  const [best] = [...RACES].sort((a, b) => countOf(b) - countOf(a));
  // If no card counted, the first of the list would win with 0, so a fixed people is used instead.
  return countOf(best!) ? best! : RaceType.Mechine;
}

/**
 * A sign-up fixes the people for its day. Without one, they follow the team that is chosen at the
 * moment.
 */
const shownRace = (player: Player, day: number): number => {
  const { day: signed, race, teamId } = raceRecords.of(player);
  return signed === day ? race : raceOf(player, teamId);
};

function stateOf(player: Player): { state_id: Step; match: RaceMatch[] } {
  const isOpen = profiles.of(player).level >= settingOf('RaceSportsOpenLevel');
  if (!isOpen) return { state_id: Step.NoBattle, match: [] };
  const { step, day } = stepAt(player);
  // Relies on the steps being numbered in the order in which they happen. Before the knock-out,
  // the state has no matches.
  const isKnockOut = step >= Step.Eight2Four;
  return {
    state_id: step,
    match: isKnockOut ? matchesAt(allMatches(player, day, shownRace(player, day)), step) : [],
  };
}

// Checked for changes with every keep-alive
tellNamed([profiles], 'cs.S2C_RaceBattleActState', stateOf);

/** Rewards for tournaments that are over, and for supported winners. Each is given once. */
function takeResults(player: Player): Amount[] {
  const kept = raceRecords.of(player);
  const { step, day } = stepAt(player);
  // A tournament of day 12 is over on day 12 only at the last step, and on day 13 at any step.
  const isOver = (then: number) => then < day || (then === day && step === Step.End);
  const goods: Amount[] = [];
  if (kept.day && isOver(kept.day)) {
    // The number of survived rounds is the index: 2 gives 15,000 coins and 40 diamonds, and 4 is
    // the champion. More rounds would need more rows in `PRIZES`.
    goods.push(...PRIZES[roundsOf(allMatches(player, kept.day, kept.race), player.id)]!);
    // Marks the reward as given, so the next call skips it.
    kept.day = 0;
  }
  const told = kept.cheers.filter((cheer) => isOver(cheer.day));
  for (const { day: then, race, match, uid } of told) {
    const end = allMatches(player, then, race).find(({ id }) => id === match);
    if (end && winnerOf(end) === uid) goods.push(...SUPPORT_REWARD);
  }
  // Cheers that were looked at go, whether they won or not; those of a running tournament stay for
  // a later call.
  kept.cheers = kept.cheers.filter((cheer) => !told.includes(cheer));
  return goods;
}

answerNamed('cs.C2S_RaceBattleGetRace', (player) => {
  const { step, day } = stepAt(player);
  const awards = gain(player, takeResults(player));
  // Read after `takeResults`, which clears the day and replaces the list of cheers.
  const { teamId, day: signed, cheers } = raceRecords.of(player);
  const open = matchesAt(allMatches(player, day, shownRace(player, day)), step);
  // A cheer is shown only while its match has no played game. After that the player can choose
  // again in the next round, and the reply says 0.
  const cheer = cheers.find(
    (one) =>
      one.day === day &&
      open.some(({ id, win_num, match_win_num }) => id === one.match && !win_num && !match_win_num),
  );
  return {
    race: shownRace(player, day),
    signup: signed === day,
    support_id: cheer?.uid ?? 0,
    team_id: teamId,
    awards,
  };
});

answerNamed('cs.C2S_RaceBattleSignup', (player, { confirm }) => {
  checkFunction(player, FunctionType.RaceBattle);
  const kept = raceRecords.of(player);
  const { step, day } = stepAt(player);
  if (step !== Step.SignUp) refuse(Code.CLOSED);
  if (kept.day === day) refuse(Code.DONE);
  const team = playerLineUp(player, TeamType.MAIN_TEAM, kept.teamId);
  if (!team.fighters.length) refuse(Code.NOBODY);
  if (team.fighters.length < 6 && !confirm) refuse(NOT_FULL);
  // The new sign-up replaces the old one, whose reward would be lost
  giveUnclaimed(player, FunctionType.RaceBattle, takeResults(player));
  const race = raceOf(player, kept.teamId);
  // Must come after `takeResults`, which needs the old day and people to find the old reward.
  Object.assign(kept, { day, race });
  const known = entries.of(player.world);
  const { name } = users.of(player);
  const entry = { day, race, uid: player.id, name, fv: worthOf(team), team };
  // Rewards depend on all teams of their day
  const earlier = known.list.filter((one) => one.day > day - 7 || isAwaited(player.world, one));
  // On day 20, entries from day 14 on stay in any case, and older ones only while a player still
  // awaits a result from them.
  known.list = [...earlier, entry];
});

answerNamed('cs.C2S_RaceBattleSetTeam', (player, { team_type, team_id }) => {
  const kept = raceRecords.of(player);
  const { step, day } = stepAt(player);
  if (team_type !== TeamType.MAIN_TEAM) refuse(Code.NOT_FOUND);
  // The entry already holds the team, so the choice is locked from sign-up until the tournament
  // ends.
  if (kept.day === day && step !== Step.End) refuse(Code.IN_USE);
  if (!teamOf(player, team_type, team_id).baseids.some(Boolean)) refuse(Code.NOBODY);
  kept.teamId = team_id;
  const camp = raceOf(player, team_id);
  pushNamed(player, 'cs.S2C_RaceBattleNotifyTeamChange', { camp, team_id });
  return { camp, team_id };
});

answerNamed('cs.C2S_RaceBattleMatchHistory', (player, { race }) => {
  if (!RACES.includes(race)) refuse(Code.NOT_FOUND);
  const { step, day } = stepAt(player);
  return { race, history: matchesAt(allMatches(player, day, race), step) };
});

answerNamed('cs.C2S_RaceBattleMVP', (player) => {
  const { step, day } = stepAt(player);
  // The latest tournament with a winner: today's at the last step, otherwise yesterday's. Its
  // final is the last match of the list.
  const last = step === Step.End ? day : day - 1;
  return { mvps: RACES.map((race) => ({ race, uid: winnerOf(allMatches(player, last, race).at(-1)!) })) };
});

answerNamed('cs.C2S_RaceBattlePreMatchMember', (player) => {
  const { day } = stepAt(player);
  const members = bracket(player, day, shownRace(player, day)).eight;
  return { members: members.map(({ uid, name, fv }) => ({ uid, name, fv })) };
});

const matchOf = (player: Player, race: number, id: number) => {
  const { step, day } = stepAt(player);
  const match =
    RACES.includes(race) && matchesAt(allMatches(player, day, race), step).find((one) => one.id === id);
  // An unknown people gives `false` and a missing match `undefined`; `||` refuses both, where `??`
  // would let `false` through.
  return { day, match: match || refuse(Code.NOT_FOUND) };
};

/**
 * Finds the two contenders of a match among the eight of its bracket, with the `uid` side first.
 * The day and the people must be those that the match was taken from.
 */
function sidesOf(player: Player, day: number, race: number, { uid, match_uid }: RaceMatch) {
  const all = bracket(player, day, race).eight;
  const side = (who: number) => all.find((one) => one.uid === who)!;
  return [side(uid), side(match_uid)] as const;
}

answerNamed('cs.C2S_RaceBattleMatchEightEnter', (player, { id }) => {
  const race = shownRace(player, stepAt(player).day);
  const { day, match } = matchOf(player, race, id);
  // A match that is already decided is stored as 0, since its result goes out with this answer and
  // needs no later message.
  Object.assign(watchedMatch.of(player), { day, race, id: isDecided(match) ? 0 : id });
  const sides = sidesOf(player, day, race, match).map(({ uid, name, fv, team }) => ({
    ...{ uid, name, fv },
    cards: team.fighters.map((fighter) => fighter.id),
  }));
  pushNamed(player, 'cs.S2C_RaceBattleMatchMember', { match, sides });
});

answerNamed('cs.C2S_RaceBattleQuit', (player) => {
  watchedMatch.of(player).id = 0;
});

/** Sends the result to players who are watching the match */
asTimePasses((player) => {
  if (!player.has(watchedMatch.name)) return;
  const kept = watchedMatch.of(player);
  const { day, race, id } = kept;
  if (!id) return;
  const now = stepAt(player);
  // If the day has changed meanwhile, the watched tournament is read at its last step, where its
  // matches are decided. Ids count from 1 in the order of the list, so match 3 is at index 2.
  const match = matchesAt(allMatches(player, day, race), now.day > day ? Step.End : now.step)[id - 1];
  if (!match || !isDecided(match)) return;
  // Cleared so that the result is sent once.
  kept.id = 0;
  pushNamed(player, 'cs.S2C_RaceBattleMatchBattleResult', { match });
});

answerNamed('cs.C2S_RaceBattleSupport', (player, { uid }) => {
  const { step, day } = stepAt(player);
  const race = shownRace(player, day);
  // Only matches without a played game can be cheered for. Cheers from earlier rounds belong to
  // matches that have left this list, so they don't block a new one.
  const open = matchesAt(allMatches(player, day, race), step).filter(
    (one) => !one.win_num && !one.match_win_num,
  );
  const match = open.find((one) => one.uid === uid || one.match_uid === uid) ?? refuse(Code.NOT_FOUND);
  const { cheers } = raceRecords.of(player);
  // One supported player in each round
  if (cheers.some((one) => one.day === day && open.some(({ id }) => id === one.match))) refuse(Code.DONE);
  cheers.push({ day, race, match: match.id, uid });
});

answerNamed('cs.C2S_RaceBattleReport', (player, { id, race }) => {
  const { day, match } = matchOf(player, race, id);
  // The wins of both sides add up to the games played so far. At 2 to 1 that is 3, and the report
  // shows the latest game, with index 2.
  const games = match.win_num + match.match_win_num;
  if (!games) refuse(Code.NOT_YET);
  return { report: fightOf(sidesOf(player, day, race, match), day, race, id, games - 1) };
});
