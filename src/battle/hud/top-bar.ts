import { BattleType } from '../../core/enums/game.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';
import { battleInfo } from '../enemies/level.ts';

/** Names shown for modes without level numbers. The view contains the arena's name. */
const NAMES: Partial<Record<BattleType, string>> = {
  [BattleType.WorldBoss]: '世界BOSS',
  [BattleType.GuildBoss]: '公会BOSS',
};

const PARTS = { level: Node, arenaName: Label, nextCard: Node, bottles: Node };

/**
 * Shows what the bar at the top counts. The arena and bosses have names instead of a level number, and free mode counts
 * bottles instead of picks.
 */
export function showTopBar(view: Node): void {
  const { level, arenaName, nextCard, bottles } = bindParts(view, PARTS);
  const isFree = MyTS.battleType === BattleType.FreeMode;
  const name = NAMES[battleInfo().functionId as BattleType];
  if (name) arenaName.text = name;
  arenaName.node.active = MyTS.isPVP || name !== undefined;
  level.active = !arenaName.node.active;
  nextCard.active = !isFree;
  bottles.active = isFree;
}
