/*
 * Feeds server messages to the arena data and checks the state and the rules derived from it,
 * using the tables of the started game. `info` delivers a message: the first one after `Clear`
 * creates `Info`, later ones are merged into it. Tests that send several messages therefore depend
 * on their order.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Arena, Plain } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { startGame } from '../../start/testing.ts';
import { deliver } from '../testing.ts';
import type { ArenaData } from './arena-data.ts';

const COINS = 3017006;

let arena: ArenaData;
beforeAll(startGame);
beforeEach(() => {
  arena = APP.DATA.Arena;
  // The data object is shared by all tests, so what one of them loaded has to go.
  arena.Clear();
});

const info = (info: Plain<Arena>) => deliver('S2C_GetArenaInfo', { info, base: { rewardT: 5 } });

test('before the arena has loaded, only the default slots are unlocked', () => {
  const answers = [arena.CanChallenge(), arena.CanGetAfkAward(), arena.GetCanChangeFormation()];
  expect(answers).toEqual([false, false, false]);
  // Slots 3 and 4 need no entry in the book. Number 7 has no row in the table and counts as
  // locked.
  expect([1, 2, 3, 4, 5, 6, 7].map((slot) => arena.GetIsSlotUnlocked(slot))).toEqual([
    false,
    false,
    true,
    true,
    false,
    false,
    false,
  ]);
  expect([arena.GetIsMonsterUnlocked(201010), arena.GetAllUnlockedMonster().size]).toEqual([false, 0]);
  expect(arena.GetFormationData().map(({ monster }) => monster)).toEqual([25, 26, 24, 28, 15, 11]);
});

test('messages change only the fields they contain, except the idle reward', () => {
  let changes = 0;
  const count = () => changes++;
  EventManager.AddListener(EventType.OnArenaDataChange, count);
  info({ dayNum: 3, rankId: 9, hangTm: 60, hangAward: [{ value: COINS, size: 5 }], freshTm: 1 });
  // No event so far: creating `Info` doesn't trigger one, merging does.
  expect([changes, arena.CanGetAfkAward(), arena.BaseInfo!.rewardT]).toEqual([0, true, 5]);
  info({ dayNum: 0, buyNum: 1, book: [], rankId: 8 });
  EventManager.RemoveListener(EventType.OnArenaDataChange, count);
  expect(changes).toBe(1);
  // The 0 for `dayNum` counts as not contained, so 3 remains. `hangTm` and `hangAward` are reset
  // although the second message lacks them.
  expect(arena.Info).toMatchObject({ dayNum: 3, buyNum: 1, rankId: 8, hangTm: 0, hangAward: [] });
});

test('challenges are left until the free and the bought ones are used', () => {
  // With 100 free challenges, 99 used leave 1 and 100 leave 0; one bought makes it 100 + 1 - 100 =
  // 1.
  info({ dayNum: 99 });
  expect(arena.CanChallenge()).toBe(true);
  info({ dayNum: 100 });
  expect(arena.CanChallenge()).toBe(false);
  info({ buyNum: 1 });
  expect(arena.CanChallenge()).toBe(true);
});

test('a challenge counts at once and hides the idle reward', () => {
  const open = vi.spyOn(APP.BIZ, 'Active').mockImplementation(() => null);
  info({ num: 4, dayNum: 3, hangAward: [{ value: COINS, size: 5 }] });
  arena.Challenge(12, 34);
  expect(open).toHaveBeenCalledWith('BIZBattle', 90000, 12, 34);
  // The local count is merged like a message without `hangAward`, and that empties the reward.
  expect([arena.Info!.num, arena.Info!.dayNum, arena.CanGetAfkAward()]).toEqual([5, 4, false]);
});

test.each([
  [1, [[15, COINS, 6000]]],
  [0, []],
  [undefined, []],
  [100_000, []],
])('place %j earns %j per hour', (place, award) => {
  // The table holds amounts for ten minutes, so 1000 for place 1 becomes 6 * 1000 = 6000. A
  // missing place, 0 and a place without a row earn nothing.
  expect(arena.GetRankAward(place)).toEqual(award);
});

test('slots and monsters are unlocked by the book', () => {
  // The first id is that of slot 1, the others are monsters, which the map groups by type.
  info({ num: 500, book: [101001, 201010, 201020, 203010].map((k) => ({ k, v: 1 })) });
  expect([arena.GetIsSlotUnlocked(1), arena.GetIsSlotUnlocked(5)]).toEqual([true, false]);
  expect([...arena.GetAllUnlockedMonster()]).toEqual([
    [1, [11, 20]],
    [3, [29]],
  ]);
});

test('empty slots get default defenders only in the own formation', () => {
  // `k` is the slot's number from 1, `v` the monster. There is no slot 9, so that entry is
  // dropped.
  const team = [
    { k: 2, v: 27 },
    { k: 9, v: 1 },
  ];
  info({ team });
  const monsters = (slots: { monster?: number }[]) => slots.map(({ monster }) => monster);
  expect(monsters(arena.GetFormationData())).toEqual([25, 27, 24, 28, 15, 11]);
  expect(monsters(arena.GetFormationData(team))).toEqual([undefined, 27, ...Array(4).fill(undefined)]);
});

test('the formation can be changed once a day', () => {
  vi.spyOn(APP.TIME, 'Now').mockReturnValue(new Date('2024-05-14T12:00').getTime() / 1000);
  const changedAt = (time: string) => {
    info({ lstAltTm: new Date(time).getTime() / 1000 });
    return arena.GetCanChangeFormation();
  };
  info({});
  expect(arena.GetCanChangeFormation()).toBe(true);
  // The calendar day counts, not 24 hours: at noon, a change at 23:59 the evening before no longer
  // blocks.
  expect([changedAt('2024-05-14T00:01'), changedAt('2024-05-13T23:59')]).toEqual([false, true]);
});
