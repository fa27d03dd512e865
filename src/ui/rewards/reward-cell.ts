import { audioManager } from '../../core/audio/audio-manager.ts';
import { stopTweens, type Tween, tween } from '../../engine/clock/tween.ts';
import { Node } from '../../engine/node/node.ts';
import type { Row } from '../view/rows.ts';
import { ItemUnit } from '../widgets/item-unit.ts';
import type { Reward } from './show-ui-rewards.ts';

/** Seconds between two rewards. */
export const INTERVAL = 0.1;
/** Final scale of a cell. */
const CELL_SCALE = 0.9;

export const REWARD_CELL = { ItemUnit, flash: Node };
export type RewardCell = Row<typeof REWARD_CELL>;

export function fill({ ItemUnit, node }: RewardCell, { id, num }: Reward): void {
  ItemUnit.ShowGoods(id, num);
  stopTweens(node);
  node.setScale(CELL_SCALE);
}

/** Lets a cell grow from nothing after `delay` seconds, with a flash and a sound. */
export function grow({ node, flash }: RewardCell, delay: number, sound: string | null): Tween<Node> {
  node.setScale(0);
  return tween(node)
    .delay(delay)
    .call(() => {
      flash.active = true;
      if (sound) audioManager.playEffect(sound);
    })
    .to(0.1, { scaleX: 1, scaleY: 1 })
    .to(0.05, { scaleX: CELL_SCALE, scaleY: CELL_SCALE });
}
