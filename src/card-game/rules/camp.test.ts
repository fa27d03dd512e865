/*
 * Checks the camp's damage bar and the lookup of the highest position.
 */
import { expect, test } from 'vitest';
import { damageProgress, highestPosition } from './camp.ts';

// 200 points fill the first box (0.4) and half of the second (0.3 × 100 / 200), which gives 0.55.
test.each([
  [0, 0],
  [50, 0.2],
  [100, 0.4],
  [200, 0.55],
  [300, 0.7],
  [600, 1],
  [9000, 1],
])('%i points of damage fill %f of the bar with its three boxes', (damage, progress) => {
  expect(damageProgress(damage, [100, 300, 600])).toBeCloseTo(progress);
});

test.each([
  [0b01001, 3],
  [0b10000, 4],
  [0, undefined],
  [undefined, undefined],
])('of the positions %s the highest is %s', (positions, highest) => {
  expect(highestPosition(positions)).toBe(highest);
});
