/*
 * Pairs code with the Chinese texts in which `numbersIn` finds digits once comments and
 * placeholders, even nested ones, are gone.
 */
import { expect, test } from 'vitest';
import { numbersIn } from './check-numbers.ts';

test.each([
  ["'最多存5套'", ["'最多存5套'"]],
  ['`花\u0024{price}，多10%`', ['`花，多10%`']],
  ['`最多存\u0024{plans}套`', []],
  ["`受到\u0024{rate}伤害\u0024{blows > 1 ? `，分\u0024{blows}下` : ''}`", []],
  ["'再睡五分钟'", []],
  ["  // '等5分钟'", []],
  ["word('GirlResonance_9')", []],
])('%s', (code, found) => {
  expect(numbersIn(code)).toEqual(found);
});
