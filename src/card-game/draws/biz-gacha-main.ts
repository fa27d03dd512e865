import { findDrawPool } from '../data/draws/draw-pool.ts';
import { type Panel, withPanel } from '../panels/panel.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { registerController } from '../toolbox/index.ts';
import { drawAndShow } from './drawing.ts';
import { guaranteeText } from './guarantee.ts';

registerController(
  'BIZGachaMain',
  class extends withPanel(() => {
    const pools = [DrawCardType.Normal].flatMap((kind) => findDrawPool(DrawType.card, kind, 1) ?? []);
    const go = (i: number, count: 1 | 10) => drawAndShow(pools[i]!, count);
    return {
      title: '抽卡',
      line: '抽到谁，谁就得起床',
      scene: 'draws',
      purse: pools.map(({ row }) => row.CostItemID[0]!),
      state: { text: `已经叫醒${pools[0]?.total ?? 0}次` },
      rows: pools.map((pool, i) => ({
        picture: 'item/admission-tickets',
        rarity: i + 3,
        name: pool.row.name,
        text: guaranteeText(pool),
        action: {
          text: '抽1次',
          price: { value: pool.row.CostItemID[0]!, size: pool.row.CostItemNum[0]! },
          go: () => go(i, 1),
        },
      })),
      next: { text: '抽10次', go: () => go(0, 10) },
    };
  }) {},
);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGachaMain: Panel;
  }
}
