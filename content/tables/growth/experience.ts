// The player's levels: the experience that each needs, and which functions its level-up announces. Players gain
// experience by victories and sweeps on the main stages (`content/tables/battle/stages/main.ts`). A level-up itself
// brings no goods, but some tasks ask for a level. `TOP` is the highest level.

import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { levels, rowsOf, seed } from '../seed.ts';
import { functions } from '../system/functions.ts';

const TOP = 200;
const SHOWN = 3;

/** Functions that are always available, though they have an unlock level: the level-up panel doesn't announce them. */
const ALWAYS_OPEN: readonly number[] = [FunctionType.ChangeHead, FunctionType.Friend];

/** Functions that the level-up panel can announce, in the order of their levels. */
const openings = rowsOf('TableFunOpen', functions)
  .filter(({ icon, id }) => icon && !ALWAYS_OPEN.includes(id))
  .toSorted((a, b) => a.openLv! - b.openLv! || a.id - b.id);

/** Functions that the panel of a level announces: all that this level unlocks, then the next ones, `SHOWN` in all. */
function shownAt(level: number): number[] {
  const next = openings.filter(({ openLv }) => openLv! >= level);
  const now = next.filter(({ openLv }) => openLv === level);
  return next.slice(0, Math.max(SHOWN, now.length)).map(({ id }) => id);
}

/**
 * Experience for the next level. The first win completes the first level. With twenty battles a day, players reach
 * level 10 on the first day, level 20 on the third, and level 30 within a week.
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
