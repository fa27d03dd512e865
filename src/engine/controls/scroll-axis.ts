import type { Node } from '../node/node.ts';

/** Exponential decay of the speed per second: while gliding, and beyond an end of the content. */
const FRICTION = 3;
const END_FRICTION = 15;
/** Rate per second at which content springs back from beyond an end. */
const SPRING_BACK = 12;
/** Share of a finger's movement that the content follows beyond an end. */
const RESISTANCE = 0.5;
/** Below this speed (units per second) and distance (units), a movement is invisible and ends. */
const MIN_SPEED = 10;
const MIN_DISTANCE = 0.5;
/**
 * With less than this distance left to glide, in units, the content seems to be at rest, and a touch counts as a tap.
 */
const REST_DISTANCE = 20;

/**
 * One direction of a scroll view. The offset is the distance from the content's top or left edge to that of the
 * window, which is the content's parent.
 */
export class ScrollAxis {
  /** Sizes of the content and of the window when they were last read. */
  private length!: number;
  private window!: number;
  private speed = 0;
  private dragged = 0;

  constructor(
    private readonly content: Node,
    private readonly isVertical: boolean,
  ) {
    // Read now, because the screen may stretch the window before its first frame, and the content should keep its
    // position.
    this.readSizes();
  }

  /** Size of the window. */
  get windowSize(): number {
    if (this.window < 0) this.readSizes();
    return this.window;
  }

  /** The largest offset; 0 if all of the content fits into the window. */
  get range(): number {
    return Math.max(0, this.length - this.windowSize);
  }

  get offset(): number {
    const { content, isVertical } = this;
    return isVertical ? content.y + this.edgeDistance() : -content.x - this.edgeDistance();
  }
  set offset(value: number) {
    if (this.isVertical) this.content.y = value - this.edgeDistance();
    else this.content.x = -value - this.edgeDistance();
  }

  /** The offset at which the content would stop gliding if it had no end. */
  get landing(): number {
    return this.offset + this.speed / FRICTION;
  }

  /** Whether the content is gliding and still has far to go. */
  get isFlying(): boolean {
    const beyond = this.range > 0 ? this.offset - this.bound(this.offset) : 0;
    return Math.max(Math.abs(this.landing - this.offset), Math.abs(beyond)) > REST_DISTANCE;
  }

  /** Distance between the top (or left) edges of window and content if both anchors were in the same place. */
  private edgeDistance(): number {
    const { content, isVertical } = this;
    const view = content.parent;
    const ofView = !view ? 0 : isVertical ? 1 - view.anchorY : -view.anchorX;
    const ofContent = isVertical ? 1 - content.anchorY : -content.anchorX;
    return -ofView * this.windowSize + ofContent * this.length;
  }

  private readSizes(): void {
    const { content, isVertical } = this;
    const view = content.parent;
    this.length = isVertical ? content.height : content.width;
    this.window = (isVertical ? view?.height : view?.width) ?? -1;
  }

  bound(offset: number): number {
    return Math.min(this.range, Math.max(0, offset));
  }

  /**
   * Reads the sizes again and returns whether one has changed. With `isFree`, the content keeps its offset, limited
   * to the new range; otherwise something else positions it.
   */
  fit(isFree: boolean): boolean {
    const { offset, length, window, range } = this;
    this.readSizes();
    if (length === this.length && window === this.window) return false;
    // Content that fits into the window, before and after, may be anywhere.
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

  /** Called once per frame. Returns whether the content moved by itself. */
  update(seconds: number, isDragged: boolean): boolean {
    if (!isDragged) return this.glide(seconds);
    // Average speed of the finger, with which the content glides on after the release.
    if (seconds > 0) this.speed = (this.speed + this.dragged / seconds) / 2;
    this.dragged = 0;
    return false;
  }

  private glide(seconds: number): boolean {
    const { offset } = this;
    const beyond = this.range > 0 ? offset - this.bound(offset) : 0;
    if (this.speed === 0 && beyond === 0) return false;
    this.speed *= Math.exp(-(beyond ? END_FRICTION : FRICTION) * seconds);
    const next = offset + this.speed * seconds - beyond * (1 - Math.exp(-SPRING_BACK * seconds));
    const isThere = Math.abs(this.speed) < MIN_SPEED && Math.abs(next - this.bound(next)) < MIN_DISTANCE;
    if (isThere) this.speed = 0;
    this.offset = isThere ? this.bound(next) : next;
    return true;
  }
}
