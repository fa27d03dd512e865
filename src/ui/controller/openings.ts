import { clock } from '../../engine/clock/clock.ts';
import { Button } from '../../engine/controls/button.ts';

// Screens often open later than the tap that asks for them: when a reply has arrived.

/**
 * Id of the button's node whose tap last opened or requested a screen. Not the button itself: each open screen would
 * keep the closed one on which it was requested in memory, that one the screen before it, and so on.
 */
let latest = 0;
/** What the open screen has been requested for, apart from taps: see `openAwaited` and `openGain`. */
let occasion: 'answer' | 'gain' | null = null;

/** Call this when a screen is opened or requested. */
export function noteOpening(): void {
  latest = Button.clicked?.node.id ?? latest;
}

/** Returns a function that tells whether the player has opened or requested nothing else since, with another button. */
export function watchOpenings(): () => boolean {
  noteOpening();
  const own = latest;
  return () => latest === own;
}

/** Whether the player has asked for what opens now. Other screens open by themselves. */
const isAwaited = (): boolean => occasion === 'answer' || (occasion === null && Button.clicked !== null);

/** Whether the player has to wait while a pop-up that opens now is loading. */
export const mustWait = (): boolean => occasion === 'gain' || isAwaited();

/** Seconds in which a tap that was meant for the screen below may still land on what has just opened over it. */
const STRAY_TAPS = 0.5;

/** For something that opens now: wraps what a tap does, so that it ignores taps in the first half second. */
export function afterStrayTaps(act: () => void): () => void {
  const openedAt = clock.time;
  return () => {
    if (clock.time - openedAt >= STRAY_TAPS) act();
  };
}

/**
 * For a pop-up that opens now. Returns a function that wraps what a tap beside it does: if the pop-up has opened by
 * itself, it ignores taps in the first half second, so that it doesn't close unread.
 */
export function guardStrayTaps(): (act: () => void) => () => void {
  return isAwaited() ? (act) => act : afterStrayTaps;
}

/** Opens something that the player has asked for, after a reply or with the first tab of a hub. */
export const openAwaited = <T>(open: () => T): T => openFor('answer', open);

/**
 * Opens what the player has gained. He can't leave while it loads, as it would close unseen with the screen below it.
 */
export const openGain = <T>(open: () => T): T => openFor('gain', open);

function openFor<T>(reason: typeof occasion, open: () => T): T {
  const before = occasion;
  occasion = reason;
  try {
    return open();
  } finally {
    occasion = before;
  }
}
