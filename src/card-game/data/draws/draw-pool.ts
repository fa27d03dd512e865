import { APP } from '../../ground/app.ts';
import { isGoalOf, type Pool, type PoolRow, poolOf, priceOf, type SeasonPool } from '../../rules/draws.ts';
import { SpecialRuleConfig } from '../../tables/draws.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import type { PoolRecord } from '../../wire/draws.ts';

/** What a pool promises next. */
export interface Guarantee {
  /** Draws until then: 1 is the next one. */
  left: number;
  /** One of the rarest, not just a golden one. */
  isRare: boolean;
}

type Row = PoolRow & { name: string; SuperHopeNum?: number; Autoresolutonrarity?: number };

/** A pool of cards or of cores with the player's counts and wishes. */
export class DrawPool {
  constructor(
    readonly type: DrawType,
    /** `DrawCardType`; of cores 1 is the common pool and 2 the shining one. */
    readonly kind: number,
    readonly id: number,
    private readonly pool: Pool,
    readonly record: PoolRecord,
    /** Pools of one special number count together. */
    private readonly count: { curRound: number; total: number },
  ) {}

  get row(): Row {
    return this.pool.row as Row;
  }

  get isOfCards(): boolean {
    return this.type === DrawType.card;
  }

  /** All that can be drawn, in the order of the tables. */
  get prizes() {
    return this.pool.prizes;
  }

  /** In thousandths, or in ten-thousandths for the lasting pools of cores. */
  get chances(): ReadonlyMap<number, number> {
    return this.pool.chances;
  }

  get wishes(): number[] {
    return (this.record.hopegirls ?? []).map(({ value }) => value).filter(Boolean);
  }

  /** Whom a pool is open for that has no wishes. */
  get featured(): number[] {
    return (this.row as Partial<SeasonPool>).UpGirlID ?? [];
  }

  get total(): number {
    return this.count.total;
  }

  /** The first time, some pools keep their word earlier. */
  get guarantee(): Guarantee | null {
    const { Guaranteed, SpecialPool } = this.row;
    const first = SpecialPool ? SpecialRuleConfig.Get(1, SpecialPool) : undefined;
    const untilFirst = (first?.GuaranteedTips ?? 0) - this.count.total;
    if (untilFirst > 0) return { left: untilFirst, isRare: first!.GuaranteedRarityTips === 1 };
    const isGoal = isGoalOf(this.pool, this.type, this.kind, APP.DATA.CardDraws.GMData);
    const isRare = this.prizes.filter(isGoal).every((prize) => prize.isRare);
    return Guaranteed ? { left: Math.max(1, Guaranteed - this.count.curRound), isRare } : null;
  }

  priceOf(count: number) {
    return priceOf(this.row, count, APP.DATA.ItemBag.GetCount(this.row.CostItemID[0]!));
  }
}

/** Nothing when there is no such pool. */
export function findDrawPool(type: DrawType, kind: number, id: number): DrawPool | undefined {
  const { GMData, recordOf, specials } = APP.DATA.CardDraws;
  const pool = poolOf(type, kind, id, GMData);
  if (!pool) return undefined;
  const record = recordOf(type, kind, id);
  const { SpecialPool } = pool.row;
  return new DrawPool(type, kind, id, pool, record, SpecialPool ? specials(type, SpecialPool) : record);
}
