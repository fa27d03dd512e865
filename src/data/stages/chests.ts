import type { UintMap } from '../../codec/index.ts';

/** The three chests of a stage: 1 for one that was taken. */
export type Chests = (1 | null)[];

/** A best win of this many percent of the wall opens the first, the second, the third chest. */
const SHARES = [1, 50, 100];

/** The wire may leave out the number 0. */
export function chestsOf(taken: readonly UintMap[] = []): Chests {
  const chests: Chests = [null, null, null];
  for (const { k, v } of taken) {
    if (k !== undefined || v) chests[k ?? 0] = 1;
  }
  return chests;
}

/** How many chests the best win has earned, taken or not. */
export function earnedChests(rate: number | null | undefined): number {
  return SHARES.filter((share) => (rate ?? 0) >= share).length;
}

export function hasWaitingChest(rate: number, chests: Chests): boolean {
  return chests.slice(0, earnedChests(rate)).some((chest) => chest === null);
}

/**
 * How far the bar below the chests is filled, 0 to 1. `stops` are the percents where its two parts begin and end:
 * between them stand the chests, in whose middle a rate of exactly 50 ends.
 */
export function chestProgress(rate: number, stops: readonly [number, number, number, number]): number {
  if (rate === 50 || rate >= 100) return rate / 100;
  const half = rate < 50 ? 0 : 1;
  const [from, to] = [stops[2 * half]!, stops[2 * half + 1]!];
  return (from + ((rate - 50 * half) / 50) * (to - from)) / 100;
}
