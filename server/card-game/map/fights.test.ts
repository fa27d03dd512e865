/*
 * Tests sweeps for an item through the request that clients send. Victories are written straight
 * into the progress records instead of being fought for, and the results are read from the reply
 * and from the player's goods.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { stagesFor } from '../../../src/card-game/rules/item-sources.ts';
import { TestPlayer } from '../../testing.ts';
import { items } from '../belongings.ts';
import { count, gain } from '../goods.ts';
import { chapterAt, chapterRow, stageAt, stageRow } from './progress.ts';

let one: TestPlayer;
const has = (id: number) => count(one.player, id);
const sweepFor = (itemid: number, needed: number) =>
  one.ask('mainchapter.C2S_FastChallengeStageOptimization' as never, { itemid, count: needed } as never) as {
    fawards: { sid: number }[];
  };

/** Marks stages of the usual difficulty as won with all stars. */
function win(...stages: number[]): void {
  // Fills in only the stage records, with a full day of attempts; the chapter's own `star` and
  // `maxsid` stay as they were. Stages are pushed without looking for an earlier record, so name
  // each one once per test.
  for (const sid of stages) {
    const { ChapterID, MaxTimes } = stageRow(sid, 1);
    const record = { sid, star: 3, cnt: MaxTimes, reset_cnt: 0, reward: 0 };
    one.world.act(() => chapterAt(one.player, chapterRow(ChapterID, 1)).stage.push(record));
  }
}

beforeEach(() => {
  one = new TestPlayer();
  one.world.act(() => gain(one.player, [[item.stamina, 400]]));
});

test('a sweep for an item uses the best stages and stops when there are enough', () => {
  win(101, 102, 401);
  // Holding 15, the player lacks only 5, which one sweep of the best stage covers.
  one.world.act(() =>
    Object.assign(items.of(one.player), { [item.toothbrush]: { id: item.toothbrush, num: 15 } }),
  );
  const { fawards } = sweepFor(item.toothbrush, 20);
  expect(fawards).toEqual([expect.objectContaining({ sid: 401 })]);
  const held = has(item.toothbrush);
  expect(held).toBeGreaterThanOrEqual(20);
  // He already has enough now, so the same request brings 20 more. The upper bound leaves room for
  // the last sweep to give more than was missing.
  sweepFor(item.toothbrush, 20);
  expect(has(item.toothbrush)).toBeGreaterThanOrEqual(held + 20);
  expect(has(item.toothbrush)).toBeLessThan(held + 30);
});

test('a sweep for clovers stops when there are enough', () => {
  win(101, 102);
  // Each sweep gives one clover, so three clovers take three sweeps.
  expect(sweepFor(item.clover, 3).fawards).toHaveLength(3);
  expect(has(item.clover)).toBe(3);
});

test("a stage that doesn't drop an item is never swept for it", () => {
  win(101);
  const places = stagesFor(item.alarmClock).map(({ first, second }) => `${first}/${second}`);
  expect(places).toContain('101/2');
  expect(places).not.toContain('101/1');
  const before = has(item.stamina);
  expect(() => sweepFor(item.alarmClock, 10)).toThrow('code');
  expect(() => sweepFor(item.toothbrush, -1)).toThrow('code');
  // Neither refused request has cost stamina or one of the stage's 10 attempts.
  expect([has(item.stamina), stageAt(one.player, stageRow(101, 1))!.cnt]).toEqual([before, 10]);
});
