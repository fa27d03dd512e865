import {
  APP,
  CostUnit,
  type Gain,
  GetAttrName,
  GetAttrValue,
  gainsOf,
  madeOf,
  Node,
  RichText,
} from '../../ui/index.ts';
import type { SkinBonus } from './gallery.ts';
import { gainsAt, type Wardrobe } from './wardrobe.ts';

/** y of the attributes below the hint. */
const BELOW_HINT = -14;

/** The attributes of a weapon skin. A locked skin also shows its price: one copy of itself. */
export class WeaponBonus
  extends madeOf({ tip: Node, addAttr: RichText, unlockCost: CostUnit })
  implements SkinBonus
{
  Show(skinId: number, wardrobe: Wardrobe): void {
    const { tip, addAttr, unlockCost } = this.ui;
    const skin = wardrobe.skins().GetIsHasSkin(skinId);
    const isActive = skin?.active === true;
    const gains = gainsOf(gainsAt(wardrobe, skinId, isActive ? skin.star : 1));
    addAttr.text = gains.map(inWords).join(',');
    addAttr.node.y = isActive ? 0 : BELOW_HINT;
    tip.active = unlockCost.node.active = !isActive;
    // The bag doesn't count the first copy.
    unlockCost.Show(skinId, 1, APP.DATA.ItemBag.GetCount(skinId) + (skin ? 1 : 0));
  }
}

function inWords([kind, id, sum]: Gain): string {
  return kind === 0 ? `${GetAttrName(kind, id)}+${GetAttrValue(id, sum)}` : GetAttrName(kind, id, sum);
}
