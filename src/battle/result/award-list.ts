import { clone } from '../../engine/assets/instantiate.ts';
import { tween } from '../../engine/clock/tween.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { GetItemIcon$ } from '../../ui/toolbox/icons.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { cell, type Row } from '../../ui/view/rows.ts';

/** So many stand in one row; more in a grid. */
const FEW = 5;
/** Cells that pop up one after the other when their counts are doubled, and seconds between them. */
const POPPING = 10;
const RHYTHM = 0.06;

const ITEM = { icon: Sprite, qualityBg: Sprite, num: Label };
const PARTS = {
  ItemUnit: Node,
  awardScrollH: Node,
  awardLayoutH: Node,
  awardScroll: ScrollView,
  awardLayout: Node,
};

export interface Goods {
  id: number;
  count: number;
}

/** Goods that a battle has brought. */
export class AwardList {
  private readonly ui: Bound<typeof PARTS>;
  private cells: { readonly row: Row<typeof ITEM>; readonly count: number }[] = [];

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.ui.ItemUnit.active = false;
  }

  get length(): number {
    return this.cells.length;
  }

  show(goods: readonly Goods[]): void {
    const { ItemUnit, awardScrollH, awardLayoutH, awardScroll, awardLayout } = this.ui;
    for (const { row } of this.cells) row.node.destroy();
    const isRow = goods.length <= FEW;
    awardScrollH.active = isRow;
    awardScroll.node.active = !isRow;
    this.cells = goods.map(({ id, count }) => {
      const node = clone(ItemUnit);
      node.active = true;
      (isRow ? awardLayoutH : awardLayout).addChild(node);
      const row = cell(ITEM).make(node, console.error);
      showItem(row, id, count);
      return { row, count };
    });
  }

  /** Shows twice as much of everything; returns after how many seconds that is done. */
  double(): number {
    const popping = Math.min(this.cells.length, POPPING);
    this.ui.awardScroll.scrollToTop(0.2);
    this.cells.forEach(({ row: { node, num }, count }, i) => {
      num.text = String(2 * count);
      if (i >= popping) return;
      node.setScale(0);
      tween(node)
        .delay(RHYTHM * i)
        .to(0.08, { scaleX: 1.1, scaleY: 1.1 })
        .to(0.04, { scaleX: 1, scaleY: 1 })
        .start();
    });
    return RHYTHM * (popping + 2);
  }
}

function showItem({ icon, qualityBg, num }: Row<typeof ITEM>, id: number, count: number): void {
  num.text = String(count);
  GetItemIcon$(id, null, icon, qualityBg);
}
