import { APP } from '../../core/app.ts';
import { Button } from '../../engine/controls/button.ts';
import type { Node } from '../../engine/node/node.ts';
import { openAwaited, watchOpenings } from '../controller/openings.ts';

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

/** Like `watchTappedScreen`, and the screen with the focus must still be the same. Others may have opened over it. */
function watchPlace(): () => boolean {
  const { Focus } = APP.BIZ;
  const isThere = watchTappedScreen();
  return () => APP.BIZ.Focus === Focus && isThere();
}

/**
 * Returns a function that tells whether the player still waits on this screen for what he has asked for: he has neither
 * left it nor opened or requested anything else with another button.
 */
export function watchScreen(): () => boolean {
  const isThere = watchPlace();
  const isLatest = watchOpenings();
  return () => isThere() && isLatest();
}

/**
 * Wraps a callback that opens something after a reply: it is skipped if the player has left the screen or asked for
 * another one meanwhile. Rewards that have opened since come first, as they would close with the screen below them.
 *
 *     APP.DATA.Arena.GetArenaRank(ifStaying((ranks) => APP.BIZ.Active('BIZArena', ranks)));
 */
export function ifStaying<Args extends unknown[]>(open: (...args: Args) => void): (...args: Args) => void {
  const isStaying = watchScreen();
  const before = shownReward();
  const openNext = (...args: Args): void => {
    if (!isStaying()) return;
    const reward = shownReward();
    if (reward && reward !== before) reward.onConfirm = () => openNext(...args);
    else openAwaited(() => open(...args));
  };
  return openNext;
}

/** The rewards or drawn partners that are open, perhaps below other screens. */
function shownReward() {
  const { BIZ } = APP;
  return [BIZ.GetBranch('BIZGetItemNew'), BIZ.GetBranch('BIZGachaGetNewItem')].find((each) => each?.IsActive);
}

/** Wraps a callback that redraws a screen after a reply: it is skipped only if the player has left that screen. */
export function ifShown<Args extends unknown[]>(refresh: (...args: Args) => void): (...args: Args) => void {
  const isShown = watchPlace();
  return (...args) => {
    if (isShown()) refresh(...args);
  };
}
