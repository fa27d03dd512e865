import type { ShopRow, Ware } from '../data/shops/card-shops.ts';
import { Panel, type PanelRecord, type PanelRow } from '../panels/panel.ts';
import { isWardrobe } from '../rules/shops.ts';
import type { SceneName } from '../tables/enums/scenes.ts';
import { ShopType as Shop } from '../tables/enums/shops.ts';
import {
  APP,
  GetItemDes,
  GetItemName,
  ItemIDEnum,
  itemPath,
  registerController,
  word,
} from '../toolbox/index.ts';
import { buyWare, firstOf, leftText } from './counters.ts';

/** Shops that take these are in `BIZCardShop`, not here. */
const MONEY = [ItemIDEnum.Coin, ItemIDEnum.Gem];

/** Letters of a description that fit into a row. */
const LETTERS = 16;

/** The first sentence of a long description, or the first part of it. The pop-up for buying shows all. */
function shortened(text: string): string {
  if (text.length <= LETTERS) return text;
  const [sentence = text] = text.match(/^[^。]*。”?/) ?? [];
  return sentence.length <= LETTERS ? sentence : sentence.split('，')[0]!;
}

function rowOf(shop: ShopRow, ware: Ware): PanelRow {
  const { CardShops } = APP.DATA;
  const left = CardShops.leftOf(ware);
  return {
    picture: itemPath(ware.ItemID),
    rarity: 3,
    name: GetItemName(ware.ItemID),
    text: shortened(GetItemDes(ware.ItemID)),
    left: left ? leftText(shop, ware) : undefined,
    goods: [{ value: ware.ItemID, size: ware.Num }],
    action:
      left === 0
        ? { text: word('sold_out') }
        : {
            text: word('exchange'),
            price: firstOf(CardShops.GetNextTimeCost(ware)),
            go: () => buyWare(ware),
          },
  };
}

/** Opens the pop-up for gift codes. */
const giftCodeRow = (): PanelRow => ({
  picture: 'item/megaphone',
  rarity: 2,
  name: word('gift_code'),
  text: word('gift_code_line'),
  action: { text: word('say_it'), go: () => APP.BIZ.Additive('BIZCDK') },
});

/** Shops that take neither coins nor diamonds. */
const exchanges = (): ShopRow[] =>
  APP.DATA.CardShops.shops().filter(
    ({ TapIndex, Costs }) => !isWardrobe(TapIndex) && Costs.every((item) => !MONEY.includes(item)),
  );

/** The picture above each shop's goods. */
const SCENES: Partial<Record<Shop, SceneName>> = {
  [Shop.Girl]: 'lostAndFound',
  [Shop.PVP_Award]: 'medals',
  [Shop.FirendShip]: 'favours',
  [Shop.Camp_Normal]: 'campShop',
  [Shop.Exclusive_Race_1]: 'parts',
  [Shop.Exclusive_Race_2]: 'parts',
  [Shop.Exclusive_Race_3]: 'parts',
  [Shop.Exclusive_Race_4]: 'parts',
  [Shop.EmojiShop]: 'faces',
};

function recordOf(shop: ShopRow, title: string | undefined, turn: () => void): PanelRecord {
  const [currency = 0] = shop.Costs;
  return {
    title: title ?? shop.name,
    line: word(`shop_line_${shop.ShopID}`),
    scene: SCENES[shop.ShopID as Shop] ?? 'shop',
    purse: shop.Costs,
    state: {
      text: GetItemName(currency),
      note: word('held_count', APP.DATA.ItemBag.GetCount(currency)),
      hint: GetItemDes(currency),
      picture: itemPath(currency),
    },
    rows: [...APP.DATA.CardShops.waresOf(shop.ShopID).map((ware) => rowOf(shop, ware)), giftCodeRow()],
    next: { text: word('next_counter'), go: turn },
  };
}

/**
 * Exchanges items for others, one shop after the other. Opens the given shop, else the first one. Prices, limits and
 * when these start again (`refresh`): `content/card-game/tables/shops.ts`.
 */
class BIZAcitivityExchange extends Panel {
  private shop = 0;
  private heading: string | undefined;

  override OnOpen(shop = this.shop, title?: string): void {
    this.shop = shop;
    this.heading = title;
  }

  protected override makeRecord(): PanelRecord {
    const all = exchanges();
    const shop = APP.DATA.CardShops.shops().find(({ ShopID }) => ShopID === this.shop) ?? all[0]!;
    return recordOf(shop, this.heading, () => {
      const next = all[(all.indexOf(shop) + 1) % all.length]!;
      this.OnOpen(next.ShopID);
      this.ui.rows.list.scrollTo(0);
      this.Refresh();
    });
  }
}

registerController('BIZAcitivityExchange', BIZAcitivityExchange);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZAcitivityExchange: BIZAcitivityExchange;
  }
}
