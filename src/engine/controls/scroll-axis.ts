import type { Node } from '../node/node.ts';

/** Share of the speed that is lost in a second, as powers of e: on its way, and beyond an end. */
const FRICTION = 3;
const BRAKE = 15;
/** How fast content comes back from beyond an end. */
const PULL = 12;
/** Of a finger's way that content follows beyond an end. */
const RESISTANCE = 0.5;
/** Below these, in units a second and in units, nobody sees that it still moves. */
const SLOWEST = 10;
const NEAREST = 0.5;
/** With less than this before it, in units, content seems to rest: who taps then means what lies there. */
const NEARLY_THERE = 20;

/**
 * One direction of a scroll view. The offset says how far the content's top, or left, is beyond that of the
 * view, which is the content's parent.
 */
export class ScrollAxis {
  /** Of the content and of the view, when they were last looked at. */
  private length!: number;
  private window!: number;
  private speed = 0;
  private dragged = 0;

  constructor(
    private readonly content: Node,
    private readonly isVertical: boolean,
  ) {
    // The screen may stretch the view before its first frame: the content keeps its place in that, too.
    this.look();
  }

  /** How much of the content shows at once. */
  get room(): number {
    if (this.window < 0) this.look();
    return this.window;
  }

  /** The largest offset at which the view is full; 0 when all of the content fits into it. */
  get range(): number {
    return Math.max(0, this.length - this.room);
  }

  get offset(): number {
    const { content, isVertical } = this;
    return isVertical ? content.y + this.lead() : -content.x - this.lead();
  }
  set offset(value: number) {
    if (this.isVertical) this.content.y = value - this.lead();
    else this.content.x = -value - this.lead();
  }

  /** Where it would come to rest by itself, if there were no end. */
  get landing(): number {
    return this.offset + this.speed / FRICTION;
  }

  /** It moves by itself, and would still go far. */
  get isFlying(): boolean {
    const beyond = this.range > 0 ? this.offset - this.bound(this.offset) : 0;
    return Math.max(Math.abs(this.landing - this.offset), Math.abs(beyond)) > NEARLY_THERE;
  }

  /** From the view's top or left to that of the content when both anchors lie in one place. */
  private lead(): number {
    const { content, isVertical } = this;
    const view = content.parent;
    const ofView = !view ? 0 : isVertical ? 1 - view.anchorY : -view.anchorX;
    const ofContent = isVertical ? 1 - content.anchorY : -content.anchorX;
    return -ofView * this.room + ofContent * this.length;
  }

  private look(): void {
    const { content, isVertical } = this;
    const view = content.parent;
    this.length = isVertical ? content.height : content.width;
    this.window = (isVertical ? view?.height : view?.width) ?? -1;
  }

  bound(offset: number): number {
    return Math.min(this.range, Math.max(0, offset));
  }

  /**
   * Says whether the content or the view has another size now. `isFree`: the content then keeps its place
   * in the view, as far as it reaches; otherwise that is somebody else's business.
   */
  fit(isFree: boolean): boolean {
    const { offset, length, window, range } = this;
    this.look();
    if (length === this.length && window === this.window) return false;
    // What has always fitted may stand anywhere.
    const isLong = range > 0 || this.range > 0;
    if (isFree && window >= 0) this.offset = isLong ? this.bound(offset) : offset;
    return true;
  }

  stop(): void {
    this.speed = 0;
    this.dragged = 0;
  }

  drag(way: number): void {
    if (this.range === 0) return;
    const isBeyond = this.offset !== this.bound(this.offset);
    const followed = isBeyond ? way * RESISTANCE : way;
    this.offset += followed;
    this.dragged += followed;
  }

  /** Once a frame; says whether it moved by itself. */
  pass(seconds: number, isDragged: boolean): boolean {
    if (!isDragged) return this.glide(seconds);
    // As fast as the finger goes now, it flies on when the finger lets go.
    if (seconds > 0) this.speed = (this.speed + this.dragged / seconds) / 2;
    this.dragged = 0;
    return false;
  }

  private glide(seconds: number): boolean {
    const { offset } = this;
    const beyond = this.range > 0 ? offset - this.bound(offset) : 0;
    if (this.speed === 0 && beyond === 0) return false;
    this.speed *= Math.exp(-(beyond ? BRAKE : FRICTION) * seconds);
    const next = offset + this.speed * seconds - beyond * (1 - Math.exp(-PULL * seconds));
    const isThere = Math.abs(this.speed) < SLOWEST && Math.abs(next - this.bound(next)) < NEAREST;
    if (isThere) this.speed = 0;
    this.offset = isThere ? this.bound(next) : next;
    return true;
  }
}
