/*
 * Advances a tween in steps that share one contract: `begin` resets a step, then `run` is called
 * with the seconds of a frame until it returns zero or more. That result is the time the step
 * didn't use, and `Sequence` and `Repeat` hand it on within the same frame, so a chain doesn't
 * lose time at step borders. Steps keep their progress in fields, so they must begin again before
 * another round. Containers look at `play.isStopped` after running a child, because a callback in
 * it may have stopped the tween.
 */
import { ROUNDING } from './clock.ts';
import type { EasingFunction } from './easing.ts';

/** One run of a tween. `isOver` stops it, even from inside one of its own steps. */
export interface TweenRun {
  isStopped: boolean;
}

export interface Step {
  begin(): void;
  /** Returns the seconds left over when the step has ended, or `UNFINISHED`. */
  run(seconds: number, play: TweenRun): number;
}

/**
 * Negative, so that it can't be confused with left-over time; callers test only the sign.
 */
const UNFINISHED = -1;

export type Progress = (share: number) => void;

interface Change {
  duration: number;
  values: Record<string, number>;
  /** Changes the properties by the values instead of to them. */
  isRelative: boolean;
  easing: EasingFunction;
  progress: Progress | undefined;
}

/** Changes numeric properties of an object. */
export class PropertyChange implements Step {
  private readonly names: string[];
  private readonly from: number[] = [];
  private readonly way: number[] = [];
  private passed = 0;

  constructor(
    private readonly target: Record<string, number>,
    private readonly change: Change,
  ) {
    this.names = Object.keys(change.values);
  }

  begin(): void {
    const { values, isRelative } = this.change;
    this.passed = 0;
    for (let i = 0; i < this.names.length; i++) {
      const name = this.names[i]!;
      // Read at the beginning of the step, not in the constructor, because earlier steps may
      // change the property first. A repeated relative change thus continues from where the last
      // round ended.
      this.from[i] = this.target[name]!;
      this.way[i] = isRelative ? values[name]! : values[name]! - this.from[i]!;
    }
  }

  run(seconds: number): number {
    const { duration, values, isRelative, easing, progress } = this.change;
    this.passed += seconds;
    // Added frame times can miss the duration by a tiny amount, which would cost another frame. A
    // duration of 0 is done at once, so the division below never sees it.
    const isDone = this.passed + ROUNDING >= duration;
    const share = isDone ? 1 : this.passed / duration;
    const done = isDone ? 1 : easing(share);
    for (let i = 0; i < this.names.length; i++) {
      const name = this.names[i]!;
      // Ends at exactly the given value, without rounding errors.
      const isGoal = isDone && !isRelative;
      this.target[name] = isGoal ? values[name]! : this.from[i]! + this.way[i]! * done;
    }
    progress?.(share);
    // With a duration of 0.25 and frames of 0.1, the third run has passed 0.3 and returns 0.05. An
    // end within the tolerance would give a negative number, which `max` keeps from reading as
    // unfinished.
    return isDone ? Math.max(0, this.passed - duration) : UNFINISHED;
  }
}

export class Wait implements Step {
  private left = 0;

  constructor(private readonly duration: number) {}

  begin(): void {
    this.left = this.duration;
  }

  run(seconds: number): number {
    this.left -= seconds;
    return this.left > ROUNDING ? UNFINISHED : Math.max(0, -this.left);
  }
}

export class Call implements Step {
  constructor(private readonly callback: () => void) {}

  begin(): void {}

  run(seconds: number): number {
    this.callback();
    return seconds;
  }
}

export class Sequence implements Step {
  private at = 0;

  constructor(private readonly steps: readonly Step[]) {}

  begin(): void {
    this.at = 0;
    this.steps[0]?.begin();
  }

  run(seconds: number, play: TweenRun): number {
    let left = seconds;
    while (this.at < this.steps.length) {
      left = this.steps[this.at]!.run(left, play);
      // `at` stays on an unfinished step, which continues in the next frame. After a stop, no
      // later step may begin or run.
      if (left < 0 || play.isStopped) return UNFINISHED;
      this.at++;
      this.steps[this.at]?.begin();
    }
    return left;
  }
}

/** Runs steps at the same time, and ends with the longest. */
export class Parallel implements Step {
  private running: Step[] = [];

  constructor(private readonly steps: readonly Step[]) {}

  begin(): void {
    this.running = [...this.steps];
    for (const step of this.steps) step.begin();
  }

  run(seconds: number, play: TweenRun): number {
    // The step that ends last leaves the least time: 0.07 and 0.02 give 0.02. Without any steps,
    // all the time is passed on.
    let least = seconds;
    for (const step of [...this.running]) {
      const left = step.run(seconds, play);
      if (play.isStopped) return UNFINISHED;
      if (left < 0) continue;
      this.running = this.running.filter((other) => other !== step);
      least = Math.min(least, left);
    }
    return this.running.length ? UNFINISHED : least;
  }
}

export class Repeat implements Step {
  private rounds = 0;

  constructor(
    private readonly step: Step,
    private readonly times: number,
  ) {}

  begin(): void {
    this.rounds = 0;
    this.step.begin();
  }

  run(seconds: number, play: TweenRun): number {
    let left = seconds;
    while (this.rounds < this.times) {
      const before = left;
      left = this.step.run(left, play);
      if (left < 0 || play.isStopped) return UNFINISHED;
      this.rounds++;
      // Leaves before `begin`, so that no further round is set up after the last one.
      if (this.rounds === this.times) break;
      this.step.begin();
      // A round without duration continues in the next frame; otherwise an endless repeat would never return.
      if (left === before) return UNFINISHED;
    }
    return left;
  }
}
