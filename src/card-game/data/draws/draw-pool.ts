import { APP } from '../../ground/app.ts';
import { askEachWithRetry, C2S } from '../../ground/requests.ts';
import {
  doWishesCount,
  type FirstGuarantee,
  firstGuarantees,
  isGoalOf,
  type Odds,
  oddsOf,
  type Pool,
  type PoolRow,
  poolOf,
  priceOf,
  type SeasonPool,
  type WishRule,
  wishRuleOf,
} from '../../rules/draws.ts';
import { DrawCardType, DrawType, RACES, Rarity } from '../../tables/enums/cards.ts';
import type { PoolRecord } from '../../wire/draws.ts';
import type { Pair } from '../../wire/records.ts';
import { hasUnseen, markSeen } from '../player/seen.ts';

/** The next guaranteed prize of a pool. */
export interface Guarantee {
  /** Draws left: 1 means the next draw. */
  left: number;
  /** The lowest rarity that can come. */
  rarity: number;
  /** Whether the prize is of the rarest class, above gold. */
  isRare: boolean;
}

type Row = PoolRow & { name: string };

/**
 * A pool of cards or cores, with the player's counts and wishes. Prices, chances and guarantees:
 * `src/card-game/rules/draws.ts`.
 */
export class DrawPool {
  constructor(
    readonly type: DrawType,
    /** `DrawCardType`; for cores 1 is the common pool and 2 the shining one. */
    readonly kind: number,
    readonly id: number,
    private readonly pool: Pool,
  ) {}

  private get record(): PoolRecord {
    return APP.DATA.CardDraws.recordOf(this.type, this.kind, this.id);
  }

  /** Pools with the same `SpecialPool` share their counts. */
  private get count(): { curRound: number; total: number } {
    const { SpecialPool } = this.row;
    return SpecialPool ? APP.DATA.CardDraws.countOf(this.type, SpecialPool) : this.record;
  }

  get row(): Row {
    return this.pool.row as Row;
  }

  /** Only limited-time pools can be closed. */
  get isOpen(): boolean {
    const { type, kind, id } = this;
    return kind !== DrawCardType.ActPool || APP.DATA.CardDraws.seasonPools(type).some(({ ID }) => ID === id);
  }

  get isOfCards(): boolean {
    return this.type === DrawType.card;
  }

  /** All prizes, in the order of the tables. */
  get prizes() {
    return this.pool.prizes;
  }

  /**
   * Prizes with a higher chance. The normal pool uses the wishes of all race pools; a limited-time pool without
   * wishes has a list of its own.
   */
  get wishes(): number[] {
    const { type, kind, id, row } = this;
    const { CardDraws } = APP.DATA;
    if (kind === DrawCardType.ActPool && !row.HopeNum) return (row as Row & SeasonPool).UpGirlID;
    const isOfAll = type === DrawType.card && kind === DrawCardType.Normal;
    const wishes = isOfAll
      ? RACES.flatMap((race) => CardDraws.wishesOf(type, DrawCardType.RacePool, race))
      : CardDraws.wishesOf(type, kind, id);
    return wishes.map(({ value }) => value).filter(Boolean);
  }

  get wishRule(): WishRule {
    return wishRuleOf(this.type, this.kind, this.pool);
  }

  /** Whether a wish can make a prize more likely. Not so if the pool has only one prize of each rank. */
  get canWishesCount(): boolean {
    return this.candidates.some((id) => doWishesCount(this.pool, [id]));
  }

  /** Whether the chances are as without wishes, as all prizes of a rank are wished. */
  get areWishesVain(): boolean {
    return this.wishes.length > 0 && !doWishesCount(this.pool, this.wishes);
  }

  private get wishKey(): string {
    return `wishes_${this.type}_${this.kind}_${this.id}`;
  }

  /** Whether the wish list offers prizes that the player hasn't looked at. */
  get hasNewCandidates(): boolean {
    return hasUnseen(this.wishKey, this.candidates);
  }

  seeCandidates(): void {
    markSeen(this.wishKey, this.candidates);
  }

  private get candidates(): number[] {
    return this.wishRule.candidates.map(({ id }) => id);
  }

  /**
   * The slots of wishes. Those of cards count from 0, those of cores from 1. The rarest cores have slots of their own
   * after the others, except in limited-time pools.
   */
  private slotsOf(ids: readonly number[]): Pair[] {
    if (this.isOfCards) return ids.map((value, key) => ({ key, value }));
    const { candidates, others } = this.wishRule;
    const isRare = (id: number) => candidates.some((prize) => prize.id === id && prize.isRare);
    const rare = this.kind === DrawCardType.ActPool ? [] : ids.filter(isRare);
    const common = ids.filter((id) => !rare.includes(id));
    return [
      ...common.map((value, i) => ({ key: 1 + i, value })),
      ...rare.map((value, i) => ({ key: 1 + others + i, value })),
    ];
  }

  /**
   * Sends the player's wishes, which show at once. `done` runs after the reply, or at once if the same wishes are
   * already on their way.
   */
  wish(ids: readonly number[], done?: () => void): void {
    const baseid = this.slotsOf(ids);
    const { type, kind, id } = this;
    const answered = APP.DATA.CardDraws.changeWishes(type, kind, id, baseid);
    if (!answered) {
      done?.();
      return;
    }
    const body = { baseid, drawtype: type, gachaid: kind, drawid: id };
    askEachWithRetry(C2S('cultivate.ChooseDrawHope'), body, () => done?.(), answered);
  }

  get odds(): Odds[] {
    return oddsOf(this.pool, this.wishes);
  }

  /** Draws since the last guaranteed prize. */
  get curRound(): number {
    return this.count.curRound;
  }

  get total(): number {
    return this.count.total;
  }

  /** One-time guarantees that are still to come. */
  get firstGuarantees(): FirstGuarantee[] {
    const { total } = this;
    return firstGuarantees(this.pool, this.type, this.kind).filter(({ draws }) => draws > total);
  }

  /** The next guaranteed prize. A one-time guarantee comes before the regular one. */
  get guarantee(): Guarantee | null {
    const { Guaranteed } = this.row;
    const [first] = this.firstGuarantees;
    if (first) return { ...first, left: first.draws - this.total };
    const isGoal = isGoalOf(this.pool, this.type, this.kind, APP.DATA.CardDraws.GMData);
    const isRare = this.prizes.filter(isGoal).every((prize) => prize.isRare);
    return Guaranteed ? { left: Math.max(1, Guaranteed - this.curRound), isRare, rarity: Rarity.Gold } : null;
  }

  priceOf(count: number) {
    return priceOf(this.row, count, APP.DATA.ItemBag.GetCount(this.row.CostItemID[0]!));
  }
}

/** undefined if there is no such pool. */
export function findDrawPool(type: DrawType, kind: number, id: number): DrawPool | undefined {
  const pool = poolOf(type, kind, id, APP.DATA.CardDraws.GMData);
  return pool && new DrawPool(type, kind, id, pool);
}
