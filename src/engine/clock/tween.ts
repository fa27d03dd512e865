import { clock } from './clock.ts';
import { type EasingFunction, type EasingName, easings } from './easing.ts';
import { type Runner, runnersIn } from './runners.ts';
import {
  Call,
  Change,
  Parallel,
  type Play,
  type Progress,
  Repeat,
  Sequence,
  type Step,
  Wait,
} from './tween-steps.ts';

type Easing = EasingName | EasingFunction;
/** Some of the target's numbers. */
export type TweenValues<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

const runners = runnersIn('tweens') as Set<RunningTween>;

class RunningTween implements Runner, Play {
  isOver = false;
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
    this.isOver = true;
    runners.delete(this);
  }
}

/**
 * Steps that change an object's numbers over time, one after the other: `tween(node).to(0.2, { scaleX: 1 },
 * 'backOut').call(done).start()`. It also runs while its node is inactive, and dies with it.
 */
export class Tween<T extends object> {
  private steps: Step[] = [];
  private running: RunningTween | null = null;

  constructor(readonly target: T) {}

  /** `progress` is told the share of the time that has passed, in every frame. */
  to(seconds: number, values: TweenValues<T>, easing: Easing = 'linear', progress?: Progress): this {
    return this.change(seconds, values, easing, progress, false);
  }

  /** On by so much from where they are when this step begins. */
  by(seconds: number, values: TweenValues<T>, easing: Easing = 'linear', progress?: Progress): this {
    return this.change(seconds, values, easing, progress, true);
  }

  delay(seconds: number): this {
    return this.add(new Wait(seconds));
  }

  call(callback: () => void): this {
    return this.add(new Call(callback));
  }

  /** Others, which need no start of their own, one after the other. */
  sequence(...tweens: Tween<object>[]): this {
    return this.add(...tweens.map((tween) => new Sequence(tween.steps)));
  }

  /** Others at the same time; the next step comes when all have ended. */
  parallel(...tweens: Tween<object>[]): this {
    return this.add(new Parallel(tweens.map((tween) => new Sequence(tween.steps))));
  }

  /** All steps so far run this often in all. */
  repeat(times = Number.POSITIVE_INFINITY): this {
    this.steps = [new Repeat(new Sequence(this.steps), times)];
    return this;
  }

  /** From the first step, also when it runs already. It moves from the next frame on. */
  start(): this {
    this.stop();
    this.running = new RunningTween(this.target, new Sequence(this.steps));
    return this;
  }

  /** Leaves everything where it is. */
  stop(): void {
    this.running?.end();
  }

  get isRunning(): boolean {
    return this.running !== null && !this.running.isOver;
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
      new Change(numbers, seconds, values as Record<string, number>, isRelative, curve, progress),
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

/** Those of one target, or with none all. */
export function stopTweens(target?: object): void {
  for (const running of runners) {
    if (!target || running.target === target) running.end();
  }
}

export function countTweens(): number {
  return runners.size;
}
