import { PackageConfig } from '../tables/shops.ts';
import {
  APP,
  at,
  cardView,
  EventManager,
  EventType,
  eachSecond,
  fitRows,
  GetAwardsByDropId,
  GetItemName,
  GoodsCell,
  Label,
  PriceButton,
  registerController,
  rows,
  showAwards,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import { limitText } from './biz-shop-gifts.ts';
import { firstOf } from './counters.ts';

/** Others are scrolled to. */
const ROWS = 4.4;

/** What a package holds, and how many are left. */
class BIZGiftDetail extends withPopUp({
  name: 'UIGiftDetail',
  load: cardView('shops/UIGiftDetail'),
  ui: {
    title: Label,
    state: Label,
    time: at('content/time', Label),
    contents: rows({ cell: GoodsCell, name: Label }),
    btnBuy: PriceButton,
  },
}) {
  private id = 0;

  override OnOpen(id: number): void {
    this.id = id;
    this.Listen(EventType.OnGiftBought, () => this.Refresh());
    eachSecond(this.ui.time, () => this.showTime());
  }

  private showTime(): void {
    const end = APP.DATA.CardPackages.endOf(this.id);
    const left = end - APP.TIME.Now();
    this.ui.time.text = left > 0 ? word('refresh_day_hour_min', APP.TIME.S2HMS(left)) : '';
  }

  override OnRefresh(): void {
    const { ui, id } = this;
    const { CardPackages } = APP.DATA;
    const row = CardPackages.GetShopPackageInfo(id) ?? new PackageConfig();
    const left = CardPackages.leftOf(row);
    ui.title.text = row.PackageName;
    ui.state.text = limitText(row);
    const contents = GetAwardsByDropId(row.GetItemID);
    fitRows(ui.contents, contents.length, ROWS);
    ui.contents.show(contents, ({ cell, name }, goods) => {
      cell.Show(goods);
      name.text = `${GetItemName(goods.value)} ×${goods.size * row.GetItemNum}`;
    });
    const price = firstOf([[row.CostItemID, row.CostItemNum]]);
    if (left === 0) ui.btnBuy.Show({ text: word('sold_out') });
    else
      ui.btnBuy.Show({
        text: word(price ? 'buy' : 'take'),
        tone: 'gold',
        price,
        go: () => this.choose(left ?? Number.MAX_SAFE_INTEGER),
      });
  }

  /** Of the last one, and of what costs nothing, nobody has to say how many. */
  private choose(left: number): void {
    const { CostItemID, CostItemNum } = APP.DATA.CardPackages.GetShopPackageInfo(this.id)!;
    if (left === 1 || !CostItemNum) this.buy(1);
    else
      APP.BIZ.Additive('BIZBuyGiftMul', left, CostItemID, CostItemNum, null, null, (count) =>
        this.buy(count),
      );
  }

  private buy(count: number): void {
    const { id } = this;
    const isOfDays = Boolean(APP.DATA.CardPackages.GetShopPackageInfo(id)?.SeriesDay);
    APP.DATA.CardPackages.BuyPackage(
      id,
      isOfDays,
      (award) => {
        showAwards(award);
        EventManager.TriggerListener(EventType.OnShopGiftStatusChange, id);
      },
      count,
    );
  }
}

registerController('BIZGiftDetail', BIZGiftDetail);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGiftDetail: BIZGiftDetail;
  }
}
