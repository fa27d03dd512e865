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

/** Draws one component of a node. */
export abstract class Painter<T extends Component = Component> {
  readonly quads: Quad[] = [];
  private kept: readonly Picture[] = [];

  constructor(
    readonly component: T,
    protected readonly view: NodeView,
  ) {}

  /** Called when the component or its node's size has changed. */
  abstract paint(): void;

  /** Repaints in the next frame, for example when a picture has loaded. */
  repaint(): void {
    this.view.node.changed(Change.look);
  }

  /** Called when the component is removed or disabled. */
  release(): void {
    this.keepPages([]);
  }

  /**
   * Keeps the texture pages of these pictures loaded instead of the previous ones. `paint` runs again when a page
   * arrives.
   */
  protected keepPages(pictures: readonly Picture[]): void {
    const before = this.kept;
    if (before.length === pictures.length && before.every((picture, i) => picture === pictures[i])) return;
    for (const picture of pictures) pages.hold(picture.page, this);
    for (const picture of before) pages.drop(picture.page, this);
    this.kept = pictures;
  }

  /** The node's box relative to its anchor, y pointing down. */
  protected box(): Box {
    const { width, height, anchorX, anchorY } = this.view.node;
    const left = -anchorX * width;
    const top = (anchorY - 1) * height;
    return { left, top, right: left + width, bottom: top + height, width, height };
  }

  /** Returns the quad at that index, and creates it if it is the next one. */
  protected quad(index: number): Quad {
    const known = this.quads[index];
    if (known) return known;
    const quad = new Quad(this.view);
    this.quads.push(quad);
    return quad;
  }

  /** Creates or removes quads until there are `count`. */
  protected setCount(count: number): void {
    const { quads } = this;
    while (quads.length < count) quads.push(new Quad(this.view));
    quads.length = count;
  }
}
