import { type Tween, tween } from '../../../engine/clock/tween.ts';
import { Button } from '../../../engine/controls/button.ts';
import type { Touch } from '../../../engine/input/touch.ts';
import type { Node } from '../../../engine/node/node.ts';

/** The index for "no cell": cells count from 1. */
const NO_CELL = 0;
const SECONDS_BACK = 0.2;
/** Distance that a finger moves before it drags a piece that can also be tapped. */
const DRAG_DISTANCE = 12;

/** A cell that pieces can be dropped on. */
export class DropItem {
  constructor(
    readonly index: number,
    readonly rt: Node,
  ) {}

  /** Whether a point of the stage lies in the cell, including its edges. */
  DropInArea(x: number, y: number): boolean {
    const { rt } = this;
    const point = rt.toLocal(x, y);
    return Math.abs(point.x) <= rt.width / 2 && Math.abs(point.y) <= rt.height / 2;
  }
}

/** The cells that a piece can be dropped on. Where two overlap, the first one counts. */
export class DropItemContainer {
  readonly items: readonly DropItem[];

  /** Numbers the cells from 1, in the order of `nodes`. */
  constructor(nodes: readonly Node[]) {
    this.items = nodes.map((node, i) => new DropItem(i + 1, node));
  }

  /** The index of the cell that contains a piece, or 0. */
  indexOf(piece: Node): number {
    for (let node: Node | null = piece; node; node = node.parent) {
      const cell = this.items.find(({ rt }) => rt === node);
      if (cell) return cell.index;
    }
    return NO_CELL;
  }
}

/**
 * A piece that can be dragged from its cell onto others. After it is dropped it stays there until its screen calls
 * `MoveBack` or `BackImmediately`. A piece with a `Button` can also be tapped.
 *
 *     const cells = new DropItemContainer(ui.places);
 *     for (const piece of ui.pieces) {
 *       piece.Join(cells, ui.overlay);
 *       piece.OnDragEnd = (from, to) => …
 */
export class DragItem {
  /** Called with the index of the piece's cell when a drag begins, even if `canDrag` is false. */
  OnDragBeginDrag: ((index: number) => void) | null = null;
  /** Called with the index of the piece's cell, and of the cell that it is dropped on, or 0. */
  OnDragEnd: ((index: number, target: number) => void) | null = null;
  canDrag = true;
  /** The node whose position decides which cell the piece is dropped on. */
  checkPoint: Node;
  index = NO_CELL;

  private readonly home: Node | null;
  private readonly offset: { x: number; y: number };
  private overlayParent: Node | null = null;
  private dropItemContainer: DropItemContainer | null = null;
  private filter: readonly number[] = [];
  private way: Tween<Node> | null = null;
  /** Whether a finger drags it. */
  isHeld = false;

  static make(node: Node): DragItem {
    return new DragItem(node);
  }

  constructor(readonly node: Node) {
    this.checkPoint = node;
    this.home = node.parent;
    this.offset = { x: node.x, y: node.y };
    node.on('touch-start', (touch: Touch) => {
      if (!node.getComponent(Button)) this.begin(touch);
    });
    node.on('touch-move', (touch: Touch) => this.follow(touch));
    node.on('touch-end', () => this.release());
    node.on('touch-cancel', () => this.release());
  }

  /** Sets the cells to drop on, and the parent of the piece during a drag, which keeps it above other nodes. */
  Join(cells: DropItemContainer, overlay: Node): void {
    this.dropItemContainer = cells;
    this.overlayParent = overlay;
    this.index = cells.indexOf(this.node);
  }

  CanIgnore(place: number): boolean {
    return this.filter.includes(place);
  }

  private begin(touch: Touch): void {
    // Ignores a touch that began on another piece lying on this one.
    if (touch.owner && touch.owner !== this.node) return;
    this.isHeld = true;
    this.OnDragBeginDrag?.(this.index);
    if (!this.canDrag || !this.overlayParent) return;
    // Keeps lists from scrolling during the drag.
    touch.claim(this.node);
    this.stop();
    this.node.setParent(this.overlayParent, true);
  }

  private follow(touch: Touch): void {
    const { x, y, startX, startY, dx, dy } = touch;
    if (!this.isHeld && Math.hypot(x - startX, y - startY) > DRAG_DISTANCE) this.begin(touch);
    if (!this.isHeld || !this.canDrag) return;
    this.node.x += dx;
    this.node.y += dy;
  }

  private release(): void {
    if (!this.isHeld) return;
    this.isHeld = false;
    const { x, y } = this.checkPoint.worldPosition;
    const cell = this.dropItemContainer?.items.find(
      (item, place) => !this.CanIgnore(place) && item.DropInArea(x, y),
    );
    this.OnDragEnd?.(this.index, cell?.index ?? NO_CELL);
  }

  /** Moves the piece back to its cell with an animation. */
  MoveBack(): void {
    this.stop();
    this.node.setParent(this.home, true);
    this.way = tween(this.node).to(SECONDS_BACK, this.offset).start();
  }

  BackImmediately(): void {
    this.stop();
    this.node.setParent(this.home);
    Object.assign(this.node, this.offset);
  }

  private stop(): void {
    this.way?.stop();
    this.way = null;
  }

  // Not called in this client

  /** Cells to ignore, by their places in the container. */
  AddFilter(places: readonly number[]): void {
    this.filter = places;
  }
}
