/*
 * Tests how a typed account name is cleaned, stored and suggested again, with texts of the text
 * table appearing as `#` and their id.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { memoryNet } from '../memory-net.ts';
import { acceptName, storedName, suggestedName } from './account-name.ts';

let net: ReturnType<typeof memoryNet>;

beforeEach(() => {
  vi.restoreAllMocks();
  net = memoryNet();
});

test('a name is stored without its blanks', () => {
  expect(suggestedName()).toBe('#10733');
  // Blanks inside the name go too, not just those at its ends.
  expect(acceptName(' an na\t')).toBe('anna');
  expect([storedName(), suggestedName()]).toEqual(['anna', 'anna']);
});

test('the sample name gets a number', () => {
  // 0.00421 times 10000 is 42.1, so 42 is appended.
  vi.spyOn(Math, 'random').mockReturnValue(0.00421);
  expect(acceptName('#10733')).toBe('#1073342');
});

test('blanks alone are not accepted', () => {
  expect(acceptName('  ')).toBeNull();
  expect([net.shown, storedName()]).toEqual([['toast #10734'], '']);
});
