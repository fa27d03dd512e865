/*
 * Shows the partner draw screen and starts its draws. Opening binds the buttons; a tap hands the
 * pool row and the kind of draw to the shared draw data, whose callback refreshes the price
 * labels. The same pool row supplies the prices, so what is shown and what is drawn can't come
 * from different pools.
 */
import {
  APP,
  Button,
  CostUnit,
  FunctionType,
  GachaType,
  ItemIDEnum,
  loadPartnerEntrance,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  ShowAssets,
  ShowUIFunctionDesc,
  withView,
} from '../ui/index.ts';

const PARTNERS = 3;

/**
 * Draws partners for tickets, one or ten at once, without a daily limit. Prices, chances and guaranteed prizes:
 * `content/tables/goods/draws.ts`.
 */
class BIZDrawCard extends withView({
  name: 'UIDrawCard',
  load: () => resourceManager.resBases.loadDrawCard(),
  layer: 2,
  isFull: true,
  back: ['content/btnBack'],
  ui: {
    assets: Node,
    btnTip: Button,
    costOne: CostUnit,
    costTen: CostUnit,
    btnDrawOne: Button,
    btnDrawTen: Button,
  },
}) {
  /**
   * The first row of this type is used. Without one, refreshing hides both draws and `draw` does
   * nothing.
   */
  private readonly pool = Object.values(ResTablesConfig.Ins.getTableByName('TableDrawCard')).find(
    ({ type }) => type === PARTNERS,
  );

  override OnOpen(): void {
    const { ui } = this;
    ShowAssets(ui, ui.assets, [ItemIDEnum.DIAMOND, ItemIDEnum.PartnerGachaTicket]);
    onClick(ui.btnTip, () => ShowUIFunctionDesc(FunctionType.PartnerGacha));
    onClick(ui.btnDrawOne, () => this.draw(GachaType.One));
    onClick(ui.btnDrawTen, () => this.draw(GachaType.Ten));
    loadPartnerEntrance();
  }

  private draw(kind: GachaType): void {
    if (this.pool) APP.DATA.DrawCard.Gacha(this.pool, kind, () => this.Refresh());
  }

  /** Shows the prices of both draws, and how many tickets the player has. */
  override OnRefresh(): void {
    const { btnDrawOne, btnDrawTen, costOne, costTen } = this.ui;
    for (const [size, cost, button] of [
      [1, costOne, btnDrawOne],
      [10, costTen, btnDrawTen],
    ] as const) {
      // The fourth place of a price entry is its number of draws, so the order of entries in the
      // table doesn't matter.
      const price = this.pool?.ncost.find(([, , , draws]) => draws === size);
      // Button and label appear or vanish together, so a pool may price just one of the two sizes.
      cost.node.active = button.node.active = price !== undefined;
      if (price) cost.Show(price[1], price[2]);
    }
  }
}

registerController('BIZDrawCard', BIZDrawCard);

declare module '../core/screens.ts' {
  interface Screens {
    BIZDrawCard: BIZDrawCard;
  }
}
