import { firstFreeAction, Panel, type PanelRecord } from '../panels/panel.ts';
import { registerController } from '../toolbox/index.ts';
import { eventRows, nextEventRow } from './event-rows.ts';
import { events, hasGift, openEvents } from './events.ts';

/**
 * The list of all open events. Their names and dates: `content/card-game/tables/events.ts`; what unlocks them:
 * `functions.ts` beside it.
 */
export class BIZOperation extends Panel {
  private kind = 0;

  /** `kind` is an `OperationType`: events of this kind come first. */
  override OnOpen(kind = 0, _argument?: number): void {
    this.kind = kind;
  }

  protected override makeRecord(): PanelRecord {
    const open = openEvents(events);
    const gifts = open.filter(hasGift).length;
    const rows = [...eventRows(events, this.kind), ...nextEventRow(events)];
    return {
      title: '活动',
      line: '热闹不等人，人等开门',
      scene: 'fair',
      state: {
        text: `${open.length}处热闹`,
        hint: gifts ? `${gifts}处有东西等你拿` : '今天的都拿过了，明天再来',
        picture: 'item/party-popper',
      },
      rows,
      next: firstFreeAction(rows),
    };
  }
}

registerController('BIZOperation', BIZOperation);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZOperation: BIZOperation;
  }
}
