import { scrollOf } from '../../content/tables/ids.ts';
import { tables } from '../../server/tables.ts';
import { SkillType } from '../../src/config/kinds.ts';
import type { DayResult } from './play-week.ts';

/** Ids of the scrolls of all main skills. */
export const SCROLLS = Object.values(tables.skillTable)
  .filter(({ type }) => type === SkillType.main)
  .map(({ id }) => scrollOf(id));

/** Of an even number of values, the lower one in the middle. */
export function median(values: readonly number[]): number {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor((sorted.length - 1) / 2)]!;
}

export const shareWon = ({ attempts }: DayResult): number =>
  attempts.filter(({ won }) => won).length / Math.max(1, attempts.length);
