import { TICKETS_FOR_MONEY } from '../../../src/card-game/rules/money.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { TicketConfig } from '../../../src/card-game/tables/shops.ts';
import type { RechargeRecord } from '../../../src/card-game/wire/shops.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { sellTask } from '../../login/orders.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { addFacts } from '../conditions.ts';
import { gain, spend } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';

// Tickets: money buys them, and they buy diamonds and passes, without a limit. Prices: `TicketConfig` in
// `content/card-game/tables/events.ts` and `offers.ts`. Each pack of diamonds counts double the first time.

/** The player's payments in the card game. */
export const payments = part<RechargeRecord>('card payments', () => ({
  allrecharge: 0,
  lastpaid: 0,
  shopfirst: 0,
  buyoncegift: [],
  warfareprivilege: 0,
}));
tellNamed([payments], 'recharge.S2C_FlushRechargeShop', (player) => payments.of(player));
addFacts((player) => ({
  recharged: payments.of(player).allrecharge,
  // First payments of single products aren't stored
  hasAllFirstRecharges: false,
}));

const paymentListeners: ((player: Player, yuan: number) => void)[] = [];

/** Calls `hear` after each payment. */
export function onPayment(hear: (player: Player, yuan: number) => void): void {
  paymentListeners.push(hear);
}

sellTask(TICKETS_FOR_MONEY, {
  // Other products belong to the live game
  check: (_, { czType }) => void (czType === 0 || refuse(Code.NOT_FOUND)),
  deliver(player, { id, czCost }) {
    const record = payments.of(player);
    record.allrecharge += czCost;
    record.lastpaid = id;
    gain(player, [[ItemIDEnum.Ticket, czCost]]);
    for (const hear of paymentListeners) hear(player, czCost);
  },
});

const deliveries = new Map<number, (player: Player) => void>();

/** Declares what a ticket product without diamonds delivers. */
export function sellForTickets(type: number, deliver: (player: Player) => void): void {
  deliveries.set(type, deliver);
}

answerNamed('recharge.C2S_TicketBuyItem', (player, { itemid }) => {
  const { Price, Diamond, Producttype } = TicketConfig.Get(itemid) ?? refuse(Code.NOT_FOUND);
  spend(player, [[ItemIDEnum.Ticket, Price]]);
  const record = payments.of(player);
  // The first purchase of each pack of diamonds counts double
  const bit = 1 << (itemid - 1);
  const isFirst = Diamond > 0 && !(record.shopfirst & bit);
  if (Diamond) record.shopfirst |= bit;
  else (deliveries.get(Producttype) ?? refuse(Code.NOT_FOUND))(player);
  return { award: gain(player, [[ItemIDEnum.Gem, Diamond * (isFirst ? 2 : 1)]]) };
});
