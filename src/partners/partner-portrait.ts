import {
  type Bound,
  bindParts,
  GetItemIcon$,
  GetItemName,
  GetQualityBg$,
  Label,
  type Node,
  type Report,
  Sprite,
} from '../ui/index.ts';
import type { Partner } from './partner.ts';
import { QualityPlate } from './quality-plate.ts';

const PARTS = { qualityBg: Sprite, icon: Sprite, pName: Label, quality: QualityPlate };

/** A partner's picture with its name, as it is or will be with a quality. */
export class PartnerPortrait {
  static make(node: Node, report: Report): PartnerPortrait {
    return new PartnerPortrait(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {}

  Show({ itemId }: Partner, quality: number, step: number): void {
    const { icon, qualityBg, pName, quality: plate } = this.ui;
    GetItemIcon$(itemId, null, icon);
    GetQualityBg$(quality, qualityBg);
    pName.text = GetItemName(itemId);
    plate.Show(quality, step);
  }
}
