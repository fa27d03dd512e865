import type { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import { isInFront, topmostAt } from './hit-test.ts';
import { type CapturedTouchEvent, Touch, type TouchEvent } from './touch.ts';

export type TouchWatcher = (event: TouchEvent, touch: Touch) => void;

const EVENTS: (TouchEvent | CapturedTouchEvent)[] = [];
for (const event of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const) {
  EVENTS.push(event, `capture-${event}`);
}

/** A node takes touches if it has a listener for any touch event. It then blocks them for nodes behind it. */
export function takesTouches(node: Node): boolean {
  return EVENTS.some((event) => node.hasListener(event));
}

/** Whether another node in front of this one takes touches at that point. */
export function isCovered(node: Node, x: number, y: number): boolean {
  const top = topmostAt(stage, x, y, takesTouches);
  return top !== null && isInFront(top, node);
}

/** Turns the platform's pointer events into touches of nodes. Positions are in stage coordinates. */
class Touches {
  private readonly down = new Map<number, Touch>();
  private watchers: TouchWatcher[] = [];

  start(id: number, x: number, y: number, screenX = x, screenY = y): void {
    // Ends an earlier touch whose end was missed.
    this.cancel(id);
    const touch = new Touch(id, { x, y, screenX, screenY }, topmostAt(stage, x, y, takesTouches));
    this.down.set(id, touch);
    this.send('touch-start', touch);
  }

  move(id: number, x: number, y: number, screenX = x, screenY = y): void {
    const touch = this.down.get(id);
    if (!touch) return;
    touch.moveTo(x, y, screenX, screenY);
    this.send('touch-move', touch);
  }

  end(id: number, x: number, y: number, screenX = x, screenY = y): void {
    const touch = this.down.get(id);
    if (!touch) return;
    touch.moveTo(x, y, screenX, screenY);
    this.down.delete(id);
    this.send('touch-end', touch);
  }

  /** The system interrupted the touch, for example by a phone call. */
  cancel(id: number): void {
    const touch = this.down.get(id);
    if (!touch) return;
    this.down.delete(id);
    this.send('touch-cancel', touch);
  }

  /** Calls `watcher` with every touch event before the nodes receive it. Returns a function that removes it. */
  watch(watcher: TouchWatcher): () => void {
    this.watchers = [...this.watchers, watcher];
    return () => {
      this.watchers = this.watchers.filter((other) => other !== watcher);
    };
  }

  private send(event: TouchEvent, touch: Touch): void {
    for (const watcher of this.watchers) watcher(event, touch);
    touch.emit(event);
  }
}

export const touches = new Touches();
