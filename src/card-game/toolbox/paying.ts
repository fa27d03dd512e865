import { APP } from '../ground/app.ts';
import { toast } from '../ground/toast.ts';
import { word } from '../ground/words.ts';
import type { Amount } from '../rules/goods.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { FastGet } from './navigation.ts';

/**
 * Whether the player can pay. If not, opens the source of the first missing item.
 *
 *     if (canPay([[ItemIDEnum.Gem, 50]])) askWithRetry(C2S('cultivate.DrawCard'), { drawtype: 1, count: 1 });
 */
export function canPay(costs: readonly Amount[]): boolean {
  const missing = costs.find(([item, count]) => APP.DATA.ItemBag.GetCount(item) < count);
  if (missing) FastGet(missing[0]);
  return !missing;
}

/**
 * How often the player can pay a price, up to `most`. At least 1, so that the button stays usable and `canPay` opens
 * the source of what is missing.
 */
export function affordableTimes([item, count]: Amount, most: number): number {
  return Math.max(1, Math.min(most, Math.floor(APP.DATA.ItemBag.GetCount(item) / count)));
}

/** Shows that there are too few coins, and opens their source. */
export function openCoinSource(): void {
  toast(word('coin_num_0'));
  FastGet(ItemIDEnum.Coin);
}
