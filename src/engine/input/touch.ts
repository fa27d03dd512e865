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
  /** Set by a node that won't share the touch, for example a view that scrolls. */
  owner: Node | null = null;
  /** The event has been kept from the nodes that haven't heard it yet. */
  private isStopped = false;
  /** Who hears of it, from the inside outwards. They stay the same when one of them leaves the tree meanwhile. */
  private line: readonly Node[];

  constructor(
    readonly id: number,
    public x: number,
    public y: number,
    /** In the window's own points, y down. */
    public screenX: number,
    public screenY: number,
    target: Node | null,
  ) {
    this.startX = x;
    this.startY = y;
    this.line = lineFrom(target);
  }

  /** The node that has the touch; `null` when it began on none. */
  get target(): Node | null {
    return this.line[0] ?? null;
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
    const { line } = this;
    const inner = this.inside(node);
    this.tell('touch-cancel', inner);
    this.line = inner === line ? lineFrom(node) : line.slice(inner.length);
    // The event that led to this is no longer one for those who lost the touch.
    this.isStopped = true;
  }

  /** Those that have it and lay below that node when it began, from the inside; all for a node that has it not. */
  inside(node: Node): readonly Node[] {
    const place = this.line.indexOf(node);
    return place < 0 ? this.line : this.line.slice(0, place);
  }

  /** Tells the nodes that have it: captured from the outside first, then from the inside. */
  tell(event: TouchEvent, line = this.line): void {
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

function lineFrom(target: Node | null): Node[] {
  const line: Node[] = [];
  for (let node = target; node; node = node.parent) line.push(node);
  return line;
}
