// The player's records of the card game. A record is a class in a file of its own that ends with `keep`: it
// subscribes to the server's messages in `Listen`, and screens find it as `APP.DATA.Name`. Derived values are
// computed when they are read, not when a message arrives, so the order of the first messages doesn't matter.
// `attributeCache` keeps expensive ones.
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges, type Changes } from '../../data/changes.ts';
import type { ListUpdate } from '../wire/records.ts';
import { dropAttributeCaches } from './attribute-cache.ts';

interface Piece<Wire> {
  InitByServer(record: Wire): void;
}

/** The player's things of one kind by id, in the order of their arrival. */
export abstract class Bag<Wire extends object, T extends Piece<Wire>> {
  readonly Dic = new Map<number, T>();
  protected abstract readonly type: new () => T;

  get Array(): T[] {
    return [...this.Dic.values()];
  }

  /** Applies a message with either all records or the changed ones. */
  readonly applyUpdate = (update: ListUpdate<Wire>): void => {
    if (update.all) this.SetData(update.all);
    else this.OpData(update);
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

  /** Updates a known record in place, as screens keep references to it. */
  AddData(record: Wire): T {
    const id = this.idOf(record);
    const piece = this.Dic.get(id) ?? new this.type();
    piece.InitByServer(record);
    this.Dic.set(id, piece);
    dropAttributeCaches();
    return piece;
  }

  RemoveData(id: number): void {
    this.Dic.delete(id);
    dropAttributeCaches();
  }

  Get(id: number): T | undefined {
    return this.Dic.get(id);
  }

  Clear(): void {
    this.Dic.clear();
    dropAttributeCaches();
  }

  protected idOf(record: Wire): number {
    return (record as { id: number }).id;
  }
}
