import type { OpItem, Plain, S2C_GetItem } from '../../codec/index.ts';

export class ItemBag {
  SetData(_: Plain<S2C_GetItem>): void {}
  OpData(_: Plain<OpItem>): void {}
  /** How many of an item the player holds. */
  GetCount(_itemId: number): number {
    return 0;
  }
  Clear(): void {}
}
