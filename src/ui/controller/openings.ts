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
