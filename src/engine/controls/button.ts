import { clock } from '../clock/clock.ts';
import { type Tween, tween } from '../clock/tween.ts';
import type { Touch } from '../input/touch.ts';
import { isCovered } from '../input/touches.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import { callMethod, type MethodRef } from './method-ref.ts';
import { isSameRecord, recordsAround } from './record.ts';

/** Called with the touch and the custom text. */
export interface ClickEvent extends MethodRef {
  customData?: string;
}

const PRESSED_SCALE = 0.92;
const PRESS_SECONDS = 0.1;
/** Seconds after a click, and points around it, in which another tap is one with it. */
const DOUBLE_TAP = 0.25;
const SAME_PLACE = 40;
let last = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0, meaning: null as unknown };
/** Seconds after a click in which its answer may still redraw the button. */
const ANSWER = 3;

/** A thumb rolls as it lifts, and the pressed button is smaller than the one that it aimed at. */
const SLACK = 20;

/**
 * A node to click: press and release on it. Emits "click" on its node, after the click events. Nodes above
 * it aren't told of its touches unless they capture them, as scroll views do.
 */
export class Button extends Component {
  static override readonly saved: readonly string[] = ['interactable', 'transition', 'clickEvents'];
  /** Whose click is being carried out: what happens now is the player's wish. */
  static clicked: Button | null = null;

  /** Without it the button does nothing, but still keeps touches from what lies below. */
  interactable = true;
  /** How it shows that it is pressed. */
  transition: 'none' | 'scale' = 'none';
  /** In the order in which they are called. They may be changed at any time, from inside a click too. */
  clickEvents: ClickEvent[] = [];

  private pressedBy: Touch | null = null;
  /** What it meant when it was pressed. */
  private aim = { events: this.clickEvents, meaning: 0, records: [] as unknown[] };
  /** Counts how often the meaning was changed. */
  private meaning = 0;
  private lastClick = { time: Number.NEGATIVE_INFINITY, events: this.clickEvents };
  private rest = { scaleX: 1, scaleY: 1 };
  private motion: Tween<object> | null = null;

  override onEnable(): void {
    this.node.on('touch-start', this.press, this);
    this.node.on('touch-move', this.keep, this);
    this.node.on('touch-end', this.release, this);
    this.node.on('touch-cancel', this.letGo, this);
  }

  override onDisable(): void {
    this.node.off('touch-start', this.press, this);
    this.node.off('touch-move', this.keep, this);
    this.node.off('touch-end', this.release, this);
    this.node.off('touch-cancel', this.letGo, this);
    this.pressedBy = null;
    if (!this.motion) return;
    this.motion.stop();
    this.motion = null;
    this.node.setScale(this.rest.scaleX, this.rest.scaleY);
  }

  /**
   * From now on a click means something else, also for the same record: a tap that was aimed at what it meant before
   * does nothing.
   */
  changeMeaning(): void {
    this.clickEvents = [...this.clickEvents];
    this.meaning++;
  }

  /** What a click does, after all checks. */
  protected click(touch: Touch): void {
    for (const event of [...this.clickEvents]) {
      // One that came before it may have removed it.
      if (this.clickEvents.includes(event)) callMethod(event, touch, event.customData);
    }
    this.node.emit('click', touch);
  }

  private press(touch: Touch): void {
    touch.stop();
    if (!this.interactable || this.pressedBy || this.isMistaken(touch)) return;
    this.pressedBy = touch;
    this.aim = { events: this.clickEvents, meaning: this.meaning, records: recordsAround(this.node) };
    if (this.transition === 'none') return;
    // Pressed again while it still grows back, it keeps the size that it had at first.
    if (!this.motion) this.rest = { scaleX: this.node.scaleX, scaleY: this.node.scaleY };
    this.scaleTo(PRESSED_SCALE);
  }

  /** The second half of a double tap was aimed at what the first has put away, replaced or covered. */
  private isMistaken({ x, y }: Touch): boolean {
    return (
      last.meaning !== this.clickEvents &&
      clock.time - last.time < DOUBLE_TAP &&
      Math.hypot(x - last.x, y - last.y) < SAME_PLACE
    );
  }

  /** While the finger was down, an answer may have come, with a pop-up or another row of the list. */
  private isStillMeant({ startX, startY }: Touch): boolean {
    return this.isUnchanged() && !isCovered(this.node, startX, startY);
  }

  /**
   * A redraw gives a button new click events. The tap counts nevertheless if the button lies in a cell that still shows
   * the same record, unless it repeats a click whose answer has caused the redraw: that would pay twice.
   */
  private isUnchanged(): boolean {
    const { aim, lastClick } = this;
    if (aim.events === this.clickEvents) return true;
    const isRepeat = lastClick.events === aim.events && clock.time - lastClick.time < ANSWER;
    const isSame = aim.records.length > 0 && isSameRecord(aim.records, recordsAround(this.node));
    return isSame && aim.meaning === this.meaning && !isRepeat;
  }

  private keep(touch: Touch): void {
    touch.stop();
  }

  private release(touch: Touch): void {
    // A drag of something inside it is no click.
    const isMine = touch === this.pressedBy && !touch.owner;
    const isClick = isMine && this.interactable && touch.isOver(this.node, SLACK) && this.isStillMeant(touch);
    this.letGo(touch);
    if (!isClick) return;
    last = { time: clock.time, x: touch.x, y: touch.y, meaning: this.clickEvents };
    this.lastClick = { time: clock.time, events: this.clickEvents };
    Button.clicked = this;
    try {
      this.click(touch);
    } finally {
      Button.clicked = null;
    }
  }

  private letGo(touch: Touch): void {
    touch.stop();
    if (touch !== this.pressedBy) return;
    this.pressedBy = null;
    if (this.motion) this.scaleTo(1);
  }

  private scaleTo(share: number): void {
    this.motion?.stop();
    const { scaleX, scaleY } = this.rest;
    this.motion = tween(this.node).to(PRESS_SECONDS, { scaleX: scaleX * share, scaleY: scaleY * share });
    if (share === 1) this.motion.call(() => (this.motion = null));
    this.motion.start();
  }
}

registerComponent('Button', Button);
