import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { C2S, hear, load, S2C } from '../../ground/requests.ts';
import { areSeasonPoolsOpen, type SeasonDraws, type SeasonPool } from '../../rules/draws.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { Plan } from '../../toolbox/plan.ts';
import type { DrawInfo, PoolRecord } from '../../wire/draws.ts';
import type { Pair } from '../../wire/records.ts';
import { isIn, openingId, type TimeWindow, today } from '../schedule/time-windows.ts';

/** Storage keys for the start time of a limited-time pool that the player has opened. */
const SEEN: Readonly<Record<DrawType, string>> = {
  [DrawType.card]: '',
  [DrawType.exclusice]: 'ACT_Core_',
};

/**
 * The player's draws: counts and wishes of each pool as the server sends them, and the limited-time pools. Prices,
 * chances and guarantees: `src/card-game/rules/draws.ts`.
 */
export class DrawCard {
  info: DrawInfo | null = null;
  /** Server day on which the counts arrived. */
  infoDay = 0;
  /** The tab of the draws that was open last. */
  BIZIndex = 0;
  private redCardSkin = 0;
  /** Wishes that the server hasn't answered yet, by pool. */
  private readonly wished = new Map<string, Plan<readonly Pair[] | null>>();

  Listen(): void {
    hear(S2C('cultivate.DrawCardInfo'), (info) => {
      this.info = info;
      this.infoDay = today();
      EventManager.TriggerListener(EventType.OnCardPoolDataChange);
    });
  }

  Begin(): void {
    this.SyncServerData();
  }

  /** Loads the state of all pools. */
  SyncServerData(): void {
    load(C2S('cultivate.DrawCardInfo'));
  }

