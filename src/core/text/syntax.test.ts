/*
 * Pins down how expressions, paths, numbers and time windows from content tables are parsed, above
 * all for incomplete or irregular input.
 */
import { expect, test, vi } from 'vitest';
import { Syntax } from './syntax.ts';

// `Click()` has the argument 0, not an empty list: splitting the empty text gives one empty part,
// which converts to 0. Text after the closing bracket is dropped.
test.each([
  [null, []],
  [
    'GemInlayedNot&&NotFocus(BIZBag)',
    [
      ['GemInlayedNot', null],
      ['NotFocus', ['BIZBag']],
    ],
  ],
  ["Dialogue(1,a,'Role')", [['Dialogue', [1, 'a', 'Role']]]],
  ['Click()', [['Click', [0]]]],
  [
    'A && B(x)tail',
    [
      ['A ', null],
      [' B', ['x']],
    ],
  ],
])('%j is parsed to the calls %j', (text, calls) => {
  expect(Syntax.Analysis(text).map(({ name, args }) => [name, args])).toEqual(calls);
});

test('paths are split at their first slash', () => {
  const path = 'UIBag/up/equipRoot';
  expect(Syntax.Path2Sturcture(path)).toEqual({ fullName: path, head: 'UIBag', content: 'up/equipRoot' });
  expect(Syntax.Path2Control(path)).toEqual({ fullName: path, head: 'UIBag', content: '/up/equipRoot' });
  expect(Syntax.Path2Control('UIBag').content).toBeNull();
});

test('numbers are extracted from a text', () => {
  expect(Syntax.NumberSyntax('攻击+12.5%')).toEqual({ result: '攻击+%s.%s%', numArr: [12, 5] });
});

// The part after a trailing ";" has no "_" and is skipped without a complaint. "24:00" shows as
// 0:0 but lies on the next day, so the end still follows the start.
test.each([
  [
    '09:00_15:00;17:00_23:00',
    [
      ['9:0', '15:0'],
      ['17:0', '23:0'],
    ],
    0,
  ],
  ['10:00_24:00;', [['10:0', '0:0']], 0],
  ['9:xx_10:00', [], 1],
  ['9_10:00', [], 1],
])('%s is parsed to the time windows %j', (text, windows, complaints) => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const clock = (date: Date) => `${date.getHours()}:${date.getMinutes()}`;
  const found = Syntax.TimeRangeSyntax(text);
  expect(found.map(({ start, end }) => [clock(start), clock(end)])).toEqual(windows);
  expect(found.every(({ start, end }) => start < end)).toBe(true);
  expect(error).toHaveBeenCalledTimes(complaints);
  // Restoring the spy lets each row count its own complaints from zero.
  error.mockRestore();
});
