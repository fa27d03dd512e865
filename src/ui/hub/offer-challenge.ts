import { confirm, toast } from '../../net/feedback.ts';
import { GetItemName } from '../toolbox/names.ts';
import { canPay } from '../toolbox/paying.ts';
import { textOf } from '../toolbox/texts.ts';

const ALL_BOUGHT = 10745; // 今日购买次数已用光
const ASK = 10746; // 是否花费{0}x{1}购买一次挑战次数？

/** The price of a further challenge on the same day, as long as fewer than `limit` have been bought. */
export interface ChallengePrice {
  limit: number;
  itemId: number;
  count: number;
}

/** Parses "1_15_999999_50;3_15_999999_100": the first costs 50 diamonds, the second and third cost 100. */
export function challengePrices(text: string): ChallengePrice[] {
  return text.split(';').map((entry) => {
    const [limit = 0, , itemId = 0, count = 0] = entry.split('_').map(Number);
    return { limit, itemId, count };
  });
}

/**
 * Asks whether to buy one more challenge at today's price. Prices and limits: `content/tables/system/parameters.ts`.
 * Calls `buy` if the player agrees and can pay.
 */
export function offerChallenge(prices: readonly ChallengePrice[], bought: number, buy: () => void): void {
  const price = prices.find(({ limit }) => limit > bought);
  if (!price) {
    toast(ALL_BOUGHT, 1);
    return;
  }
  const { itemId, count } = price;
  confirm(textOf(ASK, GetItemName(itemId), count), () => {
    if (canPay(itemId, count)) buy();
  });
}
