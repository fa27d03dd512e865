import { GemLockType } from '../../../core/enums/game.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import type { WornGem } from '../../rules/card.ts';
import { GemConfig } from '../../tables/goods.ts';
import type { FeatureGemRecord, GemRecord, Pair } from '../../wire/records.ts';
import { Bag } from '../bag.ts';

/** The gem in a card's fifth slot. Its talents count while the gems in the other four slots match its pattern. */
export class FeatureGem {
  uniqueID = 0;
  baseID = 0;
  locked_User = GemLockType.unLock;
  /** A gem plan contains it, so it can't be broken down. */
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

  /** The player has marked it for breaking down. */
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
  /** Its random entries: `key` is the place, from 1, and `value` the row of the entry. */
  prob: Pair[] = [];
  cfg = new GemConfig();

  override InitByServer(record: GemRecord): void {
    super.InitByServer(record);
    const { baseid, level, exp, prob } = record;
    Object.assign(this, { level, exp, prob });
    this.cfg = GemConfig.Get(baseid) ?? new GemConfig();
  }

  /** The gem as the functions of `rules` take it. */
  get worn(): WornGem {
    return { id: this.baseID, level: this.level, entries: this.prob };
  }
}

/** What the bags of gems and of feature gems have in common. */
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

/**
 * The cards' gems, one record each. The live game's bag holds gems in stacks. Prices and levels:
 * `src/card-game/rules/gems.ts`.
 */
export class CardGems extends GemBag<GemRecord, CardGem> {
  protected readonly type = CardGem;

  /** One push carries the changes of three bags: gems, feature gems and gem plans. */
  Listen(): void {
    hear(S2C('cultivate.GetGems'), ({ gems, features, programmes }) => {
      if (gems) this.applyUpdate(gems);
      if (features) APP.DATA.FeatureGemsBag.applyUpdate(features);
      if (programmes) APP.DATA.GemProgrammeBag.applyUpdate(programmes);
    });
  }
}

export class FeatureGemsBag extends GemBag<FeatureGemRecord, FeatureGem> {
  protected readonly type = FeatureGem;
}

registerRecord('CardGems', CardGems);
registerRecord('FeatureGemsBag', FeatureGemsBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardGems: CardGems;
    FeatureGemsBag: FeatureGemsBag;
  }
}
