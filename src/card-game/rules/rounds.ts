import { TeamType } from '../tables/enums/cards.ts';

/**
 * Fights of several rounds, and how many teams each takes. A card stands in one of these teams only. Their ids count
 * from 1, in the order of the rounds.
 */
const ROUNDS: Readonly<Record<number, number>> = {
  [TeamType.GROUP_ARENA_TEAM]: 3,
  [TeamType.ELITECOPY_TEAM]: 2,
};

/** For another type, none. */
export const roundTeams = (type: number): number[] =>
  Array.from({ length: ROUNDS[type] ?? 0 }, (_, i) => i + 1);

/** Splits a list that begins with the strongest into teams of about the same strength: 1 2 3, 3 2 1, 1 2 3 … */
export function dealTeams(cards: readonly number[], count: number): number[][] {
  const teams: number[][] = Array.from({ length: count }, () => []);
  for (const [i, card] of cards.entries()) {
    const place = i % count;
    const isWayBack = Math.floor(i / count) % 2 === 1;
    teams[isWayBack ? count - 1 - place : place]!.push(card);
  }
  return teams;
}
