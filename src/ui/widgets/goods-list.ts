import type { Node } from '../../engine/node/node.ts';
import { Copies } from '../view/copies.ts';
import { at, type Report } from '../view/parts.ts';
import { ItemUnit } from './item-unit.ts';

/** Goods, as tables write them. */
export type Goods = readonly [type: number, itemId: number, count: number];

/** Parses the short form of some tables, "15_999999_60". */
export function goodsOf(text: string): Goods {
  const [type = 0, itemId = 0, count = 0] = text.split('_').map(Number);
  return [type, itemId, count];
}

const PARTS = { unit: at('', ItemUnit) };

/** Item cells side by side. As a part of a view: `{ content: GoodsList }`. */
export class GoodsList {
  static make(node: Node, report: Report): GoodsList {
    return new GoodsList(new Copies(node, PARTS, report));
  }

  private constructor(private readonly units: Copies<typeof PARTS>) {}

  /** Shows a cell for each item. A tap opens its description. */
  Show(goods: readonly Goods[]): void {
    this.units.show(goods, ({ unit }, [, itemId, count]) => unit.ShowGoods(itemId, count));
  }
}
