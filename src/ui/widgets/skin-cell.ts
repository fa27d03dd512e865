import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { GetItemIcon$, GetRoleCard$ } from '../toolbox/icons.ts';
import { madeOf } from '../view/parts.ts';
import { StarRow } from './star-row.ts';

export interface SkinLook {
  /** Null for skins without stars. */
  star: number | null;
  isUnlocked: boolean;
  isWorn: boolean;
  /** Shows the red point. */
  isRed: boolean;
  /** Uses the card-sized picture, which only costumes have. */
  isCard?: boolean;
}

/** A skin in a gallery. `Show` resets the whole cell, as lists reuse their cells. */
export class SkinCell extends madeOf({
  qualityBg: Sprite,
  icon: Sprite,
  block: Node,
  lock: Node,
  stars: StarRow,
  cur: Node,
  select: Node,
  red: Node,
}) {
  Show(itemId: number, { star, isUnlocked, isWorn, isRed, isCard }: SkinLook): void {
    const { qualityBg, icon, block, lock, stars, cur, red } = this.ui;
    block.active = lock.active = !isUnlocked;
    stars.node.active = star !== null;
    stars.lit = star ?? 0;
    cur.active = isWorn;
    red.active = isRed;
    icon.picture = qualityBg.picture = null;
    if (isCard) GetRoleCard$(itemId, icon, qualityBg);
    else GetItemIcon$(itemId, null, icon, qualityBg);
  }

  SetSelect(isSelected: boolean): void {
    this.ui.select.active = isSelected;
  }
}
