/** Callbacks after a number of battle frames. They pause with the battle. */
export class FrameTimers {
  private timers: { callback: () => void; frames: number }[] = [];

  add(callback: () => void, frames: number): void {
    this.timers.push({ callback, frames });
  }

  /**
   * Counts one battle frame. The newest timers fire first; a timer that is added meanwhile counts from the next
   * frame.
   */
  run(): void {
    const { timers } = this;
    for (let i = timers.length - 1; i >= 0; i--) {
      const timer = timers[i]!;
      if (--timer.frames !== 0) continue;
      timers.splice(i, 1);
      timer.callback();
      // The callback has ended the battle, which cleared all timers.
      if (this.timers !== timers) return;
    }
  }

  clear(): void {
    this.timers = [];
  }
}
