/*
 * Tests the name filter with a faked login bundle and words set by hand, so that both sources of
 * forbidden words take part.
 */
import { expect, test } from 'vitest';
import { pass, resetEngine } from '../../engine/testing.ts';
import { Helper_WordBlock } from './helper-word-block.ts';

test('names are checked against the forbidden words of the bundle and the server', async () => {
  resetEngine({ login: { ForbiddenWords: ['json', { NameList: ['', '坏蛋', '*x', 'f(x)'] }] } });
  const filter = new Helper_WordBlock();
  // Removal comes after adding, so "gm" ends up allowed.
  filter.SetData(['admin', 'gm', ''], ['gm']);
  const checks = Promise.all(['admin1', 'gm', '坏蛋王'].map((name) => filter.HasBlockWords(name)));
  await pass(0);
  expect(await checks).toEqual([true, false, true]);
  // Words with regular expression characters are masked literally.
  expect(await filter.ConvertToFilterWords('admin 坏蛋 *x f(x)')).toBe('*** *** *** ***');
});

test.each([
  ['Hero01勇士', false],
  ['é😀あ', false],
  ['', false],
  ['two words', true],
  ['a_b', true],
  ['㐀䷿', true],
])('%j contains a special character: %j', (text, isSpecial) => {
  // The emoji passes because the pattern checks its two surrogates separately.
  expect(new Helper_WordBlock().SpecialCharacters(text)).toBe(isSpecial);
});
