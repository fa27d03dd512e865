/*
 * Tests refining with a table of two levels for part 1, which take 100 and 200 experience.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { fillCardTables } from '../tables/fill.ts';
import { itemsToRefine, refinePiece } from './refining.ts';

beforeEach(() => {
  const levels = [100, 200].map((Exp, i) => ({ Part: 1, Level: i + 1, Exp }));
  fillCardTables({ RefinementConfig: levels });
});
afterEach(() => fillCardTables({}));

const piece = { part: 1, level: 0, exp: 30, awake: 0 };

// The piece already has 30: gaining 100 makes 130, which is level 1 and 30 left over.
test.each([
  ['less than a level takes', 69, [0, 99]],
  ['exactly one level', 70, [1, 0]],
  ['over one level', 100, [1, 30]],
  ['more than there are levels', 999, [2, 0]],
])('%s', (_, gained, [level, exp]) => {
  expect(refinePiece(piece, gained)).toEqual({ level, exp });
});

test('no more is used than the next level takes', () => {
  const all = [
    { id: 7, worth: 20, held: 2 },
    { id: 8, worth: 100, held: 5 },
  ];
  // 70 is missing: two of item 7 give 40, and one of item 8 covers the other 30.
  expect(itemsToRefine(piece, all)).toEqual([
    { id: 7, num: 2 },
    { id: 8, num: 1 },
  ]);
  // Level 2 is the top here.
  expect(itemsToRefine({ ...piece, level: 2 }, all)).toEqual([]);
});
