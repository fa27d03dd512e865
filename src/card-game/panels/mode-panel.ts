import { type Panel, type PanelRecord, withPanel } from './panel.ts';

/**
 * A panel (`withPanel`) whose data come from the server. `sync` requests them and then calls `then`. It runs each
 * time the panel refreshes: also after a lost link, at midnight and after a fight.
 */
export function withMode(
  sync: (then: () => void) => void,
  makeRecord: (panel: Panel) => PanelRecord,
): new () => Panel {
  return class extends withPanel(makeRecord) {
    override OnRefresh(): void {
      this.Load(sync);
    }
  };
}
