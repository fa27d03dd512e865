import type { Item, OpJewell, Plain, S2C_GetJewell } from '../../codec/index.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges, requiredRow } from '../changes.ts';

/** A stack of equal gems. */
export interface Gem {
  id: number;
  num: number;
  locked: boolean;
  /** New since the player last looked at it. */
  newGet: boolean;
  /** Extended by the gem's part and attributes. */
  cfg: RowOf<'TableItem'>;
}

/** The player's gems, including those in the equipment, as each plan can use all of them. */
export class GemsBag {
  /** By item id, in the order in which they were received. */
  readonly Dic = new Map<number, Gem>();
  private readonly free = new Map<number, Gem>();
  /** The gems or the plans have changed since `free` was computed. */
  RefreshFlag = true;
  private countedPlan: number | null = null;

  get Array(): Gem[] {
    return [...this.Dic.values()];
  }

  /** The gems that can be used: without those in the present plan. */
  get DisplayDic(): ReadonlyMap<number, Gem> {
    this.CheckRefreshDisplay();
    return this.free;
  }

  /** Gems that aren't used in the present plan, sorted by id. */
  GetDisplayGemList(): Gem[] {
    return [...this.DisplayDic.values()].filter(({ num }) => num > 0).sort((a, b) => a.id - b.id);
  }

  Get(id: number): Gem | null {
    return this.Dic.get(id) ?? null;
  }

  SetData({ items = [] }: Plain<S2C_GetJewell>): void {
    this.Clear();
    for (const item of items) this.put(item, false);
  }

  OpData(changes: Plain<OpJewell>): void {
    applyChanges(
      changes,
      (item) => this.put(item, !this.Dic.has(item.id ?? 0)),
      (id) => this.Dic.delete(id),
    );
    this.RefreshFlag = true;
    EventManager.TriggerListener(EventType.OnBagChanged);
  }

  /** Marks a gem as seen. */
  UpdateNewGetFlag(id: number): void {
    for (const gem of [this.Dic.get(id), this.free.get(id)]) if (gem) gem.newGet = false;
  }

  Clear(): void {
    this.Dic.clear();
    this.free.clear();
    this.countedPlan = null;
    this.RefreshFlag = true;
  }

  private put({ id = 0, num = 0, state }: Plain<Item>, newGet: boolean): void {
    const row = requiredRow('TableGem', id);
    const cfg = row && requiredRow('TableItem', id);
    if (!cfg) return;
    Object.assign(cfg, { part: row.part, attr: row.attr });
    this.Dic.set(id, { id, num, locked: state === 1, newGet, cfg });
  }

  /** Counts the free gems again if that is necessary, and returns whether it was. */
  CheckRefreshDisplay(): boolean {
    const plan = APP.DATA.PetData.GetCharacter()?.schPid ?? null;
    if (!this.RefreshFlag && plan === this.countedPlan) return false;
    this.free.clear();
    for (const [id, gem] of this.Dic) this.free.set(id, { ...gem });
    for (const id of APP.Helper.GemHelper.GetInlayGems()) {
      const gem = this.free.get(id);
      if (gem) gem.num--;
    }
    this.countedPlan = plan;
    this.RefreshFlag = false;
    return true;
  }
}
