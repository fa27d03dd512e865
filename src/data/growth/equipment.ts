import type { Plain, S2C_EquipQualityUp, Equipment as WireEquipment } from '../../codec/index.ts';
import type { Equip } from '../../config/equip.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { knownRow } from '../changes.ts';

/** Kept on the device once the player has followed a red point to a better quality: from then on none leads there. */
export const QUALITY_UP_SEEN = 'equip_quality_up_red_lighted';

/** One piece, worn or in the bag. Strengthening belongs to the part that wears it, not to the piece. */
export class Equipment implements Equip {
  num = 1;
  quality = 1;
  /** Within the quality. */
  level = 0;
  /** The kind of damage that each open place raises, by the places from 1. */
  attrs: Record<number, number> = {};

  private constructor(
    /** The item; `uniqueId` tells pieces of one item apart. */
    readonly id: number,
    readonly uniqueId: number,
    /** With its part, 1 to 6. */
    readonly cfg: RowOf<'TableItem'>,
  ) {}

  /** Null for a piece that the tables don't know. */
  static make(wire: Plain<WireEquipment>): Equipment | null {
    const { id: uniqueId = 0, base_id = 0 } = wire;
    const row = knownRow('TableEquip', base_id);
    const cfg = row && knownRow('TableItem', base_id);
    if (!cfg) return null;
    cfg.part = row.part;
    const piece = new Equipment(base_id, uniqueId, cfg);
    piece.InitByServer(wire);
    return piece;
  }

  static copy(piece: Equipment): Equipment {
    return Object.assign(new Equipment(piece.id, piece.uniqueId, piece.cfg), piece);
  }

  InitByServer({ num = 1, quality = 1, lv = 0, attrkey = [] }: Plain<WireEquipment>): void {
    Object.assign(this, { num, quality, level: lv, attrs: {} });
    this.addAttributes(attrkey);
  }

  UpdateQualityInfo({ quality, lv, attrkey = [] }: Plain<S2C_EquipQualityUp>): void {
    this.quality = quality ?? this.quality;
    this.level = lv ?? this.level;
    this.addAttributes(attrkey);
  }

  private addAttributes(pairs: { k?: number; v?: number }[]): void {
    for (const { k = 0, v = 0 } of pairs) this.attrs[k] = v;
  }
}
