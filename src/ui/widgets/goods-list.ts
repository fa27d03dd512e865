import type { Node } from '../../engine/node/node.ts';
import { Copies } from '../view/copies.ts';
import { at, type Report } from '../view/parts.ts';
import { ItemUnit } from './item-unit.ts';

/** As tables write them. */
export type Goods = readonly [type: number, itemId: number, count: number];

const PARTS = { unit: at('', ItemUnit) };

/** All that something brings, side by side. As a part of a view: `{ content: GoodsList }`. */
export class GoodsList {
  static make(node: Node, report: Report): GoodsList {
    return new GoodsList(new Copies(node, PARTS, report));
  }

  private constructor(private readonly units: Copies<typeof PARTS>) {}

  /** Each with its description behind a tap. */
  Show(goods: readonly Goods[]): void {
    this.units.show(goods, ({ unit }, [, itemId, count]) => unit.ShowGoods(itemId, count));
  }
}
