import { clone } from '../../engine/assets/instantiate.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Report } from '../view/parts.ts';
import { CostUnit } from './cost-unit.ts';

/** As tables write them. */
type Cost = readonly [type: number, itemId: number, count: number];

/** All that something costs, side by side. As a part of a view: `{ costList: CostList }`. */
export class CostList {
  static make(node: Node, report: Report): CostList {
    return new CostList(node, [CostUnit.make(node.children[0]!, report)]);
  }

  private constructor(
    readonly node: Node,
    private readonly units: CostUnit[],
  ) {}

  /** None hides the list. */
  Show(costs: readonly Cost[] = []): void {
    const { node, units } = this;
    while (units.length < costs.length) {
      const cell = clone(units[0]!.node);
      node.addChild(cell);
      units.push(CostUnit.make(cell));
    }
    for (const [i, unit] of units.entries()) {
      const cost = costs[i];
      unit.node.active = cost !== undefined;
      if (cost) unit.Show(cost[1], cost[2]);
    }
    node.active = costs.length > 0;
  }

  /** The first item of which the player has too little. */
  get lacking(): number | null {
    return this.units.find(({ node, isCovered }) => node.active && !isCovered)?.itemId ?? null;
  }
}
