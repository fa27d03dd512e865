/*
 * Plays server messages into the one `ActivityManager` and checks what the home screen and the
 * activity screens would read from it. The manager is shared by all tests and cleared before each.
 * The two tests of offers also go through `TaskManager`, which combines its own data with that of
 * the manager. Times are small made-up numbers of seconds, set by mocking `Now`.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { DAY } from '../../core/time/calendar.ts';
import { startGame } from '../../start/testing.ts';
import { Act_BigType } from './activity-ids.ts';
import { ActivityManager } from './activity-manager.ts';
import { TaskManager } from './task-manager.ts';

const OFFER = 50001;
const FLIP = 30001;

beforeAll(startGame);
const manager = ActivityManager.getInstance();
beforeEach(() => manager.clear());

test('an activity belongs to the group in the message, and keeps missing fields', () => {
  const changes: (readonly number[])[] = [];
  const note: EventCallback<'Refush_User_Vip'> = ([changed = []]) => changes.push(changed);
  EventManager.AddListener(EventType.Refush_Activity_Info, note);
  const gifts = { actId: 20001, actType: 11, start: 100, end: 200, state: 1 };
  // The table puts this activity in group 3, but the message says 1, and the message wins.
  manager.setActInfoData({ big_type: 1, infos: { acts: [gifts] } });
  expect(Object.keys(manager.getActInfoByBigType(1)!)).toEqual(['20001']);
  expect(manager.getActInfoByBigType(3)).toBeUndefined();
  // Repeats the state and leaves out both times: the event then names no group. The next message
  // changes the state from 1 to 0 and names group 1, and the empty one still triggers the event.
  manager.setActInfoData({ big_type: 1, infos: { acts: [{ actId: 20001, state: 1 }] } });
  manager.setActInfoData({ big_type: 1, infos: { acts: [{ actId: 20001, state: 0 }] } });
  manager.setActInfoData({});
  EventManager.RemoveListener(EventType.Refush_Activity_Info, note);
  // The group comes from the table until a message names another one.
  expect(changes).toEqual([[3], [], [1], []]);
  expect(manager.getActInfoByActId(20001)).toMatchObject({ start: 100, end: 200, state: 0 });
  // The only activity of the group now has state 0, so the icon goes.
  expect(manager.checkCityActIcon(1)).toBe(false);

  // No group in this message, so the activity lands in group 3 from the table.
  manager.setActInfoData({ infos: { acts: [{ actId: 20002, state: 1 }] } });
  expect(manager.checkCityActIcon(Act_BigType.Act_DayOrWeekHuodong)).toBe(true);
  manager.clear();
  expect([manager.getActInfoByActId(20001), manager.checkCityActIcon(3)]).toEqual([undefined, false]);
  // Some icons aren't activities
  const others = [10000, 10001, 10002, 10003].map((type) => manager.checkCityActIcon(type));
  expect(others).toEqual([true, false, true, true]);
});

test('the latest message replaces a group’s list, sorted by type', () => {
  // The ids are the positions 0 to 3. Type 4 comes first, the two of type 5 keep their order, and
  // the activity with type 0 is left out.
  const acts = [5, 0, 4, 5].map((actType, i) => ({ actId: i, actType }));
  manager.setActivityInfo(1, { acts });
  expect(manager.allActivity.get(1)!.map(({ info }) => info.actId)).toEqual([2, 0, 3]);
  // A missing list empties the group instead of keeping the old one.
  manager.setActivityInfo(1, undefined);
  expect(manager.allActivity.get(1)).toEqual([]);
});

// Each row holds the seconds passed and the expected day. A day ends with its last second
// included: exactly one `DAY` is still day 1, and one second more is day 2. At the start itself
// the day is 0.
test.each([
  [0, 0],
  [1, 1],
  [DAY, 1],
  [DAY + 1, 2],
])('%i seconds after its start an activity is on day %i', (seconds, day) => {
  vi.spyOn(APP.TIME, 'Now').mockReturnValue(1_000_000 + seconds);
  manager.setActInfoData({ infos: { acts: [{ actId: FLIP, start: 1_000_000 }] } });
  // The second id has no activity, which also gives 0.
  expect([manager.getActivityOpenDay(FLIP), manager.getActivityOpenDay(1)]).toEqual([day, 0]);
});

test('a limited offer is shown until it is bought or has ended', () => {
  const now = vi.spyOn(APP.TIME, 'Now').mockReturnValue(500);
  // Sends the offer's tasks with these purchases and returns whether the offer is shown. The key
  // of a purchase is its id less 100000, so 105001 becomes 5001.
  const buy = (...awarded_ids: number[]) => {
    const value = awarded_ids.map((id) => ({ k: id - 100_000, v: 1 }));
    const team = { teamId: 50001032, value, awarded_ids };
    TaskManager.getInstance().setSeverActTask([{ act_id: OFFER, tasks: [team] }]);
    return manager.checkHaveLimitAct();
  };
  expect(buy()).toBe(false);
  // The end is inclusive: at 500 the offer is still shown, at 501 it is gone.
  manager.setActInfoData({ infos: { acts: [{ actId: OFFER, state: 1, end: 500 }] } });
  expect(buy(105001, 104011)).toBe(true);
  // Two purchases leave the offer on the screen, the third completes it.
  expect(buy(105001, 104011, 104021)).toBe(false);
  // Takes the purchases back, so that the last check depends on the time alone.
  buy();
  now.mockReturnValue(501);
  expect(manager.checkHaveLimitAct()).toBe(false);
});

test('the first-payment offer is shown until the last reward is claimed', () => {
  const canShow = () => TaskManager.getInstance().checkCanShowFirstPay();
  expect(canShow()).toBe(false);
  manager.setActivityInfo(Act_BigType.Act_FirstPay, { acts: [{ actId: 10001, actType: 1, state: 0 }] });
  // The activity is known, but there are no tiers to show yet.
  expect(canShow()).toBe(false);
  // Sent as 3, 1, 2 to show that the tiers are returned in order of `cr_type`.
  manager.setFirstPayData([3, 1, 2].map((cr_type) => ({ cr_id: cr_type, cr_type, state: 1 })));
  expect(manager.getFirstPayDataArr().map(({ cr_type }) => cr_type)).toEqual([1, 2, 3]);
  expect(canShow()).toBe(true);
  // With three days listed in each of the three tiers, no reward is left to claim.
  manager.setFirstPayData([1, 2, 3].map((cr_id) => ({ cr_id, rewardDay: [0, 1, 2] })));
  expect(canShow()).toBe(false);
  // State 1 of the activity is enough to show the offer, even with the same tiers as before.
  manager.setActivityInfo(Act_BigType.Act_FirstPay, { acts: [{ actId: 10001, actType: 1, state: 1 }] });
  expect(canShow()).toBe(true);
});

test('cards of a flip stay open until their layer is reset', () => {
  const turn = (layer_id: number, k: number, complete: boolean) =>
    manager.setFanpaiCellData({ act_id: FLIP, layer_id, cell: { k, v: 7 }, consume_score: k, complete });
  // Comes before the flip is loaded and has no effect: card 1 can still be turned after the load
  // below.
  turn(1, 1, false);
  expect([manager.getFanpaiDataByActId(FLIP), manager.getCanFanpai(FLIP, 1)]).toEqual([null, false]);

  manager.setFanpaiData({ lotterys: [{ act_id: FLIP, open_score_box_ids: [10] }] });
  expect([manager.getCanFanpai(FLIP, 1), manager.isLayerFirstComplete(FLIP, 1)]).toEqual([true, false]);
  turn(1, 1, false);
  // The first card already makes `isLayerFirstComplete` true, although `complete` was false in its
  // message.
  expect([manager.getCanFanpai(FLIP, 1), manager.isLayerFirstComplete(FLIP, 1)]).toEqual([false, true]);
  turn(1, 2, true);
  expect([manager.isLayerComplete(FLIP), manager.getFanpaiAwardRed(FLIP)]).toEqual([true, true]);
  manager.setGetLayerAward(FLIP, 1);
  // A layer without data must be ignored and not fail.
  manager.setGetLayerAward(FLIP, 9);
  expect([manager.canGetLayerAward(FLIP, 1), manager.isLayerAwarded(FLIP, 1)]).toEqual([false, true]);
  manager.resetFanpaiLayer({ act_id: FLIP, layer_id: 1 });
  // The reset makes the card available again, but the layer still counts as complete.
  expect([manager.getCanFanpai(FLIP, 1), manager.isLayerComplete(FLIP)]).toEqual([true, true]);

  manager.changeLayer(FLIP, { layer: 2 });
  // `isLayerComplete` asks about the present layer, which is now 2 and has no turned cards.
  expect([manager.isLayerComplete(FLIP), manager.getCanFanpai(FLIP, 16)]).toEqual([false, true]);
  manager.openScoreBox({ act_id: FLIP, box_id: 20 });
  // Box 10 came with the load and 20 was opened just now. Ids are accepted as text or number.
  expect(['10', 20, 40].map((box) => manager.isOpenedScoreBox(FLIP, box))).toEqual([true, true, false]);

  // A message without layers keeps them, one with layers replaces them all.
  manager.setFanpaiData({ lotterys: [{ act_id: FLIP, consume_score: 9 }] });
  expect(manager.isLayerAwarded(FLIP, 1)).toBe(true);
  manager.setFanpaiData({ lotterys: [{ act_id: FLIP, lottery_layers: [{ id: 2 }] }] });
  expect(manager.isLayerAwarded(FLIP, 1)).toBe(false);
});
