/*
 * Checks that table rows, underscore-separated texts and network messages yield the same reward
 * records.
 */
import { expect, test } from 'vitest';
import { numberToLong } from '../../codec/index.ts';
import { AwardVo } from './award-vo.ts';

test('rewards from tables, texts and messages become equal records', () => {
  const [text] = AwardVo.getItemDataByStr(['1_999999_100']);
  const [row] = AwardVo.getItemData([{ rewardType: 1, itemId: 999999, itemCount: 100 }]);
  const [raw] = AwardVo.getItemDataByNetDatas([
    { type: 1, value: numberToLong(999999), size: numberToLong(100) },
  ]);
  // Messages may carry plain numbers in place of longs; their `value` becomes the id and `size`
  // the count.
  const [plain] = AwardVo.getItemDataByNetDatas([{ type: 1, value: 999999, size: 100 }]);
  expect(text).toMatchObject({ type: 1, id: 999999, count: 100, level: undefined, rate: 1 });
  expect([row, raw, plain]).toEqual([text, text, text]);
  // Missing data gives an empty list.
  expect(AwardVo.getItemDataByNetDatas()).toEqual([]);
});
