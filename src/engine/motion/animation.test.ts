/*
 * Steps the clock in frames of 0.1 seconds to check how a clip moves a node, stops, loops and
 * ends. Each test gets a new "house" with a child "door", whose x shows the clip's position. One
 * mock, cleared before each test, collects the "finished" events.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { Clip } from '../assets/asset.ts';
import { clock } from '../clock/clock.ts';
import { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import { resetEngine } from '../testing.ts';
import { Animation } from './animation.ts';

/**
 * Two keys give a straight line, so x is 100 times the time. The house has no child "gone", so
 * `play` drops that track.
 */
const clip = (name: string, loop: boolean): Clip => ({
  type: 'clip',
  name,
  address: `ui:${name}`,
  length: 0.4,
  loop,
  tracks: [
    {
      path: 'door',
      property: 'x',
      keys: [
        [0, 0],
        [0.4, 40],
      ],
    },
    { path: 'gone', property: 'x', keys: [[0, 0]] },
  ],
});

let animation: Animation;
let door: Node;
const finished = vi.fn();

beforeEach(() => {
  resetEngine();
  finished.mockClear();
  const node = new Node('house');
  door = new Node('door');
  node.addChild(door);
  animation = node.addComponent(Animation);
  animation.clips = [clip('open', false), clip('swing', true)];
  node.on('finished', finished);
  stage.addChild(node);
});

function frames(count: number): void {
  for (let i = 0; i < count; i++) clock.step(0.1);
}

it('moves the nodes of its view and emits its end', () => {
  animation.play('open');
  frames(3);
  expect([door.x, finished.mock.calls]).toEqual([expect.closeTo(30), []]);
  frames(3);
  expect([door.x, finished.mock.calls, animation.isPlaying]).toEqual([40, [['open']], false]);
});

it('can be set to any time while it is stopped', () => {
  animation.play('open');
  animation.stop();
  // Moves the door to 10 at once; the frames that follow add nothing.
  animation.time = 0.1;
  frames(3);
  expect(door.x).toBeCloseTo(10);
});

it('loops endlessly, and finishes an unknown clip at once', () => {
  animation.play('swing');
  // 0.5 seconds wrap at the length of 0.4 to 0.1, where x is 10.
  frames(5);
  expect([door.x, finished.mock.calls]).toEqual([expect.closeTo(10), []]);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  animation.play('no such');
  frames(1);
  expect([finished.mock.calls, warn.mock.calls.length]).toEqual([[['no such']], 1]);
  warn.mockRestore();
});
