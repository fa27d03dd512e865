/*
 * Tests the shared battle state: its frame timers, field bounds, loss bonus, figure speed and what
 * a reset clears.
 */
import { expect, test } from 'vitest';
import { clock } from '../../engine/clock/clock.ts';
import { MyTS } from './my-ts.ts';
import { beginBattle } from './testing.ts';

test('timers count battle frames, and the newest fires first', () => {
  beginBattle();
  const calls: string[] = [];
  const call = (name: string) => () => calls.push(`${name} ${MyTS.frame}`);
  // The count is lowered before it is compared with 0, so it goes to -1 and this never fires.
  MyTS.setFrameOut(call('never'), 0);
  // Fires last in frame 1; the timer it adds is first counted in frame 2.
  MyTS.setFrameOut(() => MyTS.setFrameOut(call('later'), 1), 1);
  MyTS.setFrameOut(call('older'), 1);
  MyTS.setFrameOut(call('newer'), 1);
  MyTS.setFrameOut(call('third'), 3);
  for (let i = 0; i < 3; i++) MyTS.run();
  expect(calls).toEqual(['newer 1', 'older 1', 'later 2', 'third 3']);
  expect(MyTS.traceLog).toBe('');
});

test('a timer may reset the battle, which clears all others', () => {
  beginBattle();
  const calls: string[] = [];
  MyTS.setFrameOut(() => calls.push('older'), 1);
  // Being newer, this fires first and replaces the timer list, so `older` is dropped within the
  // same frame.
  MyTS.setFrameOut(() => MyTS.reset(), 1);
  MyTS.run();
  MyTS.setFrameOut(() => calls.push('of the next battle'), 1);
  MyTS.run();
  expect(calls).toEqual(['of the next battle']);
});

// The wall is at -(667 - 275) = -392. Width 720 gives 880 - 392 = 488; width 1080 gives 1320 - 392
// = 928, capped at half the height, 667.
test.each([
  [720, 1334, -392, 488],
  [1080, 1334, -392, 667],
])('on a screen of %i by %i the field goes from %i to %i', (rootWidth, rootHeight, minPosY, maxPosY) => {
  beginBattle();
  Object.assign(MyTS, { rootWidth, rootHeight });
  MyTS.initField();
  expect([MyTS.minPosY, MyTS.maxPosY]).toEqual([minPosY, maxPosY]);
});

test.each([
  [4, 1],
  [5, 1.03],
  [10, 1.06],
  [15, 1.09],
  [29, 1.12],
  [30, 1.15],
])('after %i losses the player is %f times as strong', (lostCount, factor) => {
  beginBattle();
  MyTS.lostCount = lostCount;
  MyTS.setExtraDamageUp(1);
  expect(MyTS.extraDamageUP).toBe(factor);
});

test('figures move with the frame rate, and stand while the battle is paused', () => {
  beginBattle();
  const scales = [15, 40, 60].map((rate) => {
    clock.frameRate = rate;
    return MyTS.getTimeScale();
  });
  expect(scales).toEqual([1, 1.3, 1.625]);
  MyTS.isContinue = false;
  expect(MyTS.getTimeScale()).toBe(0);
  // `reset` leaves this flag alone, so it is restored by hand.
  MyTS.isContinue = true;
});

test('a reset clears the state of the battle, but not its id and type', () => {
  beginBattle(5);
  MyTS.battleId = 5010;
  MyTS.wallBlood = 900;
  // Each reset builds new arrays, so this id doesn't reach the next battle.
  MyTS.skillIdArr.push(10010);
  MyTS.run();
  MyTS.reset();
  expect(MyTS).toMatchObject({ battleId: 5010, battleType: 5, wallBlood: 0, skillIdArr: [], frame: 0 });
});
