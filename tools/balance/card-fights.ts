import { makeReport } from '../../server/card-game/report/fight.ts';
import { teamLineUp } from '../../server/card-game/report/line-up.ts';
import { Random } from '../../server/world/random.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';

/** Fights per pair of teams, each with another seed. With fewer, luck alone turns a fifth of the even ones around. */
const REPEATS = 61;
/** Highest share of wins at which a pair of teams counts as even. */
const EVEN = 0.7;
const LEVEL = 20;

export interface CardBalance {
  /** Percentage of fights by their number of rounds. */
  rounds: Record<number, number>;
  shareOfAttackers: number;
  /** Share of even pairs whose winner changes when one card is swapped for another of the same rarity. */
  turnedBySwap: number;
  /** Share of even pairs whose winner changes with other seeds alone. */
  turnedByLuck: number;
  /** By card: share of fights that its team wins. */
  wins: Map<number, number>;
}

/** Lets random teams fight each other. All cards are equally grown, so that only the choice of cards counts. */
export function measureFights(count: number, seed = 1): CardBalance {
  const random = new Random(seed);
  const rounds: Record<number, number> = {};
  const tally = new Map<number, { won: number; fought: number }>();
  let [attackersWon, even, turned, lucky] = [0, 0, 0, 0];

  const note = (card: number, won: boolean) => {
    const one = tally.get(card) ?? { won: 0, fought: 0 };
    tally.set(card, { won: one.won + (won ? 1 : 0), fought: one.fought + 1 });
  };

  for (let i = 0; i < count; i++) {
    const attack = anyTeam(random);
    const defense = anyTeam(random);
    const share = winsOf(attack, defense, 1, (length, won) => {
      rounds[length] = (rounds[length] ?? 0) + 100 / (count * REPEATS);
      attackersWon += won ? 1 : 0;
      for (const card of attack) note(card, won);
      for (const card of defense) note(card, !won);
    });
    if (Math.max(share, 1 - share) > EVEN) continue;
    even++;
    const isTurnedBy = (team: number[]) => share > 0.5 !== winsOf(team, defense, 1 + REPEATS) > 0.5;
    if (isTurnedBy(swapOne(attack, random))) turned++;
    if (isTurnedBy(attack)) lucky++;
  }
  return {
    rounds,
    shareOfAttackers: attackersWon / (count * REPEATS),
    turnedBySwap: turned / even,
    turnedByLuck: lucky / even,
    wins: new Map([...tally].map(([card, { won, fought }]) => [card, won / fought])),
  };
}

function winsOf(
  attack: number[],
  defense: number[],
  firstSeed: number,
  note?: (rounds: number, won: boolean) => void,
): number {
  const sides = { attack: lineUp(attack), defense: lineUp(defense) };
  let won = 0;
  for (let seed = firstSeed; seed < firstSeed + REPEATS; seed++) {
    const report = makeReport({ ...sides, seed });
    note?.(report.rounds.length, report.is_win);
    if (report.is_win) won++;
  }
  return won / REPEATS;
}

const raceOf = (id: number) => CharacterConfig.Get(id)!.Race;

const lineUp = (team: readonly number[]) =>
  teamLineUp(
    team.map((id) => ({ id, level: LEVEL, awake: 1, talent: 0 })),
    { playerLevel: LEVEL, sameRace: (race) => team.filter((id) => raceOf(id) === race).length },
  );

function anyTeam(random: Random): number[] {
  const left = CharacterConfig.rows().map(({ ID }) => ID);
  return Array.from({ length: 6 }, () => left.splice(random.from(0, left.length - 1), 1)[0]!);
}

function swapOne(team: readonly number[], random: Random): number[] {
  const place = random.from(0, team.length - 1);
  const { Rarity, Rarity2 } = CharacterConfig.Get(team[place]!)!;
  const others = CharacterConfig.rows().filter(
    (card) => card.Rarity === Rarity && card.Rarity2 === Rarity2 && !team.includes(card.ID),
  );
  return others.length ? team.with(place, random.pick(others).ID) : [...team];
}
