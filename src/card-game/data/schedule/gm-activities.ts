import { groupBy } from '../../../config/table-index.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY, HOUR } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, C2S, hear, S2C } from '../../ground/requests.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { GMActivityType as Kind } from '../../tables/enums/shops.ts';
import type { GMActivityRecord, Pair } from '../../wire/records.ts';
import { isIn, leftOf, type TimeWindow, today } from './time-windows.ts';

/** An activity as the server has configured it. `info` differs by kind. */
interface Configured {
  // biome-ignore lint/suspicious/noExplicitAny: callers know the form of their kind
  info: any;
  isClose: boolean;
  act_id: number;
}

interface SkinPackage {
  id: number;
  /** 1: `openday` is a server day; otherwise it is a date. */
  timefunction: number;
  openday: number | string;
  /** Number of days. */
  lastday: number;
}

interface SkinSale {
  OpenTimeType: number;
  StartTime: number | string;
  EndTime: number | string;
  /** The discounted price in thousandths of the full one. */
  Sale: number;
  /** Number of skins that the player can buy at this price. */
  Time: number;
}

const windowOf = ({ TimeType, OpenTime, CloseTime }: Copy): TimeWindow => ({
  byDay: TimeType === 1,
  from: OpenTime,
  to: CloseTime,
  separator: '-',
  day: APP.TIME.GetServerOpenDay(),
});

interface Copy {
  TimeType: number;
  OpenTime: number | string;
  CloseTime: number | string;
}

const byActivity = ({ ActivityID }: { ActivityID: number }) => ActivityID;

/** Storage key: the server day on which the player has last seen a package. */
const SEEN = 'ShowSkinPackage';

/** Activities that the server configures while it runs, and the player's purchases in two of them. */
export class GMActivityManager {
  private readonly ActivityData = new Map<number, Configured>();
  private boughtPackages: Pair[] = [];
  /** Skins bought at a discount; null until the server has sent the number. */
  private discounted: number | null = null;

  Listen(): void {
    hear(S2C('cs.GmActivityNotify'), ({ acts }) => {
      for (const { kind, ...act } of acts) this.SetGMActivityData(kind, act);
    });
    hear(S2C('gmact.SkinPackageActGetBuyInfo'), ({ hasbuy }) => {
      if (hasbuy) this.boughtPackages = [...hasbuy].sort((a, b) => a.key - b.key);
    });
  }

  SetGMActivityData(kind: number, { act_id, act_info, is_close }: Omit<GMActivityRecord, 'kind'>): void {
    this.ActivityData.set(kind, { info: act_info, isClose: is_close, act_id });
    this.ModifySpecial(kind);
  }

  /** What else belongs to the setup of two kinds of activities. */
  ModifySpecial(kind: number): void {
    const set = this.ActivityData.get(kind);
    if (set && kind === Kind.DayDayRecharge) set.info = groupBy(set.info.reward, byActivity);
    if (kind === Kind.SkinDiscount) {
      ask(C2S('gmact.SkinSaleActInfo'), {}, ({ info }) => {
        this.discounted = info?.value ?? null;
      });
    }
  }

  GetGMActivityData(kind: number) {
    return this.ActivityData.get(kind)?.info;
  }

