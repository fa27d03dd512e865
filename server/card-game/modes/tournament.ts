import {
  isDecided,
  type RaceMatch,
  Race_Step as Step,
  winnerOf,
} from '../../../src/card-game/rules/race-battle.ts';
import type { BattleReport } from '../../../src/card-game/rules/report.ts';
import { SystemConfig } from '../../../src/config/legacy/SystemConfig.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';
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

// Each day each people has a tournament of its own: eight teams fight by twos, the better of three, until one is left.

const EIGHT = 8;
const WINS = 2;
/** Who meets whom, by strength: the best two only in the end. */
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

/** What a team is worth here: what it strikes with, and what it can take. */
export const worthOf = ({ fighters }: LineUp): number =>
  Math.round(
    fighters.reduce(
      (sum, { attributes }) =>
        sum + 5 * Math.max(attributes[A.ATK]!, attributes[A.MAT]!) + attributes[A.HP]! / 5,
      0,
    ),
  );

/** Cards of their own people, as grown as players of their rank are. */
function madeUpTeam(player: Player, race: number, day: number): LineUp {
  const rank = rankOf(player.id);
  const own = cast().filter(({ Race }) => Race === race);
  // As it was on that day: how it ended is worked out again and again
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

/** The eight of a day, the strongest first. Made-up players are for two of the peoples by turns. */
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
  // Those of earlier days are hardly ever asked for again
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

/** All seven matches as they end. */
export function matchesOf(bracket: Bracket, day: number, race: number): RaceMatch[] {
  bracket.matches ??= playAll(bracket.eight, day, race);
  return bracket.matches;
}

function playAll(eight: readonly Contender[], day: number, race: number): RaceMatch[] {
  const byId = new Map(eight.map((one) => [one.uid, one]));
  const play = (id: number, a: Contender, b: Contender): RaceMatch => {
    const wins = [0, 0];
    // A draw counts for the attacker's opponent, so three games are enough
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

/** By the hours at which each begins, from the sign-up on. Before the first, yesterday's champion is still up. */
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

/** What is known of them at a step: its own matches are still open. */
export function matchesAt(all: readonly RaceMatch[], step: Step): RaceMatch[] {
  const last = LAST[step as keyof typeof LAST] ?? 0;
  const decided = DECIDED[step as keyof typeof DECIDED] ?? 0;
  return all
    .filter(({ id }) => id <= last)
    .map((match) => (match.id <= decided ? match : { ...match, win_num: 0, match_win_num: 0 }));
}

/** How many rounds somebody has survived: 0 for whoever wasn't among the eight, 4 for the champion. */
export function roundsOf(all: readonly RaceMatch[], uid: number): number {
  const own = all.filter((match) => match.uid === uid || match.match_uid === uid);
  return (
    own.length + Number(own.some((match) => match.id === 7 && isDecided(match) && winnerOf(match) === uid))
  );
}
