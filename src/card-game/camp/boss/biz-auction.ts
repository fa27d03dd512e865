import { withMode } from '../../panels/mode-panel.ts';
import type { PanelRow } from '../../panels/panel.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { APP, GetItemName, ItemIDEnum, itemPath, registerController } from '../../toolbox/index.ts';
import type { AuctionItem } from '../../wire/camp.ts';

const SOLD = 3;

/**
 * The camp's auction of goods that the boss has left behind. They are sold until the next boss comes. Goods and prices:
 * `auctionLots` in `content/card-game/tables/offers.ts`. Prices are fixed. Each lot is sold once to a camp, and a
 * player's first purchase is free.
 */
class BIZAuction extends withMode(
  (then) => APP.DATA.Auction.GetData(then),
  (panel) => {
    const { Auction } = APP.DATA;
    const { lots } = Auction;
    const rowOf = (lot: AuctionItem): PanelRow => {
      const { auction_state, item, count, price, buyer } = lot;
      const buy = () => Auction.Buy(lot, panel.ShowTaken, () => panel.Refresh());
      return {
        picture: itemPath(item),
        rarity: ItemConfig.Get(item)?.Rare ?? 2,
        name: `${GetItemName(item)}×${count}`,
        text: buyer ? `${buyer}举得快` : price ? '一次，两次，睡着了' : '头一槌不收钱',
        action:
          auction_state === SOLD
            ? { text: '没了' }
            : { text: '举手', price: { value: ItemIDEnum.CampCoin, size: price }, go: buy },
      };
    };
    const left = Auction.GetAuctionList().length;
    return {
      title: '拍卖',
      line: '老大忘带走的，都在这儿',
      scene: 'auction',
      purse: [ItemIDEnum.CampCoin],
      state: {
        text: left ? `还有${left}件` : '台上是空的',
        hint: left ? '下个老大一来就收摊' : '老大走了才有东西卖',
        picture: 'item/hammer',
      },
      rows: lots.map(rowOf),
      sells: true,
    };
  },
) {}

registerController('BIZAuction', BIZAuction);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAuction: BIZAuction;
  }
}
