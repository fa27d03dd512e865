import { Component } from '../../../engine/node/component.ts';
import { registerComponent } from '../../../engine/node/registry.ts';

const FRAME = 1 / 60;

/**
 * Does something when it is pressed and again while it is held, faster after a while. A finger may leave it and still
 * holds it. Times are in seconds.
 */
export class RepeatTriggerButton extends Component {
  /** From one time to the next. */
  delay = 0.2;
  fastDelay = 0.1;
  startFastTime = 1;
  /** The fastest, for a moment only: `isUseMaxSpeed` from `startFastTime` to `secondFastTime`. */
  maxDelay = 0.05;
  secondFastTime = 2;
  isUseMaxSpeed = false;

  action: (() => void) | null = null;
  /** Let go, or `Stop` while it is held. */
  stopAction: (() => void) | null = null;
  upAction: (() => void) | null = null;

  isDown = false;
  private duration = 0;
  private lastTriggerTime = 0;

  override start(): void {
    this.node.on('touch-start', () => this.OnPointDown());
    this.node.on('touch-end', () => {
      // A quick tap is over before the next frame.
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

  /** The finger may stay: what it did is over, and it goes on repeating. */
  Stop(): void {
    if (this.isDown) this.stopAction?.();
  }

  /** Its page was left with a finger on it. */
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
