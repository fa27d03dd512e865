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
  /** Names of the properties that view files may set and that `clone` copies. */
  readonly saved: readonly string[];
}

/**
 * Behaviour or appearance of a node. Its lifecycle methods run in this order: `onLoad` once, when its node first
 * becomes active on the stage, parents before children; `onEnable`; `start` once before the first `update`;
 * `onDisable`; `onDestroy`.
 */
export abstract class Component implements TimerOwner {
  static readonly saved: readonly string[] = [];

  /** Set by `Node.attach`, before any lifecycle method runs. */
  declare readonly node: Node;
  isValid = true;
  isLoaded = false;
  isStarted = false;
  /** Whether the component is enabled and its node is active on the stage. */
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

  /** Called after the component was added to a node: starts it if the node is active on the stage. */
  begin(): void {
    enable(this);
  }

  /** Marks the node to be repainted in this frame. */
  redraw(): void {
    this.node?.changed(Change.look);
  }

  /** Removes this component from its node; the node remains. */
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
