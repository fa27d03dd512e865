import { DataHandle } from './data-handle.ts';

/** What a number was used for: `tp` 1 for what happens to units, 5 for what the abyss rules do. */
export type ChanceUse = 1 | 5;

/** Whether something happens that has this chance, by a number that the server has dealt. It is told of the use. */
export function happens(useTo: string, id1: number, id2: number, chance: number, tp: ChanceUse = 1): boolean {
  const random = DataHandle.getImportantRandomStru();
  DataHandle.useRandom(tp, useTo, id1, id2, random.id, random.value, chance);
  return random.getValue() <= chance;
}

/** A value from that range, in the same way. */
export function drawBetween(useTo: string, id1: number, id2: number, from: number, to: number): number {
  const random = DataHandle.getImportantRandomStru();
  DataHandle.useRandom(1, useTo, id1, id2, random.id, random.value, from, to);
  return from + (to - from) * random.getValue();
}
