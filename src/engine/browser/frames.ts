import { clock } from '../clock/clock.ts';

/**
 * Interpolation between the last two game frames: nodes are drawn at this share of their way. 1 unless the display's
 * refresh rate is higher than the game's frame rate.
 */
export const seen = { share: 1 };

/**
 * Longest time step of a frame, in seconds. After a pause, such as a hidden page, the game continues where it
 * stopped.
 */
const LONGEST = 0.1;

/**
 * Tolerance for jitter, in seconds: on a display as fast as the game, a frame that is due within this time runs now.
 */
const EARLY = 0.003;

/** The display counts as faster than the game for this many seconds after a refresh without a game frame. */
const RECENTLY = 0.2;

/**
 * Interpolation pauses for `REST` seconds when more than `MOST_LOST` frames came late; one late frame per second is
 * forgiven.
 */
const MOST_LOST = 3;
const REST = 5;

/**
 * Steps the clock at its frame rate while the page is visible. On a faster display, `drawBetween` draws moving nodes
 * at interpolated positions: without it, 40 frames per second on 60 Hz would alternate between one and two refreshes
 * each. With `clock.isAwaited`, a frame runs at the next refresh; the frame after it keeps its usual time.
 */
export function runFrames(drawBetween: () => void): void {
  let last = performance.now() / 1000;
  let due = last;
  let lastFree = Number.NEGATIVE_INFINITY;
  let lost = 0;
  let restsUntil = 0;
  const beat = (milliseconds: number) => {
    requestAnimationFrame(beat);
    const now = milliseconds / 1000;
    const length = 1 / clock.frameRate;
    const isFaster = now - lastFree < RECENTLY && now > restsUntil;
    // At most one frame ahead: tapping fast must not speed up the game.
    const isEarly = clock.isAwaited && due - now < length;
    const isDue = isEarly || now >= due - (isFaster ? 0 : EARLY);
    const lateness = now - due;
    // Counted from the due time, so that 60 Hz yields exactly 40 frames per second.
    if (isDue) due = Math.max(due + length, now);
    else lastFree = now;
    seen.share = isFaster ? Math.max(0, 1 - (due - now) / length) : 1;
    if (isDue) {
      const passed = Math.max(0, now - last);
      last = now;
      lost = Math.max(0, lost - passed) + Number(lateness > length);
      if (lost > MOST_LOST) {
        lost = 0;
        restsUntil = now + REST;
      }
      clock.step(Math.min(passed, LONGEST), passed);
    } else if (isFaster) drawBetween();
  };
  requestAnimationFrame(beat);
}
