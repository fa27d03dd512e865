import type { Node } from '../node/node.ts';
import { isOver } from './hit.ts';

/**
 * What nodes hear of a finger, with the `Touch` as argument. The node on which it went down hears all that
 * follows, wherever it goes. After that node those above it in the tree hear the same; before it they hear
 * it under the name that starts with "capture-", from the outermost inwards.
 */
export type TouchEvent = 'touch-start' | 'touch-move' | 'touch-end' | 'touch-cancel';
export type CapturedTouchEvent = `capture-${TouchEvent}`;

/** One finger, or the pressed mouse, from its start to its end. Positions are those of the stage. */
export class Touch {
  startX: number;
  startY: number;
  /** Since the last event. */
  dx = 0;
  dy = 0;
  /** The node that has the touch; `null` when it began on none. */
  target: Node | null = null;
  /** Set by a node that won't share the touch, for example a view that scrolls. */
  owner: Node | null = null;
  /** The event has been kept from the nodes that haven't heard it yet. */
  isStopped = false;

  constructor(
    readonly id: number,
    public x: number,
    public y: number,
    /** In the window's own points, y down. */
    public screenX: number,
    public screenY: number,
  ) {
    this.startX = x;
    this.startY = y;
  }

  /** Nobody else hears of this event; of the next one, they do. */
  stop(): void {
    this.isStopped = true;
  }

  /** Whether the finger is on the node's box, or at most `slack` beside it. */
  isOver(node: Node, slack = 0): boolean {
    return isOver(node, this.x, this.y, slack);
  }

  /**
   * Takes the touch over for a node, which has it alone from now on: those below that node are told
   * "touch-cancel", and no other node may take it. A node that was given the touch may keep it this way.
   */
  claim(node: Node): void {
    if (this.owner) return;
    this.owner = node;
    if (this.target === node) return;
    const { target } = this;
    tell(target, node, 'touch-cancel', this);
    this.target = node;
    // The event that led to this is no longer one for those who lost the touch.
    this.isStopped = true;
  }

  moveTo(x: number, y: number, screenX: number, screenY: number): void {
    this.dx = x - this.x;
    this.dy = y - this.y;
    this.x = x;
    this.y = y;
    this.screenX = screenX;
    this.screenY = screenY;
  }
}

/** Tells a node and those above it, up to `end`, which isn't told. */
export function tell(target: Node | null, end: Node | null, event: TouchEvent, touch: Touch): void {
  touch.isStopped = false;
  capture(target, end, `capture-${event}`, touch);
  for (let node = target; node && node !== end && !touch.isStopped; node = node.parent) {
    node.emit(event, touch);
  }
}

function capture(node: Node | null, end: Node | null, event: CapturedTouchEvent, touch: Touch): void {
  if (!node || node === end) return;
  capture(node.parent, end, event, touch);
  if (!touch.isStopped) node.emit(event, touch);
}
