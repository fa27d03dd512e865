import { BattleType } from '../../core/enums/game.ts';
import { Node } from '../../engine/node/node.ts';
import { bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';

const PARTS = { level: Node, arenaName: Node, nextCard: Node, bottles: Node };

/**
 * Shows what the bar at the top counts. The arena has no level number, and free mode counts bottles instead of picks.
 */
export function showTopBar(view: Node): void {
  const { level, arenaName, nextCard, bottles } = bindParts(view, PARTS);
  const isFree = MyTS.battleType === BattleType.FreeMode;
  level.active = !MyTS.isPVP;
  arenaName.active = MyTS.isPVP;
  nextCard.active = !isFree;
  bottles.active = isFree;
}
