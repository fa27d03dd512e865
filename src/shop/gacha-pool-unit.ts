/*
 * Shows one draw pool and starts its draws. Showing a pool binds the buttons and refreshes, and
 * the callback handed to each draw leads to the same refresh. Prices come from the table row,
 * while the counter and the free draws come from the pool's entry in the `DrawCard` data.
 */
import {
  APP,
  afterAd,
  Button,
  CostUnit,
  FunctionType,
  GachaType,
  Label,
  madeOf,
  Node,
  needsNoAd,
  onClick,
  type RowOf,
  ShowUIFunctionDesc,
} from '../ui/index.ts';

/** The functions behind the pools' explanations, by type. */
const FUNCTIONS: Record<number, FunctionType> = {
  1: FunctionType.ShopNormalGacha,
  2: FunctionType.ShopAdvancedGacha,
};

/** How far the other buttons move aside for the free draw. */
const ROOM_ONE = 120;
const ROOM_TEN = 80;

/**
 * One pool: a free draw for an advertisement, a single draw, and ten draws. Prices, chances and free draws a day:
 * `content/tables/goods/draws.ts`.
 */
export class GachaPoolUnit extends madeOf({
  counter: Label,
  btnFree: Button,
  ad: Node,
  btnOne: Button,
  btnTen: Button,
  btnTip: Button,
  costOne: CostUnit,
  costTen: CostUnit,
}) {
  /**
   * Set by `Show`, which has to run before `Refresh` or a draw, since both read it.
   */
  private data!: RowOf<'TableDrawCard'>;

  Show(data: RowOf<'TableDrawCard'>): void {
    this.data = data;
    const { btnFree, btnOne, btnTen, btnTip } = this.ui;
    onClick(btnFree, () => this.drawFree());
    onClick(btnOne, () => this.draw(GachaType.One));
    onClick(btnTen, () => this.draw(GachaType.Ten));
    onClick(btnTip, () => ShowUIFunctionDesc(FUNCTIONS[data.type]!));
    this.Refresh();
  }

  private draw(kind: GachaType): void {
    APP.DATA.DrawCard.Gacha(this.data, kind, () => this.Refresh());
  }

  private drawFree(): void {
    afterAd(() => this.draw(GachaType.AdFree));
  }

  Refresh(): void {
    const { ad, btnOne, btnTen, counter, costOne, costTen } = this.ui;
    ad.active = !needsNoAd();
    for (const [size, cost, button] of [
      [1, costOne, btnOne],
      [10, costTen, btnTen],
    ] as const) {
      // The fourth element of a price is its number of draws, the second and third go to the cost
      // display: `[0, 5, 300, 10]` matches size 10 and calls `Show(5, 300)`. A size without a
      // price loses its button and cost.
      const price = this.data.ncost.find(([, , , draws]) => draws === size);
      cost.node.active = button.node.active = price !== undefined;
      if (price) cost.Show(price[1], price[2]);
    }
    const pool = APP.DATA.DrawCard.cardPoolData[this.data.id];
    // Without an entry for the pool, the counter and the free button stay as they were.
    if (!pool) return;
    counter.text = String(pool.num?.[0]?.v ?? 0);
    this.offerFree((pool.fAdNum ?? 0) > 0);
  }

  private offerFree(isOffered: boolean): void {
    const { btnFree, btnOne, btnTen, costOne, costTen } = this.ui;
    // The moves below are relative, so they may run only when the state changes. Two offers in a
    // row would otherwise shift the single draw by 240 instead of 120.
    if (btnFree.node.active === isOffered) return;
    btnFree.node.active = isOffered;
    const side = isOffered ? 1 : -1;
    for (const { node } of [btnOne, costOne]) node.x += side * ROOM_ONE;
    for (const { node } of [btnTen, costTen]) node.x += side * ROOM_TEN;
  }
}
