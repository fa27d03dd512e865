import { ResTablesConfig } from '../../../config/res-tables-config.ts';
import { ItemMajorType } from '../../../core/enums/game.ts';
import { textOf } from '../../../ui/toolbox/texts.ts';
import { APP } from '../../ground/app.ts';

// Not called in this client: prices of the channel's products and of the live game's privileges.

const products = () => ResTablesConfig.Ins.getTableByName('TableVipCZ');
const privileges = () => ResTablesConfig.Ins.getTableByName('TableTqShop');

/** Diamonds that a product gives. */
export const getCZNum2 = (czId: number): number => products()[czId]?.czGet ?? 0;

/** Diamonds that the product gives by which a privilege is paid. */
export function getCATqNowNumByTqCZId2(tqId: number): number {
  const [kind, product = 0] = privileges()[tqId]?.pay ?? [];
  return kind === ItemMajorType.RMB ? getCZNum2(product) : 0;
}

/** Text ids of a privilege's limit, by the days between two purchases. */
const LIMITS: Partial<Record<number, number>> = { 0: 3000057, 7: 3000053, 30: 3000055 };
export const getTqBuyLimitLab = (gap: number): string => (LIMITS[gap] ? textOf(LIMITS[gap]) : '');

/** Midnight of the day on which a privilege was bought; 0 for never. */
export function getTqBuyTime(tqId: number): number {
  const bought = Number(APP.DATA.Role.getPrerogtiveData().get(tqId)?.l_buy ?? 0);
  if (!bought) return 0;
  const day = APP.TIME.Date(bought);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate()).getTime() / 1000;
}

/** "v7"; levels above 25 begin anew as "sv1". */
export const vipLvTxt = (level: number, isShort = true): string =>
  level > LAST_VIP ? `${isShort ? 'sv' : 'svip '}${level - LAST_VIP}` : `v${level}`;
const LAST_VIP = 25;
