import { clock } from '../clock/clock.ts';

/** After a pause, such as a hidden page, the game goes on where it stood, with one frame of this many seconds. */
const LONGEST = 0.1;

/** Screens don't beat exactly: a frame that is due within these seconds is drawn now, not one beat later. */
const EARLY = 0.003;

/** Steps the clock at its frame rate for as long as the page is seen. */
export function runFrames(): void {
  let last = performance.now() / 1000;
  let due = last;
  const beat = (milliseconds: number) => {
    requestAnimationFrame(beat);
    const now = milliseconds / 1000;
    if (now < due - EARLY) return;
    // Counted from when it was due, so that 40 frames a second come out of a screen's 60.
    due = Math.max(due + 1 / clock.frameRate, now);
    const passed = Math.max(0, now - last);
    last = now;
    clock.step(Math.min(passed, LONGEST), passed);
  };
  requestAnimationFrame(beat);
}
