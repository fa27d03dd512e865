import type { ActionRecord, Clip, Timeline } from './action.ts';

/** However long a frame has taken: a device that stalls slows a drama down, and leaves nothing of it out. */
const LONGEST_STEP = 0.1;

/** Plays one timeline: each clip goes off once, when the clock is in its window. */
export class BIZACDriver {
  running = false;
  private ticker = 0;
  private FramesMax = 0;
  private lines: readonly (readonly Clip[])[] = [];
  private readonly done = new Set<Clip>();
  private plays = 0;

  constructor(
    private readonly onTrigger: (record: ActionRecord) => void,
    /** It has run through. */
    private readonly onEnd: () => void,
  ) {}

  /** From its start, in place of what plays. */
  Execute({ lines }: Timeline): void {
    this.lines = lines;
    this.done.clear();
    this.ticker = 0;
    this.FramesMax = GetFramesMax({ lines });
    this.running = true;
    this.plays++;
  }

  onUpdate(seconds: number): void {
    if (!this.running) return;
    const { lines, plays } = this;
    this.ticker += Math.min(seconds, LONGEST_STEP);
    for (const line of lines) {
      for (const clip of line) {
        if (this.ticker < clip.start || this.ticker >= clip.over || this.done.has(clip)) continue;
        this.done.add(clip);
        this.onTrigger(clip.structure);
        // The end of one drama may begin the next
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
