import {
  schedule,
  type TimerCallback,
  type TimerOwner,
  unschedule,
  unscheduleAll,
} from '../clock/scheduler.ts';
import { Change } from './change.ts';
import { disable, enable } from './lifecycle.ts';
import type { Node } from './node.ts';

export interface ComponentClass<T extends Component = Component> {
  new (): T;
  /** The properties that a view file sets and a clone takes over. */
  readonly saved: readonly string[];
}

/**
 * What a node can do. Steps come in this order: `onLoad` once, inside the attach to the running scene and
 * parent before child; `onEnable`; `start` once before the first `update`; `onDisable`; `onDestroy`.
 */
export abstract class Component implements TimerOwner {
  static readonly saved: readonly string[] = [];

  /** Set when it is added to its node, before any step. */
  declare readonly node: Node;
  isValid = true;
  isLoaded = false;
  isStarted = false;
  /** Enabled, on a node that is active in the running scene. */
  isRunning = false;
  private isEnabled = true;

  onLoad?(): void;
  onEnable?(): void;
  start?(): void;
  update?(seconds: number): void;
  lateUpdate?(seconds: number): void;
  onDisable?(): void;
  onDestroy?(): void;

  get enabled(): boolean {
    return this.isEnabled;
  }

  set enabled(value: boolean) {
    if (value === this.isEnabled) return;
    this.isEnabled = value;
    this.redraw();
    if (value) enable(this);
    else disable(this);
  }

  /** The node has taken this component in: it comes alive at once if the node is on the running scene. */
  begin(): void {
    enable(this);
  }

  /** Tells the drawing that this component looks different now. */
  redraw(): void {
    this.node?.changed(Change.look);
  }

  /** Takes this component off its node; the node stays. */
  destroy(): void {
    this.node.removeComponent(this);
  }

  schedule(callback: TimerCallback, interval = 0, repeat = Number.POSITIVE_INFINITY, delay = interval): void {
    schedule(callback, this, { interval, repeat, delay });
  }

  scheduleOnce(callback: TimerCallback, delay = 0): void {
    schedule(callback, this, { repeat: 0, delay });
  }

  unschedule(callback: TimerCallback): void {
    unschedule(callback, this);
  }

  unscheduleAllCallbacks(): void {
    unscheduleAll(this);
  }
}
