import { RUN_HOURS } from '../../../content/card-game/tables/modes/races.ts';
import { CHEER_REWARD, DAILY_CHEERS, WINNER_REWARD } from '../../../src/card-game/rules/morning-run.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ActivityType } from '../../../src/card-game/tables/enums/modes.ts';
import type { Runner, RunPoint } from '../../../src/card-game/wire/morning-run.ts';
import { madeUpNeighbours } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { HOUR } from '../../world/clock.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { Random } from '../../world/random.ts';
import type { World } from '../../world/world.ts';
import { checkCount } from '../check-request.ts';
import { checkFunction } from '../conditions.ts';
import { type Amount, gain } from '../goods.ts';
import { answerNamed, pushNamed } from '../named.ts';
import { latestRun, scheduleEvent } from '../schedule.ts';

// The morning run: who takes part, how fast, and who wins, all by chance. Hours: `RUN_HOURS` in
// `content/card-game/tables/modes/races.ts`; cheers a day and rewards: `src/card-game/rules/morning-run.ts`. The prize
// waits until the player's next visit.

const RUNNERS = 6;
const STRETCHES = 12;
/** The least and the most seconds for a stretch. All runners finish within a quarter of an hour. */
const [FAST, SLOW] = [45, 68];
/** Length of a stretch in the client's units. */
const LENGTH = 5000;
const EVENTS = 4;

/** Cheers of all players for the run that began at `start`. */
const allCheers = part<{ start: number; sum: number }, World>('card run cheers', () => ({
  start: 0,
  sum: 0,
}));
/** The runners that a player has cheered for in the run that began at `start`, the last one at the end. */
const supported = part('card run favourites', () => ({ start: 0, runners: [] as number[], isPaid: false }));
const today = dailyPart('card run cheers today', () => ({ count: 0 }));

const roundOf = (start: number) => Math.floor(start / HOUR);

/** The runners of a run and their times, which are the same for all players of a server. */
function fieldOf(player: Player, start: number): { runners: Runner[]; ways: RunPoint[][]; first: number } {
  const luck = new Random(roundOf(start));
  const people = madeUpNeighbours(player);
  const field = people
    .map((one) => ({ one, place: luck.next() }))
    .sort((a, b) => a.place - b.place)
    .slice(0, RUNNERS);
  const runners = field.map(({ one }, i) => {
    const { name, head } = users.of(one);
    return { pos: i + 1, uid: one.id, name, head };
  });
  const ways = runners.map(() => stretchesOf(luck));
  const ends = ways.map((way) => way.at(-1)!.second);
  return { runners, ways, first: runners[ends.indexOf(Math.min(...ends))]?.uid ?? 0 };
}

function stretchesOf(luck: Random): RunPoint[] {
  const points: RunPoint[] = [];
  let second = 0;
  for (let i = 0; i < STRETCHES; i++) {
    const seconds = luck.from(FAST, SLOW);
    const eventid = seconds > SLOW - 6 ? 1 : seconds < FAST + 6 ? 2 : luck.from(3, 3 * EVENTS);
    points.push({ second, distance: LENGTH, intime: 1000 * seconds, eventid });
    second += seconds;
  }
  return [...points, { second, distance: 0, intime: 0, eventid: 0 }];
}

scheduleEvent(ActivityType.ZombieRunaway, {
  starts: RUN_HOURS,
  hours: 0.25,
  more(start, player) {
    const { runners, first } = fieldOf(player, start);
    const winner = runners.find(({ uid }) => uid === first)?.name ?? '';
    return { ext: `${roundOf(start)}|${winner}|${roundOf(start)}` };
  },
});

/** The prize for a player who cheered for the winner, once the run is over. */
function prizeOf(player: Player): readonly Amount[] {
  const favourites = supported.of(player);
  const { start, isRunning } = latestRun(player.world, ActivityType.ZombieRunaway);
  if (!favourites.start || favourites.isPaid || (favourites.start === start && isRunning)) return [];
  const hasWon = favourites.runners.includes(fieldOf(player, favourites.start).first);
  favourites.isPaid = true;
  return hasWon ? WINNER_REWARD : [];
}

answerNamed('useract.C2S_ZombieRunaway', (player) => {
  checkFunction(player, FunctionType.ZombieRunaway);
  const { start } = latestRun(player.world, ActivityType.ZombieRunaway);
  const { runners, ways, first } = fieldOf(player, start);
  const favourites = supported.of(player);
  const favourite = favourites.start === start ? favourites.runners.at(-1) : undefined;
  return {
    players: runners,
    run: runners.map(({ pos }, i) => ({ pos, run: ways[i]! })),
    count: roundOf(start),
    round: roundOf(start),
    todaysupportcount: today.of(player).count,
    firstplayerid: first,
    favourite: runners.find(({ uid }) => uid === favourite)?.pos ?? 0,
    awards: gain(player, prizeOf(player)),
  };
});

answerNamed('useract.C2S_ZombieRunawaySupportEnter', () => {});
answerNamed('useract.C2S_ZombieRunawaySupportOut', () => {});

answerNamed('useract.C2S_ZombieRunawaySupport', (player, { index, count }) => {
  checkFunction(player, FunctionType.ZombieRunaway);
  const { start, isRunning } = latestRun(player.world, ActivityType.ZombieRunaway);
  if (!isRunning) refuse(Code.CLOSED);
  const runner = fieldOf(player, start).runners.find(({ pos }) => pos === index) ?? refuse(Code.NOT_FOUND);
  const cheered = today.of(player);
  checkCount(count, DAILY_CHEERS - cheered.count, Code.USED_UP);
  cheered.count += count;
  const favourites = supported.of(player);
  if (favourites.start !== start) Object.assign(favourites, { start, runners: [], isPaid: false });
  favourites.runners = [...favourites.runners.filter((uid) => uid !== runner.uid), runner.uid];
  const all = allCheers.of(player.world);
  if (all.start !== start) Object.assign(all, { start, sum: 0 });
  all.sum += count;
  pushNamed(player, 'useract.S2C_RunawaySupportNotify', { support: all.sum });
  const [id, size] = CHEER_REWARD;
  gain(player, [[id, size * count]]);
  return { todaysupportcount: cheered.count };
});
