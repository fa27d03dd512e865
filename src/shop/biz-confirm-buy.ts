/*
 * Lets the player set how many pieces of a shop entry to buy, within the purchase limit and what
 * the player owns. All changes of the number pass through `choose`, which checks it with
 * `isPossible` and then updates the price and the buttons. Shop changes come in through
 * `showLeft`, which fits the number to the new limit. Confirming hands the purchase to
 * `ShopHelper` and closes the pop-up.
 */
import type { OnBought, ShopEntry } from '../data/index.ts';
import {
  APP,
  Button,
  canPay,
  cell,
  EventType,
  GetItemIcon$,
  GetItemName,
  ItemUnit,
  Label,
  type Node,
  onClick,
  onHold,
  registerController,
  resourceManager,
  ShowItemDetail,
  Sprite,
  textOf,
  withPopUp,
} from '../ui/index.ts';

const LEFT = 10785;
/** Most pieces of unlimited goods to buy at once. */
const MAX_UNLIMITED = 999;

/** Asks how many pieces to buy. */
class BIZConfirmBuy extends withPopUp({
  name: 'UIConfirmBuy',
  load: () => resourceManager.resPrefabShop.loadUIConfirmBuy(),
  ui: {
    title: Label,
    item: ItemUnit,
    totalNum: Label,
    curNum: Label,
    btnDelOne: Button,
    btnAddOne: Button,
    btnConfirm: cell({ icon: Sprite, num: Label }),
  },
}) {
  private count = 1;

  override OnOpen(shopType: number, entry: ShopEntry, onBought: OnBought): void {
    const { title, item, totalNum, btnConfirm, btnAddOne, btnDelOne } = this.ui;
    const { randItemId, randItemNum, buyId, buyNum, buyLimit } = entry.table;
    // A limit of 0 means unlimited goods. With a limit of 5 and 2 already bought, 3 are left.
    const left = () => (buyLimit ? buyLimit - (entry.data.b ?? 0) : MAX_UNLIMITED);
    const owned = () => APP.DATA.ItemBag.GetCount(buyId);
    // Going down is allowed even if the lower number is still too dear. If the player's funds
    // shrink to 100 while 3 pieces at 60 are chosen, 2 pieces cost 120, yet the step must work to
    // get to 1.
    const isPossible = (count: number) =>
      count >= 1 && count <= left() && (count < this.count || buyNum * count <= owned());
    const choose = (count: number) => {
      // An impossible number is ignored, but the texts and buttons are still redrawn for the
      // current one.
      if (isPossible(count)) this.count = count;
      use(btnConfirm.node, left() > 0);
      this.ui.curNum.text = String(this.count);
      btnConfirm.num.text = String(buyNum * this.count);
      for (const [step, button] of [
        [1, btnAddOne],
        [-1, btnDelOne],
      ] as const) {
        // Tested after `count` has changed, so each button shows whether its next step would work.
        use(button.node, isPossible(this.count + step));
      }
    };
    title.text = GetItemName(randItemId);
    item.Show(randItemId, randItemNum, () => ShowItemDetail(randItemId, randItemNum, false));
    GetItemIcon$(buyId, null, btnConfirm.icon);
    const showLeft = () => {
      totalNum.text = textOf(LEFT, left());
      // Lowers the number if fewer are left than chosen, but not below 1. With none left, 1 is
      // refused too, and the confirm button turns grey.
      choose(Math.max(1, Math.min(this.count, left())));
    };
    this.count = 1;
    showLeft();
    // The purchase limit may reset at midnight while this is open, and the reply to an earlier purchase may arrive.
    this.Listen(EventType.OnShopsChange, showLeft);
    onHold(btnAddOne, () => choose(this.count + 1));
    onHold(btnDelOne, () => choose(this.count - 1));
    onClick(btnConfirm.node, () => {
      // If the player can't pay, the pop-up stays open with the chosen number.
      if (!canPay(buyId, buyNum * this.count)) return;
      APP.Helper.ShopHelper.ConfirmBuy(shopType, entry.data.p ?? 0, this.count, onBought);
      this.Leave();
    });
  }
}

/** Greys out a button that can't be used now. */
function use(node: Node, isUsable: boolean): void {
  node.getComponent(Button)!.interactable = isUsable;
  node.getComponent(Sprite)!.isGrey = !isUsable;
}

registerController('BIZConfirmBuy', BIZConfirmBuy);

declare module '../core/screens.ts' {
  interface Screens {
    BIZConfirmBuy: BIZConfirmBuy;
  }
}
