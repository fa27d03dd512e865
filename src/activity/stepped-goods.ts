import type { Goods } from '../ui/index.ts';

interface SteppedGoods {
  step: number;
  goods: Goods;
}

/**
 * Parses table entries "step_type_item_count", such as "10_15_999998_100". The step is a layer, a score or a number
 * of draws.
 */
export function steppedGoods(entries: readonly string[]): SteppedGoods[] {
  return entries.map((entry) => {
    const [step = 0, type = 0, itemId = 0, count = 0] = entry.split('_').map(Number);
    return { step, goods: [type, itemId, count] };
  });
}
