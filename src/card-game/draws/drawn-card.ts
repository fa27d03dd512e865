import { CharacterConfig } from '../tables/cards.ts';
import { ExclusiveConfig } from '../tables/goods.ts';
import { at, CardCell, Label, madeOf, Node, onClick, rarityIndex } from '../toolbox/index.ts';

export interface Drawn {
  id: number;
  isNew: boolean;
  /** What the prize was converted to if the player already has it: "碎片 ×10". */
  became?: string;
}

/** The prize's light: 0 blue, 1 purple, 2 gold. */
export const lightOf = (id: number): number =>
  Math.max(0, rarityIndex(ExclusiveConfig.Get(id)?.Rare ?? CharacterConfig.Get(id)?.Rarity ?? 1) - 1);

/** A drawn card or core, with a mark if it is new or was converted. */
export class DrawnCard extends madeOf({
  card: CardCell,
  new: Node,
  pieces: Node,
  piecesText: at('pieces/text', Label),
}) {
  Show({ id, isNew, became }: Drawn, onTap: (() => void) | null = null): void {
    const { ui } = this;
    ui.card.Show(id);
    onClick(ui.card.node, () => onTap?.());
    ui.new.active = isNew;
    ui.pieces.active = became !== undefined;
    ui.piecesText.text = became ?? '';
  }
}
