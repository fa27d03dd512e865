/*
 * Fights one battle of each mode beside the main line and expects consistent messages from it.
 */
import { expect, test } from 'vitest';
import { Fighter } from './fighter.ts';

test.each<[name: string, damageUp: number, battleId: number, ...opponent: number[]]>([
  // Strong enough for several levels
  ['the abyss', 50, 10001],
  ['the world boss', 10, 20001],
  ['the guild boss', 10, 21001],
  ['free mode', 3, 22001],
  ['mutation', 10, 23001],
  ['the arena', 3, 90000, 2, 0],
])('%s ends with a result', async (_, damageUp, battleId, ...opponent) => {
  // Each case gets its own player, so no battle depends on an earlier one.
  const fighter = await Fighter.start();
  const { check, faults } = await fighter.fight(damageUp, battleId, ...opponent);
  expect(faults).toEqual([]);
  expect(check.frame).toBeGreaterThan(500);
});
