import { Button } from '../../../engine/controls/button.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { Copies } from '../../../ui/view/copies.ts';
import { at, madeOf, type Report } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import { APP } from '../../ground/app.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import type { Gained } from '../../wire/records.ts';
import { shortCount } from '../plain-texts.ts';
import { itemPath, put, rarityIndex } from './pictures.ts';

/** An award as replies contain it: `value` is the item, `size` the count. */
export interface Goods extends Gained {
  /** Drops only with a probability. */
  isRandom?: boolean;
}

/** An item with its count. A tap opens its details. */
export class GoodsCell extends madeOf({
  tile: at('', ImageChange),
  button: at('', Button),
  icon: Sprite,
  link: Node,
  count: Label,
}) {
  /** Shows a heart. */
  set isWanted(value: boolean) {
    this.ui.link.active = value;
  }

  Show(goods: Goods, count = countText(goods)): void {
    const { ui } = this;
    const { value } = goods;
    const row = ItemConfig.Get(value);
    ui.tile.ShowImage(rarityIndex(row?.Rare ?? CharacterConfig.Get(value)?.Rarity ?? 1));
    put(ui.icon, itemPath(value));
    ui.count.text = count;
    onClick(ui.button, () => APP.BIZ.Additive('BIZDialogItemDetail', value, true));
  }
}

/** No count for a single card, and "概率" for goods that drop with a probability, whose size may be 0. */
function countText({ value, size, isRandom }: Goods): string {
  if (isRandom) return size > 1 ? `概率×${shortCount(size)}` : '概率';
  return !size || (size === 1 && CharacterConfig.Get(value)) ? '' : shortCount(size);
}

const PARTS = { cell: at('', GoodsCell) };

/** Several item cells side by side. */
export class GoodsRow {
  static make(node: Node, report: Report): GoodsRow {
    return new GoodsRow(new Copies(node, PARTS, report));
  }

  private constructor(private readonly cells: Copies<typeof PARTS>) {}

  get node(): Node {
    return this.cells.node;
  }

  /** With `marksLinks`, a heart marks cards that would complete a bond of the team. */
  Show(goods: readonly Goods[], marksLinks = false): void {
    const { IsAllowToUnlockedLink } = APP.Helper.CharacterHelper;
    this.cells.show(goods, ({ cell }, each) => {
      cell.Show(each);
      cell.isWanted = marksLinks && IsAllowToUnlockedLink(each.value);
    });
  }
}
