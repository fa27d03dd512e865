import { ifStaying } from '../toolbox/index.ts';
import { type Panel, type PanelRecord, withPanel } from './panel.ts';

/**
 * The panel of a mode whose state the server is asked for, each time that something may have changed: after a lost link,
 * at midnight and when the player comes back from a fight as well. `sync` calls `then` once it knows.
 */
export function withMode(
  sync: (then: () => void) => void,
  tell: (panel: Panel) => PanelRecord,
): new () => Panel {
  return class extends withPanel(tell) {
    override OnRefresh(): void {
      super.OnRefresh();
      sync(ifStaying(() => this.Show()));
    }
  };
}
