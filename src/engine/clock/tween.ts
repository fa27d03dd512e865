import { clock } from './clock.ts';
import { type EasingFunction, type EasingName, easings } from './easing.ts';
import { type Runner, runnersOf } from './runners.ts';
import {
  Call,
  Parallel,
  type Progress,
  PropertyChange,
  Repeat,
  Sequence,
  type Step,
  type TweenRun,
  Wait,
} from './tween-steps.ts';

type Easing = EasingName | EasingFunction;
/** Target values for some of the object's numeric properties. */
export type TweenValues<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

const runners = runnersOf('tweens') as Set<RunningTween>;

class RunningTween implements Runner, TweenRun {
  isStopped = false;
  private readonly born = clock.frame;

  constructor(
    readonly target: { isValid?: boolean },
    private readonly steps: Step,
  ) {
    steps.begin();
    runners.add(this);
  }

  run(seconds: number): void {
    if (this.born === clock.frame) return;
    try {
      if (this.target.isValid === false || this.steps.run(seconds, this) >= 0) this.end();
    } catch (error) {
      this.end();
      throw error;
    }
  }

  end(): void {
    this.isStopped = true;
    runners.delete(this);
  }
}

/**
 * Changes an object's properties over time, step by step:
 *
 *     tween(node).to(0.2, { scaleX: 1 }, 'backOut').call(done).start();
 *
 * It also runs while its node is inactive, and ends when the node is destroyed.
 */
export class Tween<T extends object> {
  private steps: Step[] = [];
  private running: RunningTween | null = null;

  constructor(readonly target: T) {}

  /** `progress` is called in every frame with the share of the time passed. */
  to(seconds: number, values: TweenValues<T>, easing: Easing = 'linear', progress?: Progress): this {
    return this.change(seconds, values, easing, progress, false);
  }

  /** Like `to`, but the values are added to those at the start of this step. */
  by(seconds: number, values: TweenValues<T>, easing: Easing = 'linear', progress?: Progress): this {
    return this.change(seconds, values, easing, progress, true);
  }

  delay(seconds: number): this {
    return this.add(new Wait(seconds));
  }

  call(callback: () => void): this {
    return this.add(new Call(callback));
  }

  /** Runs other tweens at the same time; the next step starts when all have ended. */
  parallel(...tweens: Tween<object>[]): this {
    return this.add(new Parallel(tweens.map((tween) => new Sequence(tween.steps))));
  }

  /** Repeats all steps added so far; `times` is the total number of rounds. */
  repeat(times = Number.POSITIVE_INFINITY): this {
    this.steps = [new Repeat(new Sequence(this.steps), times)];
    return this;
  }

  /** Starts, or restarts, with the first step. The first change comes in the next frame. */
  start(): this {
    this.stop();
    this.running = new RunningTween(this.target, new Sequence(this.steps));
    return this;
  }

  /** Stops and keeps the current values. */
  stop(): void {
    this.running?.end();
  }

  get isRunning(): boolean {
    return this.running !== null && !this.running.isStopped;
  }

  private change(
    seconds: number,
    values: TweenValues<T>,
    easing: Easing,
    progress: Progress | undefined,
    isRelative: boolean,
  ): this {
    const curve = typeof easing === 'string' ? easings[easing] : easing;
    const numbers = this.target as Record<string, number>;
    return this.add(
      new PropertyChange(numbers, {
        duration: seconds,
        values: values as Record<string, number>,
        isRelative,
        easing: curve,
        progress,
      }),
    );
  }

  private add(...steps: Step[]): this {
    this.steps.push(...steps);
    return this;
  }
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target);
}

/** Stops the tweens of one target, or all tweens. */
export function stopTweens(target?: object): void {
  for (const running of runners) {
    if (!target || running.target === target) running.end();
  }
}

export function countTweens(): number {
  return runners.size;
}
