/*
 * Tests timers and waits on a clock that `clock.run` moves by hand, so no real time has to pass.
 * Callbacks and finished waits note themselves in lists, whose order is compared. Awaiting a
 * resolved promise lets pending `then` callbacks run before a comparison.
 */
import { expect, test } from 'vitest';
import { clock } from '../../engine/clock/clock.ts';
import { countTimers } from '../../engine/clock/scheduler.ts';
import { Node } from '../../engine/node/node.ts';
import { TimeUtil } from './time-util.ts';

test('timers end with their node, or when they are cancelled', () => {
  const node = new Node();
  const calls: string[] = [];
  TimeUtil.setInterval(0.1, () => calls.push('node'), node);
  const id = TimeUtil.setInterval(0.1, () => {
    calls.push('free');
    TimeUtil.cancelTimeout(id);
  });
  TimeUtil.setTimeout(0.3, () => calls.push('late'), node);
  clock.run(0.21);
  node.destroy();
  clock.run(0.3);
  // Both intervals fire at 0.1, where the free one cancels itself; the node's fires again at 0.2.
  // The timeout at 0.3 comes after the node's end and stays silent.
  expect(calls).toEqual(['node', 'free', 'node']);
  expect(countTimers()).toBe(0);
});

test('a wait never resolves after its node was destroyed', async () => {
  const gone = new Node();
  const node = new Node();
  gone.destroy();
  const ended: string[] = [];
  const wait = (name: string, on?: Node) => {
    const promise = TimeUtil.waitSeconds(100, on);
    promise.then(() => ended.push(name));
    return promise;
  };
  wait('free');
  wait('already gone', gone);
  wait('going', node);
  TimeUtil.cancelSeconds(wait('cancelled'));
  node.destroy();
  await Promise.resolve();
  // The free wait lasts 100 milliseconds, and the clock hasn't moved yet.
  expect(ended).toEqual(['already gone']);
  clock.run(0.2);
  await Promise.resolve();
  expect(ended).toEqual(['already gone', 'free']);
});

test('waits for a member to be set', () => {
  const object: { part?: string } = {};
  let calls = 0;
  TimeUtil.checkReady(object, 'part', () => calls++);
  clock.run(0.1);
  object.part = 'here';
  clock.run(0.2);
  // With the member set, the callback runs at once and there is no timer to return, so `calls`
  // goes from 1 to 2.
  expect(TimeUtil.checkReady(object, 'part', () => calls++)).toBeUndefined();
  expect(calls).toBe(2);
});
