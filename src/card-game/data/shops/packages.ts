import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { toast } from '../../../net/feedback.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import { isOnSale, timesBought } from '../../rules/shops.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { PackageConfig, SeriesDayPackageConfig } from '../../tables/shops.ts';
import { canPay } from '../../toolbox/paying.ts';
import type { Gained } from '../../wire/records.ts';
import type { PurchaseCount } from '../../wire/shops.ts';
import { hasUnseen, markSeen } from '../player/seen.ts';

type Plain = InstanceType<typeof PackageConfig>;
type OfDay = InstanceType<typeof SeriesDayPackageConfig>;
export type Package = Plain & Partial<OfDay>;

/** How often a package can be bought: without a limit, a number of times in each cycle, or a number of times in all. */
export enum PurchaseLimit {
  None = 0,
  PerCycle = 1,
  Ever = 2,
}

/** In days. Later ends aren't shown. */
const SOON = 60;
/** Storage key of the packages that the player has seen. */
const SEEN = 'prefs_shop_gift_reddot';

/**
 * Packages of several items. In a series, one package follows another. Limits, and when they start again:
 * `server/card-game/shops/packages.ts`.
 */
export class CardPackages {
  private bought = new Map<number, PurchaseCount>();

  Listen(): void {
    hear(S2C('recharge.SendPackageInfoNotify'), (message) => {
      this.bought = new Map(message.package.map((each) => [each.id, each]));
      EventManager.TriggerListener(EventType.OnGiftBought);
    });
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
    const day = APP.TIME.GetServerOpenDay();
    return this.ofEvents.some((row) => isOnSale(row, day));
  }

  /** Seconds until the last package of a page closes; 0 if that takes longer than `SOON` days. */
  timeLeft(page: number): number {
    const day = APP.TIME.GetServerOpenDay();
    const ends = this.GetAllPackageCfg()
      .filter(({ PackagePage }) => PackagePage === page)
      .map(({ CloseTime }) => Number(CloseTime) - day - 1);
    const days = Math.max(-1, ...ends);
    return days < 0 || days > SOON ? 0 : DAY * days + APP.TIME.GetTodayRemainTime(0);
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

  /** Packages on sale now. A series shows the first one that isn't sold out. */
  GetAllPackageCfg(): Package[] {
    const day = APP.TIME.GetServerOpenDay();
    const { ConditionHelper } = APP.Helper;
    return this.all.filter((row) => {
      const { SeriesID, PreCondition, ShowType, ShowParam1, ShowParam2 } = row;
      if (PreCondition && !this.IssellOut(PreCondition)) return false;
      if (SeriesID && this.IssellOut(row.PackageID) && !this.isLast(row)) return false;
      if (!ConditionHelper.IsCompositeConditionEnough(ShowType, ShowParam1, ShowParam2)) return false;
      return isOnSale(row, day);
    });
  }

  private isLast({ PackageID }: Package): boolean {
    return !this.all.some(({ PreCondition }) => PreCondition === PackageID);
  }

  /** `done` gets the package's content. */
  BuyPackage(id: number, isdays: boolean, done: (award: Gained[]) => void, count = 1): void {
    const row = this.GetAllPackageCfg().find(({ PackageID }) => PackageID === id);
    if (!row) toast(word('gift_expired'));
    else if (canPay([[row.CostItemID, row.CostItemNum * count]]))
      askWithRetry(C2S('recharge.BuyPackage'), { id, isdays, count }, ({ award }) => done(award));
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

registerRecord('CardPackages', CardPackages);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardPackages: CardPackages;
  }
}
