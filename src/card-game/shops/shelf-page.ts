import type { PageHost } from '../panels/page-host.ts';
import {
  type Action,
  at,
  Button,
  CardFigure,
  cardView,
  EventType,
  type Goods,
  GoodsCell,
  Guest,
  ImageChange,
  Label,
  Node,
  onClick,
  PriceButton,
  rows,
  withView,
} from '../toolbox/index.ts';

/** Something on a counter. */
export interface Thing {
  goods: Goods;
  name: string;
  /** How many there are, or when. */
  note?: string;
  /** "8折" */
  off?: string;
  /** The player has it already. */
  isHeld?: boolean;
  action: Action;
  /** A tap beside its button. */
  look?(): void;
}

export interface Counter {
  /** A tap on another counter finds it by this. */
  id: number;
  name: string;
  /** What the seller mumbles. */
  line: string;
  /** What is paid with here. */
  purse: readonly number[];
  hasNews?: boolean;
  /** The player looks at it. */
  see?(): void;
  things(): Thing[];
  /** New goods at the player's wish. */
  renew?: Action;
}

const { OnBagChanged, OnShopBuySuccess, OnGiftBought, OnNeedCheckRedPoint } = EventType;

/** It isn't easy to sell things at this hour. */
const SELLER = 'shopkeeper';
const MUMBLED = ['……嗯？找零自己拿', '好，好，我听着呢', '盖章在左边，别叫我', '谢谢，晚安', '袋子在你脚下'];

/** A page of the shop: counters side by side, and whoever sleeps behind them. */
class ShelfPage extends withView({
  name: 'UIShopShelf',
  load: cardView('shops/UIShopShelf'),
  layer: 1,
  ui: {
    seller: CardFigure,
    line: Label,
    chips: rows({ look: at('', ImageChange), chipText: Label, chipDot: Node }),
    wares: rows({
      cell: GoodsCell,
      held: Node,
      off: Node,
      offText: at('off/text', Label),
      name: Label,
      note: Label,
      action: PriceButton,
    }),
    guest: Guest,
    btnRenew: Button,
    renewText: at('content/btnRenew/label', Label),
    nothing: Label,
  },
}) {
  private host: PageHost | null = null;
  private chosen = 0;
  private sold = 0;
  /** To another counter, whose chip may be out of sight. */
  private isTurned = false;

  constructor(
    private readonly counters: () => Counter[],
    private readonly begin?: () => void,
  ) {
    super();
  }

  override OnOpen(host?: PageHost, counter?: number): void {
    this.host = host ?? this.host;
    if (counter) this.chosen = counter;
    this.isTurned = true;
    this.ui.seller.ShowFigure(SELLER);
    onClick(this.ui.seller.node, () => this.wake());
    for (const event of [OnBagChanged, OnGiftBought, OnNeedCheckRedPoint])
      this.Listen(event, () => this.Refresh());
    this.Listen(OnShopBuySuccess, () => {
      this.Refresh();
      this.wake();
    });
    this.begin?.();
  }

  /** A little. */
  private wake(): void {
    this.ui.seller.Play('walk');
    this.ui.line.text = MUMBLED[this.sold++ % MUMBLED.length]!;
  }

  override OnRefresh(): void {
    const { ui } = this;
    const counters = this.counters();
    const counter = counters.find(({ id }) => id === this.chosen) ?? counters[0];
    if (!counter) return;
    this.host?.RefreshAssest(counter.purse);
    ui.line.text = counter.line;
    ui.chips.show(counters, ({ node, look, chipText, chipDot }, each) => {
      look.ShowImage(Number(each === counter));
      chipText.text = each.name;
      chipDot.active = each.hasNews ?? false;
      onClick(node, () => this.turnTo(each.id));
    });
    // The one before it shows, too: there is more on that side
    if (this.isTurned) ui.chips.list.scrollTo(counters.indexOf(counter) - 1);
    this.isTurned = false;
    const { renew } = counter;
    ui.btnRenew.node.active = renew !== undefined;
    ui.renewText.text = renew?.text ?? '';
    onClick(ui.btnRenew, () => renew?.go?.());
    const things = counter.things();
    counter.see?.();
    ui.nothing.node.active = things.length === 0;
    ui.guest.ShowBelow(ui.wares, things.length, counter.name);
    ui.wares.show(things, (row, { goods, name, note = '', off = '', isHeld = false, action, look }) => {
      row.cell.Show(goods);
      row.held.active = isHeld;
      row.off.active = off !== '';
      row.offText.text = off;
      row.name.text = name;
      row.note.text = note;
      row.action.Show(action);
      onClick(row.node, () => (look ?? action.go)?.());
    });
  }

  private turnTo(counter: number): void {
    this.chosen = counter;
    this.isTurned = true;
    this.ui.wares.list.scrollTo(0);
    this.Refresh();
  }
}

/** `begin` notes that the player has been here. */
export function shelfPage(counters: () => Counter[], begin?: () => void): new () => ShelfPage {
  return class extends ShelfPage {
    constructor() {
      super(counters, begin);
    }
  };
}
