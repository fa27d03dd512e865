/*
 * Drives a `RepeatTriggerButton` with touch events and simulated frames, and checks when its
 * callbacks run. Before each test a fresh button is put on the stage, with its stop and up calls
 * recorded in `heard`. The tests that need an `action` set it themselves.
 */
import { beforeEach, expect, it } from 'vitest';
import { clock } from '../../../engine/clock/clock.ts';
import { Node } from '../../../engine/node/node.ts';
import { stage } from '../../../engine/node/scene.ts';
import { pass, resetEngine } from '../../../engine/testing.ts';
import { RepeatTriggerButton } from './repeat-trigger-button.ts';

let button: RepeatTriggerButton;
let heard: string[];

beforeEach(async () => {
  resetEngine();
  const node = new Node('button');
  stage.addChild(node);
  button = node.addComponent(RepeatTriggerButton);
  heard = [];
  button.stopAction = () => heard.push('stop');
  button.upAction = () => heard.push('up');
  // `start` attaches the touch listeners, so it has to run before a test emits an event.
  await pass(0);
});

it('repeats while it is held, faster after a while, until it is released', async () => {
  const begun = clock.time;
  const times: number[] = [];
  button.action = () => times.push(Math.round((clock.time - begun) * 1000) / 1000);
  button.node.emit('touch-start');
  await pass(1.3);
  // The first frame calls at once but leaves `lastTriggerTime` at 0, so the next call is due 0.2
  // after the press. Calls fall on whole frames, hence 0.217. Past 1 second `fastDelay` applies,
  // so the call at 1 comes only 0.167 after the one at 0.833.
  expect(times).toEqual([0.017, 0.217, 0.433, 0.633, 0.833, 1, 1.117, 1.233]);
  button.node.emit('touch-end');
  await pass(1);
  expect(times.length).toBe(8);
  expect(heard).toEqual(['stop', 'up']);
});

it('uses its highest speed only for a limited time', async () => {
  let times = 0;
  Object.assign(button, { isUseMaxSpeed: true, action: () => times++ });
  const during = async (seconds: number) => {
    const before = times;
    await pass(seconds);
    return times - before;
  };
  button.node.emit('touch-start');
  await during(1);
  const [second, third] = [await during(1), await during(1)];
  // From 1 to 2 seconds the interval is 0.05, then 0.1: ideally 20 calls against 10. The factor
  // 1.5 leaves room for rounding to frames.
  expect(second).toBeGreaterThan(1.5 * third);
});

it('counts a tap that ends before the next frame', async () => {
  button.action = () => heard.push('once');
  button.node.emit('touch-start');
  button.node.emit('touch-end');
  await pass(1);
  expect(heard).toEqual(['once', 'stop', 'up']);
});

it('calls no `stopAction` on a release without a press', () => {
  button.OnPointUp();
  expect(heard).toEqual(['up']);
});
