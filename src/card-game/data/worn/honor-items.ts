import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { HonorItemConfig } from '../../tables/cards.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { type HeldItem, heldItems } from '../goods/items.ts';

/** Certificates for the honour levels of cards, and their pieces. They are ordinary items of the item bag. */
export class HonorItemBag {
  get Array(): HeldItem[] {
    return heldItems().filter(({ id }) => HonorItemConfig.Get(id));
  }

  GetCount(id: number): number {
    return HonorItemConfig.Get(id) ? APP.DATA.ItemBag.GetCount(id) : 0;
  }

  /** The pieces and items that can be broken down: pieces first, each from the most common up. */
  GetResolveList(): (HeldItem & { ownerId: 0 })[] {
    const pieces = heldItems(ItemMinorType.Piece_HonorItem).sort(
      (a, b) => a.cfg.Rare - b.cfg.Rare || a.num - b.num || a.id - b.id,
    );
    const whole = this.Array.sort((a, b) => a.cfg.Rare - b.cfg.Rare || a.id - b.id);
    return [...pieces, ...whole].map((item) => ({ ...item, ownerId: 0 }));
  }

  // Not called in this client

  /** Sets the count of an item that the player has. */
  Modify({ id, num }: { id: number; num: number }): void {
    const item = HonorItemConfig.Get(id) && APP.DATA.ItemBag.Dic.get(id);
    if (item) item.num = num;
  }
}

registerRecord('HonorItemBag', HonorItemBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    HonorItemBag: HonorItemBag;
  }
}
