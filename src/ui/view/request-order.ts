// Screens lie in the order in which the player, or the game, has requested them, however long each one loads.

let requests = 0;
/** The order of the screen that is opening a tab; 0 outside. */
let opener = 0;

/** The order of a screen that is requested now. */
export const nextOrder = (): number => opener || ++requests;

/** Runs `open`. The tabs that it requests get the order of their screen. */
export function openWithin<T>(order: number, open: () => T): T {
  const before = opener;
  opener = order;
  try {
    return open();
  } finally {
    opener = before;
  }
}
