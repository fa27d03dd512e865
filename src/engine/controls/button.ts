import { clock } from '../clock/clock.ts';
import { type Tween, tween } from '../clock/tween.ts';
import type { Touch } from '../input/touch.ts';
import { isCovered } from '../input/touches.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import { isSameRecord, recordsAround } from './cell-record.ts';
import { callMethod, type MethodRef } from './method-ref.ts';

/** A method to call with the touch and `customData`. */
export interface ClickEvent extends MethodRef {
  customData?: string;
}

const PRESSED_SCALE = 0.92;
const PRESS_SECONDS = 0.1;
/**
 * A tap within this many seconds after a click, and this many design units around it, counts as the second half of a
 * double tap.
 */
const DOUBLE_TAP = 0.25;
const DOUBLE_TAP_DISTANCE = 40;
let lastTap = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0, meaning: null as unknown };
/** Seconds after a click in which its reply may still redraw the button. */
const REPLY_SECONDS = 3;

/**
 * Design units around the button in which a release still counts: a thumb rolls as it lifts, and a pressed button is
 * smaller.
 */
const RELEASE_SLACK = 20;

/**
 * A node that can be clicked: pressed and released on it. A click calls the `clickEvents`, then emits "click" on the
 * node. Parent nodes receive its touches only as "capture-" events, as scroll views do.
 */
export class Button extends Component {
  static override readonly saved: readonly string[] = ['interactable', 'transition', 'clickEvents'];
  /** The button whose click is being handled. Code that runs meanwhile was triggered by the player. */
  static clicked: Button | null = null;

  /** If false, the button ignores touches but still blocks them for the nodes behind it. */
  interactable = true;
  /** Feedback while the button is pressed. */
  transition: 'none' | 'scale' = 'none';
  /** Called in this order. The list may be changed at any time, even during a click. */
  clickEvents: ClickEvent[] = [];

  private pressedBy: Touch | null = null;
  /** What a click would have done when the button was pressed. */
  private pressed = { events: this.clickEvents, meaning: 0, records: [] as unknown[] };
  /** Incremented by `changeMeaning`. */
  private meaning = 0;
  private lastClick = { time: Number.NEGATIVE_INFINITY, events: this.clickEvents };
  private restScale = { scaleX: 1, scaleY: 1 };
  private motion: Tween<object> | null = null;

  override onEnable(): void {
    this.node.on('touch-start', this.press, this);
    this.node.on('touch-move', this.keep, this);
    this.node.on('touch-end', this.release, this);
    this.node.on('touch-cancel', this.endPress, this);
  }

  override onDisable(): void {
    this.node.off('touch-start', this.press, this);
    this.node.off('touch-move', this.keep, this);
    this.node.off('touch-end', this.release, this);
    this.node.off('touch-cancel', this.endPress, this);
    this.pressedBy = null;
    if (!this.motion) return;
    this.motion.stop();
    this.motion = null;
    this.node.setScale(this.restScale.scaleX, this.restScale.scaleY);
  }

  /**
   * Call this when a click is to do something else though the cell still shows the same record: a press that began
   * before has no effect.
   */
  changeMeaning(): void {
    this.clickEvents = [...this.clickEvents];
    this.meaning++;
  }

  /** Performs the click after all checks have passed. */
  protected click(touch: Touch): void {
    for (const event of [...this.clickEvents]) {
      // An earlier event may have removed this one.
      if (this.clickEvents.includes(event)) callMethod(event, touch, event.customData);
    }
    this.node.emit('click', touch);
  }

  private press(touch: Touch): void {
    touch.stop();
    if (!this.interactable || this.pressedBy || this.isDoubleTap(touch)) return;
    this.pressedBy = touch;
    this.pressed = { events: this.clickEvents, meaning: this.meaning, records: recordsAround(this.node) };
    if (this.transition === 'none') return;
    // If pressed while it still grows back, the button keeps its original resting size.
    if (!this.motion) this.restScale = { scaleX: this.node.scaleX, scaleY: this.node.scaleY };
    this.scaleTo(PRESSED_SCALE);
  }

  /**
   * Whether this is the second half of a double tap whose first half has already closed, replaced or covered the
   * target.
   */
  private isDoubleTap({ x, y }: Touch): boolean {
    return (
      lastTap.meaning !== this.clickEvents &&
      clock.time - lastTap.time < DOUBLE_TAP &&
      Math.hypot(x - lastTap.x, y - lastTap.y) < DOUBLE_TAP_DISTANCE
    );
  }

  /**
   * Whether the button still does the same and is uncovered: a reply may have opened a pop-up or redrawn the list
   * meanwhile.
   */
  private isStillMeant({ startX, startY }: Touch): boolean {
    return this.isUnchanged() && !isCovered(this.node, startX, startY);
  }

  /**
   * Redrawing a cell gives its buttons new click events. A press still counts if the cell shows the same record as
   * before, unless it repeats a click whose reply caused the redraw: that would pay twice.
   */
  private isUnchanged(): boolean {
    const { pressed: aim, lastClick } = this;
    if (aim.events === this.clickEvents) return true;
    const isRepeat = lastClick.events === aim.events && clock.time - lastClick.time < REPLY_SECONDS;
    const isSame = aim.records.length > 0 && isSameRecord(aim.records, recordsAround(this.node));
    return isSame && aim.meaning === this.meaning && !isRepeat;
  }

  private keep(touch: Touch): void {
    touch.stop();
  }

  private release(touch: Touch): void {
    // After a drag of an inner node, such as a slider, the release isn't a click.
    const isMine = touch === this.pressedBy && !touch.owner;
    const isClick =
      isMine && this.interactable && touch.isOver(this.node, RELEASE_SLACK) && this.isStillMeant(touch);
    this.endPress(touch);
    if (!isClick) return;
    lastTap = { time: clock.time, x: touch.x, y: touch.y, meaning: this.clickEvents };
    this.lastClick = { time: clock.time, events: this.clickEvents };
    Button.clicked = this;
    try {
      this.click(touch);
    } finally {
      Button.clicked = null;
    }
  }

  private endPress(touch: Touch): void {
    touch.stop();
    if (touch !== this.pressedBy) return;
    this.pressedBy = null;
    if (this.motion) this.scaleTo(1);
  }

  private scaleTo(share: number): void {
    this.motion?.stop();
    const { scaleX, scaleY } = this.restScale;
    this.motion = tween(this.node).to(PRESS_SECONDS, { scaleX: scaleX * share, scaleY: scaleY * share });
    if (share === 1) this.motion.call(() => (this.motion = null));
    this.motion.start();
  }
}

registerComponent('Button', Button);
