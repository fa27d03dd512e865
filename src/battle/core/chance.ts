import { DataHandle } from './data-handle.ts';

/** `tp` of the report to the server: 1 for events of units, 5 for effects of the abyss rules. */
export type ChanceUse = 1 | 5;

/**
 * Rolls a chance from 0 to 1 with the next random number of the server, and reports the use to it.
 * Example: `if (rollChance('crit', bullet.serverId, skillId, 0.05)) …`
 */
export function rollChance(
  useTo: string,
  id1: number,
  id2: number,
  chance: number,
  tp: ChanceUse = 1,
): boolean {
  const random = DataHandle.getImportantRandomStru();
  DataHandle.useRandom(tp, useTo, id1, id2, random.id, random.value, chance);
  return random.getValue() <= chance;
}

/** Draws a value between `from` and `to` with the next random number of the server, and reports the use to it. */
export function drawBetween(useTo: string, id1: number, id2: number, from: number, to: number): number {
  const random = DataHandle.getImportantRandomStru();
  DataHandle.useRandom(1, useTo, id1, id2, random.id, random.value, from, to);
  return from + (to - from) * random.getValue();
}
