// Levels of the wall: what each costs, and how much life and defence it adds. A new player's wall: `character.ts`.

import { attribute } from '../../../src/config/attributes.ts';
import { item, things } from '../ids.ts';
import { levels, seed } from '../seed.ts';

function cost(level: number) {
  const special = level === 10 || level === 20 || (level >= 25 && level % 5 === 0);
  return things(special ? item.wallPlan : item.brick, count(level));
}

/**
 * Price of a level: 5 up to level 10, 10 up to level 20, then 5 more for every five levels, and 90 and 100 for the
 * last two groups.
 */
function count(level: number) {
  if (level <= 10) return 5;
  if (level > 95) return 100;
  if (level > 90) return 90;
  return level <= 20 ? 10 : 5 * (Math.ceil(level / 5) - 2);
}

export const wallLevels = seed(
  'TableWallIntensify',
  levels(1, 100, (level) => ({
    id: level,
    intensify_level: level,
    desc: level % 5 === 0 ? 1114101 : 1114100,
    showDesc: level % 10 === 0 ? 1 : 0,
    add_attrs:
      level % 10 === 0
        ? [
            [0, attribute.wallBlood, 50],
            [0, attribute.wallDefence, 1],
          ]
        : [[0, attribute.wallBlood, 50]],
    intensify_consume: [cost(level)],
  })),
);
