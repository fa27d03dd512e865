// Whether the player can afford something. If he can't, the screen says what is missing (`ShowItemNotEnough` in
// `src/ui/tips/biz-tips.ts`), and the server refuses (`spend` in `server/features/goods.ts`).

import { APP } from '../core/app.ts';

/** A price, as tables write it. */
export type Cost = readonly [type: number, item: number, count: number];

/** Whether the player owns all items of a price. An empty price is always covered. */
export function isCovered(costs: readonly Cost[]): boolean {
  return costs.every(([, item, count]) => APP.DATA.ItemBag.GetCount(item) >= count);
}

/** Whether the player can pay one of two prices. An empty second price means that there is none. */
export function isEitherCovered(first: readonly Cost[], second: readonly Cost[]): boolean {
  return isCovered(first) || (second.length > 0 && isCovered(second));
}
