import type { Node } from '../../engine/node/node.ts';
import { Copies } from '../view/copies.ts';
import { at, type Report } from '../view/parts.ts';
import { CostUnit } from './cost-unit.ts';

/** A price, as tables write it. */
export type Cost = readonly [type: number, itemId: number, count: number];

const PARTS = { unit: at('', CostUnit) };

/** All items of a price, side by side. As a part of a view: `{ costList: CostList }`. */
export class CostList {
  static make(node: Node, report: Report): CostList {
    return new CostList(new Copies(node, PARTS, report));
  }

  private constructor(private readonly units: Copies<typeof PARTS>) {}

  get node(): Node {
    return this.units.node;
  }

  /** Hides the list if there are no costs. */
  Show(costs: readonly Cost[] = []): void {
    this.units.show(costs, ({ unit }, [, itemId, count]) => unit.Show(itemId, count));
    this.node.active = costs.length > 0;
  }

  /** The first item of which the player has too little, or null. */
  get lacking(): number | null {
    return this.units.shown.find(({ unit }) => !unit.isCovered)?.unit.itemId ?? null;
  }
}
