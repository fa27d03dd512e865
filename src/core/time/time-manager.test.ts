/*
 * Checks the server clock and the two ways of counting days, from midnight and from the reset
 * hour. `at` builds local times in 2024 and `setNow` places the manager at one of them, so results
 * don't depend on the real date. The tests share one manager; the setup before each restores the
 * reset hour and the start dates, but not the time.
 */
import { beforeEach, expect, test } from 'vitest';
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { clock } from '../../engine/clock/clock.ts';
import { resetEngine } from '../../engine/testing.ts';
import { APP, type PlayerData } from '../app.ts';
import { PlayerPrefsManager } from '../storage/player-prefs-manager.ts';
import { TimeManager } from './time-manager.ts';

const time = new TimeManager();

function at(...date: [month: number, day: number, hour?: number, minute?: number, second?: number]): number {
  return time.GetTimeManyParams(2024, ...date);
}

function setNow(seconds: number): void {
  time.startTime = seconds;
  // Without this, engine time that has already passed would be added to the chosen moment.
  time.correct = clock.time;
}

beforeEach(() => {
  // With the reset at 5:00, the server opened at 4:00 on 10 January still belongs to the reset day
  // of 9 January. The role, created at 6:00, belongs to that of 10 January.
  SystemConfig.data = { AllResetTime: [5] };
  APP.DATA = { serverOpenTime: at(0, 10, 4), Role: { create_time: at(0, 10, 6) } } as PlayerData;
});

test("follows the server's time and the running clock since the last packet", () => {
  setNow(1000);
  clock.run(2.5);
  expect(time.RealNow()).toBeCloseTo(1002.5);
  expect(time.Now()).toBe(1002);
});

// Just before the reset, the role's first day hasn't begun, hence 0. At midnight, 18000 seconds
// are the five hours until the reset.
test.each([
  ['just before the reset', at(0, 10, 4, 59, 59), { open: 1, role: 0, byMidnight: 1, left: 1 }],
  ['at the reset', at(0, 10, 5), { open: 2, role: 1, byMidnight: 1, left: 86399 }],
  ['after the next midnight', at(0, 11, 0), { open: 2, role: 1, byMidnight: 2, left: 18000 }],
])('%s, days since the start are counted from the reset hour', (_, now, expected) => {
  setNow(now);
  expect({
    open: time.GetServerOpenDay(),
    role: time.GetRoleCreateDay(),
    byMidnight: time.GetServerOpenDay_ByTwelve(),
    left: time.GetTodayRemainTime(),
  }).toEqual(expected);
  expect(time.GetServerOpenTimeZero()).toBe(at(0, 9, 5));
  expect(time.GetServerOpenTimeZeroTime()).toBe(at(0, 9));
});

test('without a reset hour, days start at midnight', () => {
  SystemConfig.data = undefined;
  setNow(at(0, 11, 0, 0, 1));
  expect([time.GetServerOpenDay(), time.GetRoleCreateDay(), time.GetTodayRemainTime()]).toEqual([
    2, 2, 86398,
  ]);
});

test('distinguishes days by midnight and by the reset hour', () => {
  // 4:00 on 11 January is a new calendar day but still the reset day of 10 January.
  const [evening, night, morning] = [at(0, 10, 23), at(0, 11, 4), at(0, 11, 6)];
  expect([time.IsSameDay(evening, night), time.IsResetSameDay(evening, night)]).toEqual([false, true]);
  expect([time.IsSameDay(night, morning), time.IsResetSameDay(night, morning)]).toEqual([true, false]);
  expect(time.GetTwoTimeOver(at(0, 15, 6), evening)).toBe(5);
  // 7 January 2024 was a Sunday
  setNow(at(0, 8, 4));
  // At 4:00 on Monday the calendar gives 1, while the reset day is still Sunday, 7.
  expect([time.S2D(), time.S2DByRefreshHour()]).toEqual([1, 7]);
});

// An empty field converts to 0, so the last text means 0:05. Left-out hours, minutes and seconds
// also count as 0.
test.each([
  ['2024|0|31|10|30|5', '|', at(0, 31, 10, 30, 5)],
  ['2024-1-2', '-', at(1, 2)],
  ['2024|0|3||5', '|', at(0, 3, 0, 5)],
])('%s is parsed to a time', (text, separator, moment) => {
  expect(time.FormatTimeToTimeStamp(text, separator)).toBe(moment);
});

test('durations are split into numbers', () => {
  expect([time.S2HMS_O(3661), time.S2HMS_O(90000), time.S2HMS_O(-3)]).toEqual([
    [1, 1, 1],
    [25, 0, 0],
    [0, 0, 0],
  ]);
  expect([time.S2DH_O(3601), time.S2DH_O(2 * 86400)]).toEqual([
    [0, 2],
    [2, 0],
  ]);
  // 59.5 is rounded to 60 before it is split, so it carries into the minutes. 3700 seconds lose
  // their full hour, leaving 100.
  expect([time.S2HMS(0.4), time.S2HMS(59.5), time.S2MS(3700)]).toEqual(['00:00:00', '00:01:00', '01:40']);
});

test('a mark for today lasts until midnight', () => {
  resetEngine();
  APP.PlayerPrefsManager = new PlayerPrefsManager();
  setNow(at(0, 5, 23));
  expect([time.GetTodayStr(), time.MarkDayIsToday('shop')]).toEqual(['2024-0-5', false]);
  time.MarkToday('shop');
  expect(time.MarkDayIsToday('shop')).toBe(true);
  // Only an hour has passed and the reset at 5:00 is still to come, but marks compare calendar
  // dates.
  setNow(at(0, 6));
  expect(time.MarkDayIsToday('shop')).toBe(false);
});
