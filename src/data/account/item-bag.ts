import type { Item, OpItem, Plain, S2C_GetItem } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges, knownRow } from '../changes.ts';

export interface BagItem {
  id: number;
  /** 0 once the last one is gone. */
  num: number;
  /** A rune with 1 is locked. */
  state: number;
  cfg: RowOf<'TableItem'>;
}

/** What the player holds in stacks, and the place to ask for the count of any item. */
export class ItemBag {
  /** What was held once stays, with 0. */
  Dic = new Map<number, BagItem>();
  /** The same as they came. */
  Array: BagItem[] = [];
  /** The runes as lists offer them: without those in the slots of the character's plan. */
  DisplayRunes = new Map<number, BagItem>();
  /** The plan that they were counted for; null when they have to be counted anew. */
  private countedPlan: number | null = null;

  SetData({ items = [] }: Plain<S2C_GetItem>): void {
    this.Clear();
    for (const item of items) if (!this.Dic.has(item.id ?? 0)) this.AddData(item);
  }

  OpData(changes: Plain<OpItem>): void {
    const remove = (id: number) => {
      for (const item of [this.Dic.get(id), this.DisplayRunes.get(id)]) {
        if (item) Object.assign(item, { num: 0, state: 0 });
      }
    };
    applyChanges(changes, (item) => this.AddData(item), remove);
    EventManager.TriggerListener(EventType.OnBagChanged);
  }

  AddData({ id = 0, num = 0, state = 0 }: Plain<Item>): BagItem | null {
    const held = this.Dic.get(id);
    if (!held) return this.create(id, num, state);
    const shown = this.DisplayRunes.get(id);
    // As many as before are in slots.
    if (shown) Object.assign(shown, { num: num - (held.num - shown.num), state });
    return Object.assign(held, { num, state });
  }

  /** Gems and equipment have bags of their own; a gem counts without those inlaid in the plan in use. */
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

  /** The free runes by their ids. Whoever has just changed what is worn passes `force`. */
  GetDisplayRune(force = false): BagItem[] {
    const plan = APP.DATA.PetData.GetCharacter()?.slotPos ?? 0;
    if (force || plan !== this.countedPlan) this.countFreeRunes(plan);
    return [...this.DisplayRunes.values()].filter(({ num }) => num > 0).sort((a, b) => a.id - b.id);
  }

  /**
   * What has grown back of something with `current` left: it grows by one in each interval (milliseconds)
   * and is at its maximum at `fullTime` (seconds).
   */
  GetRecoverInfo(current: number, fullTime: number, [interval, maximum]: [number, number]): number {
    const left = Math.floor(fullTime - APP.TIME.Now());
    if (current >= maximum || left <= 0) return current;
    return Math.max(0, maximum - Math.ceil(left / (interval / 1000)));
  }

  Clear(): void {
    Object.assign(this, new ItemBag());
  }

  private create(id: number, num: number, state: number): BagItem | null {
    const cfg = knownRow('TableItem', id);
    if (!cfg) return null;
    const item: BagItem = { id, num, state, cfg };
    if (cfg.type === ItemMajorType.Rune) {
      cfg.slot = ResTablesConfig.Ins.getTableByName('TableRune')[id]?.slot ?? 0;
      this.DisplayRunes.set(id, { ...item });
    }
    this.Dic.set(id, item);
    this.Array.push(item);
    return item;
  }

  private countFreeRunes(plan: number): void {
    for (const [id, shown] of this.DisplayRunes) shown.num = this.Dic.get(id)!.num;
    for (const id of APP.Helper.GemHelper.GetInlayRunes()) {
      const shown = this.DisplayRunes.get(id);
      if (shown) shown.num--;
    }
    this.countedPlan = plan;
  }
}
