import { Container } from 'pixi.js';
import { Change } from '../node/change.ts';
import type { Node } from '../node/node.ts';
import { interpolation } from './frames.ts';
import { NodeView } from './node-view.ts';
import './quad-pipe.ts';

/** Mirrors the node tree in PixiJS display objects. A frame costs only as much as has changed in it. */
export class Drawing {
  readonly root = new Container();
  private orphans: NodeView[] = [];
  private frame = 0;
  /** Views that are interpolated from their node's previous position to its current one. */
  private readonly moving: NodeView[] = [];

  constructor(stage: Node) {
    this.root.addChild(this.createView(stage));
  }

  get isMoving(): boolean {
    return this.moving.length > 0;
  }

  /** Updates interpolated positions between two game frames. */
  interpolate(): void {
    for (const view of this.moving) view.placeChanged();
  }

  update(changed: Node[]): void {
    this.frame++;
    // Iterates the live array: painting may add nodes to it, for example when measuring a text resizes its node.
    for (const node of changed) this.sync(node, node.takeChanges());
    changed.length = 0;
    // Removed views are destroyed last, since a node may only have changed its parent.
    for (const view of this.orphans) {
      if (!view.parent && !view.destroyed) view.destroy();
    }
    this.orphans.length = 0;
    this.endInterpolations();
  }

  /** Ends the interpolation of views whose nodes didn't move in this frame. */
  private endInterpolations(): void {
    const { moving } = this;
    let count = 0;
    for (const view of moving) {
      if (view.destroyed) continue;
      if (view.isInterpolating && view.lastMovedFrame === this.frame) moving[count++] = view;
      else view.endInterpolation();
    }
    moving.length = count;
  }

  private sync(node: Node, changes: number): void {
    const view = viewOf(node);
    if (!view) {
      // A node that was inactive has no view yet; its parent's sync creates one.
      if (changes & Change.active && node.active && node.parent) this.syncChildren(node.parent);
      return;
    }
    if (changes & Change.place) this.move(view, changes);
    if (changes & (Change.opacity | Change.active)) view.updateVisibility();
    if (changes & Change.look) view.repaint();
    if (changes & Change.children) this.syncChildren(node);
  }

  private move(view: NodeView, changes: number): void {
    // A node that has just become visible isn't interpolated from its old position.
    if (interpolation.share < 1 && !(changes & Change.active)) {
      const wasMoving = view.isInterpolating;
      view.moveSmoothly(this.frame);
      if (!wasMoving) this.moving.push(view);
    }
    view.placeChanged();
  }

  /** Creates display objects for a node and its active descendants. */
  private createView(node: Node): NodeView {
    const view = new NodeView(node);
    node.drawn = view;
    node.takeChanges();
    view.updateVisibility();
    view.repaint();
    if (node.children.length) this.syncChildren(node);
    return view;
  }

  private syncChildren(node: Node): void {
    const view = viewOf(node);
    if (!view) return;
    for (let i = view.children.length - 1; i >= 0; i--) {
      const child = view.children[i];
      if (!(child instanceof NodeView) || child.node.parent === node) continue;
      view.removeChild(child);
      this.orphans.push(child);
    }
    let depth = 0;
    for (const child of node.children) {
      const childView = viewOf(child) ?? (child.active ? this.createView(child) : null);
      if (!childView) continue;
      if (childView.parent !== view) view.addChild(childView);
      // zIndex must rise in the order of the children; numbers that already do so are kept.
      if (childView.zIndex <= depth) childView.zIndex = depth + 1;
      depth = childView.zIndex;
    }
  }
}

function viewOf(node: Node): NodeView | null {
  return node.drawn as NodeView | null;
}
