import { APP } from '../../core/app.ts';
import { Button } from '../../engine/controls/button.ts';
import type { Node } from '../../engine/node/node.ts';

/**
 * Tells from now on whether the screen is still open on which the player has just tapped. Without a tap, and for a pop-up
 * that has closed itself before, there is nothing to wait for: then it always is.
 */
export function tappedScreen(): () => boolean {
  let view: Node | null = Button.clicked?.node ?? null;
  while (view && !view.ui) view = view.parent;
  return view && isOpen(view) ? () => isOpen(view) : () => true;
}

function isOpen(node: Node): boolean {
  return node.isValid && node.ui?.isOpen !== false && (!node.parent || isOpen(node.parent));
}

/**
 * For what opens with a reply: by then the player may be somewhere else, and even in a battle, or have closed the
 * pop-up in which it was asked for.
 */
export function ifStaying<Args extends unknown[]>(open: (...args: Args) => void): (...args: Args) => void {
  const { Focus } = APP.BIZ;
  const isThere = tappedScreen();
  return (...args) => {
    if (APP.BIZ.Focus === Focus && isThere()) open(...args);
  };
}
