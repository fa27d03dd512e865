import { held } from '../data/goods/items.ts';
import type { Ware } from '../data/shops/card-shops.ts';
import { type Amount, amountsOf, asGained } from '../rules/goods.ts';
import { affordable, type PriceAt, priceOf, totalPrice } from '../rules/shops.ts';
import {
  APP,
  at,
  CountChoice,
  canPay,
  cardView,
  EventType,
  GetCountOrPieceCountSplit,
  GetItemDes,
  GetItemName,
  type Goods,
  GoodsCell,
  GoodsRow,
  Label,
  Node,
  PriceButton,
  registerController,
  withPopUp,
  word,
} from '../toolbox/index.ts';

interface Purchase {
  goods: Goods;
  name: string;
  text: string;
  /** How many can still be bought; null without a limit. */
  left: number | null;
  price: PriceAt;
  /** Number bought before: the next ones may cost more. */
  before?: number;
  /** Text of the button, "购买" by default. */
  verb?: string | undefined;
  buy(count: number): void;
}

/** The most that one purchase can have. */
const MAX_COUNT = 999;

/** Lets the player choose a quantity, up to what he can pay. `offer` sets the goods and what buying does. */
class QuantityPopUp extends withPopUp({
  name: 'UIBuyItemDetails',
  load: cardView('shops/UIBuyItemDetails'),
  ui: {
    title: Label,
    goods: GoodsCell,
    text: at('content/text', Label),
    left: Label,
    amount: CountChoice,
    bill: Node,
    costs: GoodsRow,
    btnOK: PriceButton,
  },
}) {
  private purchase: (() => Purchase) | null = null;

  protected offer(purchase: () => Purchase): void {
    this.purchase = purchase;
    this.Listen(EventType.OnBagChanged, () => this.Refresh());
  }

  override OnRefresh(): void {
    const { ui } = this;
    if (!this.purchase) return;
    const { goods, name, text, left, price, before = 0, verb = word('buy'), buy } = this.purchase();
    const most = Math.min(left ?? MAX_COUNT, MAX_COUNT);
    const { count, missing } = affordable(price, before, most, held);
    ui.title.text = name;
    ui.goods.Show(goods);
    ui.text.text = text;
    const limit = left === null ? '' : word('buy_limit_count', left);
    const stopped = count ? 'less_item_to_addcount' : 'less_item_for_one';
    ui.left.text = missing === null ? limit : word(stopped, GetItemName(missing), count);
    ui.left.node.active = ui.left.text !== '';
    const go = () => {
      const chosen = ui.amount.count;
      if (!canPay(totalPrice(price, before, chosen))) return;
      this.Leave();
      buy(chosen);
    };
    ui.amount.Show(Math.max(1, count), (chosen) => {
      const costs = totalPrice(price, before, chosen).filter(([, size]) => size > 0);
      const goods = asGained(costs);
      const [first] = goods;
      // The button has room for one price; several are listed above it
      const isOne = goods.length === 1;
      ui.bill.active = !isOne;
      ui.costs.Show(isOne ? [] : goods);
      ui.btnOK.Show({ text: verb, tone: 'gold', ...(isOne && { price: first }), go });
    });
  }
}

/** An item's description and the number that the player has; for pieces also how many he needs. */
const describeItem = (id: number): string =>
  `${GetItemDes(id)}\n${GetCountOrPieceCountSplit(id)
    .join(' ')
    .replace(/<[^>]*>/g, '')}`;

/** Quantity of a shop's goods. */
class BIZBuyItemDetails extends QuantityPopUp {
  override OnOpen(ware: Ware, _shop?: unknown, done?: () => void): void {
    const { CardShops } = APP.DATA;
    this.offer(() => ({
      goods: { value: ware.ItemID, size: ware.Num },
      name: GetItemName(ware.ItemID),
      text: describeItem(ware.ItemID),
      left: CardShops.leftOf(ware),
      price: priceOf(ware),
      before: CardShops.countOf(ware),
      buy: (count) => CardShops.BuyItem(ware, count, done),
    }));
  }
}

/** Quantity of a package. The caller buys it. */
class BIZBuyGiftMul extends QuantityPopUp {
  override OnOpen(
    limit: number,
    item: number,
    price: number,
    second: number | null,
    secondPrice: number | null,
    buy: (count: number) => void,
  ): void {
    const costs = amountsOf(second ? [item, second] : [item], [price, secondPrice ?? 0]);
    this.offer(() => ({
      goods: { value: PACKAGE, size: 1 },
      name: word('how_many_gifts'),
      text: word('how_many_gifts_line'),
      left: limit > MAX_COUNT ? null : limit,
      price: () => costs,
      buy,
    }));
  }
}

/** Item whose picture stands for a package. */
const PACKAGE = 143;

interface Offered {
  goods: Goods;
  /** All that one costs. */
  price: readonly Amount[];
  /** How many can still be bought; null without a limit. */
  left: number | null;
  /** Text of the button, "购买" by default. */
  verb?: string;
  buy(count: number): void;
}

/** Pop-up in which a player chooses how many of an event's goods to buy, or how many things to make. */
class BIZBuyItemDetailsActivity extends QuantityPopUp {
  override OnOpen({ goods, price, left, verb, buy }: Offered): void {
    const { value } = goods;
    const name = GetItemName(value);
    this.offer(() => ({ goods, name, text: describeItem(value), left, price: () => price, verb, buy }));
  }
}

registerController('BIZBuyItemDetails', BIZBuyItemDetails);
registerController('BIZBuyGiftMul', BIZBuyGiftMul);
registerController('BIZBuyItemDetailsActivity', BIZBuyItemDetailsActivity);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZBuyItemDetails: BIZBuyItemDetails;
    BIZBuyGiftMul: BIZBuyGiftMul;
    BIZBuyItemDetailsActivity: BIZBuyItemDetailsActivity;
  }
}
