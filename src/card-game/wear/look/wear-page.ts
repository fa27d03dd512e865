import { Widget } from '../../../engine/layout/widget.ts';
import { withCardPage } from '../../panels/card-pages.ts';
import {
  type Action,
  at,
  cardView,
  copies,
  EventType,
  keptBy,
  Node,
  PriceButton,
} from '../../toolbox/index.ts';
import { type Line, Lines } from './lines.ts';
import { type Piece, PieceCell } from './piece.ts';

export interface WearPageRecord {
  /** Slots above the lines. The player selects one. */
  slots?: readonly Piece[];
  lines: readonly Line[];
  actions?: readonly Action[];
}

const BELOW_SLOTS = 152;
const ABOVE_ACTIONS = 112;
const EDGE = 8;

/** Base of the card home's pages about things that the card wears. */
export abstract class WearPage extends withCardPage({
  name: 'TapWear',
  load: cardView('wear/TapWear'),
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    slots: Node,
    slot: [PieceCell],
    facts: Lines,
    room: at('scroll', Widget),
    actions: copies({ action: at('', PriceButton) }),
  },
}) {
  private own = { slot: 0 };

  override OnOpen(): void {
    this.own = keptBy(this.host, this.Name, this.own);
  }

  /** The selected slot. */
  protected get chosen(): number {
    return this.own.slot;
  }

  protected abstract makeRecord(): WearPageRecord;

  override OnRefresh(): void {
    const { ui } = this;
    const { slots = [], lines, actions = [] } = this.makeRecord();
    for (const [i, cell] of ui.slot.entries()) {
      const slot = slots[i];
      cell.Show(slot && { isChosen: i === this.chosen, go: () => this.choose(i), ...slot });
    }
    ui.facts.Show(lines);
    // The lines get the room of missing slots and buttons
    ui.slots.active = slots.length > 0;
    ui.room.top = slots.length ? BELOW_SLOTS : EDGE;
    ui.room.bottom = actions.length ? ABOVE_ACTIONS : EDGE;
    ui.room.updateAlignment();
    ui.actions.show(actions, ({ action }, each) => action.Show(each));
  }

  protected choose(place: number): void {
    this.own.slot = place;
    this.Refresh();
  }

  /** Updates the card home after the card has put something on or off. */
  protected readonly changed = (): void => this.host.RefreshAll(this.card);
}
