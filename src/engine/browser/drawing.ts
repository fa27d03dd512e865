import { Container } from 'pixi.js';
import { Change } from '../node/change.ts';
import type { Node } from '../node/node.ts';
import { seen } from './frames.ts';
import { NodeView } from './node-view.ts';
import './quad-pipe.ts';

/** Keeps the display objects in step with the nodes: each frame costs what has changed in it. */
export class Drawing {
  readonly root = new Container();
  private orphans: NodeView[] = [];
  private frame = 0;
  /** Those on their way to where the last frame has their nodes. */
  private readonly moving: NodeView[] = [];

  constructor(stage: Node) {
    this.root.addChild(this.show(stage));
  }

  get isMoving(): boolean {
    return this.moving.length > 0;
  }

  /** Between two frames. */
  moveOn(): void {
    for (const view of this.moving) view.moved();
  }

  update(changed: Node[]): void {
    this.frame++;
    // Not a copy: measuring a text may change its node's size while it is painted.
    for (const node of changed) this.sync(node, node.takeChanges());
    changed.length = 0;
    // Only now is it known which of them have gone and which only have another parent.
    for (const view of this.orphans) {
      if (!view.parent && !view.destroyed) view.destroy();
    }
    this.orphans.length = 0;
    this.letArrive();
  }

  /** Who has not gone on in this frame is there. */
  private letArrive(): void {
    const { moving } = this;
    let count = 0;
    for (const view of moving) {
      if (view.destroyed) continue;
      if (view.isOnWay && view.wentOnIn === this.frame) moving[count++] = view;
      else view.arrive();
    }
    moving.length = count;
  }

  private sync(node: Node, changes: number): void {
    const view = viewOf(node);
    if (!view) {
      // Inactive until now: its parent takes it in.
      if (changes & Change.active && node.active && node.parent) this.syncChildren(node.parent);
      return;
    }
    if (changes & Change.place) this.move(view, changes);
    if (changes & (Change.opacity | Change.active)) view.fadeOrHide();
    if (changes & Change.look) view.repaint();
    if (changes & Change.children) this.syncChildren(node);
  }

  private move(view: NodeView, changes: number): void {
    // What has been hidden comes back somewhere else.
    if (seen.share < 1 && !(changes & Change.active)) {
      const wasOnWay = view.isOnWay;
      view.goOn(this.frame);
      if (!wasOnWay) this.moving.push(view);
    }
    view.moved();
  }

  /** Display objects for a node and for what is below it, as far as it is active. */
  private show(node: Node): NodeView {
    const view = new NodeView(node);
    node.drawn = view;
    node.takeChanges();
    view.fadeOrHide();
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
      const childView = viewOf(child) ?? (child.active ? this.show(child) : null);
      if (!childView) continue;
      if (childView.parent !== view) view.addChild(childView);
      // Ever higher numbers in the children's order; those that have them already stay as they are.
      if (childView.zIndex <= depth) childView.zIndex = depth + 1;
      depth = childView.zIndex;
    }
  }
}

function viewOf(node: Node): NodeView | null {
  return node.drawn as NodeView | null;
}
