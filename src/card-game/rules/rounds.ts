import { TeamType } from '../tables/enums/cards.ts';

// Number of rounds in a single fight: `MAX_ROUNDS` in `fight.ts`.

/**
 * Fights of several rounds, and their number of teams. Each card can be in only one of them. The teams' ids are the
 * numbers of their rounds, from 1.
 */
const ROUNDS: Readonly<Record<number, number>> = {
  [TeamType.GROUP_ARENA_TEAM]: 3,
  [TeamType.ELITECOPY_TEAM]: 2,
};

/** The ids of a type's teams; empty for fights of a single round. */
export const roundTeams = (type: number): number[] =>
  Array.from({ length: ROUNDS[type] ?? 0 }, (_, i) => i + 1);

/** Deals cards, sorted by strength, to teams of about equal strength: 1 2 3, 3 2 1, 1 2 3 … */
export function dealTeams(cards: readonly number[], count: number): number[][] {
  const teams: number[][] = Array.from({ length: count }, () => []);
  for (const [i, card] of cards.entries()) {
    const place = i % count;
    const isWayBack = Math.floor(i / count) % 2 === 1;
    teams[isWayBack ? count - 1 - place : place]!.push(card);
  }
  return teams;
}
