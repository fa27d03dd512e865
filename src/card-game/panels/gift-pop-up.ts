import {
  type Action,
  at,
  cardView,
  eachSecond,
  fitRows,
  GetItemName,
  type Goods,
  GoodsCell,
  Label,
  Node,
  PriceButton,
  rows,
  withPopUp,
} from '../toolbox/index.ts';

export interface Gift {
  title: string;
  /** How many can be bought, or why the player sees it. */
  state: string;
  /** What makes it a good offer, such as "值3倍". */
  value?: string;
  goods: readonly Goods[];
  action: Action;
}

/** Rows that fit without scrolling. */
const ROWS = 4.4;

/** A pop-up that sells several items together, often for a limited time. */
export abstract class GiftPopUp extends withPopUp({
  name: 'UIGiftDetail',
  load: cardView('shops/UIGiftDetail'),
  ui: {
    title: Label,
    state: Label,
    value: Node,
    valueText: at('content/gift/value/text', Label),
    time: at('content/time', Label),
    contents: rows({ cell: GoodsCell, name: Label }),
    btnBuy: PriceButton,
  },
}) {
  protected id = 0;

  protected abstract get gift(): Gift;
  protected abstract get timeText(): string;

  override OnOpen(id: number): void {
    this.id = id;
    eachSecond(this.ui.time, () => {
      this.ui.time.text = this.timeText;
    });
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { title, state, value = '', goods, action } = this.gift;
    ui.title.text = title;
    ui.state.text = state;
    ui.value.active = value !== '';
    ui.valueText.text = value;
    fitRows(ui.contents, goods.length, ROWS);
    ui.contents.show(goods, ({ cell, name }, each) => {
      cell.Show(each);
      name.text = `${GetItemName(each.value)} ×${each.size}`;
    });
    ui.btnBuy.Show(action);
  }
}
