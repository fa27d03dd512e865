import { Node } from '../../engine/node/node.ts';
import { madeOf } from '../view/parts.ts';
import type { Cost } from './cost-list.ts';
import { CostUnit } from './cost-unit.ts';

/** Two alternative prices. Many things have only the first, some have none. */
export class PriceChoice extends madeOf({ costItem: [CostUnit] as const, orLabel: Node }) {
  /** Shows the first item of each price. */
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
