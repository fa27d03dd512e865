/*
 * Covers filling placeholders, splitting and measuring texts, byte conversion, countdowns and
 * Base64. Importing the module of additional functions for its side effect attaches `replaceAll`,
 * `IsNullOrEmpty` and the byte conversions to `StringUtils`, so the tests for these depend on that
 * import.
 */
import { expect, test } from 'vitest';
import { APP } from '../app.ts';
import type { MoreLanguageManager } from '../language/more-language-manager.ts';
import { Base64 } from './base64.ts';
import { StringUtils } from './string-utils.ts';
import './string-utils-uncalled.ts';

// Every value fills the first "%s" left in the text, including one that an earlier value inserted:
// "%s and %s" with "%s" and "x" becomes "x and %s". "$&" stays literal because the replacement
// comes from a function.
test.each([
  ['第%s关', [1], '第1关'],
  ['%s/%s', [3], '3/%s'],
  ['a', [1, 2], 'a'],
  ['%d.%02d', [1], '%d.%02d'],
  ['%s and %s', ['%s', 'x'], 'x and %s'],
  ['%s', ['$&'], '$&'],
])('%s with %j is %s', (text, values, filled) => {
  expect(StringUtils.format(text, ...values)).toBe(filled);
});

test('numbered placeholders are filled everywhere', () => {
  expect(StringUtils.format$('{0}-{1}-{0}', 'a', 'b')).toBe('a-b-a');
  expect(StringUtils.format$('{1}', 'a')).toBe('{1}');
});

// Neither "*" nor "(" alone is a valid regular expression, so both are searched for as plain text.
test.each([
  ['a1b22', '\\d', 'a*b**'],
  ['a*b', '*', 'a*b'],
  ['a(b(', '(', 'a*b*'],
])('in %s, replacing every %s gives %s', (text, pattern, replaced) => {
  expect(StringUtils.replaceAll(text, pattern, '*')).toBe(replaced);
});

test('splits and measures texts', () => {
  expect(StringUtils.trim(' a\tb\u3000c ')).toBe('abc');
  expect(['a/b/c', 'a/b/', 'abc'].map((path) => StringUtils.getLastString(path))).toEqual(['c', '', 'abc']);
  const empty = [null, undefined, '', [], {}, new Map(), 0, 5, false];
  expect(empty.every(StringUtils.IsNullOrEmpty)).toBe(true);
  expect(['a', [0], { a: null }, new Set([1])].some(StringUtils.IsNullOrEmpty)).toBe(false);
});

// The emoji is the surrogate pair D83D DE00. Each half takes three bytes, six in all, and decoding
// restores the halves one by one.
test.each([
  ['é', [195, 169]],
  ['中', [228, 184, 173]],
  ['a😀', [97, 237, 160, 189, 237, 184, 128]],
])('%s is encoded to %j and back', (text, bytes) => {
  expect(StringUtils.stringToBytes(text)).toEqual(bytes);
  expect(StringUtils.byteToString(bytes)).toBe(text);
});

test('splits a number into its bytes', () => {
  // The number exceeds the signed 32-bit range; the unsigned shift still gives 0x84 for the top
  // byte instead of a negative number.
  expect(StringUtils.uint32ToUint8(0x84030201)).toEqual({ slot: 1, pos: 2, team: 3, flags: 0x84 });
  expect(StringUtils.uint32ToUint8(-1).flags).toBe(255);
});

test('formats countdowns', () => {
  const words: Record<number, string> = { 10061: '天', 10701: '时', 10702: '分', 1000001: '秒' };
  APP.moreLanguageMgr = { getMoreStr: (id: number) => words[id] } as unknown as MoreLanguageManager;
  // 90061 is 86400 + 3600 + 60 + 1, one of each unit. Negative time is shown as zero, and 59.9 is
  // rounded down.
  const labels = [90061, 86400, -5, 59.9].map((seconds) => StringUtils.getLeftTimeLab(seconds));
  expect(labels).toEqual(['1天01:01:01', '1天00:00:00', '00:00:00', '00:00:59']);
  expect(StringUtils.getLeftTimeLab(3661, 1)).toBe('01时01分01秒');
  expect(StringUtils.getLeftTimeLabMaxHour(3661)).toBe('01:01');
});

test('Base64 works in both directions and rejects invalid input', () => {
  expect([[], [0], [0, 255], [1, 2, 3]].map(Base64.encode)).toEqual(['', 'AA==', 'AP8=', 'AQID']);
  expect(Base64.atob(Base64.btoa('\u0000ÿ~'))).toBe('\u0000ÿ~');
  expect(Base64.atob('A Q\nID==')).toBe('\u0001\u0002\u0003');
  expect(() => Base64.btoa('中')).toThrow("'btoa' failed");
  expect(() => Base64.atob('AQIDA')).toThrow("'atob' failed");
});
