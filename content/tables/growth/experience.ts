import { levels, rowsOf, seed } from '../seed.ts';
import { functions } from '../system/functions.ts';

const TOP = 200;
const SHOWN = 3;

/** What opens as the role grows, in that order: it has pictures for the screen that tells of it. */
const openings = rowsOf('TableFunOpen', functions)
  .filter(({ icon }) => icon)
  .toSorted((a, b) => a.openLv! - b.openLv! || a.id - b.id);

/**
 * A won battle gives about 50, so the first one fills the first level. The tenth level takes an evening, the twentieth
 * three days, the thirtieth a week.
 */
export const roleLevels = seed(
  'TableExp',
  levels(1, TOP, (level) => ({
    id: level,
    level,
    exp: level < TOP ? 20 + 15 * level : 0,
    // What opens now, then what comes next
    funcShow: openings
      .filter(({ openLv }) => openLv! >= level)
      .slice(0, SHOWN)
      .map(({ id }) => id),
  })),
);
