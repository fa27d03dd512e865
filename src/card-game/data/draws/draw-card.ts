import { APP } from '../../ground/app.ts';
import { ask, C2S } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import type { SeasonDraws, SeasonPool } from '../../rules/draws.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import type { DrawResult, PoolRecord } from '../../wire/draws.ts';
import type { Pair } from '../../wire/records.ts';
import { isIn } from '../schedule/time-windows.ts';

interface Count {
  curRound: number;
  total: number;
}

/** How often the player has drawn from each pool, and whom he wishes for. */
export class DrawCard {
  private readonly records = new Map<string, PoolRecord>();
  private readonly counts = new Map<string, Count>();
  /** The page on which the player has left the draws. */
  BIZIndex = 0;

  /** The pools that the server has set up for a while. */
  get GMData(): SeasonDraws | undefined {
    return APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.DrawCard);
  }

  Begin(): void {
    this.SyncServerData();
  }

  /** Peoples' pools open and close with the day. */
  SyncServerData(done?: () => void): void {
    ask(C2S('cultivate.DrawCardInfo'), {}, (info) => {
      const { card, exclusice } = DrawType;
      for (const record of info.girldraw) this.keep(card, record);
      for (const record of info.excludraw) this.keep(exclusice, record);
      this.keepCounts(card, info.girl_num, info.girl_total);
      this.keepCounts(exclusice, info.exclu_num, info.exclu_total);
      done?.();
    });
  }

  /** What the server tells of one pool, whole. */
  keep(type: DrawType, record: PoolRecord): void {
    this.records.set(keyOf(type, record.gachaid, record.drawid), record);
  }

  private keepCounts(type: DrawType, rounds: readonly Pair[], totals: readonly Pair[]): void {
    for (const { key, value } of rounds) this.specials(type, key).curRound = value;
    for (const { key, value } of totals) this.specials(type, key).total = value;
  }

  readonly recordOf = (type: DrawType, gachaid: number, drawid: number): PoolRecord => {
    const key = keyOf(type, gachaid, drawid);
    const found = this.records.get(key) ?? { gachaid, drawid, curRound: 0, total: 0 };
    this.records.set(key, found);
    return found;
  };

  /** The common count of all pools with a special number. */
  readonly specials = (type: DrawType, special: number): Count => {
    const key = `${type} ${special}`;
    const found = this.counts.get(key) ?? { curRound: 0, total: 0 };
    this.counts.set(key, found);
    return found;
  };

  /** A draw's reply tells the counts by which the guarantee goes. */
  noteDraw(type: DrawType, record: PoolRecord, special: number, draws: number, result: DrawResult): void {
    const { curRound, total } = result;
    if (!special) {
      Object.assign(record, { curRound, total });
      return;
    }
    Object.assign(this.specials(type, special), { curRound, total });
    record.curRound += draws;
    record.total += draws;
  }

  /** Those that are open now, the oldest first. */
  seasonPools(type: DrawType): SeasonPool[] {
    const pools = (type === DrawType.card ? this.GMData?.OnlyDraw : this.GMData?.OnlyWeapon) ?? [];
    return pools.filter(isOpen).sort((a, b) => a.ID - b.ID);
  }
}

const keyOf = (type: DrawType, kind: number, id: number) => `${type} ${kind} ${id}`;

function isOpen(pool: SeasonPool): boolean {
  const { OpenTimeType, OpenTime, CloseTime, OpenCondition, OpenParam1, OpenParam2 } = pool;
  const day = APP.TIME.GetServerOpenDay_ByTwelve();
  return (
    APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2) &&
    isIn({ byDay: OpenTimeType === 1, from: OpenTime, to: CloseTime, separator: '|', day })
  );
}

keep('CardDraws', DrawCard);

declare module '../../ground/app.ts' {
  interface CardSlots {
    CardDraws: DrawCard;
  }
}
