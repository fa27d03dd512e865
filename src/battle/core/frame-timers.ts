/** Calls that wait for a number of battle frames: they stand still whenever the battle does. */
export class FrameTimers {
  readonly funArr: (() => void)[] = [];
  readonly frameArr: number[] = [];

  add(callback: () => void, frames: number): void {
    this.funArr.push(callback);
    this.frameArr.push(frames);
  }

  /** One frame. The newest go first; what is added meanwhile counts from the next frame on. */
  run(): void {
    for (let i = this.frameArr.length - 1; i >= 0; i--) {
      // One that was called before may have cleared them all.
      if (i >= this.frameArr.length || --this.frameArr[i]! !== 0) continue;
      const callback = this.funArr[i]!;
      this.funArr.splice(i, 1);
      this.frameArr.splice(i, 1);
      callback();
    }
  }

  clear(): void {
    this.funArr.length = 0;
    this.frameArr.length = 0;
  }
}
