/*
 * Checks which activities get a red point, by delivering server messages to the client's data and
 * reading the list kept for the activity. `waiting` delivers an activity with its tasks and then
 * calls `judge`; tests whose data comes in another message deliver that themselves. An empty list
 * means no point, `[1]` a point, and for the festival the list holds days.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { APP } from '../core/app.ts';
import { Act_BigType, Act_Id } from '../data/activity/activity-ids.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import { deliver } from '../data/testing.ts';
import { startGame } from '../start/testing.ts';

const FESTIVAL = 10007;
const WHEEL = 10008;
const FIRST_RECHARGE = 10001;
const CHALLENGE = 40001;
const { Act_DayGift, Act_FanPai, Act_LevelFund } = Act_Id;

beforeAll(async () => {
  await startGame();
});
beforeEach(() => APP.DATA.Clear());

/** The red-point data of an activity whose tasks have this progress: counts by key, for each group of tasks. */
function waiting(
  actId: number,
  teams: Record<number, [key: number, count: number][]>,
  taken: number[] = [],
  state = 1,
) {
  const tasks = Object.entries(teams).map(([teamId, counts]) => ({
    teamId: Number(teamId),
    value: counts.map(([k, v]) => ({ k, v })),
    awarded_ids: taken,
  }));
  deliver('S2C_GetActInfo', { infos: { acts: [{ actId, state }] } });
  deliver('S2C_GetAchTaskInfo', { acttasks: [{ act_id: actId, tasks }] });
  return judge(actId);
}

function judge(actId: number): readonly number[] {
  const activities = ActivityManager.getInstance();
  // `InitActivity` goes through valid groups only, so the activity's own group is made the valid
  // one. The activity must have been delivered before.
  activities.setValidBigTypes([activities.getActInfoByActId(actId)!.getBigType()]);
  APP.Helper.RedPointHelper.InitActivity();
  return APP.Helper.RedPointHelper.getActIdRedData(actId);
}

test('the festival returns the unlocked days with a reward to claim', () => {
  // Three sign-ins open days 1 to 3, and the taken ids settle day 1, which leaves 2 and 3. Without
  // a sign-in, day 1 is open all the same.
  const login = 10007002;
  const level = 10007001;
  // Day 5 also has a task for level 25, but unlocks only with the fifth sign-in.
  expect(waiting(FESTIVAL, { [login]: [[0, 3]], [level]: [[0, 99]] }, [100611, 100612])).toEqual([2, 3]);
  expect(waiting(FESTIVAL, { [login]: [[0, 0]], [level]: [[0, 99]] })).toEqual([1]);
});

test('rewards of a paid track count only once it was bought', () => {
  const levels = { 10004001: [[0, 2]] as [number, number][] };
  const free = [100101, 100102];
  expect(waiting(Act_LevelFund, levels)).toEqual([1]);
  // With the free rewards taken, finished tasks of the paid track don't count until the purchase
  // below is delivered.
  expect(waiting(Act_LevelFund, levels, free)).toEqual([]);
  deliver('S2C_GetPrerogtiveShop', { item: [{ id: 1, l_buy: 1 }] });
  expect(judge(Act_LevelFund)).toEqual([1]);
  expect(waiting(Act_LevelFund, levels, [...free, 100151, 100152])).toEqual([]);
});

test('only free gifts count, and challenges whose gift can be bought again', () => {
  expect(waiting(Act_DayGift, { 20001032: [] })).toEqual([1]);
  expect(waiting(Act_DayGift, { 20001032: [[1002, 1]] }, [101002])).toEqual([]);
  // A count of 4 isn't enough for this challenge, 5 is. The point goes once the reward is taken or
  // the state is 0.
  expect(waiting(CHALLENGE, { 40001201: [[0, 4]] })).toEqual([]);
  expect(waiting(CHALLENGE, { 40001201: [[0, 5]] })).toEqual([1]);
  expect(waiting(CHALLENGE, { 40001201: [[0, 5]] }, [100911])).toEqual([]);
  const yesterday = 0;
  expect(waiting(CHALLENGE, { 40001201: [[0, 5]] }, [], yesterday)).toEqual([]);
});

// Without `drst` there is a free turn, and milestones aren't looked at. Otherwise 25 draws reach
// the milestone at 20, so the point stays while 20 is missing from `awardIds`.
test.each([
  ['a free turn', {}, [1]],
  ['no reward reached', { drst: 9, dayDrawNum: 9 }, []],
  ['all reached rewards taken', { drst: 9, dayDrawNum: 25, awardIds: [10, 20] }, []],
  ['a reward', { drst: 9, dayDrawNum: 25, awardIds: [10] }, [1]],
])('the wheel has %s', (_, record, expected) => {
  deliver('S2C_GetActInfo', { infos: { acts: [{ actId: WHEEL, state: 1 }] } });
  deliver('S2C_OpObject', { turnTable: { turn_table: [{ t_tp: WHEEL, ...record }] } });
  expect(judge(WHEEL)).toEqual(expected);
});

// A score of 45 reaches the box at 40, which gives a point until it is opened. The last record has
// a completed layer whose box wasn't taken.
test.each([
  [{ consume_score: 45, open_score_box_ids: [10, 20] }, [1]],
  [{ consume_score: 45, open_score_box_ids: [10, 20, 40] }, []],
  [{ lottery_layers: [{ id: 1, complete: true, is_get_box: false }] }, [1]],
])('a card flip with %j', (record, expected) => {
  deliver('S2C_GetActInfo', { infos: { acts: [{ actId: Act_FanPai, state: 1 }] } });
  deliver('S2C_LotteryGetInfo', { lotterys: [{ act_id: Act_FanPai, ...record }] });
  expect(judge(Act_FanPai)).toEqual(expected);
});

test("the first recharge has rewards on three days; icons read their group's points, which another account doesn't keep", () => {
  const helper = APP.Helper.RedPointHelper;
  const pay = (readyDay: number[], rewardDay: number[]) => {
    deliver('S2C_GetChargeReward', { chargeRewards: [{ cr_id: 100001, cr_type: 1, readyDay, rewardDay }] });
    // The rule accepts only a `cr_id` that is also the id of one of the activity's tasks, so a
    // task group is delivered even without counts.
    return waiting(FIRST_RECHARGE, { 10001102: [] });
  };
  expect(pay([0, 1], [0, 1])).toEqual([]);
  expect(pay([0, 1], [0])).toEqual([1]);
  expect(helper.ckActRedBigType(Act_BigType.Act_FirstPay)).toBe(true);
  // Without valid groups nothing is checked again, and the earlier result stays until `Clear`.
  ActivityManager.getInstance().setValidBigTypes([]);
  helper.InitActivity();
  expect(helper.ckActRedBigType(Act_BigType.Act_FirstPay)).toBe(true);
  APP.DATA.Clear();
  expect(helper.ckActRedBigType(Act_BigType.Act_FirstPay)).toBe(false);
});
