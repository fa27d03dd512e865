import { powerOf } from '../../../src/card-game/rules/attributes.ts';
import {
  isDecided,
  type RaceMatch,
  Race_Step as Step,
  winnerOf,
} from '../../../src/card-game/rules/race-battle.ts';
import type { BattleReport } from '../../../src/card-game/rules/report.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { serverDay } from '../../features/functions.ts';
import { isMadeUp, rankOf } from '../../features/people/made-up.ts';
import { neighbours } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { HOUR } from '../../world/clock.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { PLACES } from '../belongings.ts';
import { cast } from '../cast.ts';
import type { LineUp } from '../report/fight.ts';
import { makeReport } from '../report/fight.ts';
import { teamLineUp } from '../report/line-up.ts';

// Each of the four peoples has a tournament a day: eight teams in three knock-out rounds, each match over up to three
// fights. Hours: `RaceSportsOpenTime` in `content/card-game/tables/modes/races.ts`; rewards: `race-battle.ts`. The
// eight strongest teams take part; computer players' levels grow with the age of the server (`madeUpTeam`).

const EIGHT = 8;
const WINS = 2;
/** Pairs of the first round by strength. The two strongest can only meet in the final. */
const PAIRS = [
  [0, 7],
  [3, 4],
  [1, 6],
  [2, 5],
] as const;

export interface Contender {
  uid: number;
  name: string;
  fv: number;
  team: LineUp;
}

export interface Entry extends Contender {
  day: number;
  race: number;
}

/** A team's combat power. For teams that were stored without it, that of their attributes is close. */
export const worthOf = ({ fighters, power }: LineUp): number =>
  power ?? fighters.reduce((sum, { attributes }) => sum + powerOf(attributes), 0);

/** A computer player's team: cards of this people, at a level that suits his rank. */
function madeUpTeam(player: Player, race: number, day: number): LineUp {
  const rank = rankOf(player.id);
  const own = cast().filter(({ Race }) => Race === race);
  // His level on that day, since results are calculated again later
  const age = serverDay(player) - (player.world.clock.day() - day);
  const level = Math.max(3, Math.min(60, 6 + age + Math.floor((24 - rank) / 2)));
  const cards = Array.from({ length: PLACES.length }, (_, i) => own[(i + rank) % own.length]!);
  const team = [...new Set(cards)].map(({ ID: id }) => ({ id, level, awake: 0, talent: 0 }));
  return teamLineUp(team, { playerLevel: level, sameRace: () => team.length });
}

interface Bracket {
  eight: Contender[];
  matches?: RaceMatch[];
}
const brackets = new WeakMap<World, Map<string, Bracket>>();

/** The eight strongest teams of a day. Computer players take part for each people every other day. */
export function bracketOf(player: Player, day: number, race: number, entries: readonly Entry[]): Bracket {
  const people = neighbours(player);
  const isHere = ({ uid }: Entry) => people.some(({ id }) => id === uid);
  const own = entries.filter((entry) => entry.day === day && entry.race === race && isHere(entry));
  const key = [users.of(player).sid, day, race, own.length].join();
  const known = brackets.get(player.world) ?? new Map<string, Bracket>();
  brackets.set(player.world, known);
  const found = known.get(key);
  if (found) return found;
  const others = people
    .filter(({ id }) => isMadeUp(id) && (rankOf(id) + race + day) % 2 === 0)
    .map((one) => {
      const team = madeUpTeam(one, race, day);
      return { uid: one.id, name: users.of(one).name, fv: worthOf(team), team };
    });
  const eight = [...own, ...others].sort((a, b) => b.fv - a.fv || a.uid - b.uid).slice(0, EIGHT);
  // Earlier days are rarely requested
  if (known.size > 100) known.clear();
  known.set(key, { eight });
  return known.get(key)!;
}

const seedOf = (day: number, race: number, match: number, game: number) =>
  1 + day * 1000 + race * 100 + match * 10 + game;

export function fightOf(
  [attack, defense]: readonly [Contender, Contender],
  day: number,
  race: number,
  match: number,
  game: number,
): BattleReport {
  const seed = seedOf(day, race, match, game);
  return makeReport({ attack: attack.team, defense: defense.team, seed, versusPlayer: true });
}

/** The results of all seven matches. */
export function matchesOf(bracket: Bracket, day: number, race: number): RaceMatch[] {
  bracket.matches ??= playAll(bracket.eight, day, race);
  return bracket.matches;
}

function playAll(eight: readonly Contender[], day: number, race: number): RaceMatch[] {
  const byId = new Map(eight.map((one) => [one.uid, one]));
  const play = (id: number, a: Contender, b: Contender): RaceMatch => {
    const wins = [0, 0];
    // An undecided fight counts as a defeat of the attacker, so that three fights are enough
    for (let game = 0; Math.max(...wins) < WINS; game++)
      wins[fightOf([a, b], day, race, id, game).is_win ? 0 : 1]!++;
    const [win_num, match_win_num] = wins as [number, number];
    return { id, uid: a.uid, match_uid: b.uid, win_num, match_win_num, fv: a.fv, match_fv: b.fv };
  };
  const through = (match: RaceMatch) => byId.get(winnerOf(match))!;
  const quarters = PAIRS.map(([a, b], i) => play(i + 1, eight[a]!, eight[b]!));
  const halves = [0, 1].map((i) => play(i + 5, through(quarters[2 * i]!), through(quarters[2 * i + 1]!)));
  return [...quarters, ...halves, play(7, through(halves[0]!), through(halves[1]!))];
}

/** The tournament's current step, by the hour. Before the day's sign-up, yesterday's result is still shown. */
export function stepAt(player: Player): { step: Step; day: number } {
  const { clock } = player.world;
  const hour = (clock.now() - clock.midnight()) / HOUR;
  const hours = SystemConfig.Get('RaceSportsOpenTime') ?? [];
  const begun = hours.filter((start) => start <= hour).length;
  return begun
    ? { step: Step.SignUp + begun - 1, day: clock.day() }
    : { step: Step.End, day: clock.day() - 1 };
}

const LAST = { [Step.Eight2Four]: 4, [Step.Four2Two]: 6, [Step.Final]: 7, [Step.End]: 7 } as const;
const DECIDED = { [Step.Eight2Four]: 0, [Step.Four2Two]: 4, [Step.Final]: 6, [Step.End]: 7 } as const;

/** The matches that clients may see at a step. Those of the current round have no result yet. */
export function matchesAt(all: readonly RaceMatch[], step: Step): RaceMatch[] {
  const last = LAST[step as keyof typeof LAST] ?? 0;
  const decided = DECIDED[step as keyof typeof DECIDED] ?? 0;
  return all
    .filter(({ id }) => id <= last)
    .map((match) => (match.id <= decided ? match : { ...match, win_num: 0, match_win_num: 0 }));
}

/** The rounds that a player reached: 0 if he wasn't among the eight, 4 for the champion. */
export function roundsOf(all: readonly RaceMatch[], uid: number): number {
  const own = all.filter((match) => match.uid === uid || match.match_uid === uid);
  return (
    own.length + Number(own.some((match) => match.id === 7 && isDecided(match) && winnerOf(match) === uid))
  );
}
