/*
 * Checks the gem rules on plain data, without loading tables. Piles are written as short texts
 * that `read` parses, and results are printed in the same form, so a comparison covers their order
 * too.
 */
import { expect, test } from 'vitest';
import { haveSameType, mergeable, washPriceOf } from './gems.ts';
import type { RowOf } from './tables/index.ts';

/** "part/quality: count" of each pile */
const read = (piles: string) =>
  piles.split(', ').map((pile) => {
    const [part, quality, num] = pile.split(/[/:]/).map(Number) as [number, number, number];
    return { part, num, cfg: { quality } };
  });

// For 4 and 3 gems the total is 7, so 2 must stay: the pile of 3 gives 1 and the other all 4. The
// pile of -1 has to be dropped before summing, or the total would be 4 and nothing could merge.
test.each([
  ['a single pile', '1/1:7', '1/1:5'],
  ['too few', '1/1:4', ''],
  ['too few of two piles', '1/1:2, 1/1:2', ''],
  ['exactly five', '1/1:3, 1/1:1, 1/1:1', '1/1:1, 1/1:1, 1/1:3'],
  ['the rest stays with the smallest pile', '1/1:4, 1/1:3', '1/1:1, 1/1:4'],
  ['and with the next one', '1/1:3, 1/1:2, 1/1:1, 1/1:1', '1/1:2, 1/1:3'],
  ['parts and qualities stay apart', '1/1:4, 2/1:4, 1/2:4', ''],
  ['a plan needs what is not there', '1/1:-1, 1/1:5', '1/1:5'],
  ['the best first', '1/2:5, 2/1:5, 1/1:5, 2/3:5', '2/3:5, 1/2:5, 1/1:5, 2/1:5'],
])('what can be merged: %s', (_, piles, chosen) => {
  const merged = mergeable(read(piles), ({ part }) => part);
  expect(merged.map(({ part, num, cfg }) => `${part}/${cfg.quality}:${num}`).join(', ')).toBe(chosen);
});

const card = (...toSkill: string[]) => ({ toSkill }) as RowOf<'skillSelectTable'>;
const cards = {
  7: card('10010_damage_50_2'),
  8: card('10010_damage_600_2'),
  9: card('10020_damage_50_2'),
  10: card('10010_damage_50_2', '10020_damage_50_2'),
};

// Cards 7 and 8 change the same column of the same skill by different amounts, so they match; card
// 10 has a second effect and doesn't.
test.each<[one: [number, number, number][], other: [number, number, number][], isSame: boolean]>([
  [[[0, 1, 10]], [[0, 1, 75]], true],
  [[[0, 1, 10]], [[0, 2, 10]], false],
  [
    [[0, 3, 200]],
    [
      [0, 3, 200],
      [0, 2, 2],
    ],
    false,
  ],
  [[[1, 7, 1]], [[1, 8, 1]], true],
  [[[1, 7, 1]], [[1, 9, 1]], false],
  [[[1, 7, 1]], [[1, 10, 1]], false],
  [[[1, 7, 1]], [[0, 7, 1]], false],
])('gems with %j and %j are of one type: %j', (one, other, isSame) => {
  expect(haveSameType(one, other, cards)).toBe(isSame);
});

test('only some qualities have a price for washing', () => {
  const prices = '5_3_3012002_6;6_3_3012002_12';
  expect([4, 6].map((quality) => washPriceOf(quality, prices))).toEqual([null, [6, 3, 3012002, 12]]);
});
