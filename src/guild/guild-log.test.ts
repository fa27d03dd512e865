/*
 * Checks the guild log's pure functions on hand-made events, with the game started first so that
 * texts can be looked up.
 */
import { beforeAll, expect, it } from 'vitest';
import { startGame } from '../start/testing.ts';
import { dayOfEvent, latestEvents, textOfEvent } from './guild-log.ts';

beforeAll(startGame);

it('returns the 50 latest events of all days, newest first', () => {
  // Each day holds 35 events, so 50 shown ones take all of 234 to 200 and then only 134 to 120.
  const day = (from: number) => ({ notice: Array.from({ length: 35 }, (_, i) => ({ time: from + i })) });
  const times = latestEvents({ notices: [day(100), day(200)] }).map(({ time }) => time);
  expect([times.length, times[0], times[34], times[35], times[49]]).toEqual([50, 234, 200, 134, 120]);
});

it.each([
  [
    { type: 2, UserName: '安娜', harm: 7 },
    '成员<color=#ed8d41>安娜</color>对公会Boss造成<color=#ed8d41>7</color>点伤害',
  ],
  [{ type: 4, UserName: '<size=99>' }, '欢迎新成员<color=#ed8d41>＜size=99></color>加入公会'],
  [{ type: 1, UserName: '安娜' }, ''],
  [{ type: 9, UserName: '安娜' }, ''],
])('tells of %j', (event, text) => {
  expect(textOfEvent(event)).toBe(text);
});

// `Date` counts months from 0, so the 6 here is July.
it('counts months from 1', () => {
  expect(dayOfEvent({ time: new Date(2024, 6, 5, 12).getTime() / 1000 })).toBe('2024.7.5');
});
