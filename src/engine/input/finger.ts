import { clock } from '../clock/clock.ts';
import type { Node } from '../node/node.ts';
import { middleOf } from './hit.ts';
import { touches } from './touches.ts';

const FINGER = 1;

/** For tests: touches the middle of a node for a frame, as a player would. Whatever lies on top gets it. */
export function tap(node: Node): void {
  const { x, y } = middleOf(node);
  touches.start(FINGER, x, y);
  clock.step(1 / clock.frameRate);
  touches.end(FINGER, x, y);
}

/** For tests: puts a finger on a node's middle and moves it, by the same way in each frame, then lifts it. */
export function drag(node: Node, dx: number, dy: number, frames = 10): void {
  const { x, y } = middleOf(node);
  touches.start(FINGER, x, y);
  for (let i = 1; i <= frames; i++) {
    touches.move(FINGER, x + (dx * i) / frames, y + (dy * i) / frames);
    clock.step(1 / clock.frameRate);
  }
  touches.end(FINGER, x + dx, y + dy);
}
