import { timesBought } from '../../../src/card-game/rules/shops.ts';
import type { PurchaseCount } from '../../../src/card-game/wire/shops.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { type Clock, DAY } from '../../world/clock.ts';
import { type Part, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';

export type Purchases = Part<Record<number, PurchaseCount>>;

/** The longest time until an offer is sold again, in seconds. */
const LONGEST_CYCLE = 31 * DAY;

/** Declares purchase counts of offers, by id. */
export function purchasesOf(name: string): Purchases {
  const kept = part<Record<number, PurchaseCount>>(name, () => ({}));
  keepInPast(kept, (bought, latest) => {
    for (const each of Object.values(bought))
      if (each.flushtime) each.flushtime = latest(each.flushtime, LONGEST_CYCLE);
  });
  return kept;
}

const MONDAY = 1;

/** When a cycle of some days ends. Cycles of 7 days end on Mondays; 0 days means never. */
export function endOfCycle(clock: Clock, days: number): number {
  if (!days) return 0;
  const midnight = clock.midnight();
  const weekday = new Date(midnight * 1000).getDay();
  const left = days === 7 ? (MONDAY + 7 - weekday) % 7 || 7 : days;
  return clock.daysLater(left, midnight);
}

export const countOf = (player: Player, purchases: Purchases, id: number): number =>
  timesBought(purchases.of(player)[id], player.world.clock.now());

interface Offer {
  id: number;
  count: number;
  /** Purchases until the cycle ends; 0 for no limit. */
  limit: number;
  /** Days until the count resets; 0 for never. */
  cycle: number;
}

/** Counts a purchase. Refuses the request if it exceeds the limit. */
export function countPurchase(
  player: Player,
  purchases: Purchases,
  { id, count, limit, cycle }: Offer,
): PurchaseCount {
  const { clock } = player.world;
  const before = countOf(player, purchases, id);
  if (limit && before + count > limit) refuse(Code.USED_UP);
  const flushtime = before ? purchases.of(player)[id]!.flushtime : endOfCycle(clock, cycle);
  const bought = { id, count: before + count, flushtime };
  purchases.of(player)[id] = bought;
  return bought;
}
