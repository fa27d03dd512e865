import { confirm } from '../../net/feedback.ts';
import { GetItemName } from '../../ui/toolbox/names.ts';
import { APP } from '../ground/app.ts';
import { toast } from '../ground/toast.ts';
import { word } from '../ground/words.ts';
import type { Amount } from '../rules/goods.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { SkinConfig } from '../tables/goods.ts';
import type { Gained } from '../wire/records.ts';
import { GetColoredName } from './names.ts';
import { canPay } from './paying.ts';

interface Purchase {
  /** What is bought, or its name if it isn't an item. */
  goods: readonly Gained[] | string;
  /** The present price; undefined once the offer is over. */
  price(): Amount | undefined;
  buy(): void;
}

/** Whether something costs real money, or can be bought for it: tickets and diamonds. */
export const isDear = (item: number): boolean => item === ItemIDEnum.Gem || item === ItemIDEnum.Ticket;

/**
 * Buys after a question with the price. If the price changes while the question is open, it asks again. Use it for
 * every button that spends diamonds or tickets with one tap:
 *
 *     confirmPurchase({ goods: [{ value: skin, size: 1 }], price: () => priceOf(offer), buy: () => askWithRetry(…) });
 */
export function confirmPurchase(purchase: Purchase): void {
  const { goods, price, buy } = purchase;
  const asked = price();
  if (!asked) {
    toast(word('gift_expired'));
    return;
  }
  if (!canPay([asked])) return;
  const [item, count] = asked;
  const items = typeof goods === 'string' ? [] : goods;
  const names = items.map(({ value, size }) => GetColoredName(value) + (size > 1 ? `×${size}` : ''));
  const owner = items.map(({ value }) => absentOwner(value)).find(Boolean);
  const warning = owner ? word('skin_without_card', owner) : '';
  confirm(warning + word('issurebuy', count, GetItemName(item), names.join('、') || String(goods)), () => {
    const now = price();
    if (now?.[0] === item && now[1] === count) buy();
    else confirmPurchase(purchase);
  });
}

/** For a skin: the name of its card, if the player doesn't have it. */
function absentOwner(id: number): string | undefined {
  const { GirlID } = SkinConfig.Get(id) ?? {};
  return GirlID && !APP.DATA.CardBag.IsHaveTheHero(GirlID) ? CharacterConfig.Get(GirlID)?.name : undefined;
}
