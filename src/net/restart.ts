import { APP } from '../core/app.ts';
import { platform } from '../engine/platform/services.ts';
import { LOAD_FAILED, showDialog } from './feedback.ts';

/** The view of a battle. */
const BATTLE = 'TDStart';

/**
 * Restarts the game after a failed download, since only a restart finds files that a new release has replaced. Returns
 * false if the game goes on: in a battle, which a restart would end, or where the game couldn't load again, as without
 * a connection.
 */
export async function tryRestart(): Promise<boolean> {
  if (!(await platform.canRestart()) || APP.GUI?.Search(BATTLE)) return false;
  platform.restart();
  return true;
}

/** Shows a dialog whose button restarts the game. The dialog returns as long as that isn't possible. */
export function offerRestart(text: string | number = LOAD_FAILED): void {
  showDialog(text, async () => {
    if (!(await tryRestart())) offerRestart(text);
  });
}
