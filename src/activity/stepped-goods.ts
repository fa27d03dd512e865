import type { Goods } from '../ui/index.ts';

interface SteppedGoods {
  step: number;
  goods: Goods;
}

/** What tables tie to a layer, a score or a number of draws, which stands before it: "10_15_999998_100". */
export function steppedGoods(entries: readonly string[]): SteppedGoods[] {
  return entries.map((entry) => {
    const [step = 0, type = 0, itemId = 0, count = 0] = entry.split('_').map(Number);
    return { step, goods: [type, itemId, count] };
  });
}
