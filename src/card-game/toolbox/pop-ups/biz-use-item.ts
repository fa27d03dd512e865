/*
 * Prepares three kinds of questions for `HowMany`: using an item, opening a box with a choice, and
 * repeating an action. Each controller translates its own arguments into one `ask` call, and the
 * answer goes back through the caller's callback. No request is sent from here.
 */
import { GetItemDes, GetItemName, registerController } from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { GetAwardsByDropId } from '../item-groups.ts';
import type { Goods } from '../widgets/goods-cell.ts';
import { HowMany } from './how-many.ts';

/** Most items that the server uses up in one request. */
const MOST_AT_ONCE = 999;

/**
 * The smaller of the limit and the bag's count: 1500 owned gives 999, and 40 owned gives 40.
 */
const usableCount = (itemId: number) => Math.min(MOST_AT_ONCE, APP.DATA.ItemBag.GetCount(itemId));
const use = (count: number) => word('use_item_count', count);

/** Asks how many of an item to use. */
class BIZUseItemNormal extends HowMany {
  override OnOpen(itemId: number, done: (amount: number) => void): void {
    this.ask({
      title: GetItemName(itemId),
      text: GetItemDes(itemId),
      goods: [{ value: itemId, size: 1 }],
      most: usableCount(itemId),
      action: use,
      done,
    });
  }
}

type Choose = (group: number, target: number, amount: number) => void;

/** Asks which item to take out of a box, and how many boxes to open. */
class BIZUseSelectBox extends HowMany {
  override OnOpen(boxId: number, choose: Choose, text = GetItemDes(boxId)): void {
    // A box without a config entry falls back to group 0.
    const group = ItemConfig.Get(boxId)?.ItemEffect ?? 0;
    const goods = GetAwardsByDropId(group);
    this.ask({
      title: GetItemName(boxId),
      text,
      goods,
      most: usableCount(boxId),
      action: use,
      // `chosen` is a position in `goods`, so it is translated into the item's number here. With a
      // single item it stays 0, which is that item.
      done: (count, chosen) => choose(group, goods[chosen]!.value, count),
    });
  }
}

/** Asks how often to repeat an action. */
class BIZSimpleRepeat extends HowMany {
  /**
   * `most` is passed on as it is: the limit for using items doesn't apply, so the caller has to
   * set a suitable one.
   */
  override OnOpen(
    title: string,
    text: string,
    most: number,
    done: (times: number) => void,
    goods: readonly Goods[] = [],
  ): void {
    const action = (count: number) => word('repeat_count', count);
    this.ask({ title, text, goods, most, action, done });
  }
}

registerController('BIZUseItemNormal', BIZUseItemNormal);
registerController('BIZUseSelectBox', BIZUseSelectBox);
registerController('BIZUseSelectSkinBox', class extends BIZUseSelectBox {});
registerController('BIZSimpleRepeat', BIZSimpleRepeat);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZUseItemNormal: BIZUseItemNormal;
    BIZUseSelectBox: BIZUseSelectBox;
    BIZUseSelectSkinBox: BIZUseSelectBox;
    BIZSimpleRepeat: BIZSimpleRepeat;
  }
}
