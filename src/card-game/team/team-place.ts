import { tween } from '../../engine/clock/tween.ts';
import type { Card } from '../data/cards/card.ts';
import {
  APP,
  at,
  Button,
  CardCell,
  DragItem,
  Label,
  madeOf,
  Node,
  onClick,
  shownRarity,
  word,
} from '../toolbox/index.ts';

interface PlaceState {
  isOpen: boolean;
  isChosen: boolean;
  /** Whether the card can be improved. */
  hasNews: boolean;
}

/** A spot of the field: with a card, empty or locked. */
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
  /** Card id that was shown last; 0 for an empty spot. */
  private shown: number | undefined;

  get piece(): DragItem {
    return this.ui.piece;
  }

  /** Animates a card that has come to this spot. */
  private animateArrival(): void {
    this.node.setScale(0.86);
    tween(this.node).to(0.25, { scaleX: 1, scaleY: 1 }, 'backOut').start();
  }

  /** Without a card, shows that the spot is free, or the `level` that unlocks it. */
  Show(card: Card | undefined, level: number, state: PlaceState, tap: () => void): void {
    const { isOpen, isChosen, hasNews } = state;
    const { ui } = this;
    // A late reply doesn't take the card out of the player's hand
    if (!ui.piece.isHeld) ui.piece.BackImmediately();
    for (const node of [ui.card.node, ui.shade]) node.active = card !== undefined;
    ui.select.active = isChosen;
    ui.empty.node.active = !card;
    ui.plus.active = isOpen;
    ui.lock.active = !isOpen;
    ui.emptyText.text = isOpen ? word('lineup_empty') : word('unlock_by_level', level);
    if (card)
      ui.card.Show(card.cfg.ID, {
        level: card.level,
        stars: card.awakeLevel,
        rarity: shownRarity(card.id),
        isDressed: true,
        hasNews,
      });
    ui.up_girl.active = card !== undefined && APP.DATA.LimitCopy.IsUpGirl(card.id);
    if (card && this.shown !== undefined && card.id !== this.shown) this.animateArrival();
    this.shown = card?.id ?? 0;
    onClick(card ? ui.card.node : ui.empty, tap);
  }
}
