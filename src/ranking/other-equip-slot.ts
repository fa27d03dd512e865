import type { Plain, UintMap } from '../codec/index.ts';
import type { Equipment } from '../data/growth/equipment.ts';
import {
  APP,
  at,
  BagUnit,
  type Bound,
  bindParts,
  GetGemMiniIcon$,
  ImageChange,
  Node,
  type Report,
  Sprite,
} from '../ui/index.ts';

const PARTS = { cell: at('item/BagUnit', Node), part: ImageChange, gems: at('gemSlots/', [Sprite]) };

/** What somebody wears on one part. */
export interface Worn {
  piece?: Equipment;
  /** Belongs to the part. */
  level?: number;
  /** By their places, from 1. */
  gems?: Plain<UintMap>[];
}

/** One part of another player's equipment: a tap tells more of it. */
export class OtherEquipSlot {
  private readonly unit = new BagUnit();

  static make(node: Node, report: Report): OtherEquipSlot {
    return new OtherEquipSlot(bindParts(node, PARTS, report));
  }

  private constructor(private readonly ui: Bound<typeof PARTS>) {}

  Show(part: number, { piece, level = 0, gems = [] }: Worn): void {
    const { cell, gems: places } = this.ui;
    this.ui.part.ShowImage(part);
    this.unit.data = piece ?? null;
    this.unit.BindTrans(cell, piece && (() => APP.BIZ.Additive('BIZGemInlay', 0, false, piece, gems, level)));
    this.unit.SetNumActive(false);
    if (level && piece) this.unit.SetLevel(level);
    places.forEach((sprite, i) => {
      GetGemMiniIcon$(sprite, gems.find(({ k }) => k === i + 1)?.v);
    });
  }
}
