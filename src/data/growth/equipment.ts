import type { Plain, S2C_EquipQualityUp, Equipment as WireEquipment } from '../../codec/index.ts';
import type { Equip } from '../../config/equip.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { requiredRow } from '../changes.ts';

/**
 * Storage key, set when the player has opened the quality upgrade through a red point. Then the red point stays off.
 */
export const QUALITY_UP_SEEN = 'equip_quality_up_red_lighted';

/** A piece of equipment, worn or in the bag. Strengthening belongs to the part of the body, not to the piece. */
export class Equipment implements Equip {
  num = 1;
  quality = 1;
  /** Steps within the quality. */
  level = 0;
  /** Element whose damage each unlocked place raises, by place from 1. */
  attrs: Record<number, number> = {};

  private constructor(
    /** Item id. `uniqueId` distinguishes pieces of the same item. */
    readonly id: number,
    readonly uniqueId: number,
    /** Extended by the part (1 to 6). */
    readonly cfg: RowOf<'TableItem'>,
  ) {}

  /** Null if the tables don't contain the item. */
  static make(wire: Plain<WireEquipment>): Equipment | null {
    const { id: uniqueId = 0, base_id = 0 } = wire;
    const row = requiredRow('TableEquip', base_id);
    const cfg = row && requiredRow('TableItem', base_id);
    if (!cfg) return null;
    cfg.part = row.part;
    const piece = new Equipment(base_id, uniqueId, cfg);
    piece.InitByServer(wire);
    return piece;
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

  // Not called in this client

  static copy(piece: Equipment): Equipment {
    return Object.assign(new Equipment(piece.id, piece.uniqueId, piece.cfg), piece);
  }
}
