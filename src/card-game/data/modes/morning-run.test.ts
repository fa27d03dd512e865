/*
 * Checks how a run's points become places on the track, and how start times are picked from the
 * table. The first test builds its data directly, while the second goes through the records and a
 * clock set to nine, both renewed before each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { beginRecords, setNow } from '../testing.ts';
import { RunawayProgressData } from './morning-run.ts';

test("computes a runner's position on each stretch, with speed 0 on one without a time", () => {
  const point = (second: number, intime = 1000) => ({ second, distance: 100, intime, eventid: second });
  const way = new RunawayProgressData([point(0), point(10), point(25)]);
  const { speed, BizierT, StartPosXs, EndPosXs, RunTime } = way;
  expect({ speed, BizierT, StartPosXs, EndPosXs, RunTime }).toEqual({
    speed: [8.95, 8.95, 8.95],
    BizierT: [10, 15, 0],
    StartPosXs: [0, 89.5, 223.75],
    EndPosXs: [89.5, 223.75, 223.75],
    RunTime: [10, 25, 25],
  });
  // Second 12 is 2 seconds into the second stretch: 89.5 + 2 × 8.95. Past the end, the last place
  // stays, with event 0.
  expect([5, 12, 99].map((second) => way.At(second))).toEqual([
    [44.75, 0],
    [89.5 + 17.9, 10],
    [223.75, 0],
  ]);
  expect(new RunawayProgressData([point(0, 0), point(10)]).At(10)).toEqual([0, 0]);
});

let end: () => void;
const at = (hour: number, minute = 0) => APP.TIME.GetTimeManyParams(2027, 0, 6, hour, minute);
beforeEach(() => {
  end = beginRecords({
    GhostRunConfig: [1, 2, 3, 4, 5, 6, 7].map((ID) => ({ ID, StartTime: [10, 0, 12, 0, 20, 0] })),
    parameters: { GhostRunShowTime: [5] },
  });
  setNow(at(9));
});
afterEach(() => end());

test('the next run is the next start within the longest pause, else it follows that pause', () => {
  const { ZombieRunaway } = APP.DATA;
  expect(ZombieRunaway.GetNextTime(0, at(11, 58))).toBe(at(12));
  // The search skips the day's first start, 10:00, and 12:00 is over 5 minutes away, so the pause
  // is added to 9:58.
  expect(ZombieRunaway.GetNextTime(0, at(9, 58))).toBe(at(10, 3));
  // The last start, 20:00, has passed, so tomorrow's first counts, whatever the limit.
  expect(ZombieRunaway.RunStarTime(at(21), at(23))).toBe(at(10) + 86_400);
  expect(ZombieRunaway.RunStarTime(at(11), at(13))).toBe(at(12));
});
