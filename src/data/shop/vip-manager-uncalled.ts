import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import { type PaymentWindow, VipManager } from './vip-manager.ts';

type Product = RowOf<'TableVipCZ'>;

/** The language with its own currency. */
const SECOND_LANGUAGE = 2;
/** Text ids of a privilege's limit, by the days between two purchases. */
const LIMITS: Partial<Record<number, number>> = { 0: 3000057, 7: 3000053, 30: 3000055 };
/** Higher levels begin anew with another letter. */
const LAST_VIP = 25;

const productOf = (czId: number): Product | undefined => ResTablesConfig.Ins.getTableVipCZByCzId(czId);

const methods = {
  // Products that cost real money

  getCZTableByCZID: productOf,
  getVipCZTableByCZID: productOf,
  getVipCZTableByType: (czType: number): Product[] =>
    Object.values(ResTablesConfig.Ins.getTableByName('TableVipCZ')).filter((row) => row.czType === czType),
  /** Diamonds that a product gives. */
  getCZNum2: (czId: number): number => productOf(czId)?.czGet ?? 0,

  // Prices as text. Format 0 ends with the currency's name, 1 starts with its sign.

  isCZType: (kind: number): boolean => kind === ItemMajorType.RMB,
  isChangeCZShow: (): boolean => CONFIG.LanguageType === SECOND_LANGUAGE,
  getNum: (value: number, format: 0 | 1 = 0): string => (format === 0 ? `${value}元` : `￥ ${value}`),
  getDollarNum: (value: number): string => `$ ${value}`,
  /** Privileges have one price, from the beginning on. */
  getCATqNumByTqCZId(this: VipManager, tqId: number, format: 0 | 1 = 0): string {
    return this.getCATqNowNumByTqCZId(tqId, format);
  },

  // Privileges

  /** Diamonds that the product gives by which a privilege is paid. */
  getCATqNowNumByTqCZId2(this: VipManager, tqId: number): number {
    const [kind, product = 0] = ResTablesConfig.Ins.getTableTqShopObjById(tqId)?.pay ?? [];
    return kind === ItemMajorType.RMB ? this.getCZNum2(product) : 0;
  },
  getTqBuyLimitLab: (gap: number): string => (LIMITS[gap] ? textOf(LIMITS[gap]) : ''),
  /** Midnight of the day on which a privilege was bought; 0 for never. */
  getTqBuyTime(tqId: number): number {
    const bought = Number(APP.DATA.Role.getPrerogtiveData().get(tqId)?.l_buy ?? 0);
    if (!bought) return 0;
    const day = APP.TIME.Date(bought);
    return new Date(day.getFullYear(), day.getMonth(), day.getDate()).getTime() / 1000;
  },
  /** "v7", "sv1" */
  vipLvTxt: (isShort: boolean, level: number): string =>
    level > LAST_VIP ? `${isShort ? 'sv' : 'svip '}${level - LAST_VIP}` : `v${level}`,

  // Windows that change after a payment

  addWnd(this: VipManager, window: PaymentWindow): void {
    this.windows.add(window);
  },
  delWnd(this: VipManager, window: PaymentWindow): void {
    this.windows.delete(window);
  },
};

Object.assign(VipManager.prototype, methods);

type Methods = typeof methods;

declare module './vip-manager.ts' {
  interface VipManager extends Methods {}
}
