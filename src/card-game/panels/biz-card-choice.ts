import { Widget } from '../../engine/layout/widget.ts';
import { at, Button, Label, Node, onClick, registerController, rows, withPopUp } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { cardView } from '../ground/views.ts';
import { CardCell, Guest } from '../toolbox/widgets/index.ts';

export interface Choice {
  title: string;
  note?: string;
  cards: readonly number[];
  /** Text below a card, such as a count. */
  countOf?(card: number): string;
  isChosen?(card: number): boolean;
  /** Called when a card is tapped. Without `confirm`, the tap also closes the pop-up. */
  choose(card: number): void;
  /** Called by the golden button, when several cards can be chosen. */
  confirm?(): void;
}

/** A pop-up with cards to choose from. Subclasses call `offer` in their `OnOpen`. */
export class CardChoice extends withPopUp({
  name: 'UISwitchShowGirl_CardBag4GirlFlow',
  load: cardView('cards/UISwitchShowGirl_CardBag4GirlFlow'),
  layer: 3,
  ui: {
    title: Label,
    note: Label,
    cards: rows({ card: CardCell, sign: Node, count: Label }),
    room: at('content/cards', Widget),
    nobody: at('content/nobody', Node),
    guest: Guest,
    btnOK: Button,
  },
}) {
  private choice!: Choice;

  protected offer(choice: Choice): void {
    this.choice = choice;
  }

  override OnRefresh(): void {
    const { ui, choice } = this;
    const { title, note = '', cards, countOf, isChosen, confirm } = choice;
    ui.title.text = title;
    ui.note.text = note;
    ui.nobody.active = !cards.length;
    ui.cards.show(cards, ({ node, card, sign, count }, id) => {
      const owned = APP.DATA.CardBag.Get(id);
      const state = owned && { level: owned.level, stars: owned.awakeLevel, isDressed: true };
      card.Show(id, { ...state, isChosen: isChosen?.(id) ?? false });
      sign.active = countOf !== undefined;
      count.text = countOf?.(id) ?? '';
      onClick(node, () => this.choose(id));
    });
    ui.btnOK.node.active = confirm !== undefined;
    // Without a button, the list extends to its place.
    ui.room.bottom = confirm ? 168 : 40;
    ui.room.updateAlignment();
    ui.guest.ShowBelow(ui.cards, cards.length, this.Name);
    if (confirm || !cards.length) ui.guest.node.active = false;
    onClick(ui.btnOK, () => {
      this.Leave();
      confirm?.();
    });
  }

  private choose(id: number): void {
    const { choice } = this;
    if (!choice.confirm) this.Leave();
    choice.choose(id);
    this.Refresh();
  }
}

export class BIZCardChoice extends CardChoice {
  override OnOpen(choice: Choice): void {
    this.offer(choice);
  }
}

registerController('BIZCardChoice', BIZCardChoice);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCardChoice: BIZCardChoice;
  }
}
