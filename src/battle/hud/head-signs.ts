import { BattleType } from '../../core/enums/game.ts';
import { Node } from '../../engine/node/node.ts';
import { bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';

const PARTS = { level: Node, arenaName: Node, nextCard: Node, bottles: Node };

/** The arena has no levels, and in free mode the head counts bottles. */
export function showHeadSigns(view: Node): void {
  const { level, arenaName, nextCard, bottles } = bindParts(view, PARTS);
  const isFree = MyTS.battleType === BattleType.FreeMode;
  level.active = !MyTS.isPVP;
  arenaName.active = MyTS.isPVP;
  nextCard.active = !isFree;
  bottles.active = isFree;
}
