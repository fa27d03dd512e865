import type { Picture } from '../assets/asset.ts';
import { Change } from '../node/change.ts';
import type { Component } from '../node/component.ts';
import type { NodeView } from './node-view.ts';
import { pages } from './pages.ts';
import { Quad } from './quad.ts';

interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
  width: number;
  height: number;
}

/** Shows one component of a node. */
export abstract class Painter<T extends Component = Component> {
  readonly quads: Quad[] = [];
  private held: readonly Picture[] = [];

  constructor(
    readonly component: T,
    protected readonly view: NodeView,
  ) {}

  /** Called when the component, or its node's size, has changed. */
  abstract paint(): void;

  /** What it shows has arrived or must be drawn anew: in the next frame, like every other change. */
  paintSoon(): void {
    this.view.node.changed(Change.look);
  }

  /** The component shows no more. */
  release(): void {
    this.hold([]);
  }

  /** Keeps the pages of these pictures, and drops those asked for before. Paints again when one arrives. */
  protected hold(pictures: readonly Picture[]): void {
    const before = this.held;
    if (before.length === pictures.length && before.every((picture, i) => picture === pictures[i])) return;
    for (const picture of pictures) pages.hold(picture.page, this);
    for (const picture of before) pages.drop(picture.page, this);
    this.held = pictures;
  }

  /** The node's own box, counted from its anchor, y down. */
  protected box(): Box {
    const { width, height, anchorX, anchorY } = this.view.node;
    const left = -anchorX * width;
    const top = (anchorY - 1) * height;
    return { left, top, right: left + width, bottom: top + height, width, height };
  }

  /** The quad at that index, which may be the next new one. */
  protected quad(index: number): Quad {
    const known = this.quads[index];
    if (known) return known;
    const quad = new Quad(this.view);
    this.quads.push(quad);
    return quad;
  }

  /** Makes sure that there are so many quads, and no more. */
  protected setCount(count: number): void {
    const { quads } = this;
    while (quads.length < count) quads.push(new Quad(this.view));
    quads.length = count;
  }
}
