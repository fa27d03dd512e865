/*
 * Checks how name tables are numbered and which collections count as empty.
 */
import { expect, test } from 'vitest';
import { AttibuteName } from './game.ts';
import { GlobalEnum } from './global-enum-uncalled.ts';
import { GlobalFunction } from './global-function-uncalled.ts';

test('names are numbered, and a repeated name gets its last index', () => {
  // "a" stands at 0 and 2, and the later entry overwrites the earlier one.
  expect(GlobalFunction.CreateEnumTable(['a', 'b', 'a'])).toEqual({ a: 2, b: 1 });
  expect(GlobalFunction.CreateEnumTable(['a', 'b', 'a'], 5)).toEqual({ a: 7, b: 6 });
  // 28 against 29: the table counts from 0, the enum from 1.
  expect(GlobalEnum.AttibuteNameEnum.FinalBeCureAdd).toBe(AttibuteName.FinalBeCureAdd - 1);
});

test.each([
  [[null, undefined], true],
  [{}, true],
  [null, true],
  [[null, 0], false],
  [{ a: '' }, false],
])('%j is empty: %j', (collection, isEmpty) => {
  expect(GlobalFunction.ArrayIsEmpty(collection)).toBe(isEmpty);
});
