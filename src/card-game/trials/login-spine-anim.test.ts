/*
 * Plays the opening with three simple figures, once as a debug build and once as a normal one. It
 * compares the running animations and the end of `play` at the start, after 0.7 seconds and after
 * 1.2 seconds.
 */
import { afterEach, expect, test } from 'vitest';
import { Platform } from '../../core/platform/platform.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { LoginSpineAnim } from './login-spine-anim-uncalled.ts';

afterEach(() => {
  // The flag is static and would otherwise carry over into later tests.
  Platform.isDebug = true;
});

test.each([
  [true, 'idle', true],
  [false, 'in', false],
])('on a debug build (%s) the figures start with the animation "%s"', async (isDebug, first, isOver) => {
  resetEngine();
  Platform.isDebug = isDebug;
  const node = new Node('opening');
  // The last figure's entrance takes longer.
  for (const [i, length] of [0.5, 0.5, 1].entries()) {
    // `LoginSpineAnim` looks up children named 1 to 3 in its constructor, so they have to exist
    // before it is created.
    const skeleton = new Node(String(i + 1)).addComponent(Skeleton);
    const animations = { in: { length, tracks: [] }, idle: { length: 2, tracks: [] } };
    const form = { type: 'figure', name: 'x', address: 'x', width: 1, height: 1 } as const;
    skeleton.figure = { ...form, parts: [], points: {}, skins: {}, animations };
    node.addChild(skeleton.node);
  }
  stage.addChild(node);
  const opening = new LoginSpineAnim(node);
  const playing = () => opening.spineAnimArr.map((skeleton) => skeleton.current()!.name);
  let hasEnded = false;
  void opening.play().then(() => (hasEnded = true));
  // `play` sets the first animations before it waits for anything, so they can be checked without
  // a frame.
  expect(playing()).toEqual([first, first, first]);
  await pass(0.7);
  // At 0.7 the entrances of 0.5 are over, but the one of 1 still runs and holds back the promise
  // of `play`. A debug build has no entrance to wait for.
  expect([playing(), hasEnded]).toEqual([['idle', 'idle', first], isOver]);
  await pass(0.5);
  expect([playing(), hasEnded]).toEqual([['idle', 'idle', 'idle'], true]);
});
