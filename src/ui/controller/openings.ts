import { clock } from '../../engine/clock/clock.ts';
import { Button } from '../../engine/controls/button.ts';

// Screens often open later than the tap that asks for them: when a reply has arrived.

/** The button whose tap last opened or requested a screen. */
let latest: Button | null = null;
let isAnswering = false;

/** Call this when a screen is opened or requested. */
export function noteOpening(): void {
  latest = Button.clicked ?? latest;
}

/** Returns a function that tells whether the player has opened or requested nothing else since, with another button. */
export function watchOpenings(): () => boolean {
  noteOpening();
  const own = latest;
  return () => latest === own;
}

/** Whether the player waits for what opens now. Other screens open by themselves. */
export const isAwaited = (): boolean => isAnswering || Button.clicked !== null;

/** Seconds in which a tap that was meant for the screen below may still land beside a pop-up. */
const STRAY_TAPS = 0.5;

/**
 * For a pop-up that opens now. Returns a function that wraps what a tap beside it does: if the pop-up has opened by
 * itself, it ignores taps in the first half second, so that it doesn't close unread.
 */
export function guardStrayTaps(): (act: () => void) => () => void {
  if (isAwaited()) return (act) => act;
  return (act) => {
    const openedAt = clock.time;
    return () => {
      if (clock.time - openedAt >= STRAY_TAPS) act();
    };
  };
}

/** Opens something that the player has asked for, after a reply or with the first tab of a hub. */
export function openAwaited<T>(open: () => T): T {
  const before = isAnswering;
  isAnswering = true;
  try {
    return open();
  } finally {
    isAnswering = before;
  }
}
