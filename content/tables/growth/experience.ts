import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { levels, rowsOf, seed } from '../seed.ts';
import { functions } from '../system/functions.ts';

const TOP = 200;
const SHOWN = 3;

/** Screens that their buttons open at any level: the panel of a new level must not promise them. */
const ALWAYS_OPEN: readonly number[] = [FunctionType.ChangeHead, FunctionType.Friend];

/** What opens as the role grows, in that order: it has pictures for the screen that tells of it. */
const openings = rowsOf('TableFunOpen', functions)
  .filter(({ icon, id }) => icon && !ALWAYS_OPEN.includes(id))
  .toSorted((a, b) => a.openLv! - b.openLv! || a.id - b.id);

/** All functions that open at the level, then the next ones up to `SHOWN` in all. */
function shownAt(level: number): number[] {
  const next = openings.filter(({ openLv }) => openLv! >= level);
  const now = next.filter(({ openLv }) => openLv === level);
  return next.slice(0, Math.max(SHOWN, now.length)).map(({ id }) => id);
}

/**
 * The first win fills the first level. With twenty battles a day the tenth comes on the first day, the twentieth on the
 * third, the thirtieth within the week.
 */
const need = (level: number) => 5 * Math.round((20 + 5 * level + 1.6 * level ** 2) / 5);

export const roleLevels = seed(
  'TableExp',
  levels(1, TOP, (level) => ({
    id: level,
    level,
    exp: level < TOP ? need(level) : 0,
    funcShow: shownAt(level),
  })),
);
