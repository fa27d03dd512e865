import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { qualityOf } from '../toolbox/quality.ts';

/** Types of what players keep and use, such as gems, skins, partners and equipment. Materials and currencies aren't. */
const KEPT = new Set([10, 11, 19, 21, 24, 25, 37, 40, 48]);
const ORANGE = 5;

/** Whether an item is so rare that it shines when the player receives it. */
export const isTreasure = (itemId: number): boolean =>
  qualityOf(itemId) >= ORANGE && KEPT.has(ResTablesConfig.Ins.getItemData(itemId)?.type ?? 0);

const FIGURE = 'Effect/treasure';

/**
 * Lets the cell of a precious item shine in the colour of its quality: `addTreasureGlow(cell.node, itemId)`. The light
 * reaches 30 units beyond the cell, so a list that doesn't scroll shouldn't cut it off.
 */
export function addTreasureGlow(cell: Node, itemId: number): void {
  resourceManager.loadPrefab(FIGURE, cell, (glow) => {
    const skeleton = glow.getComponent(Skeleton);
    if (!skeleton) return;
    skeleton.skin = String(qualityOf(itemId));
    skeleton.setAnimation(0, 'idle', true);
  });
}
