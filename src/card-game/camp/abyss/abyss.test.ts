/*
 * Checks three small calculations of the abyss at their edges: the time to the weekly restart, the
 * text for a range of rewards, and the weighted choice of a line.
 */
import { expect, test } from 'vitest';
import { pickLine } from '../quiz/maid.ts';
import { amountText } from './biz-abysm-preview.ts';
import { untilRestart } from './bosses.ts';

const HOUR = 3600;

test.each([
  // An hour before the restart on a Monday, a second after it, and on the Sunday before
  [new Date(2027, 0, 4, 4), HOUR],
  [new Date(2027, 0, 4, 5, 0, 1), 7 * 24 * HOUR - 1],
  [new Date(2027, 0, 3, 5), 24 * HOUR],
])('at %s, the abyss restarts in %i seconds', (now, left) => {
  expect(untilRestart(now, 5)).toBe(left);
});

test('a layer shows the minimum and the maximum of its rewards', () => {
  expect(amountText('1-500-2000')).toBe('500~2000');
});

test('lines are picked in proportion to their weight, and never with weight 0', () => {
  const lines = [{ Weight: 1 }, { Weight: 0 }, { Weight: 3 }];
  // The weights add up to 4, so the first line covers luck below 0.25 and the third everything
  // from there on.
  expect([0, 0.24, 0.25, 0.99].map((luck) => lines.indexOf(pickLine(lines, luck)!))).toEqual([0, 0, 2, 2]);
  expect(pickLine([], 0.5)).toBeUndefined();
});
