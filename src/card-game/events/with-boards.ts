import { type Panel, type PanelRecord, withPanel } from '../panels/panel.ts';
import { EventType } from '../toolbox/index.ts';

/** A panel that shows rewards, and keeps up with what is done for them, and with midnight. */
export function withBoards(tell: (panel: Panel) => PanelRecord): new () => Panel {
  return class extends withPanel(tell) {
    override OnActive(...args: unknown[]): Promise<void> {
      this.Listen(EventType.OnNeedCheckRedPoint, () => this.Refresh());
      return super.OnActive(...args);
    }
  };
}
