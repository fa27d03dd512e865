/*
 * Checks which announcements and change events `Activity` raises as schedule messages arrive and
 * time passes. Before each test, listeners start to collect the announcements in `heard` and to
 * count the changes, with the clock set to `NOW`. The tests then feed in events through `SetData`
 * and, where a scheduled task has to fire, let a few seconds pass.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { pass } from '../../../engine/testing.ts';
import { APP } from '../../ground/app.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ActivityType, ActivityStatus as Status } from '../../tables/enums/modes.ts';
import { beginRecords, setNow } from '../testing.ts';
import '../modes/morning-run.ts';

const { CampBoss, CampExam, ZombieRunaway } = ActivityType;
const { OnActivityAnnouncement, OnActivityChange } = EventType;
const NOW = 1_000_000;
const event = (id: number, st: number, more = {}) => ({ id, st, et: st + 60, isclose: false, ...more });

let end: () => void;
let heard: unknown[][];
const note = (values: unknown[]) => heard.push(values);
let changes: number;
const countChange = () => changes++;

beforeEach(() => {
  // `ActivityState` reads `FastTimes`, and `GetNearestActivity` hides `CampBoss` unless its
  // function is open.
  end = beginRecords({
    parameters: { FastTimes: [600] },
    FunctionOpenConfig: [{ ID: FunctionType.CampBoss }],
  });
  setNow(NOW);
  heard = [];
  changes = 0;
  EventManager.AddListener(OnActivityAnnouncement, note);
  EventManager.AddListener(OnActivityChange, countChange);
});
afterEach(() => {
  EventManager.RemoveListener(OnActivityAnnouncement, note);
  EventManager.RemoveListener(OnActivityChange, countChange);
  end();
});

test('announces a start when an event is sent again, and an end when it has its next start', () => {
  const { Activity } = APP.DATA;
  // The first message meets an empty schedule, so it announces nothing and raises one change. The
  // others raise a change before and after their announcement.
  const steps = [event(CampBoss, NOW + 10), event(CampBoss, NOW + 10), event(CampBoss, NOW + 90_000)];
  const counts = steps.map((step) => {
    const before = changes;
    Activity.SetData([step]);
    return changes - before;
  });
  expect(counts).toEqual([1, 2, 2]);
  expect(heard).toEqual([
    [CampBoss, Status.UnderWay],
    [CampBoss, Status.End],
  ]);
});

test('announces an event five minutes before it, once', async () => {
  // `CampBoss` is due at 302 - 300 = 2 seconds from now. The mark for `CampExam` passed 120
  // seconds ago, and no late announcement is expected.
  APP.DATA.Activity.SetData([event(CampBoss, NOW + 302), event(CampExam, NOW + 180)]);
  expect(APP.DATA.Activity.ActivityState(CampBoss)).toEqual([1, 302]);
  await pass(5);
  expect(heard).toEqual([[CampBoss, Status.NeedPreAnnouncement]]);
});

test('a closed event is neither announced nor the next one', async () => {
  const { Activity } = APP.DATA;
  // The start of 0 is replaced by `NEVER`, so `ZombieRunaway` sorts last.
  Activity.SetData([event(CampBoss, NOW + 302), event(CampExam, NOW + 400), event(ZombieRunaway, 0)]);
  expect(Activity.GetNearestActivity()?.id).toBe(CampBoss);
  // Closing cancels the announcement that was due after 2 seconds; the one for `CampExam` is due
  // only after 100.
  Activity.SetData([event(CampBoss, NOW + 302, { isclose: true })]);
  expect(Activity.GetNearestActivity()?.id).toBe(CampExam);
  await pass(5);
  expect(heard).toEqual([]);
});

test('announces the winner at the end of a run, and the number of the next run', async () => {
  // The run ends at `NOW` + 2 and is announced a second later, within the 5 that pass. The last
  // part of `ext`, 7, gives run 8.
  APP.DATA.Activity.SetData([event(ZombieRunaway, NOW - 58, { ext: '3|somebody|7' })]);
  await pass(5);
  expect(heard).toEqual([[ZombieRunaway, Status.End, 'somebody', 8]]);
});
