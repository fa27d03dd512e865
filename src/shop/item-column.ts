/*
 * Shows the goods of one shop as cards in rows that fill the width. Each call sorts the entries by
 * slot, creates the cards still lacking, fills or hides each card and then sets the widths. Cards
 * are kept between calls and reused by position, so a card may show another offer after the next
 * call.
 */
import type { ShopEntry } from '../data/index.ts';
import { at, clone, Label, Layout, Node, textOf, UIViewBase, View, withParts } from '../ui/index.ts';
import { COIN_SHOP, MATERIAL_SHOP } from './item-shops.ts';
import { ShopItemUnit } from './shop-item-unit.ts';
import { loadShop } from './shop-tap.ts';

/** Most goods in a row. */
const COLUMNS = 3;

const TITLES: Record<number, number> = { [COIN_SHOP]: 4537, [MATERIAL_SHOP]: 4554 };

/** The goods of one item shop, below its name. */
export class UICoinShopColume extends withParts(UIViewBase, {
  title: at('titleBg/title', Label),
  cells: at('layout', Node),
  template: at('layout/tmp', Node),
}) {
  /**
   * Grows to the largest number of goods shown so far and doesn't shrink; surplus cards are
   * hidden.
   */
  private readonly units: ShopItemUnit[] = [];

  get Height(): number {
    return this.node.height;
  }

  /** Shows a shop's goods. Call it again after changes. */
  show(shopType: number, entries: readonly ShopEntry[]): void {
    this.title.text = textOf(TITLES[shopType]!);
    const slotOf = ({ data: { p = 0 } }: ShopEntry) => p;
    // Sorts a copy, because `sort` changes its array and `entries` is the caller's. An entry
    // without a slot counts as slot 0.
    const inOrder = [...entries].sort((a, b) => slotOf(a) - slotOf(b));
    while (this.units.length < inOrder.length) this.units.push(this.newUnit());
    this.units.forEach((unit, i) => {
      const entry = inOrder[i];
      if (entry) unit.Show(shopType, entry);
      else unit.node.active = false;
    });
    this.fillRows(inOrder.length);
  }

  /** Distributes the goods evenly over as few rows as possible; each row fills the width. */
  private fillRows(count: number): void {
    const rows = Math.ceil(count / COLUMNS);
    const { spacingX } = this.cells.getComponent(Layout)!;
    for (let row = 0, first = 0; row < rows; row++) {
      // Divides what is left by the rows left: 7 goods in 3 rows give 3, 2 and 2.
      const inRow = Math.ceil((count - first) / (rows - row));
      // The row has one gap fewer than cards, hence the spacing added before and taken off after
      // the division. With width 620, spacing 10 and 3 cards: 630 / 3 - 10 = 200, and 3 × 200 + 2
      // × 10 = 620.
      const width = (this.cells.width + spacingX) / inRow - spacingX;
      for (const { node } of this.units.slice(first, first + inRow)) node.width = width;
      first += inRow;
    }
  }

  private newUnit(): ShopItemUnit {
    const cell = clone(this.template);
    this.cells.addChild(cell);
    return ShopItemUnit.make(cell, console.error);
  }
}

export const itemColumn = new View({
  name: 'UICoinShopColume',
  load: loadShop,
  layer: 1,
  ui: UICoinShopColume,
});
