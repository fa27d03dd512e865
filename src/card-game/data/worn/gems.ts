import { GemLockType } from '../../../core/enums/game.ts';
import { APP } from '../../ground/app.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import type { WornGem } from '../../rules/card.ts';
import { GemConfig } from '../../tables/goods.ts';
import type { FeatureGemRecord, GemRecord, Pair } from '../../wire/records.ts';
import { Bag } from '../bag.ts';

/** Lies in a card's fifth slot: its talents light up when the other four match it. */
export class FeatureGem {
  uniqueID = 0;
  baseID = 0;
  locked_User = GemLockType.unLock;
  /** A programme needs it. */
  locked_Programme = false;
  /** The card that wears it, or 0. */
  knightid = 0;

  InitByServer({ id, baseid, locked, programmelocked, knightid }: FeatureGemRecord): void {
    Object.assign(this, {
      uniqueID: id,
      baseID: baseid,
      locked_User: locked,
      locked_Programme: programmelocked,
      knightid,
    });
  }

  IsLock(): boolean {
    return this.locked_User === GemLockType.Lock;
  }

  /** Marked for breaking down. */
  IsAbandon(): boolean {
    return this.locked_User === GemLockType.Abandon;
  }

  get isFree(): boolean {
    return !this.knightid;
  }

  get canBeResolved(): boolean {
    return this.isFree && !this.IsLock() && !this.locked_Programme;
  }

  // Not called in this client

  readonly IsUnLock = (): boolean => this.locked_User === GemLockType.unLock;
}

export class CardGem extends FeatureGem {
  level = 0;
  exp = 0;
  /** Its drawn entries: the place, from 1, and the row of the entry. */
  prob: Pair[] = [];
  cfg = new GemConfig();

  override InitByServer(record: GemRecord): void {
    super.InitByServer(record);
    const { baseid, level, exp, prob } = record;
    Object.assign(this, { level, exp, prob });
    this.cfg = GemConfig.Get(baseid) ?? new GemConfig();
  }

  /** As the rules take it. */
  get worn(): WornGem {
    return { id: this.baseID, level: this.level, entries: this.prob };
  }
}

/** What both bags of gems can be asked. */
abstract class GemBag<Wire extends FeatureGemRecord, T extends FeatureGem> extends Bag<Wire, T> {
  HaveFreeGem(): boolean {
    return this.Array.some(({ isFree }) => isFree);
  }

  GetResolveList(): T[] {
    return this.Array.filter(({ canBeResolved }) => canBeResolved);
  }

  // Not called in this client

  readonly IsHaveTheArms = (id: number): boolean => this.Dic.has(id);
}

/** Not the live game's bag, which holds gems in stacks. */
export class CardGems extends GemBag<GemRecord, CardGem> {
  protected readonly type = CardGem;

  /** One push tells of all three bags. */
  Listen(): void {
    hear(S2C('cultivate.GetGems'), ({ gems, features, programmes }) => {
      if (gems) this.take(gems);
      if (features) APP.DATA.FeatureGemsBag.take(features);
      if (programmes) APP.DATA.GemProgrammeBag.take(programmes);
    });
  }
}

export class FeatureGemsBag extends GemBag<FeatureGemRecord, FeatureGem> {
  protected readonly type = FeatureGem;
}

keep('CardGems', CardGems);
keep('FeatureGemsBag', FeatureGemsBag);

declare module '../../ground/app.ts' {
  interface CardSlots {
    CardGems: CardGems;
    FeatureGemsBag: FeatureGemsBag;
  }
}
