import type { DrawPool } from '../data/draws/draw-pool.ts';
import { Rarity } from '../tables/enums/cards.ts';
import { word } from '../toolbox/index.ts';

/** The draws until the next guaranteed prize: "再抽40次，必有一张金卡" */
export function guaranteeText({ guarantee, isOfCards }: DrawPool): string {
  if (!guarantee) return '';
  const { left, isRare, rarity } = guarantee;
  const rank = isRare ? 'rare' : rarity < Rarity.Gold ? 'purple' : 'gold';
  const prize = word(`guaranteed_${isOfCards ? 'card' : 'core'}_${rank}`);
  return left > 1 ? word('draw_until', left, prize) : word('draw_next_is', prize);
}

/** The guarantee that a pool's page shows. New players see both of their first ones. */
export function promiseText(pool: DrawPool): string {
  const [first, second] = pool.firstGuarantees;
  return first && second ? word('draw_first_promises', first.draws, second.draws) : guaranteeText(pool);
}
