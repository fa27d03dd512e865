import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { tinted } from '../../../ui/toolbox/tones.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import type { Amount } from '../../rules/goods.ts';
import { endOfSale, isOnSale, timesBought } from '../../rules/shops.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { PackageConfig, SeriesDayPackageConfig } from '../../tables/shops.ts';
import { confirmPurchase } from '../../toolbox/buying.ts';
import type { Gained } from '../../wire/records.ts';
import type { PurchaseCount } from '../../wire/shops.ts';
import { eventTime } from '../events/event-time.ts';
import { hasUnseen, markSeen } from '../player/seen.ts';

type Plain = InstanceType<typeof PackageConfig> & { OpenTimeType?: number };
type OfDay = InstanceType<typeof SeriesDayPackageConfig>;
export type Package = Plain & Partial<OfDay>;

/** How often a package can be bought: without a limit, a number of times in each cycle, or a number of times in all. */
export enum PurchaseLimit {
  None = 0,
  PerCycle = 1,
  Ever = 2,
}

/** Colour of a package's name in questions. */
const NAME_COLOR = 0xff3b3b;
/** In days. Later ends aren't shown. */
const SOON = 60;
/** Storage key of the packages that the player has seen. */
const SEEN = 'prefs_shop_gift_reddot';

/**
 * Packages of several items. In a series, one package follows another. Limits, and when they start again:
 * `server/card-game/shops/packages.ts`.
 */
export class CardPackages {
  bought: ReadonlyMap<number, PurchaseCount> = new Map<number, PurchaseCount>();

  Listen(): void {
    hear(S2C('recharge.SendPackageInfoNotify'), (message) => this.OnSendPackageInfoNotify(message));
  }

  OnSendPackageInfoNotify(message?: { package: readonly PurchaseCount[] }): void {
    this.bought = new Map((message?.package ?? []).map((each) => [each.id, each]));
    EventManager.TriggerListener(EventType.OnGiftBought);
  }

  private get all(): Package[] {
    const ofDays = SeriesDayPackageConfig.rows() as Package[];
    return [...PackageConfig.rows(), ...ofDays, ...this.ofEvents].filter(({ IsShow }) => IsShow !== 0);
  }

  /** Packages that the server has configured for a limited time. */
  private get ofEvents(): Package[] {
    const { P = [], SeriesDayPackage = [] } =
      APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.ShopGift) ?? {};
    return [...P, ...SeriesDayPackage];
  }

  IsActPackageSell(): boolean {
    return this.ofEvents.some((row) => isOnSale(row, eventTime()));
  }

  /** Seconds until the last package of a page closes; 0 if that takes longer than `SOON` days. */
  timeLeft(page: number): number {
    const rows = this.GetAllPackageCfg().filter(({ PackagePage }) => PackagePage === page);
    const left = rows.map((row) => this.saleLeft(row));
    return left.includes(0) ? 0 : Math.max(0, ...left);
  }

  /** Seconds until a package's sale ends; 0 if that takes longer than `SOON` days. */
  saleLeft(row: Package): number {
    const left = endOfSale(row, eventTime()) - APP.TIME.Now();
    return left < 0 || left > SOON * DAY ? 0 : left;
  }

  /** Whether the next sale of the same package begins when this one ends. */
  isSoldAgain({ PackageID, CloseTime }: Package): boolean {
    return this.all.some((next) => next.PackageID === PackageID && next.OpenTime === CloseTime);
  }

  GetShopPackageInfo(id: number): Package | undefined {
    return this.all.find(({ PackageID }) => PackageID === id);
  }

  GetBuyCount(id: number): number {
    return timesBought(this.bought.get(id), APP.TIME.Now());
  }

  /** When the purchases of a package are reset; 0 for never. */
  endOf(id: number): number {
    return this.GetBuyCount(id) ? this.bought.get(id)!.flushtime : 0;
  }

  /** How many the player can still buy; null without a limit. */
  leftOf({ PackageID, PurchaseLimit: limit, LimitValue2 }: Package): number | null {
    return limit === PurchaseLimit.None ? null : Math.max(0, LimitValue2 - this.GetBuyCount(PackageID));
  }

  IssellOut(id: number): boolean {
    const row = this.GetShopPackageInfo(id);
    return row !== undefined && this.leftOf(row) === 0;
  }

  /** Packages on sale now. */
  GetAllPackageCfg(): Package[] {
    const now = eventTime();
    return this.all.filter((row) => isUnlocked(row) && this.isItsTurn(row) && isOnSale(row, now));
  }

  /**
   * A series shows the first package that isn't sold out. Once all are, or while the next one is locked, it shows a sold
   * out one: the first.
   */
  private isItsTurn({ PackageID, SeriesID, PreCondition }: Package): boolean {
    if (PreCondition && !this.IssellOut(PreCondition)) return false;
    if (!SeriesID || !this.IssellOut(PackageID)) return true;
    return !PreCondition && (!this.SeriesNextGiftsUnlock(PackageID) || this.SeriesGiftsSellout(SeriesID));
  }

  SeriesGiftsSellout(series: number): boolean {
    return this.all.every(({ SeriesID, PackageID }) => SeriesID !== series || this.IssellOut(PackageID));
  }

  /** Whether the package that follows this one can be shown. */
  SeriesNextGiftsUnlock(id: number): boolean {
    const next = this.all.find(({ PreCondition }) => PreCondition === id);
    return next !== undefined && isUnlocked(next);
  }

  /** Buys packages after a question with their price. `done` gets their content. */
  BuyPackage(id: number, isdays: boolean, done: (award: Gained[]) => void, count = 1): void {
    const find = () => this.GetAllPackageCfg().find(({ PackageID }) => PackageID === id);
    const price = (): Amount | undefined => {
      const row = find();
      return row && [row.CostItemID, row.CostItemNum * count];
    };
    const buy = () =>
      askWithRetry(C2S('recharge.BuyPackage'), { id, isdays, count }, ({ award }) => done(award));
    if (price()?.[1] === 0) buy();
    else confirmPurchase({ goods: `${tinted(find()?.PackageName ?? '', NAME_COLOR)}*${count}`, price, buy });
  }

  // --- Red point for packages that the player hasn't seen

  private get announced(): number[] {
    return this.GetAllPackageCfg()
      .filter((row) => row.RedPoint === 1 && this.leftOf(row) !== 0)
      .map(({ PackageID }) => PackageID);
  }

  HaveNewGift(): boolean {
    return hasUnseen(SEEN, this.announced);
  }

  SaveNewGift(): void {
    markSeen(SEEN, this.announced);
  }
}

const isUnlocked = ({ ShowType, ShowParam1, ShowParam2 }: Package): boolean =>
  APP.Helper.ConditionHelper.IsCompositeConditionEnough(ShowType, ShowParam1, ShowParam2);

registerRecord('CardPackages', CardPackages);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardPackages: CardPackages;
  }
}
