import { APP } from '../../core/app.ts';
import { stopTweens, tween } from '../../engine/clock/tween.ts';
import type { Touch } from '../../engine/input/touch.ts';
import type { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { BaseComponent } from './base-component.ts';

type Hook = (view: UIViewBase) => void;

const POPTIME = 0.2;
/** Scale at the end of the opening animation, before the view settles at 1. */
const OVERSHOOT = 1.02;

/** The component on the root node of a view. `APP.GUI` creates it. */
export class UIViewBase extends BaseComponent {
  /** Views added with `Additive`. They close with this one. */
  viewTree: UIViewBase[] = [];
  onShow: Hook | null = null;
  onUIClose: Hook | null = null;
  /** Called in each frame. */
  OnUpdate: ((seconds: number) => void) | null = null;

  /** The node that grows from nothing when the view opens, and shrinks when it closes. */
  popRoot: Node | null = null;
  /** The node that fades in behind `popRoot`. */
  popMask: Node | null = null;
  OnPopOver: (() => void) | null = null;
  private isClosing = false;

  OnAwake?(): void;
  OnActive?(...args: unknown[]): void;
  OnShow?(): void;
  OnHide?(): void;
  OnRefresh?(...args: unknown[]): void;
  OnClose?(): void;

  override onLoad(): void {
    super.onLoad();
    this.OnAwake?.();
  }

  override lateUpdate(seconds: number): void {
    this.OnUpdate?.(seconds);
  }

  get isOpen(): boolean {
    return this.node.isValid && !this.isClosing;
  }

  /** Opens the view. Does nothing after `Close`. */
  Show(): void {
    if (!this.isOpen) return;
    this.node.active = true;
    this.onShow?.(this);
    this.OnShow?.();
    const { popRoot, popMask } = this;
    if (!popRoot) return;
    stopTweens(popRoot);
    popRoot.setScale(0);
    tween(popRoot)
      .to(POPTIME, { scaleX: OVERSHOOT, scaleY: OVERSHOOT })
      .to(0.1, { scaleX: 1, scaleY: 1 })
      .call(() => this.OnPopOver?.())
      .start();
    if (popMask) fade(popMask, 0, 255);
  }

  /** Hides the view. It keeps its state and can be shown again. */
  Hide(): void {
    if (!this.isOpen) return;
    this.node.active = false;
    this.popOut(() => this.RealHide());
  }

  override Close(): void {
    if (!this.isOpen) return;
    this.isClosing = true;
    // Blocks touches while the view shrinks, including the end of one that has already begun.
    for (const event of ['capture-touch-start', 'capture-touch-end'] as const)
      this.node.on(event, (touch: Touch) => touch.stop());
    this.popOut(() => this.RealClose());
  }

  Refresh(...args: unknown[]): void {
    for (const view of this.viewTree) view.Refresh(...args);
    this.OnRefresh?.(...args);
  }

  /** Adds another view to this one, inside the node `parent`. */
  Additive(name: string, parent: Node | null, ...args: unknown[]): UIViewBase | null {
    const node = APP.GUI.Make(name);
    if (!node?.ui) return null;
    parent?.addChild(node);
    this.viewTree.push(node.ui);
    node.ui.OnActive?.(...args);
    return node.ui;
  }

  /** Hides the view without the closing animation. */
  RealHide(): void {
    this.node.active = false;
    this.OnHide?.();
  }

  /** Closes the view without the closing animation. */
  RealClose(): void {
    for (const view of this.viewTree) view.Close();
    this.viewTree = [];
    this.OnPopOver = null;
    this.node.destroy();
    this.onUIClose?.(this);
    this.OnClose?.();
  }

  /** The closing animation. */
  protected popOut(then: () => void): void {
    const { popRoot, popMask } = this;
    if (!popRoot) {
      then();
      return;
    }
    stopTweens(popRoot);
    tween(popRoot).to(POPTIME, { scaleX: 0, scaleY: 0 }).call(then).start();
    if (popMask) fade(popMask, 255, 0);
  }
}

registerComponent('UIViewBase', UIViewBase);

function fade(node: Node, from: number, to: number): void {
  stopTweens(node);
  node.opacity = from;
  tween(node).to(POPTIME, { opacity: to }).start();
}
