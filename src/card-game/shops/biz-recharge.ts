/*
 * Builds two panels that lead to each other through their `next` buttons: one sells tickets for
 * money, the other diamonds for those tickets. Their rows come from the tables and from
 * `APP.DATA`, which also carries out the purchases. No purchase result is handled here; both
 * panels listen for `OnRechargeTicketSuccess` and then refresh.
 */
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { type PanelRow, withPanel } from '../panels/panel.ts';
import { Board } from '../tables/enums/events.ts';
import { TicketConfig } from '../tables/shops.ts';
import {
  APP,
  EventType,
  GetItemName,
  GetMilitaryName,
  ItemIDEnum,
  itemPath,
  registerController,
  word,
} from '../toolbox/index.ts';

/** Type of ticket packs in `TableVipCZ`. Other types belong to the live game. */
const PACK = 0;

/** Ticket packs, which the channel sells for money. */
const packs = () =>
  Object.values(ResTablesConfig.Ins.getTableByName('TableVipCZ')).filter(({ czType }) => czType === PACK);

/**
 * `czCost` is both the number of tickets and, times 100, the amount given to the price formatter.
 * The position decides the look: packs 0 and 1 get rarity 2, packs 2 and 3 get 3, later ones 4. It
 * also picks the text, so the first pack needs `ticket_pack_line_1`, and a further pack needs a
 * further text.
 */
const ticketRows = (): PanelRow[] =>
  packs().map(({ id, czCost }, i) => ({
    picture: itemPath(ItemIDEnum.Ticket),
    rarity: 2 + Math.min(2, Math.floor(i / 2)),
    name: word('ticket_pack', czCost),
    text: word(`ticket_pack_line_${i + 1}`),
    goods: [{ value: ItemIDEnum.Ticket, size: czCost }],
    action: {
      text: APP.Helper.OperationHelper.GetPriceWithSymbol(100 * czCost),
      tone: 'blue',
      // Passes the pack's id together with its ticket count, so both must come from the same table
      // row.
      go: () => APP.DATA.CardPayments.BuyTickets(id, czCost),
    },
  }));

/** The player's rank, which rises with payments. */
const rankRow = (): PanelRow => ({
  picture: 'item/military-medal',
  rarity: 3,
  name: GetMilitaryName(APP.DATA.Role.vip + 1),
  text: word('rank_line'),
  action: { text: word('look'), tone: 'teal', go: () => APP.BIZ.Active('BIZRanks') },
});

/**
 * Rows without diamonds are dropped before numbering, so rarity follows the position among the
 * packs shown, not in the table.
 */
const diamondRows = (): PanelRow[] =>
  TicketConfig.rows()
    .filter(({ Diamond }) => Diamond > 0)
    .map(({ Productid, Price, Diamond }, i) => {
      // Looked up by product, so buying one pack leaves the doubling of the others.
      const isFirst = !APP.DATA.CardPayments.HaveBuyFirst(Productid);
      // The name keeps the plain amount while the goods show the doubled one: a first purchase of
      // 60 is named 60 and shows 120.
      return {
        picture: itemPath(ItemIDEnum.Gem),
        rarity: 2 + Math.min(2, Math.floor(i / 2)),
        name: word('diamond_pack', Diamond),
        text: word(isFirst ? 'diamond_pack_first' : 'diamond_pack_line'),
        goods: [{ value: ItemIDEnum.Gem, size: Diamond * (isFirst ? 2 : 1) }],
        action: {
          text: word('exchange'),
          price: { value: ItemIDEnum.Ticket, size: Price },
          // Sends just the product id, so the doubling shown above must agree with what the
          // purchase grants.
          go: () => APP.DATA.CardPayments.TicketBuyItem(Productid),
        },
      };
    });

/**
 * Reads the bag and the recharge total at the time of the call, so it belongs inside the record
 * function, not in a constant.
 */
const stateOf = (item: number) => ({
  text: `${GetItemName(item)} ${APP.DATA.ItemBag.GetCount(item)}`,
  hint: word('recharged', APP.DATA.CardPayments.GetAllRecharge()),
  picture: itemPath(item),
});

/**
 * Sells diamonds for tickets. Prices: `TicketConfig` in `content/card-game/tables/events.ts`. The first purchase of
 * each pack gives twice as many, once for ever.
 */
class BIZRecharge extends withPanel(() => ({
  title: word('diamonds_title'),
  line: word('diamonds_line'),
  scene: 'treasure',
  purse: [ItemIDEnum.Ticket, ItemIDEnum.Gem],
  state: stateOf(ItemIDEnum.Gem),
  rows: diamondRows(),
  next: { text: word('to_tickets'), go: () => APP.BIZ.Active('BIZShopTicket') },
})) {
  override OnOpen(): void {
    this.Listen(EventType.OnRechargeTicketSuccess, () => this.Refresh());
  }
}

/** Sells tickets for money. Prices: `content/tables/activity/products.ts`. */
class BIZShopTicket extends withPanel(() => ({
  title: word('tickets_title'),
  line: word('tickets_line'),
  scene: 'tickets',
  purse: [ItemIDEnum.Ticket, ItemIDEnum.Gem],
  state: stateOf(ItemIDEnum.Ticket),
  rows: APP.DATA.EventBoards.hasNews(Board.Ranks)
    ? [rankRow(), ...ticketRows()]
    : [...ticketRows(), rankRow()],
  next: { text: word('to_diamonds'), go: () => APP.BIZ.Active('BIZRecharge') },
})) {
  override OnOpen(): void {
    this.Listen(EventType.OnRechargeTicketSuccess, () => this.Refresh());
  }
}

registerController('BIZRecharge', BIZRecharge);
registerController('BIZShopTicket', BIZShopTicket);

/**
 * Adds both names to `Screens`, which code such as `offerNews` uses to check screen names by type.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZRecharge: BIZRecharge;
    BIZShopTicket: BIZShopTicket;
  }
}
