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
  keptBy,
  Label,
  Node,
  onClick,
  PriceButton,
  rows,
  withView,
} from '../toolbox/index.ts';

/** Goods on a counter. */
export interface ShelfItem {
  goods: Goods;
  name: string;
  /** How many are left, or when they come. */
  note?: string;
  /** Discount, such as "8折". */
  off?: string;
  /** Whether the player has it already. */
  isHeld?: boolean;
  /** Shows a red point. */
  hasNews?: boolean;
  action: Action;
  /** Called by a tap beside the button. Without it, that does the same as the button. */
  look?(): void;
}

export interface Counter {
  /** Shop or section id. */
  id: number;
  name: string;
  /** The shopkeeper's line. */
  line: string;
  /** Items that the purse shows. */
  purse: readonly number[];
  hasNews?: boolean;
  /** Called when the player sees the counter. */
  markSeen?(): void;
  items(): ShelfItem[];
  /** Replaces the goods, if the player can do that now. */
  renew?: Action;
}

const { OnBagChanged, OnShopBuySuccess, OnGiftBought, OnNeedCheckRedPoint } = EventType;

/** Figure of the shopkeeper, who is half asleep. */
const SELLER = 'shopkeeper';
const MUMBLED = ['……嗯？找零自己拿', '好，好，我听着呢', '盖章在左边，别叫我', '谢谢，晚安', '袋子在你脚下'];

/** A page of the shop: a row of counters, and the chosen counter's goods. */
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
      newsDot: Node,
      action: PriceButton,
    }),
    guest: Guest,
    btnRenew: Button,
    renewText: at('content/btnRenew/label', Label),
    nothing: Label,
  },
}) {
  private host: PageHost | null = null;
  private own = { counter: 0 };
  private sold = 0;
  /** The counter was just chosen: its chip must be scrolled into view. */
  private isTurned = false;

  constructor(
    private readonly counters: () => Counter[],
    private readonly begin?: () => void,
  ) {
    super();
  }

  override OnOpen(host?: PageHost, counter?: number): void {
    this.host = host ?? this.host;
    if (this.host) this.own = keptBy(this.host, this.Name, this.own);
    if (counter) this.own.counter = counter;
    this.isTurned = true;
    this.ui.seller.ShowFigure(SELLER);
    onClick(this.ui.seller.node, () => this.mumble());
    for (const event of [OnBagChanged, OnGiftBought, OnNeedCheckRedPoint])
      this.Listen(event, () => this.Refresh());
    this.Listen(OnShopBuySuccess, () => {
      this.Refresh();
      this.mumble();
    });
    this.begin?.();
  }

  /** The shopkeeper moves and mumbles something. */
  private mumble(): void {
    this.ui.seller.Play('walk');
    this.ui.line.text = MUMBLED[this.sold++ % MUMBLED.length]!;
  }

  override OnRefresh(): void {
    const { ui } = this;
    const counters = this.counters();
    const counter = counters.find(({ id }) => id === this.own.counter) ?? counters[0];
    if (!counter) return;
    this.host?.RefreshAssest(counter.purse);
    ui.line.text = counter.line;
    ui.chips.show(counters, ({ node, look, chipText, chipDot }, each) => {
      look.ShowImage(Number(each === counter));
      chipText.text = each.name;
      chipDot.active = each.hasNews ?? false;
      onClick(node, () => this.chooseCounter(each.id));
    });
    // Also shows the chip before it, as a hint that there are more on that side
    if (this.isTurned) ui.chips.list.scrollTo(counters.indexOf(counter) - 1);
    this.isTurned = false;
    const { renew } = counter;
    ui.btnRenew.node.active = renew !== undefined;
    ui.renewText.text = renew?.text ?? '';
    onClick(ui.btnRenew, () => renew?.go?.());
    const items = counter.items();
    counter.markSeen?.();
    ui.nothing.node.active = items.length === 0;
    ui.guest.ShowBelow(ui.wares, items.length, counter.name);
    ui.wares.show(items, (row, ware) => {
      const { goods, name, note = '', off = '', isHeld = false, hasNews = false, action, look } = ware;
      row.cell.Show(goods);
      row.held.active = isHeld;
      row.off.active = off !== '';
      row.offText.text = off;
      row.name.text = name;
      row.note.text = note;
      row.newsDot.active = hasNews;
      row.action.Show(action);
      onClick(row.node, () => (look ?? action.go)?.());
    });
  }

  private chooseCounter(counter: number): void {
    this.own.counter = counter;
    this.isTurned = true;
    this.ui.wares.list.scrollTo(0);
    this.Refresh();
  }
}

/**
 * Makes the class of a shop page from its counters:
 *
 *     registerController('BIZShopGifts', shelfPage(
 *       () => [{ id: 1, name: '礼包', line: '……嗯？', purse: [ItemIDEnum.Gem], items: () => packages().map(itemOf) }],
 *       () => APP.DATA.CardPackages.SaveNewGift(),
 *     ));
 *
 * `begin` runs when the page opens, to mark its goods as seen.
 */
export function shelfPage(counters: () => Counter[], begin?: () => void): new () => ShelfPage {
  return class extends ShelfPage {
    constructor() {
      super(counters, begin);
    }
  };
}
