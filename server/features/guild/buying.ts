// Group buying: one offer a day for each guild. Goods and first prices: `TableGangTuanGouGoods` in
// `content/tables/social/guild.ts`. Each member can bargain once, for free, and then buy. A player buys once a day,
// even if he changes his guild. At midnight a new offer with its full price replaces it.

import type { TeamBuyCutRd } from '../../../src/codec/index.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameterText, tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import { message } from '../../wire/message.ts';
import { tell } from '../../world/copies.ts';
import { dailyPart } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { isOpenAt } from '../battle/challenges.ts';
import { gain, goodsOf, spend } from '../goods.ts';
import { isMadeUp, rankOf } from '../people/made-up.ts';
import { users } from '../user.ts';
import { type Guild, guildOf, memberships, membersOf, ownGuild } from './guilds.ts';

interface Deal {
  row: number;
  price: number;
  cuts: Omit<Plain<TeamBuyCutRd>, 'state'>[];
}

const HOURS = parameterText(Parameter.GroupBuyingHours);
const rows = Object.values(tables.TableGangTuanGouGoods);
/** What one bargain takes off the first price (least and most), and the lowest price, in percent. */
const BARGAIN_PERCENT = [2, 6] as const;
const LOWEST_PERCENT = 20;

/** Today's offers of group buying, by guild. */
const deals = dailyPart<Record<number, Deal>, World>('guildDeals', () => ({}));

/** Whether the player has bought an offer today, in any guild. */
const purchases = dailyPart('guildPurchase', () => ({ isMade: false }));

const firstPrice = (row: number) => goodsOf(tables.TableGangTuanGouGoods[row]!.priceOrigin[0]!);

function dealOf(guild: Guild, { world }: Player): Deal {
  const all = deals.of(world);
  if (!all[guild.id]) {
    const { id } = rows[(world.clock.day() + guild.id) % rows.length]!;
    all[guild.id] = { row: id, price: firstPrice(id)[2], cuts: [] };
    // Half of the made-up members bargain at once.
    for (const member of guild.members) {
      if (isMadeUp(member.id) && rankOf(member.id) % 2) bargain(all[guild.id]!, world.player(member.id));
    }
  }
  return all[guild.id]!;
}

function bargain(deal: Deal, player: Player): void {
  const [, , first] = firstPrice(deal.row);
  const less = Math.round((first * player.world.random.from(...BARGAIN_PERCENT)) / 100);
  deal.price = Math.max(Math.round((first * LOWEST_PERCENT) / 100), deal.price - less);
  deal.cuts.push({ uid: player.id, name: users.of(player).name, price: deal.price });
}

function dealMessage(guild: Guild, player: Player) {
  const { row, price, cuts } = dealOf(guild, player);
  const { clock } = player.world;
  const rstTm = clock.daysLater(1, clock.midnight());
  const rd = cuts.flatMap((cut) =>
    player.world.readable([cut.uid!]).map((one) => ({ ...cut, state: Number(purchases.of(one).isMade) })),
  );
  return { teamBuy: { itemId: row, price, num: cuts.length, rstTm, guildId: guild.id }, rd };
}

const NONE = { teamBuy: { itemId: 0, price: 0, num: 0, rstTm: 0, guildId: 0 } };

tell([memberships], (player) => {
  const guild = guildOf(player);
  return message('S2C_GetTeamBuyInfo', guild ? dealMessage(guild, player) : NONE);
});

function sendDeal(guild: Guild, player: Player): void {
  for (const member of membersOf(guild, player)) {
    if (member.isOnline) member.push('S2C_UpdateTeamBuyInfo', dealMessage(guild, member));
  }
}

/** Today's offer of the player's guild. Refuses outside of the opening hours (`Parameter.GroupBuyingHours`). */
function openDeal(player: Player): { guild: Guild; deal: Deal } {
  const guild = ownGuild(player);
  if (!isOpenAt(HOURS, player.world.clock.now())) refuse(Code.CLOSED);
  return { guild, deal: dealOf(guild, player) };
}

answer('C2S_CutTeamBuyPrice', (player) => {
  const { guild, deal } = openDeal(player);
  if (deal.cuts.some(({ uid }) => uid === player.id)) refuse(Code.DONE);
  bargain(deal, player);
  sendDeal(guild, player);
});

/** Buys the offer, for members who have bargained. */
answer('C2S_BuyTeamBuyItem', (player) => {
  const { guild, deal } = openDeal(player);
  if (!deal.cuts.some(({ uid }) => uid === player.id)) refuse(Code.NOT_YET);
  const purchase = purchases.of(player);
  if (purchase.isMade) refuse(Code.DONE);
  const [type, id] = firstPrice(deal.row);
  spend(player, [[type, id, deal.price]]);
  purchase.isMade = true;
  sendDeal(guild, player);
  return { awards: gain(player, tables.TableGangTuanGouGoods[deal.row]!.goods.map(goodsOf)) };
});
