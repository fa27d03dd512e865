/*
 * Reads VIP privileges both ways through `privilegeOf`: which rank first grants one, and which
 * ones a rank grants.
 */
import type { VipPrivilege } from '../tables/enums/shops.ts';
import { VIPConfig } from '../tables/shops.ts';
import { counts, privilegeOf } from './ranks.ts';

/** Returned when no rank has the privilege. */
const NONE = 16;

/**
 * Rows are searched in table order, so the first match counts.
 */
export const getTeQuanMinLvByType = (type: VipPrivilege): number =>
  VIPConfig.rows().find(({ Level }) => privilegeOf(Level, type) > 0)?.Level ?? NONE;

export const getAllBuff = (vip: number): { type: VipPrivilege; count: number }[] =>
  Object.keys(counts)
    .map((type) => ({ type: Number(type), count: privilegeOf(vip, Number(type)) }))
    .filter(({ count }) => count > 0);
