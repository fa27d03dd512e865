/*
 * Draws a partner's icon, name, background and plate for the quality and step the caller passes,
 * not the one the player has, so two portraits of one partner can differ.
 */
import { GetItemIcon$, GetItemName, GetQualityBg$, Label, madeOf, Sprite } from '../ui/index.ts';
import type { Partner } from './partner.ts';
import { QualityPlate } from './quality-plate.ts';

/** A partner's picture and name, with its current or next quality. */
export class PartnerPortrait extends madeOf({
  qualityBg: Sprite,
  icon: Sprite,
  pName: Label,
  quality: QualityPlate,
}) {
  Show({ itemId }: Partner, quality: number, step: number): void {
    const { icon, qualityBg, pName, quality: plate } = this.ui;
    GetItemIcon$(itemId, null, icon);
    GetQualityBg$(quality, qualityBg);
    pName.text = GetItemName(itemId);
    plate.Show(quality, step);
  }
}
