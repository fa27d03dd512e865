import { APP } from '../../core/app.ts';

/** Whether the player has enough of an item. If not, a toast names it. */
export function canPay(itemId: number, count: number): boolean {
  const isEnough = APP.DATA.ItemBag.GetCount(itemId) >= count;
  if (!isEnough) APP.Tips.ShowItemNotEnough(itemId);
  return isEnough;
}
