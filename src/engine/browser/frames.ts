import { clock } from '../clock/clock.ts';

/** How much of the way from the frame before to the last one is seen: below 1 only while the screen beats faster. */
export const seen = { share: 1 };

/** After a pause, such as a hidden page, the game goes on where it stood, with one frame of this many seconds. */
const LONGEST = 0.1;

/** Screens don't beat exactly: on one as fast as the game, what is due within these seconds is drawn now. */
const EARLY = 0.003;

/** The screen is faster than the game if a beat without a frame was as recent as that, in seconds. */
const RECENTLY = 0.2;

/**
 * With so many frames lost, one forgotten each second, the machine has enough to do: for some seconds nothing is drawn
 * between them.
 */
const MOST_LOST = 3;
const REST = 5;

/**
 * Steps the clock at its frame rate for as long as the page is seen. A faster screen is shown what moves on its way
 * from the frame before to the last one: else 40 frames a second would stay for one of its 60 beats and for two in turn.
 * A frame that is awaited comes with the next beat, and the one after it when it would have come anyway.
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
    // One frame ahead at most: who taps quickly doesn't play faster.
    const isEarly = clock.isAwaited && due - now < length;
    const isDue = isEarly || now >= due - (isFaster ? 0 : EARLY);
    const lateness = now - due;
    // Counted from when it was due, so that 40 frames a second come out of a screen's 60.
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
