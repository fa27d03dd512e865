import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts, type Report } from '../view/parts.ts';
import type { Cost } from './cost-list.ts';
import { CostUnit } from './cost-unit.ts';

const PARTS = { costItem: [CostUnit] as const, orLabel: Node };

/** Two prices, of which either will do. Many things have only the first, some none. */
export class PriceChoice {
  static make(node: Node, report: Report): PriceChoice {
    return new PriceChoice(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {}

  /** As tables write them: of each price, the first item shows. */
  Show(...prices: readonly (readonly Cost[])[]): void {
    const { node, ui } = this;
    const shown = prices.map(([cost]) => cost);
    node.active = shown.some(Boolean);
    ui.orLabel.active = shown.every(Boolean);
    for (const [i, unit] of ui.costItem.entries()) {
      const cost = shown[i];
      unit.node.active = cost !== undefined;
      if (cost) unit.Show(cost[1], cost[2]);
    }
  }
}
