import { clock, ROUNDING } from './clock.ts';

export type TimerCallback = (seconds: number) => void;

/**
 * The component or other object that a timer belongs to: the timer pauses while `isRunning` is false, and ends when
 * `isValid` is.
 */
export interface TimerOwner {
  readonly isValid: boolean;
  readonly isRunning: boolean;
}

export interface TimerOptions {
  /** Seconds between two calls; 0 for a call in every frame. */
  interval?: number;
  /** Number of calls after the first one; unlimited by default. */
  repeat?: number;
  /** Seconds before the first call; `interval` by default. */
  delay?: number;
}

interface Timer {
  owner: TimerOwner | null;
  callback: TimerCallback;
  interval: number;
  left: number;
  wait: number;
  /** Seconds since the last call, passed to the callback. */
  since: number;
  /** The frame in which the timer was created: it never fires in the same one. */
  born: number;
  dead: boolean;
}

let timers: Timer[] = [];
let someDied = false;

/**
 * Starts a timer. A timer with the same callback and owner is replaced.
 *
 *     schedule(this.refresh, this, { interval: 1 });
 */
export function schedule(
  callback: TimerCallback,
  owner: TimerOwner | null,
  options: TimerOptions = {},
): void {
  unschedule(callback, owner);
  const { interval = 0, repeat = Number.POSITIVE_INFINITY, delay = interval } = options;
  timers.push({
    owner,
    callback,
    interval,
    left: repeat + 1,
    wait: delay,
    since: 0,
    born: clock.frame,
    dead: false,
  });
}

export function unschedule(callback: TimerCallback, owner: TimerOwner | null): void {
  kill((timer) => timer.callback === callback && timer.owner === owner);
}

/** Removes all timers of an owner; `null` removes those without an owner. */
export function unscheduleAll(owner: TimerOwner | null): void {
  kill((timer) => timer.owner === owner);
}

export function countTimers(): number {
  return timers.length;
}

function kill(matches: (timer: Timer) => boolean): void {
  for (const timer of timers) {
    if (matches(timer)) {
      timer.dead = true;
      someDied = true;
    }
  }
}

clock.on('timers', (seconds) => {
  const count = timers.length;
  for (let i = 0; i < count; i++) {
    const timer = timers[i]!;
    if (timer.dead || timer.born === clock.frame) continue;
    if (timer.owner && !timer.owner.isRunning) {
      if (!timer.owner.isValid) timer.dead = someDied = true;
      continue;
    }
    timer.wait -= seconds;
    timer.since += seconds;
    if (timer.wait > ROUNDING) continue;
    const { since } = timer;
    timer.since = 0;
    timer.wait += timer.interval;
    if (timer.wait < 0) timer.wait = 0;
    if (--timer.left <= 0) timer.dead = someDied = true;
    try {
      timer.callback(since);
    } catch (error) {
      console.error('timer', error);
    }
  }
  if (someDied) {
    timers = timers.filter((timer) => !timer.dead);
    someDied = false;
  }
});
