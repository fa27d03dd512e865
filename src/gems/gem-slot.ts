import { APP, GetItemIcon$, type Label, type Node, type Sprite } from '../ui/index.ts';

interface GemSlot {
  icon: Sprite;
  qualityBg?: Sprite;
  desc: Label;
  noInlay: Node;
}

/** Shows the gem in a slot and its attributes, or an empty slot. */
export function showGem({ icon, qualityBg, desc, noInlay }: GemSlot, gem: number | undefined): void {
  noInlay.active = !gem;
  icon.picture = null;
  if (qualityBg) qualityBg.picture = null;
  desc.text = gem ? APP.Helper.GemHelper.GetGemDesc(gem) : '';
  if (gem) GetItemIcon$(gem, null, icon, qualityBg);
}
