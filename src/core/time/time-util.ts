import { schedule, unschedule } from '../../engine/clock/scheduler.ts';
import type { Node } from '../../engine/node/node.ts';

/** Timers by id, and waits as promises. Timers and waits for a node end when it is destroyed. */
export class TimeUtil {
  private static lastId = 0;
  private static readonly timers = new Map<number, () => void>();
  /** Weak, because a wait for a destroyed node never resolves and must not keep its callers in memory. */
  private static readonly waits = new WeakMap<Promise<void>, number>();

  /** Periods and delays are in seconds. */
  static setInterval(period: number, callback: () => void, node?: Node | null): number {
    return TimeUtil.start({ interval: period }, (id) => {
      if (node && !node.isValid) TimeUtil.cancelInterval(id);
      else callback();
    });
  }

  static setTimeout(delay: number, callback: () => void, node?: Node | null): number {
    return TimeUtil.start({ delay, repeat: 0 }, (id) => {
      TimeUtil.timers.delete(id);
      if (!node || node.isValid) callback();
    });
  }

  static cancelInterval(id: number): void {
    const timer = TimeUtil.timers.get(id);
    if (!timer) return;
    TimeUtil.timers.delete(id);
    unschedule(timer, null);
  }

  static cancelTimeout(id: number): void {
    TimeUtil.cancelInterval(id);
  }

  /**
   * Waits for `delay` milliseconds. Never resolves if the node is destroyed meanwhile; resolves at once if it already
   * was.
   */
  static waitSeconds(delay: number, node?: Node | null): Promise<void> {
    if (node && !node.isValid) return Promise.resolve();
    let id = 0;
    const wait = new Promise<void>((resolve) => {
      id = TimeUtil.setTimeout(delay / 1000, resolve, node);
    });
    TimeUtil.waits.set(wait, id);
    return wait;
  }

  static cancelSeconds(wait: Promise<void>): void {
    TimeUtil.cancelTimeout(TimeUtil.waits.get(wait) ?? 0);
  }

  private static start(options: Parameters<typeof schedule>[2], callback: (id: number) => void): number {
    const id = ++TimeUtil.lastId;
    const timer = () => callback(id);
    TimeUtil.timers.set(id, timer);
    schedule(timer, null, options);
    return id;
  }

  // Not called in this client

  /** Calls back when the member is neither null nor undefined. */
  static checkReady<T extends object>(object: T, member: keyof T, callback: () => void): number | undefined {
    const isReady = () => (object[member] ?? null) !== null;
    if (isReady()) {
      callback();
      return undefined;
    }
    const id = TimeUtil.setInterval(0.02, () => {
      if (!isReady()) return;
      TimeUtil.cancelInterval(id);
      callback();
    });
    return id;
  }
}
