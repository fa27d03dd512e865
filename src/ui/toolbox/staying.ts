import { APP } from '../../core/app.ts';
import { Button } from '../../engine/controls/button.ts';
import type { Node } from '../../engine/node/node.ts';

/**
 * Returns a function that tells whether the screen on which the player has just tapped is still open. Always true
 * without a tap, and for a pop-up that had already closed.
 */
export function watchTappedScreen(): () => boolean {
  let view: Node | null = Button.clicked?.node ?? null;
  while (view && !view.ui) view = view.parent;
  return view && isOpen(view) ? () => isOpen(view) : () => true;
}

function isOpen(node: Node): boolean {
  return node.isValid && node.ui?.isOpen !== false && (!node.parent || isOpen(node.parent));
}

/** Like `watchTappedScreen`, and the screen with the focus must still be the same. */
export function watchScreen(): () => boolean {
  const { Focus } = APP.BIZ;
  const isThere = watchTappedScreen();
  return () => APP.BIZ.Focus === Focus && isThere();
}

/**
 * Wraps a callback that opens something after a reply: it is skipped if the player has left the screen meanwhile.
 *
 *     APP.DATA.Arena.GetArenaRank(ifStaying((ranks) => APP.BIZ.Active('BIZArena', ranks)));
 */
export function ifStaying<Args extends unknown[]>(open: (...args: Args) => void): (...args: Args) => void {
  const isStaying = watchScreen();
  return (...args) => {
    if (isStaying()) open(...args);
  };
}
