import type { Plain, RechargeItem } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { ActivityManager } from './activity-manager.ts';
import { ActComModule, type ChargeReward } from './activity-vo.ts';

/** Products that can be paid with money, by id. */
const products = new Map<number, Plain<RechargeItem>>();

const methods = {
  /** When the activity has opened. */
  getActivityStartDate(this: ActivityManager, actId: number): Date | undefined {
    const activity = this.getActInfoByActId(actId);
    return activity && APP.TIME.Date(activity.start);
  },

  /** The tiers of the first-payment offer, by `cr_id`. */
  getFirstPayData(this: ActivityManager): Record<number, ChargeReward> {
    return Object.fromEntries(this.getFirstPayDataArr().map((tier) => [tier.cr_id, tier]));
  },

  setRechargeItems(items: readonly Plain<RechargeItem>[]): void {
    for (const item of items) products.set(item.id ?? 0, item);
  },
  getRechargeItems: (id: number): Plain<RechargeItem> | undefined => products.get(id),

  /** Whether a privilege can be paid. */
  checkTqIsShowNowPay: (tqId: number): boolean => !!ResTablesConfig.Ins.getTableTqShopObjById(tqId),

  // Activities don't depend on others, and lead nowhere
  getActIsOpen: (_actId?: unknown): boolean => true,
  getJumpIdByActId: (_actId?: unknown): number => 0,
};

/** Whether the activity was set up by hand in the back office: all come from the tables. */
const ofActivities = { isGuanLiHouTai: (): boolean => false };

Object.assign(ActivityManager.prototype, methods);
Object.assign(ActComModule.prototype, ofActivities);

type Methods = typeof methods;
type OfActivities = typeof ofActivities;

declare module './activity-manager.ts' {
  interface ActivityManager extends Methods {}
}
declare module './activity-vo.ts' {
  interface ActComModule extends OfActivities {}
}