  /** The limited-time pools that the server has configured. */
  get GMData(): SeasonDraws | undefined {
    return APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.DrawCard);
  }

  readonly recordOf = (type: DrawType, kind: number, id: number): PoolRecord => {
    const records = (type === DrawType.card ? this.info?.girldraw : this.info?.excludraw) ?? [];
    const found = records.find(({ gachaid, drawid }) => gachaid === kind && drawid === id);
    return found ?? { gachaid: kind, drawid: id, curRound: 0, total: 0 };
  };

  /** The player's wishes for a pool, also those that are still on their way to the server. */
  wishesOf(type: DrawType, kind: number, id: number): readonly Pair[] {
    const { hopegirls = [] } = this.recordOf(type, kind, id);
    return this.wished.get(`${type} ${kind} ${id}`)?.over(hopegirls) ?? hopegirls;
  }

  /**
   * Shows new wishes. Call the result when the server has answered, also after a refusal. It is null if the same wishes
   * are already on their way: the second half of a double tap.
   */
  changeWishes(type: DrawType, kind: number, id: number, wishes: readonly Pair[]): (() => void) | null {
    const key = `${type} ${kind} ${id}`;
    const plan = this.wished.get(key) ?? new Plan<readonly Pair[] | null>();
    this.wished.set(key, plan);
    if (JSON.stringify(plan.over(null)) === JSON.stringify(wishes)) return null;
    const answered = plan.move(wishes);
    EventManager.TriggerListener(EventType.OnCardPoolDataChange);
    return () => {
      answered();
      EventManager.TriggerListener(EventType.OnCardPoolDataChange);
    };
  }

  /** The shared counts of all pools with the same `SpecialPool`. */
  countOf(type: DrawType, special: number): { curRound: number; total: number } {
    const isOfCards = type === DrawType.card;
    const rounds = (isOfCards ? this.info?.girl_num : this.info?.exclu_num) ?? [];
    const totals = (isOfCards ? this.info?.girl_total : this.info?.exclu_total) ?? [];
    return {
      curRound: rounds.find(({ key }) => key === special)?.value ?? 0,
      total: totals.find(({ key }) => key === special)?.value ?? 0,
    };
  }

  /** Draws of cards from all pools. */
  get allDraws(): number {
    return (this.info?.girldraw ?? []).reduce((sum, { total }) => sum + total, 0);
  }

  /** Limited-time pools that are open now, by id. */
  seasonPools(type: DrawType): SeasonPool[] {
    const pools = (type === DrawType.card ? this.GMData?.OnlyDraw : this.GMData?.OnlyWeapon) ?? [];
    return pools.filter(isOpen).sort((a, b) => a.ID - b.ID);
  }

  /** When a pool closes: year, month (January is 0), day, hour, minute and second. Empty for an unknown time type. */
  GetOverTime({ OpenTimeType, CloseTime }: SeasonPool): number[] {
    if (OpenTimeType === 2) {
      const parts = String(CloseTime).split('|').map(Number);
      return Array.from({ length: 6 }, (_, i) => parts[i] ?? 0);
    }
    if (OpenTimeType !== 1) return [];
    const end = APP.TIME.Date(APP.TIME.GetServerOpenTimeZeroTime() + DAY * (Number(CloseTime) - 1));
    return [
      end.getFullYear(),
      end.getMonth(),
      end.getDate(),
      end.getHours(),
      end.getMinutes(),
      end.getSeconds(),
    ];
  }

  // --- Red points of limited-time pools that the player hasn't opened yet

  ActPoolNeedShowRedot(type: DrawType, id: number): boolean {
    const pool = this.seasonPools(type).find(({ ID }) => ID === id);
    return (
      pool !== undefined && APP.PlayerPrefsManager.GetInt(SEEN[type] + id, 0) !== openingId(windowOf(pool))
    );
  }

  AllActPoolNeedShowRedot(type: DrawType): boolean {
    return this.seasonPools(type).some(({ ID }) => this.ActPoolNeedShowRedot(type, ID));
  }

  SetActPoolRedot(type: DrawType, id: number): void {
    const pool = this.seasonPools(type).find(({ ID }) => ID === id);
    if (pool) APP.PlayerPrefsManager.SetInt(SEEN[type] + id, openingId(windowOf(pool)));
  }

  // --- The offer of a skin for a rare card that was just drawn

  CacheRedCard(ids: readonly number[]): void {
    this.redCardSkin = ids.findLast((id) => CharacterConfig.Get(id)?.Rarity2 === 1) ?? this.redCardSkin;
  }

  IsPopSkinSell(): boolean {
    return APP.DATA.CardWardrobe.runningSales().some(({ baseid }) => baseid === this.redCardSkin);
  }

  /** The card to offer a skin for; 0 after the first call. */
  GetSkinSellId(): number {
    const card = this.redCardSkin;
    this.redCardSkin = 0;
    return card;
  }

  // --- Not called in this client

  /** Pools without a red point, by kind; limited-time pools by id. Undefined after `ClearCard`. */
  notShowRedot: Record<number, boolean> | undefined = {};
  /** The tab of the pools of cores that was open last. */
  currentCorePoolIndex = 0;

  SetNotShowRedot(pool: number): void {
    this.notShowRedot = { ...this.notShowRedot, [pool]: true };
  }

  GetShowRedot(pool: number): boolean {
    return this.notShowRedot !== undefined && !this.notShowRedot[pool];
  }

  SetSelectBIZ(tab: number): void {
    this.BIZIndex = tab;
  }

  ClearTemp(): void {
    this.BIZIndex = 0;
  }

  SetCoreSelectIndex(tab: number): void {
    this.currentCorePoolIndex = tab;
  }

  /** Drops the counts and wishes of all pools until the server sends them again. */
  ClearCard(): void {
    this.info = null;
    this.notShowRedot = undefined;
  }
}

function isOpen(pool: SeasonPool): boolean {
  const { OpenCondition, OpenParam1, OpenParam2 } = pool;
  return (
    areSeasonPoolsOpen(APP.TIME.GetServerOpenDay_ByTwelve()) &&
    APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2) &&
    isIn(windowOf(pool))
  );
}

const windowOf = ({ OpenTimeType, OpenTime, CloseTime }: SeasonPool): TimeWindow => ({
  byDay: OpenTimeType === 1,
  from: OpenTime,
  to: CloseTime,
  separator: '|',
});

registerRecord('CardDraws', DrawCard);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardDraws: DrawCard;
  }
}
