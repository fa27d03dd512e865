import { ResTablesConfig } from '../../../config/ResTablesConfig.ts';
import { ItemMajorType } from '../../../core/enums/game.ts';
import { textOf } from '../../../ui/toolbox/texts.ts';
import { APP } from '../../ground/app.ts';

// What the channel's products and the privileges of the live game cost and bring.

const products = () => ResTablesConfig.Ins.getTableByName('TableVipCZ');
const privileges = () => ResTablesConfig.Ins.getTableByName('TableTqShop');

/** Diamonds that a product brings. */
export const getCZNum2 = (czId: number): number => products()[czId]?.czGet ?? 0;

/** The same of the product by which a privilege is paid. */
export function getCATqNowNumByTqCZId2(tqId: number): number {
  const [kind, product = 0] = privileges()[tqId]?.pay ?? [];
  return kind === ItemMajorType.RMB ? getCZNum2(product) : 0;
}

/** By the days after which it can be bought again. */
const LIMITS: Partial<Record<number, number>> = { 0: 3000057, 7: 3000053, 30: 3000055 };
export const getTqBuyLimitLab = (gap: number): string => (LIMITS[gap] ? textOf(LIMITS[gap]) : '');

/** Midnight before it was bought; 0 for never. */
export function getTqBuyTime(tqId: number): number {
  const bought = Number(APP.DATA.Role.getPrerogtiveData().get(tqId)?.l_buy ?? 0);
  if (!bought) return 0;
  const day = APP.TIME.Date(bought);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate()).getTime() / 1000;
}

/** "v7", and beyond the last rank "sv2". */
export const vipLvTxt = (level: number, isShort = true): string =>
  level > LAST ? `${isShort ? 'sv' : 'svip '}${level - LAST}` : `v${level}`;
const LAST = 25;
