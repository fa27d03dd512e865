import type { Node } from '../node/node.ts';
import { isOver } from './hit-test.ts';

/**
 * Events that nodes receive for a finger, with the `Touch` as argument. The node on which the finger went down
 * receives all following events, wherever the finger moves. First its ancestors receive the event with the prefix
 * "capture-", from the outermost inwards; then the node itself and its ancestors receive it, from the inside
 * outwards.
 */
export type TouchEvent = 'touch-start' | 'touch-move' | 'touch-end' | 'touch-cancel';
export type CapturedTouchEvent = `capture-${TouchEvent}`;

/** One finger or pressed mouse button, from its start to its end. Positions are in stage coordinates. */
export class Touch {
  x: number;
  y: number;
  /** In CSS pixels of the window, y pointing down. */
  screenX: number;
  screenY: number;
  startX: number;
  startY: number;
  /** Movement since the last event. */
  dx = 0;
  dy = 0;
  /** The node that has claimed the touch for itself, for example a scroll view during a drag. */
  owner: Node | null = null;
  /** No further node receives the current event. */
  private isStopped = false;
  /** The nodes that receive events, from the inside outwards. They stay the same if one of them leaves the tree. */
  private receivers: readonly Node[];

  constructor(
    readonly id: number,
    place: Pick<Touch, 'x' | 'y' | 'screenX' | 'screenY'>,
    target: Node | null,
  ) {
    this.x = place.x;
    this.y = place.y;
    this.screenX = place.screenX;
    this.screenY = place.screenY;
    this.startX = place.x;
    this.startY = place.y;
    this.receivers = ancestorsOf(target);
  }

  /** The node on which the touch began, or which has claimed it; `null` if there was none. */
  get target(): Node | null {
    return this.receivers[0] ?? null;
  }

  /** Keeps the current event from all further nodes; they still receive the next one. */
  stop(): void {
    this.isStopped = true;
  }

  /** Whether the finger is on the node's box, or at most `slack` beside it. */
  isOver(node: Node, slack = 0): boolean {
    return isOver(node, this.x, this.y, slack);
  }

  /**
   * Claims the touch for a node: the nodes inside it receive "touch-cancel" and nothing more, and no other node can
   * claim it. The target itself may claim the touch, too, to keep it.
   */
  claim(node: Node): void {
    if (this.owner) return;
    this.owner = node;
    if (this.target === node) return;
    const { receivers: line } = this;
    const inner = this.receiversInside(node);
    this.emit('touch-cancel', inner);
    this.receivers = inner === line ? ancestorsOf(node) : line.slice(inner.length);
    // The nodes that lost the touch don't receive the current event either.
    this.isStopped = true;
  }

  /**
   * The receiving nodes inside a given node, from the inside outwards; all of them if that node doesn't receive the
   * touch.
   */
  receiversInside(node: Node): readonly Node[] {
    const place = this.receivers.indexOf(node);
    return place < 0 ? this.receivers : this.receivers.slice(0, place);
  }

  /** Emits an event: first with the prefix "capture-" from the outside inwards, then from the inside outwards. */
  emit(event: TouchEvent, line = this.receivers): void {
    this.isStopped = false;
    for (let i = line.length - 1; i >= 0 && !this.isStopped; i--) line[i]!.emit(`capture-${event}`, this);
    for (let i = 0; i < line.length && !this.isStopped; i++) line[i]!.emit(event, this);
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

function ancestorsOf(target: Node | null): Node[] {
  const line: Node[] = [];
  for (let node = target; node; node = node.parent) line.push(node);
  return line;
}