  GetGMActivityIsClose(kind: number): boolean {
    const isHidden =
      kind === Kind.SkinPackage && !APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Skin, true);
    return isHidden || (this.ActivityData.get(kind)?.isClose ?? true);
  }

  /** When the running entry of an activity ends, in seconds since 1970; 0 if none runs. */
  endOf(kind: number): number {
    const [running] = this.GetTheActivityInfo(kind) ?? [];
    return running ? APP.TIME.Now() + leftOf({ ...windowOf(running), day: today() }) : 0;
  }

  /** The running entry, and the hours until its end. For an entry by days, these are whole days. */
  GetTheActivityInfo(kind: number): [entry: Copy, hours: number] | null {
    const copies: Copy[] = this.GetGMActivityData(kind)?.copy ?? [];
    const running = copies.find((copy) => isIn(windowOf(copy)));
    if (!running) return null;
    if (running.TimeType === 1) {
      return [running, 24 * (Number(running.CloseTime) - APP.TIME.GetServerOpenDay())];
    }
    const left = leftOf(windowOf(running)) / HOUR;
    return [running, left >= 1 ? Math.floor(left) : left];
  }

  // --- Packages with skins

  GetSkinPackageCfg() {
    return this.GetGMActivityData(Kind.SkinPackage);
  }

  GetActiveSkinPackage(): SkinPackage[] {
    const packages: Record<string, SkinPackage> = this.GetSkinPackageCfg()?.skinpackageact ?? {};
    return Object.values(packages).sort((a, b) => a.id - b.id);
  }

  SkinPackageIsInTime(): boolean {
    return this.GetActiveSkin().length > 0;
  }

  GetActiveSkin(): SkinPackage[] {
    return this.GetActiveSkinPackage().filter((offer) => secondsOf(offer) > 0);
  }

  SkinPackageCanBuy(position?: number): boolean {
    if (position === undefined) return this.SkinPackageIsInTime();
    return this.boughtPackages[position]?.value === 0;
  }

  IsShowSkinPackageRedPoint(position: number, { id }: SkinPackage): boolean {
    return this.SkinPackageCanBuy(position) && today() > APP.PlayerPrefsManager.GetInt(SEEN + id, 0);
  }

  // --- Skins at a discount

  IsSkinDiscountInOpen(): [isOpen: true, sale: SkinSale] | [isOpen: false, sale?: undefined] {
    if (this.GetGMActivityIsClose(Kind.SkinDiscount)) return [false];
    const sales: SkinSale[] = this.GetGMActivityData(Kind.SkinDiscount)?.SkinSale ?? [];
    const sale = sales.find(({ OpenTimeType, StartTime, EndTime }) =>
      isIn({ byDay: OpenTimeType === 1, from: StartTime, to: EndTime }),
    );
    return sale ? [true, sale] : [false];
  }

  LeaveSkinDiscountCount(): [count: number, sale?: SkinSale] {
    const [isOpen, sale] = this.IsSkinDiscountInOpen();
    return isOpen && this.discounted !== null ? [sale.Time - this.discounted, sale] : [0];
  }

  GetSkinPrice(price: number): number {
    const [count, sale] = this.LeaveSkinDiscountCount();
    return count > 0 ? Math.ceil((price * sale!.Sale) / 1000) : price;
  }

  /** Counts a purchase. Only those paid with tickets have a discount. */
  BuySkinSuccess(currency: number): void {
    const [count] = this.LeaveSkinDiscountCount();
    if (!(count > 0 && currency === ItemIDEnum.Ticket)) return;
    this.discounted!++;
    // The last discounted purchase restores the prices
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  Clear(): void {
    this.ActivityData.clear();
    this.boughtPackages = [];
    this.discounted = null;
  }

  // Not called in this client

  /** Opening times of the small games. */
  GetMiniGamecfg(kind: number) {
    const { RedEnvelopeTime = [], Panasthenia = [] } = this.GetGMActivityData(kind) ?? {};
    if (kind === Kind.RedEnvelopeActivity) return [...RedEnvelopeTime];
    // biome-ignore lint/suspicious/noExplicitAny: as the server has set it up
    if (kind === Kind.Flop) return Panasthenia.map((game: any) => ({ ...game, Name: game.Name[2] }));
    return [];
  }

  /** Seconds until the sale ends; 0 if the package isn't on sale. */
  GetSkinPackageLeftTime(position: number): number {
    const offer = this.GetActiveSkinPackage()[position];
    return offer ? secondsOf(offer) : 0;
  }

  /** The package whose sale ends first. */
  MaxSkinPackageTime(): [seconds: number, id: number] | undefined {
    const [first] = this.GetActiveSkin()
      .map((offer): [number, number] => [secondsOf(offer), offer.id])
      .sort(([a], [b]) => a - b);
    return first;
  }

  SetSkinPackageBought(position: number): void {
    const entry = this.boughtPackages[position];
    if (entry) entry.value = 1;
  }

  /** Turns the red point off for today. */
  SetShowSkinPackageMark(position: number): void {
    const offer = this.GetActiveSkinPackage()[position];
    if (offer) APP.PlayerPrefsManager.SetInt(SEEN + offer.id, today());
  }
}

function secondsOf({ timefunction, openday, lastday }: SkinPackage): number {
  if (timefunction !== 1) {
    const start = APP.TIME.FormatTimeToTimeStamp(String(openday));
    const now = APP.TIME.Now();
    return now > start ? Math.max(0, start + lastday * DAY - now) : 0;
  }
  const daysAfter = Number(openday) + lastday - today() - 1;
  const isSold = today() >= Number(openday) && daysAfter >= 0;
  return isSold ? APP.TIME.GetTodayRemainTime(0) + DAY * daysAfter : 0;
}

registerRecord('GMActivityManager', GMActivityManager);

declare module '../../ground/app.ts' {
  interface CardRecords {
    GMActivityManager: GMActivityManager;
  }
}
