/*
 * Builds one card for each row of the `TableVipCZ` table that counts as a pack, and redraws the
 * cards on refresh. A tap on a card's button places an order. When a payment is reported, the
 * matching card shows its reward and refreshes afterwards. The visibility of a card's bonus node
 * doubles as its memory of whether the bonus applies, so this order has to stay.
 */
import {
  APP,
  at,
  type Bound,
  Button,
  bindParts,
  cell,
  clone,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  type RowOf,
  resourceManager,
  ShowUIRewards,
  Sprite,
  textOf,
  UIViewBase,
  View,
  withParts,
} from '../ui/index.ts';
import { loadShop } from './shop-tap.ts';

const PACK = 0;
const REWARD_LAYER = 2;
const FIRST_TIME = 10051;
const DIAMONDS = 993;
const YUAN = 10054;

const CARD = {
  title: Label,
  bonus: Node,
  bonusText: at('bonus/text', Label),
  icon: Sprite,
  btnBuy: cell({ button: at('', Button), num: Label }),
};

/** One pack of diamonds. The first purchase brings a bonus. */
class ShopItemUnit {
  private readonly ui: Bound<typeof CARD>;

  constructor(
    node: Node,
    readonly data: RowOf<'TableVipCZ'>,
  ) {
    this.ui = bindParts(node, CARD);
    node.active = true;
    onClick(this.ui.btnBuy.node, () => APP.Helper.ShopHelper.GenerateOrder(data));
    resourceManager.putSprite$(`Textures/ShopIcon/${data.icon}`, this.ui.icon);
    this.Refresh();
  }

  get BonusActive(): boolean {
    return this.ui.bonus.active;
  }

  /** Number of diamonds in the bonus. */
  private get extra(): number {
    // The third part between underscores is the count: `a_b_60` gives 60. With fewer than three
    // parts the bonus is 0.
    return Number(this.data.firstGet.split('_')[2] ?? 0);
  }

  /** Diamonds received from the latest purchase. Read it before `Refresh` hides the bonus. */
  get bought(): number {
    return this.data.czGet + (this.BonusActive ? this.extra : 0);
  }

  Refresh(): void {
    const { title, bonus, bonusText, btnBuy } = this.ui;
    const { id, czGet, czCost } = this.data;
    title.text = `${textOf(DIAMONDS)}x${czGet}`;
    btnBuy.num.text = `${textOf(YUAN)}${czCost}`;
    bonusText.text = `${textOf(FIRST_TIME)}x${this.extra}`;
    // `BonusActive` reads this flag back, so `bought` reckons with the state at the last refresh.
    // With `czGet` 60 and a bonus of 30 it gives 90 while the node is active, and 60 afterwards.
    bonus.active = APP.DATA.Role.IsFirstRecharge(id);
  }
}

/** The diamond packs, from the smallest to the largest. */
export class UIDiamondShopColume extends withParts(UIViewBase, {
  cells: at('layout', Node),
  template: at('layout/tmp', Node),
}) {
  private units: ShopItemUnit[] = [];

  override OnAwake(): void {
    const products = Object.values(ResTablesConfig.Ins.getTableByName('TableVipCZ'));
    this.units = products
      .filter(({ czType }) => czType === PACK)
      .map((row) => {
        const card = clone(this.template);
        this.cells.addChild(card);
        return new ShopItemUnit(card, row);
      });
  }

  override OnRefresh(): void {
    for (const unit of this.units) unit.Refresh();
  }

  /** Shows the diamonds of products that were just paid for. */
  paid(products: readonly number[]): void {
    // The loop runs over the cards, so a product listed twice is still shown once, and ids without
    // a card are passed over.
    for (const unit of this.units) {
      if (!products.includes(unit.data.id)) continue;
      ShowUIRewards([{ id: ItemIDEnum.DIAMOND, num: unit.bought }], REWARD_LAYER, false);
      unit.Refresh();
    }
  }
}

export const diamondColumn = new View({
  name: 'UIDiamondShopColume',
  load: loadShop,
  layer: 1,
  ui: UIDiamondShopColume,
});
