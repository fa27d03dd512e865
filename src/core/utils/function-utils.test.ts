/*
 * Tests the helpers for copies, bit fields, lists and attributes, and the conversion of pairs with
 * long values. Expected values are written out by hand, and several inputs sit at the edge of what
 * a helper accepts.
 */
import { expect, test } from 'vitest';
import { numberToLong } from '../../codec/long.ts';
import { FunctionUtils } from './function-utils.ts';
import { Int64Map2 } from './pairs-uncalled.ts';

test('a deep copy shares nothing with the original', () => {
  const date = new Date(5);
  const source = { list: [{ a: 1 }, null], date, text: 'x', nothing: undefined };
  const copy = FunctionUtils.DeepCopy(source);
  expect(copy).toEqual(source);
  // Changes the copy at depth, in a list item and in the date, to show that the source keeps 1 and
  // 5.
  copy.list[0]!.a = 2;
  copy.date.setTime(6);
  expect([source.list[0]!.a, date.getTime()]).toEqual([1, 5]);
});

test.each([
  [0x11223344, 0, 8, 0x11],
  [0x11223344, 24, 8, 0x44],
  [0xff000000, 0, 8, 255],
  [-1, 0, 1, 1],
  [5, 30, 8, 0],
])('extracts from %i, starting at bit %i, %i bits: %i', (value, start, count, bits) => {
  // Starting at bit 24, 8 bits of 32 leave none below, which gives the last byte, 0x44. Starting
  // at bit 30, they would pass the end, which gives 0.
  expect(FunctionUtils.GetNumberByBitLength(value, 32, start, count)).toBe(bits);
});

test('duplicates and items are removed from lists, and attributes are added up', () => {
  expect(FunctionUtils.TrimList([1, 2, 1, 3, 2])).toEqual([1, 2, 3]);
  expect(FunctionUtils.RemoveItem([1, 2, 1], 1)).toEqual([2]);
  expect(FunctionUtils.FormatString('{0}-{0}', 'a')).toBe('a-{0}');
  const [one, two]: { attrs?: Record<number, number> }[] = [{}, { attrs: { 7: 3, 500: 1 } }];
  FunctionUtils.GetClearAttributes(one!, 'attrs', 2);
  FunctionUtils.GetClearAttributes(two!, 'attrs', 5);
  FunctionUtils.CombineAttributes(one!.attrs!, two!.attrs!);
  // Ids 1 and 29 become 2 + 5 = 7, the earlier 3 of id 7 having been overwritten. Id 99 is rage
  // and stays 2; id 500 is outside the cleared range and keeps its 1.
  expect([one!.attrs![1], one!.attrs![29], one!.attrs![99], two!.attrs![500]]).toEqual([7, 7, 2, 1]);
});

test('a pair without a value counts as 0', () => {
  expect(Int64Map2.createVo({ k: 3 })).toEqual({ Key: 3, Value: 0 });
  expect(Int64Map2.createVo({ k: 3, v: numberToLong(2 ** 40) }).Value).toBe(2 ** 40);
});
