import { APP } from '../ground/app.ts';
import type { Amount } from '../rules/goods.ts';
import { FastGet } from './ways.ts';

/** Whether the player has enough. If not, he is led to what is missing. */
export function canPay(costs: readonly Amount[]): boolean {
  const missing = costs.find(([item, count]) => APP.DATA.ItemBag.GetCount(item) < count);
  if (missing) FastGet(missing[0]);
  return !missing;
}
