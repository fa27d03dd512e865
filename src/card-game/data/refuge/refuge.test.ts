/*
 * Checks the rules of several refuge records against small made-up tables. The imports without
 * names load the record modules for their side effect of registering, after which the tests reach
 * them through `APP.DATA`. Before each test the tables are set up, and the function returned by
 * that is called afterwards. Tests that depend on the time set the clock themselves, so their
 * results don't hang on the day they run.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { ConditionType as If } from '../../tables/enums/conditions.ts';
import { PATROLSTATUS as Status } from '../../tables/enums/modes.ts';
import { beginRecords, setNow } from '../testing.ts';
import './factory.ts';
import './shelter.ts';
import './patrol.ts';
import './sanctuary-invade.ts';
import './tower.ts';

/**
 * Spread into the tower and pass rows so that the opening condition doesn't get in the way of what
 * is tested.
 */
const always = { OpenCondition: [If.OpenServerDay], OpenParam1: [1], OpenParam2: [0] };
const SEVEN = [1, 2, 3, 4, 5, 6, 7];

/**
 * Returned by `beginRecords` and called after each test, so that one test's setup doesn't reach
 * the next.
 */
let end: () => void;
beforeEach(() => {
  // Stage 3 is the one tower stage with a chest. Shelter stages belong to the chapter in their
  // hundreds: 201 gives 2 and 305 gives 3. The second pass level has an empty paid reward on
  // purpose.
  end = beginRecords({
    TowerRaceConfig: [{ ID: 1, ...always }],
    TowerStageConfig: SEVEN.map((ID) => ({
      ID,
      RaceID: 1,
      StageID: ID,
      BoxDrop: ID === 3 ? 9 : 0,
      ...always,
    })),
    TowerBattlePassConfig: [
      { bpID: 1, RewardLvl: 1, ...always, FreeReward: [2], PaidReward: [3] },
      { bpID: 1, RewardLvl: 2, ...always, FreeReward: [2], PaidReward: [] },
    ],
    ShelterStageConfig: [101, 102, 201, 305].map((ID) => ({ ID, ChapterID: Math.floor(ID / 100) })),
    DamageRewardTimesConfig: [3, 5, 10, 20].map((Times) => ({ Times, Drop: 1 })),
    parameters: {
      TowerRaceFightTimes: [5],
      TowerRaceFightTimes2: [2],
      TowerRaceFightTimesExtraWeek: [3],
      FactoryUseElectricPower: [5],
      FactoryAddEXP: [2],
    },
  });
});
afterEach(() => {
  end();
});

/** 2027-03-03 is a Wednesday. */
const at = (day: number, time: string) => setNow(new Date(`2027-03-0${day}T${time}`).getTime() / 1000);

test('seven stages make three floors, and an unopened chest keeps the player on its stage', () => {
  const { Tower } = APP.DATA;
  const progress = (lastsid: number, getedbox: { key: number; value: number }[]) =>
    Tower.SetData({
      tower: [{ difficult: 1, lastsid, getedbox, team: [] }],
      battlepass: { geted: [], buyed: [] },
      sweeps: 0,
      moretimes: 0,
    });
  const position = () => [Tower.floorNow[1]?.index, Tower.stageNow[1]?.id];
  // Without data, the floors are built from the tables alone and the player stands at the start.
  Tower.SetData();
  expect(Tower.floors[1]!.map(({ stages }) => stages.map(({ id }) => id))).toEqual([
    [1, 2, 3],
    [4, 5, 6],
    [7],
  ]);
  expect([position(), Tower.FirstChallenge(1)]).toEqual([[1, 1], true]);
  // Stage 3 is won but its chest isn't taken, so the position stays at floor 1, stage 3. With the
  // chest taken, it moves on to floor 2, stage 4.
  progress(3, []);
  expect(position()).toEqual([1, 3]);
  progress(3, [{ key: 3, value: 1 }]);
  expect(position()).toEqual([2, 4]);
  // There is no eighth stage, so the position stays on the last one and the race counts as
  // complete.
  progress(7, [{ key: 3, value: 1 }]);
  expect([position(), Tower.IsComplete(1)]).toEqual([[3, 7], true]);
});

test('some weekdays have more attempts, and a pass level has two separate rewards', () => {
  const { Tower, Player } = APP.DATA;
  // One attempt is used. Wednesday, day 3 in `TowerRaceFightTimesExtraWeek`, gives 5 + 2 = 7
  // attempts with 6 left; Thursday gives 5 with 4 left.
  Player.racetowercount = 1;
  at(3, '12:00');
  expect(Tower.InitChallengeTimes()).toEqual([6, 7]);
  at(4, '12:00');
  expect(Tower.InitChallengeTimes()).toEqual([4, 5]);
  const [FREE, PAID] = [1, 2];
  // Just the free reward of level 1 is taken. The paid one of level 2 still counts as got, because
  // it is empty and leaves nothing to take.
  Tower.battlepass = { geted: [{ battleid: 1, geted: [{ key: 1, value: 1 }] }], buyed: [] };
  const taken = [1, 2].map((level) => [FREE, PAID].map((kind) => Tower.IsWarTokenGot(1, level, kind)));
  expect(taken).toEqual([
    [true, false],
    [false, true],
  ]);
});

