import { clone } from '../assets/instantiate.ts';
import type { Node } from '../node/node.ts';

/** The cells of a list by the index of their row. Unused cells are hidden and reused. */
export class ListCells {
  private readonly shown = new Map<number, Node>();
  private readonly idle: Node[] = [];

  constructor(
    /** The node that new cells are cloned from. */
    readonly model: Node,
    private readonly content: Node,
  ) {}

  get(index: number): Node | undefined {
    return this.shown.get(index);
  }

  take(index: number): Node {
    let cell = this.idle.pop();
    if (!cell) {
      cell = clone(this.model);
      this.content.addChild(cell);
    }
    cell.active = true;
    this.shown.set(index, cell);
    return cell;
  }

  /** Releases all other cells, which `take` may then reuse. */
  keep(isKept: (index: number) => boolean): void {
    for (const [index, cell] of this.shown) {
      if (isKept(index)) continue;
      this.shown.delete(index);
      this.idle.push(cell);
    }
  }

  hideIdle(): void {
    for (const cell of this.idle) cell.active = false;
  }
}
