import { clock } from '../clock/clock.ts';
import type { Node } from '../node/node.ts';
import { centerOf } from './hit-test.ts';
import { touches } from './touches.ts';

const FINGER = 1;

/** For tests: touches the middle of a node for one frame. As in the game, the topmost node there receives the touch. */
export function tap(node: Node): void {
  const { x, y } = centerOf(node);
  touches.start(FINGER, x, y);
  clock.step(1 / clock.frameRate);
  touches.end(FINGER, x, y);
}

/** For tests: drags from the middle of a node, evenly over `frames` frames, and releases. */
export function drag(node: Node, dx: number, dy: number, frames = 10): void {
  const { x, y } = centerOf(node);
  touches.start(FINGER, x, y);
  for (let i = 1; i <= frames; i++) {
    touches.move(FINGER, x + (dx * i) / frames, y + (dy * i) / frames);
    clock.step(1 / clock.frameRate);
  }
  touches.end(FINGER, x + dx, y + dy);
}