// The farthest won stage is the one listed before the next: 201 before 305. With 101 next there is
// none before it, so 101 itself is expected; 0 means that no stage is left, so the last, 305, is
// won.
test.each([
  // Next stage, farthest won, whether chapters 2 and 3 are reached, and whether they are finished
  [101, 101, [false, false], [false, false]],
  [305, 201, [true, true], [true, false]],
  [0, 305, [true, true], [true, true]],
])('with stage %i next, the furthest won is %i', (stageid, farthest, reached, finished) => {
  const { GirlMember } = APP.DATA;
  GirlMember.SetData({ stageid });
  expect(GirlMember.farstageID).toBe(farthest);
  // The methods go to `map` without their object, so they must work without a receiver.
  expect([2, 3].map(GirlMember.IsChallenge)).toEqual(reached);
  expect([2, 3].map(GirlMember.IsFinished)).toEqual(finished);
});

// The expected pair is days and seconds, with one of them null. Monday at three leaves 3600
// seconds; from four o'clock on it is 7 days, and Wednesday leaves 5.
test.each([
  ['Monday, before four', 1, '03:00', [null, 3600]],
  ['Monday, later', 1, '04:00', [7, null]],
  ['Wednesday', 3, '12:00', [5, null]],
  ['Sunday', 7, '12:00', [1, null]],
])('the factory resets on Mondays at four: %s', (_, day, time, left) => {
  at(day, time);
  expect(APP.DATA.Factory.GetResetTime()).toEqual(left);
});

test('lists the experience before the items of a machine', () => {
  const { Factory } = APP.DATA;
  // The experience entry is expected first with size 5 * 2 = 10, although its value 4 lies between
  // the others. The items follow by rising value, 2 before 9.
  Object.assign(Factory, { MachiningCost: 5, FactoryAddEXP: 2 });
  const sorted = Factory.DeadSort([
    { value: 9, size: 1 },
    { value: 2, size: 1 },
  ]);
  expect(sorted.map(({ value, size }) => [value, size])).toEqual([
    [4, 10],
    [2, 1],
    [9, 1],
  ]);
});

const NOW = 1000;
/**
 * A duration above 0 with a later end is a task under way; a duration of 0 with an end that has
 * passed is a finished one.
 */
const secret = (duration: number, endTime: number) => ({
  secrettask_duration: duration,
  secrettask_endTime: endTime,
});
const daily = (duration: number, endTime: number) => ({
  dailytask: 1,
  dailytask_duration: duration,
  dailytask_endTime: endTime,
});
/**
 * Missing times are the text 'null', as the server sends them, not a real null.
 */
const none = { dailytask: null, dailytask_duration: 'null', dailytask_endTime: 'null' } as const;

// The order of the checks matters. A running round hides a finished secret task, and among secret
// tasks a finished one wins over one still running. An end time equal to `NOW` already counts as
// finished.
test.each([
  ['nobody there', { uid: 0, ...none }, Status.FREE],
  [
    'on a round, whatever turns up',
    { uid: 1, ...daily(60, NOW + 60), secrettask: { 1: secret(0, 1) } },
    Status.DOING,
  ],
  ['back from it', { uid: 1, ...daily(0, NOW) }, Status.COMPLETE],
  ['something turned up', { uid: 1, ...none, secrettask: { 1: secret(9, NOW + 9) } }, Status.SPECIALDOING],
  [
    'one of several is done',
    { uid: 1, ...none, secrettask: { 1: secret(0, NOW), 2: secret(9, NOW + 9) } },
    Status.COMPLETE,
  ],
])('a patrol with %s', (_, occupy, status) => {
  setNow(NOW);
  // Index 1 needs no earlier boss, so the area gets as far as the boss check. `CheckStatus` works
  // out the result without reading the `status` field.
  const area = { id: 1, index: 1, bossChalenged: true, condition: 0, param1: 0, param2: 0, status, occupy };
  expect(APP.DATA.Patrol.CheckStatus(area)).toBe(status);
  // An unbeaten boss decides the result before anyone on patrol is looked at.
  expect(APP.DATA.Patrol.CheckStatus({ ...area, bossChalenged: false })).toBe(Status.BOSS);
});

test('the reward for finished missions is due until it is taken', () => {
  const { SanctuaryInvade } = APP.DATA;
  const missions = Array.from({ length: 5 }, (_, id) => [id, { id, status: 1, now: 1, all: 1 }]);
  SanctuaryInvade.DicInvadeMissions = Object.fromEntries(missions);
  // All five missions are finished and just the mask of taken rewards changes. Masks 1 and 4 leave
  // a reward due, but 4 | 16, which is 20, leaves none, so bit 4 alone isn't enough.
  const waits = [1, 4, 4 | 16].map((mask) => {
    SanctuaryInvade.InvadeMissionAwardInfo = mask;
    return SanctuaryInvade.IsHaveDamageReward();
  });
  expect(waits).toEqual([true, true, false]);
});
