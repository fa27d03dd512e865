import { type Tween, tween } from '../clock/tween.ts';
import type { Touch } from '../input/touch.ts';
import type { WheelTurn } from '../input/wheel.ts';
import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { ScrollAxis } from './scroll-axis.ts';

/** Design units that a finger may move before its touch becomes a drag. */
const DRAG_START = 7;
/** Duration of the movement that follows a step of the mouse wheel. */
const WHEEL_SECONDS = 0.12;

/**
 * Scrolls its content inside the content's parent, which is the window and usually has a mask. Only content larger
 * than its window scrolls. A drag takes the touch from buttons inside; if scroll views are nested, the innermost one
 * that can scroll in that direction gets it, and so it is with the mouse wheel. A touch that stops gliding content
 * presses no button either. Emits "scrolling" and "scroll-ended" on its node.
 *
 * Offsets are distances from the content's top left corner to that of the window.
 */
export class ScrollView extends Component {
  static override readonly saved: readonly string[] = ['horizontal', 'vertical', 'content'];

  horizontal = false;
  vertical = true;

  private scrolled: Node | null = null;
  private touch: Touch | null = null;
  /** The content still moves by itself after a finger released it. */
  private isGliding = false;
  private motion: Tween<ScrollView> | null = null;
  /** Where the wheel's movement ends: further steps add to it. */
  private wheelGoal: { x: number; y: number } | null = null;
  protected alongX: ScrollAxis | null = null;
  protected alongY: ScrollAxis | null = null;

  get content(): Node | null {
    return this.scrolled;
  }
  set content(value: Node | null) {
    this.scrolled?.off('size-changed', this.fit, this);
    value?.on('size-changed', this.fit, this);
    this.scrolled = value;
    this.alongX = value && new ScrollAxis(value, false);
    this.alongY = value && new ScrollAxis(value, true);
  }

  override onEnable(): void {
    this.node.on('capture-touch-start', this.press, this);
    this.node.on('capture-touch-move', this.drag, this);
    this.node.on('capture-touch-end', this.release, this);
    this.node.on('capture-touch-cancel', this.release, this);
    this.node.on('wheel', this.turnWheel, this);
  }

  override onDisable(): void {
    this.node.off('capture-touch-start', this.press, this);
    this.node.off('capture-touch-move', this.drag, this);
    this.node.off('capture-touch-end', this.release, this);
    this.node.off('capture-touch-cancel', this.release, this);
    this.node.off('wheel', this.turnWheel, this);
    this.touch = null;
    this.alongX?.stop();
    this.alongY?.stop();
  }

  get offsetX(): number {
    return this.alongX?.offset ?? 0;
  }
  set offsetX(value: number) {
    if (!this.alongX) return;
    this.alongX.offset = value;
    this.moved();
  }

  get offsetY(): number {
    return this.alongY?.offset ?? 0;
  }
  set offsetY(value: number) {
    if (!this.alongY) return;
    this.alongY.offset = value;
    this.moved();
  }

  /** Scrolls to an offset, limited to the valid range. A direction that is switched off keeps its offset. */
  scrollToOffset(x: number, y: number, seconds = 0): void {
    this.stop();
    this.fit();
    const goal: { offsetX?: number; offsetY?: number } = {};
    if (this.horizontal && this.alongX) goal.offsetX = this.alongX.bound(x);
    if (this.vertical && this.alongY) goal.offsetY = this.alongY.bound(y);
    if (seconds > 0) {
      // The content may have become shorter meanwhile: limits the offset again.
      const end = () => this.scrollToOffset(this.offsetX, this.offsetY);
      this.motion = tween<ScrollView>(this).to(seconds, goal, 'sineOut').call(end).start();
    } else {
      Object.assign(this, goal);
      this.ended();
    }
  }

  scrollToTop(seconds = 0): void {
    this.scrollToOffset(this.offsetX, 0, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollToOffset(this.offsetX, Number.POSITIVE_INFINITY, seconds);
  }

  override lateUpdate(seconds: number): void {
    this.fit();
    const isDragged = this.touch?.owner === this.node;
    const x = this.horizontal && this.alongX?.update(seconds, isDragged);
    const y = this.vertical && this.alongY?.update(seconds, isDragged);
    if (x || y) this.moved();
    else if (this.isGliding && !this.motion?.isRunning) this.ended();
    this.isGliding = Boolean(x || y);
  }

  /** Called when the content's offset or a size has changed. */
  protected moved(): void {
    this.node.emit('scrolling');
  }

  /** Called when a movement has ended. */
  protected ended(): void {
    this.node.emit('scroll-ended');
  }

  /** Called when the finger that dragged the content is lifted. */
  protected released(): void {}

  /** Adjusts to new sizes of the content or its window. */
  protected fit(): void {
    const x = this.alongX?.fit(this.horizontal);
    const y = this.alongY?.fit(this.vertical);
    if (x || y) this.moved();
  }

  protected stop(): void {
    this.motion?.stop();
    this.wheelGoal = null;
    this.alongX?.stop();
    this.alongY?.stop();
  }

  private turnWheel(turn: WheelTurn): void {
    if (!this.scrollsAlong(turn.dx, turn.dy)) return;
    turn.isTaken = true;
    if (!this.touch) this.wheeled(turn);
  }

  protected wheeled({ dx, dy }: WheelTurn): void {
    const { x, y } = (this.motion?.isRunning && this.wheelGoal) || { x: this.offsetX, y: this.offsetY };
    const goal = { x: this.alongX!.bound(x + dx), y: this.alongY!.bound(y + dy) };
    this.scrollToOffset(goal.x, goal.y, WHEEL_SECONDS);
    this.wheelGoal = goal;
  }

  private press(touch: Touch): void {
    if (this.touch) return;
    this.touch = touch;
    // Stops gliding content; the touch then presses no button. Scrolling started by code is only interrupted by a
    // drag.
    if (this.alongX?.isFlying || this.alongY?.isFlying) touch.claim(this.node);
    this.alongX?.stop();
    this.alongY?.stop();
  }

  private drag(touch: Touch): void {
    if (touch !== this.touch) return;
    if (!touch.owner && this.mayDrag(touch)) {
      touch.claim(this.node);
      this.motion?.stop();
    }
    if (touch.owner !== this.node) return;
    if (this.horizontal) this.alongX?.drag(-touch.dx);
    if (this.vertical) this.alongY?.drag(touch.dy);
    this.moved();
  }

  private release(touch: Touch): void {
    if (touch !== this.touch) return;
    this.touch = null;
    if (touch.owner !== this.node) return;
    this.isGliding = true;
    this.released();
  }

  private mayDrag(touch: Touch): boolean {
    if (!this.canScrollWith(touch)) return false;
    for (const node of touch.receiversInside(this.node)) {
      const inner = node.getComponent(ScrollView);
      if (inner?.isRunning && inner.canScrollWith(touch)) return false;
    }
    return true;
  }

  private canScrollWith(touch: Touch): boolean {
    const dx = touch.x - touch.startX;
    const dy = touch.y - touch.startY;
    return Math.hypot(dx, dy) > DRAG_START && this.scrollsAlong(dx, dy);
  }

  private scrollsAlong(dx: number, dy: number): boolean {
    const isAcross = Math.abs(dx) > Math.abs(dy);
    const axis = isAcross ? this.horizontal && this.alongX : this.vertical && this.alongY;
    return Boolean(axis && axis.range > 0);
  }
}

registerComponent('ScrollView', ScrollView);
