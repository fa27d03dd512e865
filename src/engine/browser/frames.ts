import { clock } from '../clock/clock.ts';
import { touches } from '../input/touches.ts';
import { wheel } from '../input/wheel.ts';

/**
 * Interpolation between the last two game frames: nodes are drawn at this share of their way. 1 unless the display's
 * refresh rate is higher than the game's frame rate.
 */
export const interpolation = { share: 1 };

/**
 * Longest time step of a frame, in seconds. After a pause, such as a hidden page, the game continues where it
 * stopped.
 */
const LONGEST_STEP = 0.1;

/**
 * Tolerance for jitter, in seconds: on a display as fast as the game, a frame that is due within this time runs now.
 */
const JITTER = 0.003;

/** The display counts as faster than the game for this many seconds after a refresh without a game frame. */
const FAST_DISPLAY_SECONDS = 0.2;

/**
 * Interpolation pauses for `PAUSE_SECONDS` when more than `MOST_LATE_FRAMES` frames came late; one late frame per second is
 * forgiven.
 */
const MOST_LATE_FRAMES = 3;
const PAUSE_SECONDS = 5;

/** Seconds after a touch or a turn of the mouse wheel in which nodes are interpolated while `clock.isLively` is false. */
const CALM_SECONDS = 5;

/**
 * Steps the clock at its frame rate while the page is visible. On a faster display, `drawBetween` draws moving nodes
 * at interpolated positions: without it, 40 frames per second on 60 Hz would alternate between one and two refreshes
 * each. With `clock.isAwaited`, a frame runs at the next refresh; the frame after it keeps its usual time.
 */
export function runFrames(drawBetween: () => void): void {
  let last = performance.now() / 1000;
  let due = last;
  let lastIdle = Number.NEGATIVE_INFINITY;
  let late = 0;
  let pausesUntil = 0;
  let lastTouch = last;
  touches.watch(() => {
    lastTouch = performance.now() / 1000;
  });
  const refresh = (milliseconds: number) => {
    requestAnimationFrame(refresh);
    const now = milliseconds / 1000;
    const length = 1 / clock.frameRate;
    const isCalm = !clock.isLively && now - Math.max(lastTouch, wheel.last) > CALM_SECONDS;
    const isFaster = now - lastIdle < FAST_DISPLAY_SECONDS && now > pausesUntil && !isCalm;
    // At most one frame ahead: tapping fast must not speed up the game.
    const isEarly = clock.isAwaited && due - now < length;
    const isDue = isEarly || now >= due - (isFaster ? 0 : JITTER);
    const lateness = now - due;
    // Counted from the due time, so that 60 Hz yields exactly 40 frames per second.
    if (isDue) due = Math.max(due + length, now);
    else lastIdle = now;
    interpolation.share = isFaster ? Math.max(0, 1 - (due - now) / length) : 1;
    if (isDue) {
      const passed = Math.max(0, now - last);
      last = now;
      late = Math.max(0, late - passed) + Number(lateness > length);
      if (late > MOST_LATE_FRAMES) {
        late = 0;
        pausesUntil = now + PAUSE_SECONDS;
      }
      clock.step(Math.min(passed, LONGEST_STEP), passed);
    } else if (isFaster) drawBetween();
  };
  requestAnimationFrame(refresh);
}
