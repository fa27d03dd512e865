/*
 * Draws one card of a partner list in one of two looks: the level for a partner the player owns,
 * the progress of its shards for another. `Show` sets every part that depends on ownership, so a
 * card can go from one partner to another.
 */
import { APP, at, GetItemIcon$, Label, madeOf, Node, onClick, ProgressBar, Sprite } from '../ui/index.ts';
import { type Partner, shardsFor } from './partner.ts';

/** A partner in a list, with its level, or with the number of its shards. */
export class PartnerCard extends madeOf({
  qualityBg: Sprite,
  icon: at('icon', Sprite),
  block: Sprite,
  select: Node,
  red: Node,
  levelBg: Node,
  level: Label,
  unlockProgress: Node,
  shard: at('unlockProgress/icon', Sprite),
  num: Label,
  bar: at('unlockProgress/ProgressBar', ProgressBar),
}) {
  Show(partner: Partner, isSelected: boolean, onTap: () => void): void {
    const { itemId } = partner;
    const { PetData } = APP.DATA;
    const { ui } = this;
    const isOwned = PetData.GetIsHasPet(itemId);
    GetItemIcon$(itemId, null, ui.icon, ui.qualityBg);
    ui.block.enabled = !isOwned;
    ui.levelBg.active = isOwned;
    ui.level.text = `Lv.${PetData.GetPetLevel(itemId) ?? 0}`;
    ui.red.active = PetData.GetCanPetLevelUp(itemId) || PetData.GetCanPetQualityUp(itemId);
    ui.select.active = isSelected;
    // Hidden first, because `showShards` returns early for a partner that can't be made from
    // shards.
    ui.unlockProgress.active = false;
    if (!isOwned) this.showShards(partner);
    onClick(this.node, onTap);
  }

  private showShards(partner: Partner): void {
    const { unlockProgress, shard, num, bar, red } = this.ui;
    const needed = shardsFor(partner);
    if (!needed) return;
    const owned = APP.DATA.ItemBag.GetCount(partner.spItemId);
    unlockProgress.active = true;
    GetItemIcon$(partner.spItemId, null, shard);
    num.text = `${owned}/${needed}`;
    // With 51 shards of 50 the text reads 51/50, but the bar stops at 1.
    bar.progress = Math.min(1, owned / needed);
    // Replaces the mark set in `Show`: here it means that the shards suffice.
    red.active = owned >= needed;
  }
}
