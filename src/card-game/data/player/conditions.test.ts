/*
 * Checks the rules that open functions, training rooms and the daily stamina, against small tables
 * and a clock set by hand. Each test sets the facts it depends on, such as the level or the hour,
 * and then asks `ConditionHelper`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { ConditionType as Kind } from '../../tables/enums/conditions.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { beginRecords, cardRecord, setNow } from '../testing.ts';

let end: () => void;
beforeEach(() => {
  end = beginRecords({
    parameters: { ReceiveActionForce: [11, 3, 50, 17, 3, 60] },
    CharacterConfig: [{ ID: 11, Rarity: 3 }],
    TrainingRoomConfig: [{ ID: 1, AllowFightParam: [1, 0] }],
    FunctionOpenConfig: [
      { ID: FunctionType.Gacha, OpenCondition: Kind.OpenServerDay, OpenParam1: 3 },
      { ID: FunctionType.Camp, OpenTime: '2027|0|6' },
    ],
  });
  APP.DATA.Player.SetData({ level: 3 });
  APP.DATA.CardBag.SetData([cardRecord(11)]);
});
afterEach(() => end());

/** In January 2027: the 3rd is a Sunday. */
const setTime = (day: number, hour: number) => setNow(APP.TIME.GetTimeManyParams(2027, 0, day, hour));

test('all conditions must be met, and one about unknown facts is not', () => {
  const { ConditionHelper } = APP.Helper;
  // The three lists belong together by index: `RarityGirlNum` gets 3 and 1, which the single card
  // of rarity 3 meets. Parameters beyond the last kind don't matter.
  const holds = (...kinds: Kind[]) => ConditionHelper.IsCompositeConditionEnough(kinds, [3, 3, 1], [0, 1, 0]);
  expect(holds(Kind.OpenServerDay, Kind.RarityGirlNum)).toBe(true);
  expect(holds(Kind.OpenServerDay, Kind.RarityGirlNum, Kind.HaveThisPet)).toBe(false);
  expect(ConditionHelper.IsCompositeConditionEnough(undefined)).toBe(false);
});

test('a function needs its condition and its opening time', () => {
  // Between the two checks the level falls from 3 to 2, which closes Gacha, and the date reaches
  // the 6th, which opens Camp. Months in `OpenTime` count from 0, as in `setTime`.
  const isOpen = (id: FunctionType) => APP.Helper.ConditionHelper.IsFunctionOpen(id, true);
  setTime(5, 12);
  expect([isOpen(FunctionType.Gacha), isOpen(FunctionType.Camp)]).toEqual([true, false]);
  setTime(6, 12);
  APP.DATA.Player.SetData({ level: 2 });
  expect([isOpen(FunctionType.Gacha), isOpen(FunctionType.Camp)]).toEqual([false, true]);
});

// The room's [1, 0] are weekdays, with 0 for Sunday. Tuesday would be 2, which isn't listed.
test.each([
  ['on Sunday', 3, true],
  ['on Monday', 4, true],
  ['on Tuesday', 5, false],
])('a training room for Sundays and Mondays is open %s: %s', (_, day, expected) => {
  setTime(day, 12);
  expect(APP.Helper.ConditionHelper.IsStageOpen(1)).toBe(expected);
});

// `ReceiveActionForce` holds two groups of start hour, length and amount: 50 from 11 for 3 hours,
// and 60 from 17 for 3 hours. Hour 20 is thus already too late. The second result is the amount if
// it can be taken, otherwise the hour of the next start, or -1 if none is left that day.
test.each([
  ['too early', 10, null, [false, 11]],
  ['in time', 12, null, [true, 50]],
  ['after it was taken', 13, 12, [false, 17]],
  ['the second time', 18, 12, [true, 60]],
  ['after the second', 19, 18, [false, -1]],
  ['too late', 20, null, [false, -1]],
])('the stamina of the day: %s', (_, hour, taken, expected) => {
  // The clock first goes to the hour of the last taking, so that `Now()` gives its time stamp, and
  // then to the hour under test.
  setTime(5, taken ?? 0);
  const refuge_last_get_stamina = taken === null ? 0 : APP.TIME.Now();
  APP.DATA.Player.SetData({ refuge_last_get_stamina });
  setTime(5, hour);
  expect(APP.Helper.ConditionHelper.IsCanGetStamina()).toEqual(expected);
});
