import { APP } from '../core/app.ts';

/** As tables write costs. */
export type Cost = readonly [type: number, item: number, count: number];

/** Whether the player holds all of it. What costs nothing is covered. */
export function isCovered(costs: readonly Cost[]): boolean {
  return costs.every(([, item, count]) => APP.DATA.ItemBag.GetCount(item) >= count);
}
