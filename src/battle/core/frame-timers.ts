/** Calls that wait for a number of battle frames: they stand still whenever the battle does. */
export class FrameTimers {
  private timers: { callback: () => void; frames: number }[] = [];

  add(callback: () => void, frames: number): void {
    this.timers.push({ callback, frames });
  }

  /** One frame. The newest go first; what is added meanwhile counts from the next frame on. */
  run(): void {
    const { timers } = this;
    for (let i = timers.length - 1; i >= 0; i--) {
      const timer = timers[i]!;
      if (--timer.frames !== 0) continue;
      timers.splice(i, 1);
      timer.callback();
      // It has ended the battle, and with it all others.
      if (this.timers !== timers) return;
    }
  }

  clear(): void {
    this.timers = [];
  }
}
