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

/** One thing of any kind that can be worn, fed or broken down, as all lists and slots show it. */
export interface Piece {
  /** 0 for a place that waits for something. */
  item: number;
  /** In place of the item's own. */
  picture?: string;
  /** "+3", "Lv.5", or how many there are. */
  level?: string;
  stars?: number;
  /** The card that has it on. */
  wearer?: number;
  isChosen?: boolean;
  isLocked?: boolean;
  /** Not there yet, or not any more. */
  isGrey?: boolean;
  hasNews?: boolean;
  /** Below it. */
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
  /** Nothing hides it. */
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
