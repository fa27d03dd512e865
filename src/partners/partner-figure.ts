/*
 * Shows a partner's figure with name and quality, or the add button for null. Figure and name are
 * rebuilt only when another partner comes, while the quality is read on every call, as it can
 * change for the same partner.
 */
import { GetItemName, GetPartnerOrCoreSpine, Label, madeOf, Node } from '../ui/index.ts';
import { type Partner, qualityOf } from './partner.ts';
import { QualityPlate } from './quality-plate.ts';

/** A partner with its name and quality, or a button to choose one. */
export class PartnerFigure extends madeOf({
  nameBg: Node,
  pName: Label,
  quality: QualityPlate,
  partner: Node,
  btnAdd: Node,
}) {
  private shown: Partner | null = null;

  Show(partner: Partner | null): void {
    const { nameBg, quality, btnAdd } = this.ui;
    if (partner !== this.shown) this.replace(partner);
    nameBg.active = quality.node.active = partner !== null;
    btnAdd.active = partner === null;
    if (!partner) return;
    const { qu, quLv } = qualityOf(partner);
    quality.Show(qu, quLv);
  }

  private replace(partner: Partner | null): void {
    this.shown = partner;
    // The old figure must go first, or two would stand on the same node.
    this.ui.partner.destroyAllChildren();
    if (!partner) return;
    this.ui.pName.text = GetItemName(partner.itemId);
    GetPartnerOrCoreSpine(partner.itemId, this.ui.partner);
  }
}
