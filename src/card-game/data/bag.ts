// The player's records of the card game. A new one is a class in a file of its own that ends with `keep`: it hears the
// server in `Listen`, and screens find it as `APP.DATA.Name`. Nothing here is worked out when a message comes, but when
// somebody asks: so it doesn't matter what the server tells first. What depends on several records and takes its time is
// remembered by `untilGrowth`.
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges, type Changes } from '../../data/changes.ts';
import type { Told } from '../wire/records.ts';
import { somethingHasGrown } from './growth.ts';

interface Piece<Wire> {
  InitByServer(record: Wire): void;
}

/** The player's things of one kind by their ids, in the order in which they came. */
export abstract class Bag<Wire extends object, T extends Piece<Wire>> {
  readonly Dic = new Map<number, T>();
  protected abstract readonly type: new () => T;

  get Array(): T[] {
    return [...this.Dic.values()];
  }

  /** What a push tells: everything, or what has changed. */
  readonly take = (told: Told<Wire>): void => {
    if (told.all) this.SetData(told.all);
    else this.OpData(told);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  };

  SetData(records: readonly Wire[] = []): void {
    const known = new Map(this.Dic);
    this.Clear();
    for (const record of records) {
      const piece = known.get(this.idOf(record));
      if (piece) this.Dic.set(this.idOf(record), piece);
      this.AddData(record);
    }
  }

  OpData(changes: Changes<Wire>): void {
    applyChanges(
      changes,
      (record) => this.AddData(record),
      (id) => this.RemoveData(id),
    );
  }

  /** What is there already stays the same object: screens hold it. */
  AddData(record: Wire): T {
    const id = this.idOf(record);
    const piece = this.Dic.get(id) ?? new this.type();
    piece.InitByServer(record);
    this.Dic.set(id, piece);
    somethingHasGrown();
    return piece;
  }

  RemoveData(id: number): void {
    this.Dic.delete(id);
    somethingHasGrown();
  }

  Get(id: number): T | undefined {
    return this.Dic.get(id);
  }

  Clear(): void {
    this.Dic.clear();
    somethingHasGrown();
  }

  protected idOf(record: Wire): number {
    return (record as { id: number }).id;
  }
}
