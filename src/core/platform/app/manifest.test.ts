import { expect, it } from 'vitest';
import { compareVersions } from './manifest.ts';

it.each([
  ['1.0.9', '1.0.10', -1],
  ['1.2', '1.2.0', -1],
  ['1.2.0', '1.2', 0],
  ['2.0', '1.9.9', 1],
])('compares %s with %s', (a, b, sign) => {
  expect(Math.sign(compareVersions(a, b))).toBe(sign);
});
