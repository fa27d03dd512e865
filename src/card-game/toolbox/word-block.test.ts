/*
 * Checks that punctuation can't hide a blocked word, and how many stars `showStar` gives for a
 * text.
 */
import { expect, test } from 'vitest';
import { pass, resetEngine } from '../../engine/testing.ts';
import { CardWordBlock } from './word-block.ts';

test('a blocked word is also found with punctuation inside', async () => {
  resetEngine({ login: { ForbiddenWords: ['json', { NameList: ['坏蛋'] }] } });
  const filter = new CardWordBlock();
  const found = Promise.all(['坏.蛋', '坏 - 蛋！', '好蛋'].map((text) => filter.HasBlockWordsByDelStr(text)));
  await pass(0);
  expect(await found).toEqual([true, true, false]);
});

test.each([
  ['', 0],
  ['abc', 3],
  ['早安', 2],
  ['www.here', 6],
  ['aÀbc', 3],
])('%j is masked by %i stars', (text, stars) => {
  // In 'aÀbc' counting starts at À, whose code 192 takes two positions. That skips b, so the
  // result is 3.
  expect(new CardWordBlock().showStar(text)).toBe('*'.repeat(stars));
});
