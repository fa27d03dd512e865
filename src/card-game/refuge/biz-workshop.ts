/*
 * Lists what the workshop can make and sends the order to the server. Each table row first becomes
 * a product with its needs, the number that the held materials allow and a handler. The rows, the
 * summary and the main button are then all derived from that list.
 */
import { held } from '../data/goods/items.ts';
import { withPanel } from '../panels/panel.ts';
import { amountsOf, asGained } from '../rules/goods.ts';
import { ItemConfig } from '../tables/goods.ts';
import { WorkShopConfig } from '../tables/stages.ts';
import {
  APP,
  askWithRetry,
  C2S,
  canPay,
  ItemIDEnum,
  itemPath,
  registerController,
  ShowItemDetails,
} from '../toolbox/index.ts';

const WORDS = ['敲两下就好，邻居说请轻点', '一半靠手艺，一半靠胶水', '做好了会自己发光'];

/**
 * Makes items out of materials. Prices: `content/card-game/tables/modes/factory.ts`. No daily limit. No waiting time.
 * Unlock level: `WorkShop` in `content/card-game/tables/functions.ts`.
 */
class BIZWorkshop extends withPanel((panel) => {
  const products = WorkShopConfig.rows().map((row) => {
    const { WorkShopID, ProductID, NeedMaterial, MaterialNum, Product } = row;
    // Without an argument it makes one. The dialog for larger numbers gets this function as its
    // buy handler.
    const make = (num = 1) =>
      askWithRetry(
        C2S('refuge.WorkShopMake'),
        { workshopid: WorkShopID, productid: ProductID, num },
        ({ awards }) => panel.ShowTaken(awards),
      );
    const price = amountsOf(NeedMaterial, MaterialNum);
    // The scarcest need sets the limit. Holding 10 and 500 where 3 and 200 are needed gives 3 and
    // 2, so 2 can be made.
    const possible = Math.min(...price.map(([item, size]) => Math.floor(held(item) / size)));
    const choose = (): void => {
      const goods = { value: Product, size: 1 };
      APP.BIZ.Additive('BIZBuyItemDetailsActivity', { goods, price, left: null, verb: '做', buy: make });
    };
    // The dialog opens only if there is a number to choose; otherwise the handler orders a single
    // item.
    return { Product, needs: asGained(price), possible, make: possible > 1 ? choose : () => make() };
  });
  // The first material of which too little is held for one item. Coins are passed over, so the
  // main button leads to a material, and only while nothing can be made.
  const missing = products
    .flatMap(({ needs }) => needs)
    .find(({ value, size }) => value !== ItemIDEnum.Coin && held(value) < size);
  const ready = products.filter(({ possible }) => possible > 0);
  return {
    title: '工坊',
    line: '锤子在，师傅也终于醒了',
    scene: 'bench',
    purse: [ItemIDEnum.Coin, ...products.slice(0, 2).map(({ needs }) => needs[0]!.value)],
    state: {
      text: ready.length ? `能做${ready.length}样` : '缺材料',
      hint: ready.length ? '零碎的东西，攒够了换一件好的' : '先去关卡里捡点零碎的',
      picture: 'item/hammer',
    },
    rows: products.map(({ Product, needs, possible, make }, i) => {
      // The first need drives the progress bar and the goods. The second, if there is one, is
      // shown as the price; otherwise the material itself is.
      const [material] = needs;
      const { name = '', Rare = 1 } = ItemConfig.Get(Product) ?? {};
      return {
        picture: itemPath(Product),
        rarity: Rare,
        name,
        text: WORDS[i % WORDS.length]!,
        progress: { now: Math.min(held(material!.value), material!.size), all: material!.size },
        goods: [material!],
        action: {
          text: possible > 1 ? '做几个' : '做一个',
          price: needs[1] ?? material!,
          // Checks the needs for one item first; if canPay returns false, neither the dialog nor
          // the order follows.
          go: () => canPay(needs.map(({ value, size }) => [value, size])) && make(),
        },
      };
    }),
    next:
      ready.length || !missing
        ? undefined
        : {
            text: '去捡零碎',
            go: () => ShowItemDetails(missing.value, true, missing.size),
          },
  };
}) {}

registerController('BIZWorkshop', BIZWorkshop);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWorkshop: BIZWorkshop;
  }
}
