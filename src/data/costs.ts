import { APP } from '../core/app.ts';

/** As tables write costs. */
export type Cost = readonly [type: number, item: number, count: number];

/** Whether the player holds all of it. What costs nothing is covered. */
export function isCovered(costs: readonly Cost[]): boolean {
  return costs.every(([, item, count]) => APP.DATA.ItemBag.GetCount(item) >= count);
}

/** Whether the player can pay one of two prices. Many things have no second one: then it is no gift. */
export function isEitherCovered(first: readonly Cost[], second: readonly Cost[]): boolean {
  return isCovered(first) || (second.length > 0 && isCovered(second));
}
