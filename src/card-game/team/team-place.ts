import { tween } from '../../engine/clock/tween.ts';
import type { Card } from '../data/cards/card.ts';
import { APP, at, Button, CardCell, DragItem, Label, madeOf, Node, onClick, word } from '../toolbox/index.ts';

interface PlaceState {
  isOpen: boolean;
  isChosen: boolean;
  /** Something can be done for whoever stands there. */
  hasNews: boolean;
}

/** A spot of the field: whoever stands there, or who could. */
export class TeamPlace extends madeOf({
  empty: Button,
  plus: Node,
  lock: Node,
  emptyText: Label,
  select: Node,
  card: CardCell,
  piece: at('card', DragItem),
  shade: Node,
  up_girl: Node,
}) {
  /** Who stood there last. */
  private shown: number | undefined;

  get piece(): DragItem {
    return this.ui.piece;
  }

  /** Somebody else steps up. */
  private arrive(): void {
    this.node.setScale(0.86);
    tween(this.node).to(0.25, { scaleX: 1, scaleY: 1 }, 'backOut').start();
  }

  /** Without a card it tells from which level on somebody may stand there, if the player's is below. */
  Show(card: Card | undefined, level: number, state: PlaceState, tap: () => void): void {
    const { isOpen, isChosen, hasNews } = state;
    const { ui } = this;
    ui.piece.BackImmediately();
    for (const node of [ui.card.node, ui.shade]) node.active = card !== undefined;
    ui.select.active = isChosen;
    ui.empty.node.active = !card;
    ui.plus.active = isOpen;
    ui.lock.active = !isOpen;
    ui.emptyText.text = isOpen ? word('lineup_empty') : word('unlock_by_level', level);
    if (card)
      ui.card.Show(card.cfg.ID, { level: card.level, stars: card.awakeLevel, isDressed: true, hasNews });
    ui.up_girl.active = card !== undefined && APP.DATA.LimitCopy.IsUpGirl(card.id);
    if (card && this.shown !== undefined && card.id !== this.shown) this.arrive();
    this.shown = card?.id ?? 0;
    onClick(card ? ui.card.node : ui.empty, tap);
  }
}
