/**
 * The phases of a frame, in order. Packets come first, so that `update` sees the newest data. Loads resolve after all
 * phases that may request one, so that no load resolves inside the call that requests it. "leave" removes destroyed
 * nodes.
 */
export const PHASES = [
  'packets',
  'update',
  'lateUpdate',
  'timers',
  'tweens',
  'skeletons',
  'loads',
  'leave',
  'layout',
  'draw',
] as const;

export type Phase = (typeof PHASES)[number];
export type PhaseStep = (seconds: number) => void;

/**
 * Tolerance in seconds for rounding errors in sums of frame times: without it, due timers would fire one frame late.
 */
export const ROUNDING = 1e-6;

/** Runs everything that depends on time. The display calls `step` in the browser; tests call it themselves. */
export class Clock {
  /** Frames per second. */
  frameRate = 60;
  /** Real seconds since the start. Slow motion and the limit on a frame's length don't affect it. */
  time = 0;
  frame = 0;
  /**
   * Whether many nodes move all the time, as in a fight. Otherwise, fast displays interpolate frames only shortly after
   * a touch, to save battery.
   */
  isLively = false;
  /** A touch, a packet or a loaded asset is waiting for the next frame: the display runs that frame earlier. */
  isAwaited = false;
  /** Converts real seconds into game seconds, for slow motion and fast-forward. */
  pace: (seconds: number) => number = (seconds) => seconds;

  private readonly steps: PhaseStep[][] = PHASES.map(() => []);

  /** Runs `step` in a phase of every frame, after the steps already registered. Returns a function that removes it. */
  on(phase: Phase, step: PhaseStep): () => void {
    const index = PHASES.indexOf(phase);
    this.steps[index] = [...this.steps[index]!, step];
    return () => {
      this.steps[index] = this.steps[index]!.filter((other) => other !== step);
    };
  }

  /**
   * Runs one frame. `passed` is the real time, where it differs from the game's `seconds`. An error in one step is
   * logged, and the others still run.
   */
  step(seconds: number, passed = seconds): void {
    this.time += passed;
    this.frame++;
    this.isAwaited = false;
    const told = this.pace(seconds);
    for (const steps of this.steps) {
      for (const step of steps) {
        try {
          step(told);
        } catch (error) {
          console.error('frame', error);
        }
      }
    }
  }

  /** Runs as many frames as take this many seconds: for tests and headless runs. */
  run(seconds: number): void {
    for (let frames = Math.round(seconds * this.frameRate); frames > 0; frames--) {
      this.step(1 / this.frameRate);
    }
  }
}

export const clock = new Clock();
