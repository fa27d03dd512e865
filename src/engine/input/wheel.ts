import type { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import { topmostAt } from './hit-test.ts';
import { takesTouches } from './touches.ts';

/** Seconds without an event after which the next one belongs to a new movement of the wheel or the fingers. */
const PAUSE = 0.2;

/** One step of a mouse wheel, or of two fingers on a touchpad. */
export interface WheelTurn {
  /** How far the content should move on, in design units; positive towards its right and lower ends. */
  readonly dx: number;
  readonly dy: number;
  /** The first step of a movement: what turns whole pages turns one for each movement. */
  readonly isStart: boolean;
  /** Set by the node that scrolls: no further one does. */
  isTaken: boolean;
}

class Wheel {
  /** Time of the latest step, in seconds. */
  last = Number.NEGATIVE_INFINITY;

  /**
   * Emits "wheel" with a `WheelTurn` on the topmost node under the pointer and its ancestors, until one takes it. A
   * plain mouse wheel also scrolls what only moves sideways.
   */
  turn(x: number, y: number, dx: number, dy: number, now = performance.now() / 1000): void {
    const isStart = now - this.last > PAUSE;
    this.last = now;
    const target = topmostAt(stage, x, y, takesTouches);
    if (!send(target, { dx, dy, isStart, isTaken: false }) && !dx)
      send(target, { dx: dy, dy: 0, isStart, isTaken: false });
  }
}

function send(target: Node | null, turn: WheelTurn): boolean {
  for (let node = target; node && !turn.isTaken; node = node.parent) node.emit('wheel', turn);
  return turn.isTaken;
}

export const wheel = new Wheel();
