/*
 * Drives `RedMarks` against a stubbed `APP` and reads the mask back through the calls of
 * `SetTips`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../ground/app.ts';
import { beginRecords } from '../testing.ts';
import { RedMarks } from './red-marks.ts';

let end: () => void;
const isOpen = vi.fn(() => true);
const SetTips = vi.fn();

beforeEach(() => {
  end = beginRecords({});
  Object.assign(APP, { REDOT: { SetTips } });
  Object.assign(APP.Helper, { ConditionHelper: { IsFunctionOpen: isOpen } });
  SetTips.mockClear();
});
afterEach(() => end());

test('stores red points that have a bit in the mask, and those of tasks only while tasks are open', () => {
  const marks = new RedMarks();
  // Closed for one check only, which the next line uses up; afterwards the mock answers true
  // again.
  isOpen.mockReturnValueOnce(false);
  marks.SetRedPointMask(33, true, true);
  // 3004 is set twice but has one bit; 32 and 777 have none, so they leave no trace.
  for (const id of [3004, 3004, 32, 777, 3015]) marks.SetRedPointMask(id, true, true);
  marks.SetRedPointMask(3015, false, true);
  marks.InitNetInfo();
  expect(SetTips.mock.calls).toEqual([[3004, 1]]);
  marks.SetRedPointMask(33, true, true);
  marks.InitNetInfo();
  // The first call belongs to the earlier round. 33 has the lowest bit, so it comes before 3004.
  expect(SetTips.mock.calls.slice(1)).toEqual([
    [33, 1],
    [3004, 1],
  ]);
});
