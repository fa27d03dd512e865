/*
 * Passes code snippets to `missingIn` and compares the exact messages, with an empty list where
 * nothing is missing or nothing can be checked.
 */
import { expect, test } from 'vitest';
import { missingIn } from './check-words.ts';

const known = { full: '满了', level: '%s级', race_1: '草地' };

test.each([
  ["word('full')", []],
  ["word('level', Math.max(1, level))", []],
  ["word(isMet ? 'full' : 'lost')", ['there is no word lost']],
  ["word('level')", ['level has 1 places for 0 values']],
  ["word('level', ...values)", []],
  ['word(`race_\u0024{race}`)', []],
  ['word(`people_\u0024{race}`)', ['there is no word like people_\u0024{race}']],
  ["// word('example')", []],
  ['word(key)', []],
])('%s', (code, missing) => {
  expect(missingIn(code, known)).toEqual(missing);
});
