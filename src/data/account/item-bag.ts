import type { Item, OpItem, Plain, S2C_GetItem } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges, requiredRow } from '../changes.ts';

export interface BagItem {
  id: number;
  /** 0 once the last one is used up. */
  num: number;
  /** 1 for a locked rune. */
  state: number;
  cfg: RowOf<'TableItem'>;
}

/** The player's items. `GetCount` also counts gems and equipment, which have bags of their own. */
export class ItemBag {
  /** By item id, in the order in which they were received. Used-up items stay, with `num` 0. */
  readonly Dic = new Map<number, BagItem>();

  get Array(): BagItem[] {
    return [...this.Dic.values()];
  }

  /** The runes that can be worn or merged: without those in the slots of the present plan. */
  get DisplayRunes(): ReadonlyMap<number, BagItem> {
    const worn = APP.Helper.GemHelper.GetInlayRunes();
    const runes = this.Array.filter(({ cfg }) => cfg.type === ItemMajorType.Rune);
    return new Map(
      runes.map((rune) => [rune.id, { ...rune, num: rune.num - Number(worn.includes(rune.id)) }]),
    );
  }

  SetData({ items = [] }: Plain<S2C_GetItem>): void {
    this.Clear();
    for (const item of items) if (!this.Dic.has(item.id ?? 0)) this.AddData(item);
  }

  OpData(changes: Plain<OpItem>): void {
    applyChanges(
      changes,
      (item) => this.AddData(item),
      (id) => Object.assign(this.Dic.get(id) ?? {}, { num: 0, state: 0 }),
    );
    EventManager.TriggerListener(EventType.OnBagChanged);
  }

  AddData({ id = 0, num = 0, state = 0 }: Plain<Item>): BagItem | null {
    const held = this.Dic.get(id);
    const cfg = held?.cfg ?? requiredRow('TableItem', id);
    if (!cfg) return null;
    if (cfg.type === ItemMajorType.Rune) {
      cfg.slot = ResTablesConfig.Ins.getTableByName('TableRune')[id]?.slot ?? 0;
    }
    const item = Object.assign(held ?? {}, { id, num, state, cfg });
    this.Dic.set(id, item);
    return item;
  }

  /** The owned number of any item. Gems in the present plan don't count. */
  GetCount(itemId: number): number {
    const { GemsBag, EquipmentBag } = APP.DATA;
    switch (ResTablesConfig.Ins.getItemData(itemId)?.type) {
      case ItemMajorType.Gem:
        return GemsBag.DisplayDic.get(itemId)?.num ?? 0;
      case ItemMajorType.Equip:
        return [...EquipmentBag.Dic.values()].reduce(
          (sum, piece) => sum + (piece.id === itemId ? piece.num : 0),
          0,
        );
      default:
        return this.Dic.get(itemId)?.num ?? 0;
    }
  }

  GetItemsByType(type: number): BagItem[] {
    return this.Array.filter(({ num, cfg }) => num > 0 && cfg.type === type);
  }

  /** Runes that aren't worn, sorted by id. */
  GetDisplayRune(): BagItem[] {
    return [...this.DisplayRunes.values()].filter(({ num }) => num > 0).sort((a, b) => a.id - b.id);
  }

  Clear(): void {
    this.Dic.clear();
  }

  // Not called in this client

  /**
   * The present amount of something that recovers by one per interval (in milliseconds). `current` is the last known
   * amount, and `fullTime` (in seconds) is when it reaches its maximum.
   */
  GetRecoverInfo(current: number, fullTime: number, [interval, maximum]: [number, number]): number {
    const left = Math.floor(fullTime - APP.TIME.Now());
    if (current >= maximum || left <= 0) return current;
    return Math.max(0, maximum - Math.ceil(left / (interval / 1000)));
  }
}
