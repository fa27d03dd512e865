import { expect, it } from 'vitest';
import { forbidden } from './words.ts';

const isForbidden = (text: string) => forbidden.some((word) => text.includes(word));

it.each([
  ['傻逼公会', true],
  ['fuck off', true],
  ['体操冠军', false],
  ['牛乳布丁', false],
  ['grape analyst', false],
])('%s: %s', (text, expected) => {
  expect(isForbidden(text)).toBe(expected);
});
