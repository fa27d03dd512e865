import { ItemConfig } from '../../tables/goods.ts';
import {
  at,
  Button,
  ImageChange,
  itemPath,
  Label,
  madeOf,
  Node,
  onClick,
  put,
  RoundFace,
  rarityIndex,
  Sprite,
} from '../../toolbox/index.ts';

/** A thing that can be worn, used up or decomposed, as lists and slots show it. */
export interface Piece {
  /** Item id; 0 for an empty slot. */
  item: number;
  /** Replaces the item's picture. */
  picture?: string;
  /** Level or number, such as "+3", "Lv.5" or "12". */
  level?: string;
  stars?: number;
  /** Id of the card that wears it. */
  wearer?: number;
  isChosen?: boolean;
  isLocked?: boolean;
  /** Missing or not valid. */
  isGrey?: boolean;
  hasNews?: boolean;
  /** Text below it. */
  note?: string;
  go?(): void;
}

export class PieceCell extends madeOf({
  button: at('', Button),
  chosen: Node,
  tile: ImageChange,
  tileSprite: at('tile', Sprite),
  picture: Sprite,
  plus: Node,
  lock: Node,
  stars: Node,
  star: [Node],
  wearer: RoundFace,
  level: Node,
  levelText: at('level/text', Label),
  dot: Node,
  note: Label,
}) {
  /** Without a piece, hides the cell. */
  Show(piece: Piece | undefined): void {
    const { ui, node } = this;
    node.active = piece !== undefined;
    if (!piece) return;
    const {
      item,
      picture,
      level,
      stars = 0,
      wearer = 0,
      isChosen,
      isLocked,
      isGrey = false,
      hasNews,
    } = piece;
    const isThere = item > 0 || picture !== undefined;
    ui.chosen.active = isChosen ?? false;
    ui.tile.ShowImage(isThere ? rarityIndex(ItemConfig.Get(item)?.Rare ?? 1) : 0);
    ui.tileSprite.isGrey = isGrey || !isThere;
    put(ui.picture, isThere ? (picture ?? itemPath(item)) : '');
    ui.picture.isGrey = isGrey;
    ui.plus.active = !isThere && !isLocked;
    ui.lock.active = isLocked ?? false;
    ui.stars.active = stars > 0;
    for (const [i, star] of ui.star.entries()) star.active = i < stars;
    ui.wearer.node.active = wearer > 0;
    if (wearer) ui.wearer.Show(wearer);
    ui.level.active = Boolean(level);
    ui.levelText.text = level ?? '';
    ui.dot.active = hasNews ?? false;
    ui.note.text = piece.note ?? '';
    onClick(ui.button, () => piece.go?.());
    ui.button.interactable = piece.go !== undefined;
  }
}
