import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { qualityOf } from '../toolbox/quality.ts';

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
