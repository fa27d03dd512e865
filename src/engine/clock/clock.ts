/**
 * The order of one frame. Packets come first, so that `update` sees the newest data; finished loads come
 * after everything that could ask for one, so that no load completes inside the call that asks for it.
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

/** Sums of frame steps miss their mark by a rounding error; without this what is due comes a frame late. */
export const ROUNDING = 1e-6;

/** Drives everything that moves. The display steps it in the browser, the test does in a test. */
export class Clock {
  /** Frames a second that the display aims at. */
  frameRate = 60;
  /** Seconds since the start, as they passed on the player's watch, whatever the frames were told. */
  time = 0;
  frame = 0;
  /** A touch, an answer or a finished load waits for the next frame: the display may bring it forward. */
  isAwaited = false;
  /** Turns the seconds that passed into those that the frame is told: slow motion, fast-forward. */
  pace: (seconds: number) => number = (seconds) => seconds;

  private readonly steps: PhaseStep[][] = PHASES.map(() => []);

  /** Runs `step` in that phase of every frame, after those already there. Returns how to stop it. */
  on(phase: Phase, step: PhaseStep): () => void {
    const index = PHASES.indexOf(phase);
    this.steps[index] = [...this.steps[index]!, step];
    return () => {
      this.steps[index] = this.steps[index]!.filter((other) => other !== step);
    };
  }

  /**
   * One frame. `passed` is what went by on the player's watch, where the game is to know of less. A step that throws
   * is reported and stops nobody else.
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

  /** Lets time pass in frames of the current rate: for tests and for headless runs. */
  run(seconds: number): void {
    for (let frames = Math.round(seconds * this.frameRate); frames > 0; frames--) {
      this.step(1 / this.frameRate);
    }
  }
}

export const clock = new Clock();
