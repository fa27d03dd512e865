/*
 * Builds one table of level rows for all main skills, with the damage gain, unlocked cards and
 * price of each level.
 */
import { coins, scrollOf, things } from '../../ids.ts';
import { levels, seed } from '../../seed.ts';
import type { MainSkill } from './main-skill.ts';

/**
 * Each skill takes up `TOP_LEVEL - 1` ids, so another top level renumbers the rows of all skills
 * but the first.
 */
const TOP_LEVEL = 31;

/** The levels of all main skills. Each adds damage, and some unlock a card. */
export function skillLevels(skills: MainSkill[]) {
  // Sorting keeps row ids independent of the list's order, on a copy.
  const ordered = skills.toSorted((a, b) => a.id - b.id);
  // The first skill has ids 1 to 30, the second starts at 31. Level 2 costs 75 scrolls and 500
  // coins, level 31 costs 800 and 4850.
  return seed(
    'TableSkillUp',
    ordered.flatMap(({ id, growth, options }, i) =>
      levels(2, TOP_LEVEL, (level) => {
        // Cards with `minLev` 1 are not in `options`, so no level announces them.
        const opened = options.filter(({ minLev }) => minLev === level);
        return {
          id: i * (TOP_LEVEL - 1) + level - 1,
          skillId: id,
          level,
          desc: opened.length ? opened.map(() => '解锁%s选项').join('，') : growth.content,
          desc2: opened.map(({ title, content }) => `${title}_${content}`),
          showDesc: opened.length ? 1 : 0,
          add_attrs: [growth, ...opened].map((card) => [1, card.id, 1] as [number, number, number]),
          costs: [things(scrollOf(id), 75 + 25 * (level - 2)), coins(500 + 150 * (level - 2))],
        };
      }),
    ),
  );
}
