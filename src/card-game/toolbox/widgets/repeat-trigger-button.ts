import { Component } from '../../../engine/node/component.ts';
import { registerComponent } from '../../../engine/node/registry.ts';

const FRAME = 1 / 60;

/**
 * Calls `action` when it is pressed and repeatedly while it is held, faster after a while. Leaving the button with
 * the finger doesn't end it. Times are in seconds.
 */
export class RepeatTriggerButton extends Component {
  /** Interval between two calls. */
  delay = 0.2;
  fastDelay = 0.1;
  startFastTime = 1;
  /** With `isUseMaxSpeed`, the interval from `startFastTime` to `secondFastTime`. */
  maxDelay = 0.05;
  secondFastTime = 2;
  isUseMaxSpeed = false;

  action: (() => void) | null = null;
  /** Called on release, and by `Stop` while the button is held. */
  stopAction: (() => void) | null = null;
  upAction: (() => void) | null = null;

  isDown = false;
  private duration = 0;
  private lastTriggerTime = 0;

  override start(): void {
    this.node.on('touch-start', () => this.OnPointDown());
    this.node.on('touch-end', () => {
      // A quick tap ends before the next frame, so its action runs here.
      if (this.duration === 0) this.update(FRAME);
      this.OnPointUp();
    });
    this.node.on('touch-cancel', () => this.OnPointUp());
  }

  OnPointDown(): void {
    this.isDown = true;
    this.duration = this.lastTriggerTime = 0;
  }

  OnPointUp(): void {
    this.Stop();
    this.isDown = false;
    this.upAction?.();
  }

  /** Calls `stopAction` without ending the repetition. */
  Stop(): void {
    if (this.isDown) this.stopAction?.();
  }

  /** The page was closed while the button was held. */
  override onDisable(): void {
    this.isDown = false;
  }

  private get interval(): number {
    if (this.duration <= this.startFastTime) return this.delay;
    return this.isUseMaxSpeed && this.duration <= this.secondFastTime ? this.maxDelay : this.fastDelay;
  }

  override update(seconds: number): void {
    if (!this.isDown) return;
    const isFirst = this.duration === 0;
    this.duration += seconds;
    if (!isFirst && this.duration - this.lastTriggerTime < this.interval) return;
    if (!isFirst) this.lastTriggerTime = this.duration;
    this.action?.();
  }
}
registerComponent('RepeatTriggerButton', RepeatTriggerButton);
