import { ROUNDING } from '../../../engine/clock/clock.ts';
import type { ActionRecord, Clip, Timeline } from './action.ts';

/** Longest step in seconds, shorter than the time in which a clip can be triggered. */
const LONGEST_STEP = 0.1;

/** Plays a timeline. Each clip is triggered once, when the time is between its start and its end. */
export class BIZACDriver {
  running = false;
  private ticker = 0;
  private FramesMax = 0;
  private lines: readonly (readonly Clip[])[] = [];
  private readonly done = new Set<Clip>();
  private plays = 0;

  constructor(
    private readonly onTrigger: (record: ActionRecord) => void,
    /** Called after the last clip. */
    private readonly onEnd: () => void,
  ) {}

  /** Plays a timeline from its start, in place of the current one. */
  Execute({ lines }: Timeline): void {
    this.lines = lines;
    this.done.clear();
    this.ticker = 0;
    this.FramesMax = GetFramesMax({ lines });
    this.running = true;
    this.plays++;
  }

  /** Advances in several steps where a frame is long because the fight runs fast, so that no clip is skipped. */
  onUpdate(seconds: number): void {
    for (let left = seconds; left > ROUNDING; left -= LONGEST_STEP)
      this.advance(Math.min(left, LONGEST_STEP));
  }

  private advance(seconds: number): void {
    if (!this.running) return;
    const { lines, plays } = this;
    this.ticker += seconds;
    for (const line of lines) {
      for (const clip of line) {
        if (this.ticker < clip.start || this.ticker >= clip.over || this.done.has(clip)) continue;
        this.done.add(clip);
        this.onTrigger(clip.structure);
        // A clip may have started another timeline
        if (this.plays !== plays || !this.running) return;
      }
    }
    if (this.ticker < this.FramesMax) return;
    this.running = false;
    this.onEnd();
  }

  Clean(): void {
    this.running = false;
    this.lines = [];
  }
}

/** The length of a timeline in seconds. */
export function GetFramesMax({ lines }: Timeline): number {
  return Math.max(0, ...lines.flatMap((line) => line.map(({ over }) => over)));
}
