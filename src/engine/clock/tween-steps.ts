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

const UNFINISHED = -1;

export type Progress = (share: number) => void;

/** Changes numeric properties of an object, either to given values or, with `isRelative`, by them. */
export class PropertyChange implements Step {
  private readonly names: string[];
  private readonly from: number[] = [];
  private readonly way: number[] = [];
  private passed = 0;

  constructor(
    private readonly target: Record<string, number>,
    private readonly duration: number,
    private readonly values: Record<string, number>,
    private readonly isRelative: boolean,
    private readonly easing: EasingFunction,
    private readonly progress: Progress | undefined,
  ) {
    this.names = Object.keys(values);
  }

  begin(): void {
    this.passed = 0;
    for (let i = 0; i < this.names.length; i++) {
      const name = this.names[i]!;
      this.from[i] = this.target[name]!;
      this.way[i] = this.isRelative ? this.values[name]! : this.values[name]! - this.from[i]!;
    }
  }

  run(seconds: number): number {
    this.passed += seconds;
    const isDone = this.passed + ROUNDING >= this.duration;
    const share = isDone ? 1 : this.passed / this.duration;
    const done = isDone ? 1 : this.easing(share);
    for (let i = 0; i < this.names.length; i++) {
      const name = this.names[i]!;
      // Ends at exactly the given value, without rounding errors.
      const isGoal = isDone && !this.isRelative;
      this.target[name] = isGoal ? this.values[name]! : this.from[i]! + this.way[i]! * done;
    }
    this.progress?.(share);
    return isDone ? Math.max(0, this.passed - this.duration) : UNFINISHED;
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
      if (this.rounds === this.times) break;
      this.step.begin();
      // A round without duration continues in the next frame; otherwise an endless repeat would never return.
      if (left === before) return UNFINISHED;
    }
    return left;
  }
}
