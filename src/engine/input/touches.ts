import type { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import { isInFront, topmost } from './hit.ts';
import { type CapturedTouchEvent, Touch, type TouchEvent } from './touch.ts';

export type TouchWatcher = (event: TouchEvent, touch: Touch) => void;

const EVENTS: (TouchEvent | CapturedTouchEvent)[] = [];
for (const event of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const) {
  EVENTS.push(event, `capture-${event}`);
}

/** A node takes touches by listening to any of their events; it keeps them from what lies below it. */
export function takesTouches(node: Node): boolean {
  return EVENTS.some((event) => node.hasListener(event));
}

/** Whether something in front of a node gets what touches that point. */
export function isCovered(node: Node, x: number, y: number): boolean {
  const top = topmost(stage, x, y, takesTouches);
  return top !== null && isInFront(top, node);
}

/** Brings what the host knows of fingers and the mouse to the nodes. Positions are those of the stage. */
class Touches {
  private readonly down = new Map<number, Touch>();
  private watchers: TouchWatcher[] = [];

  start(id: number, x: number, y: number, screenX = x, screenY = y): void {
    // The host has missed the end of an earlier touch.
    this.cancel(id);
    const touch = new Touch(id, x, y, screenX, screenY, topmost(stage, x, y, takesTouches));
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

  /** The system took the finger away: a call came in, the window lost it. */
  cancel(id: number): void {
    const touch = this.down.get(id);
    if (!touch) return;
    this.down.delete(id);
    this.send('touch-cancel', touch);
  }

  /** Shows every touch to `watcher` before any node hears of it, and takes none. Returns how to stop it. */
  watch(watcher: TouchWatcher): () => void {
    this.watchers = [...this.watchers, watcher];
    return () => {
      this.watchers = this.watchers.filter((other) => other !== watcher);
    };
  }

  private send(event: TouchEvent, touch: Touch): void {
    for (const watcher of this.watchers) watcher(event, touch);
    touch.tell(event);
  }
}

export const touches = new Touches();
