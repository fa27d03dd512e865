import { auctionLots } from '../../../content/card-game/tables/offers.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { ActivityType } from '../../../src/card-game/tables/enums/modes.ts';
import type { AuctionItem } from '../../../src/card-game/wire/camp.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { latestRun } from '../schedule.ts';
import { campOf, ownCamp } from './camps.ts';

// The camp's auction. Goods and prices in camp coins: `auctionLots` in `content/card-game/tables/offers.ts`. Each lot
// is sold once to a camp, from the end of a boss run until the next boss comes. A player can buy as many as he likes,
// but each lot only once, even if he changes camps. Prices are fixed. A player's first purchase is free, and that lot
// stays on sale for the others: newcomers would otherwise empty the auction.

/** The items that each camp has paid for since a run of the boss: names of buyers by item. */
const sales = part<Record<number, { start: number; buyers: Record<number, string> }>, World>(
  'card auctions',
  () => ({}),
);
/** The player's purchases: how many in all, and which lots since the run of the boss that began at `start`. */
const purchases = part('card auction bids', () => ({ count: 0, start: 0, lots: [] as number[] }));

/** The lots that the player has bought in the current auction. */
function ownLots(player: Player): number[] {
  const kept = purchases.of(player);
  const { start } = latestRun(player.world, ActivityType.CampBoss);
  if (kept.start !== start) Object.assign(kept, { start, lots: [] });
  return kept.lots;
}

const ON_SALE = 1;
const SOLD = 3;

function lotsFor(player: Player): AuctionItem[] {
  const camp = campOf(player);
  const { start, isRunning } = latestRun(player.world, ActivityType.CampBoss);
  if (!camp || isRunning) return [];
  const sale = sales.of(player.world)[camp.id];
  const buyers = sale?.start === start ? sale.buyers : {};
  const isFirst = purchases.of(player).count === 0;
  const own = ownLots(player);
  return auctionLots.map(([item, count, price], i) => {
    const id = i + 1;
    const buyer = own.includes(id) ? users.of(player).name : (buyers[id] ?? '');
    const auction_state = buyer ? SOLD : ON_SALE;
    return { auction_id: id, auction_state, item, count, price: isFirst ? 0 : price, buyer };
  });
}

answerNamed('cs.C2S_GetAuctionList', (player) => ({ auction_list: lotsFor(player) }));

/** A player's first purchase is free: the guide points to it. */
answerNamed('cs.C2S_GuideAuctions', (player) => ({
  guide_items: lotsFor(player).some(({ price, auction_state }) => !price && auction_state === ON_SALE)
    ? [{ item_state: 1 }]
    : [],
}));

answerNamed('cs.C2S_AuctionBuy', (player, { auction_id }) => {
  const camp = ownCamp(player);
  const lots = lotsFor(player);
  if (!lots.length) refuse(Code.CLOSED);
  const lot = lots.find((lot) => lot.auction_id === auction_id) ?? refuse(Code.NOT_FOUND);
  if (ownLots(player).includes(auction_id)) refuse(Code.USED_UP);
  if (lot.auction_state === SOLD) refuse(Code.OPPONENT_GONE);
  spend(player, [[ItemIDEnum.CampCoin, lot.price]]);
  ownLots(player).push(auction_id);
  purchases.of(player).count++;
  if (lot.price) {
    const { start } = latestRun(player.world, ActivityType.CampBoss);
    const kept = sales.of(player.world)[camp.id];
    const buyers = kept?.start === start ? kept.buyers : {};
    const { name } = users.of(player);
    sales.of(player.world)[camp.id] = { start, buyers: { ...buyers, [auction_id]: name } };
  }
  return { auction_list: lotsFor(player), award: gain(player, [[lot.item, lot.count]]) };
});
