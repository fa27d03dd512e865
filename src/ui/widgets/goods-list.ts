import { clone } from '../../engine/assets/instantiate.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Report } from '../view/parts.ts';
import { ItemUnit } from './item-unit.ts';

/** As tables write them. */
export type Goods = readonly [type: number, itemId: number, count: number];

/** All that something brings, side by side. As a part of a view: `{ content: GoodsList }`. */
export class GoodsList {
  static make(node: Node, report: Report): GoodsList {
    return new GoodsList(node, [ItemUnit.make(node.children[0]!, report)]);
  }

  private constructor(
    readonly node: Node,
    readonly units: ItemUnit[],
  ) {}

  /** Each with its description behind a tap. */
  Show(goods: readonly Goods[]): void {
    const { node, units } = this;
    while (units.length < goods.length) {
      const cell = clone(units[0]!.node);
      node.addChild(cell);
      units.push(ItemUnit.make(cell, console.error));
    }
    for (const [i, unit] of units.entries()) {
      const each = goods[i];
      unit.node.active = each !== undefined;
      if (each) unit.ShowGoods(each[1], each[2]);
    }
  }
}
