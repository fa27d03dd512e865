import type { DrawPool } from '../data/draws/draw-pool.ts';
import { word } from '../toolbox/index.ts';

/** "再抽40次，必有一张金卡" */
export function guaranteeText({ guarantee, isOfCards }: DrawPool): string {
  if (!guarantee) return '';
  const { left, isRare } = guarantee;
  const prize = word(`guaranteed_${isOfCards ? 'card' : 'core'}_${isRare ? 'rare' : 'gold'}`);
  return left > 1 ? word('draw_until', left, prize) : word('draw_next_is', prize);
}
