import type { Plain, UintMap } from '../codec/index.ts';
import type { Equipment } from '../data/index.ts';
import { APP, at, BagUnit, GetGemMiniIcon$, ImageChange, madeOf, Node, Sprite } from '../ui/index.ts';

/** Another player's equipment on one part. */
export interface Worn {
  piece?: Equipment;
  /** The level of the part, not of the piece. */
  level?: number;
  /** By slot, from 1. */
  gems?: Plain<UintMap>[];
}

/** One part of another player's equipment. A tap opens its details. */
export class OtherEquipSlot extends madeOf({
  cell: at('item/BagUnit', Node),
  part: ImageChange,
  gems: at('gemSlots/', [Sprite]),
}) {
  private readonly unit = new BagUnit();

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
