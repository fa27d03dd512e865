import { confirm, toast } from '../../net/feedback.ts';
import { GetItemName } from '../toolbox/names.ts';
import { canPay } from '../toolbox/paying.ts';
import { textOf } from '../toolbox/texts.ts';

const ALL_BOUGHT = 10745;
const ASK = 10746;

/** What further challenges of a day cost, until so many were bought. */
export interface ChallengePrice {
  limit: number;
  itemId: number;
  count: number;
}

/** "1_15_999999_50;3_15_999999_100": up to the first for 50 diamonds, up to the third for 100. */
export function challengePrices(text: string): ChallengePrice[] {
  return text.split(';').map((entry) => {
    const [limit = 0, , itemId = 0, count = 0] = entry.split('_').map(Number);
    return { limit, itemId, count };
  });
}

/** Asks whether the player wants one more for today's price. */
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
