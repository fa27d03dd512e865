import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { DNAImprintConfig } from '../../tables/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import type { ImprintRecord } from '../../wire/records.ts';
import { Bag } from '../bag.ts';
import { by } from '../goods/sort-orders.ts';

/** An imprint, which gives a card a passive: `DNAImprintConfig` in `content/card-game/tables/bonds.ts`. */
export class DNAImprint {
  id = 0;
  uid = 0;
  /** The card that carries it, or 0. */
  ownerid = 0;
  cfg = new DNAImprintConfig();

  InitByServer({ baseid, id, knightid }: ImprintRecord): void {
    Object.assign(this, { id: baseid, uid: id, ownerid: knightid });
    this.cfg = DNAImprintConfig.Get(baseid) ?? new DNAImprintConfig();
  }
}

/** Imprints that no card carries come first; among them the most common. */
const ORDER = by<ReturnType<DNAImprintBag['GetAllList_AllTeam']>[number]>(
  ({ ownerId }) => Number(ownerId > 0),
  ({ Rare2 }) => Number(Rare2 === 1),
  ({ cfg }) => cfg.Rare,
  ({ cfg }) => -cfg.ordering,
  ({ id }) => id,
);

export class DNAImprintBag extends Bag<ImprintRecord, DNAImprint> {
  protected readonly type = DNAImprint;
  /** Rows of all imprints that the player has ever had. */
  private readonly known = new Set<number>();

  Listen(): void {
    hear(S2C('cultivate.GetMark'), this.applyUpdate);
  }

  override AddData(record: ImprintRecord): DNAImprint {
    this.known.add(record.baseid);
    return super.AddData(record);
  }

  /** The order of lists on screens. */
  get sorted() {
    return this.GetAllList_AllTeam().sort(ORDER);
  }

  GetDNA(uid: number): DNAImprint | undefined {
    return this.Get(uid);
  }

  GetCount(id: number): number {
    return this.Array.filter((imprint) => imprint.id === id).length;
  }

  GetAllList_AllTeam() {
    return this.Array.map(({ id, uid, cfg, ownerid }) => ({
      id,
      uid,
      cfg,
      ownerId: ownerid,
      num: 1,
      Rare2: ItemConfig.Get(id)?.Rare2 ?? 0,
    }));
  }

  override Clear(): void {
    super.Clear();
    this.known.clear();
  }

  // Not called in this client

  /** Like `AddData`, but ignores imprints that the player doesn't have. */
  UpdateDNA(record: ImprintRecord): void {
    if (this.Get(record.id)) this.AddData(record);
  }

  readonly isHave = (id: number): boolean => this.known.has(id);

  /** For lists that don't show which card carries an imprint. */
  GetFreeList() {
    return this.Array.map(({ id, uid, cfg }, i) => ({ id, uid, cfg, ownerId: 0, num: 1, uniqueId: i + 1 }));
  }
}

registerRecord('DNAImprintBag', DNAImprintBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    DNAImprintBag: DNAImprintBag;
  }
}
