/*
 * Sells skins in three ways, and emojis in the first of them: at the counter, at a special price
 * for some hours after a new card, and as a present for another player. Counter offers are
 * computed from the tables and the clock on each request, for display and for payment alike, so a
 * request names only an id and a currency. Parts keep what has to be remembered per player: used
 * ticket reductions, card sales and waiting presents. Purchases for oneself check ownership before
 * they spend; a present settles that question when it is received.
 */
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import { EmojiConfig, HeroFrameConfig, SkinConfig } from '../../../src/card-game/tables/goods.ts';
import { SkinRecommendConfig } from '../../../src/card-game/tables/shops.ts';
import type { GivenSkin, SkinOffer, SkinSaleRecord } from '../../../src/card-game/wire/shops.ts';
import { findPerson } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { type Clock, HOUR } from '../../world/clock.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { setUpActivity } from '../activities.ts';
import { skins } from '../belongings.ts';
import { checkFunction } from '../conditions.ts';
import { type Amount, count, gain, onNewCard, spend } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { endOfCycle } from './purchases.ts';

// Skins and emojis, each of which can be bought once. Prices: `content/card-game/tables/skins.ts`. Each Monday another
// skin and another emoji are reduced (`REDUCED_TENTHS`).

// --- Shop for skins and emojis

/** Diamonds that a ticket is worth. */
const DIAMONDS_PER_TICKET = 10;
const WEEK = 7;
/** Tenths of the price that a reduced skin costs. */
const REDUCED_TENTHS = 7;

/** The offers with their prices. Each week another one is reduced. */
function offersOf(clock: Clock, rows: readonly Row[]): SkinOffer[] {
  const end = endOfCycle(clock, WEEK);
  // The end stays the same during a whole cycle, so the week number does too, and it rises by one
  // with the next. With 10 rows, week 23 reduces the row at index 3.
  const week = Math.floor(clock.day(end) / WEEK);
  return rows.map(({ id, price }, i) => {
    const isReduced = i === week % rows.length;
    // The price in tickets is rounded up before the share is applied, then the result is rounded
    // up again. A price of 95 gives 95 diamonds or 10 tickets, and 67 or 7 when reduced.
    const costs = (share: number) =>
      [price, Math.ceil(price / DIAMONDS_PER_TICKET)].map((all) => Math.ceil(all * share));
    const costtype = [ItemIDEnum.Gem, ItemIDEnum.Ticket];
    // Every offer carries a `discountprice`, reduced or not. What tells them apart is `end_time`,
    // which is 0 without a reduction. A present costs the full price in diamonds in any week.
    return {
      id,
      skin_id: id,
      start_time: 0,
      end_time: isReduced ? end : 0,
      costtype,
      costval: costs(1),
      discountcost: costtype,
      discountprice: costs(REDUCED_TENTHS / 10),
      discountdisplay: isReduced ? REDUCED_TENTHS : 0,
      givetype: ItemIDEnum.Gem,
      giveval: price,
    };
  });
}

interface Row {
  id: number;
  price: number;
}

/**
 * The order of the rows decides which skin is reduced, so adding or moving rows shifts the
 * rotation. Emojis rotate separately through their own rows.
 */
const skinOffers = ({ world }: Player) =>
  offersOf(
    world.clock,
    SkinConfig.rows().map(({ SkinID, BuyPrice }) => ({ id: SkinID, price: BuyPrice })),
  );
const emojiOffers = ({ world }: Player) =>
  offersOf(
    world.clock,
    EmojiConfig.rows().map(({ EmojiID, BuyPrice }) => ({ id: EmojiID, price: BuyPrice })),
  );

tellNamed([skins], 'cultivate.S2C_SkinShop', (player) => ({
  skin_shop: skinOffers(player),
  emoji_shop: emojiOffers(player),
}));

// A player's first two skins that are paid with tickets cost 80 percent, once for ever
const SALE = { Sale: 800, Time: 2 };
// The activity and the purchase below share `SALE`, so that the client shows what is charged.
// `Sale` is in thousandths of the price.
setUpActivity(GMActivityType.SkinDiscount, {
  SkinSale: [{ OpenTimeType: 1, StartTime: 1, EndTime: 9999, ...SALE }],
});
/**
 * Counts the reductions already used, not those left.
 */
const reduced = part('card skins for less', () => ({ count: 0 }));
answerNamed('gmact.C2S_SkinSaleActInfo', (player) => ({ info: { value: reduced.of(player).count } }));

answerNamed('cultivate.C2S_BuySkin', (player, { id, pos }) => {
  const isSkin = SkinConfig.Get(id) !== undefined;
  if (isSkin) checkFunction(player, FunctionType.Skin);
  const offer = [...skinOffers(player), ...emojiOffers(player)].find((each) => each.id === id);
  if (!offer) refuse(Code.NOT_FOUND);
  checkNotOwned(player, id);
  // An `end_time` of 0 lies in the past, so offers without a reduction fall through to the full
  // price.
  const isNow = offer.end_time > player.world.clock.now();
  // Position 1 is diamonds and 2 is tickets. Any other finds no currency and is refused, which is
  // why the price at the same position must exist.
  const currency = offer.costtype[pos - 1] ?? refuse(Code.NOT_FOUND);
  const price = (isNow ? offer.discountprice : offer.costval)[pos - 1]!;
  const sales = reduced.of(player);
  // The two reductions don't add up: a skin reduced this week uses up neither of the player's two
  // cheaper purchases. For others, 68 tickets become 54.4, rounded up to 55.
  const isSale = isSkin && !isNow && currency === ItemIDEnum.Ticket && sales.count < SALE.Time;
  if (isSale) sales.count++;
  spend(player, [[currency, isSale ? Math.ceil((price * SALE.Sale) / 1000) : price]]);
  return { award: gain(player, [[id, 1]]) };
});

/** Whether the player has a skin or an emoji. Some skins include an emoji. */
export function ownsSkinOrEmoji(player: Player, id: number): boolean {
  const { buyskins, emoji_ids } = skins.of(player);
  // Skins without a row or an emoji add nothing to the list.
  const comesWith = buyskins.flatMap((skin) => SkinConfig.Get(skin)?.EmojiID ?? []);
  return [...buyskins, ...emoji_ids, ...comesWith].includes(id);
}

/** Refuses the purchase of a skin, an emoji or a frame that the player already has. */
export function checkNotOwned(player: Player, id: number): void {
  // Frames aren't in `skins`, so they are counted as goods instead.
  if (ownsSkinOrEmoji(player, id) || (HeroFrameConfig.Get(id) && count(player, id) > 0)) refuse(Code.OWNED);
}

// --- Reduced skins for new cards

const sales = part<Record<number, SkinSaleRecord>>('card skin sales', () => ({}));
tellNamed([sales], 'recharge.S2C_SendRedCardSkinNotify', (player) => ({
  infos: Object.values(sales.of(player)),
}));

onNewCard((player, card) => {
  const sale = SkinRecommendConfig.Get(card);
  if (!sale) return;
  const limittime = player.world.clock.now() + sale.Time * HOUR;
  // There is one record per card, and it stays after purchase or expiry, so the client is told of
  // those, too.
  sales.of(player)[card] = { baseid: card, limittime, isBuy: false };
});

answerNamed('recharge.C2S_BuyRedCardSkin', (player, { baseid }) => {
  // Records exist only for cards with a row in `SkinRecommendConfig`, so the lookup below relies
  // on this refusal.
  const sale = sales.of(player)[baseid] ?? refuse(Code.NOT_FOUND);
  const { ItemID, DiscountCost, DiscountPrice } = SkinRecommendConfig.Get(baseid)!;
  if (sale.isBuy) refuse(Code.OWNED);
  if (sale.limittime <= player.world.clock.now()) refuse(Code.CLOSED);
  // `isBuy` knows only of this sale; the skin may have come from the counter or as a present.
  checkNotOwned(player, ItemID);
  sale.isBuy = true;
  spend(player, [[DiscountCost[0]!, DiscountPrice[0]!]]);
  return { award: gain(player, [[ItemID, 1]]) };
});

// --- Skins as presents for other players

const presents = part<{ last: number; waiting: GivenSkin[] }>('card presents', () => ({
  last: 0,
  waiting: [],
}));
tellNamed([presents], 'cultivate.S2C_GiveSkinNotify', (player) => ({
  gifts: presents.of(player).waiting,
}));

const LONGEST_LETTER = 60;

answerNamed('cultivate.C2S_GiveSkin', (player, { id, uid, content }) => {
  const offer = skinOffers(player).find((each) => each.id === id) ?? refuse(Code.NOT_FOUND);
  const friend = uid === player.id ? undefined : findPerson(player.world, uid);
  if (!friend) refuse(Code.NOBODY);
  if (!content.trim()) refuse(Code.NOT_FOUND);
  if (content.length > LONGEST_LETTER) refuse(Code.TOO_LONG);
  spend(player, [[offer.givetype, offer.giveval]]);
  const kept = presents.of(friend);
  const { name, vip = 0 } = users.of(player);
  const tm = player.world.clock.now();
  // `last` only rises, so a number isn't used again after its present has been taken. The name is
  // the sender's at this moment.
  kept.waiting.push({ mailid: ++kept.last, skin_id: id, content, mili: vip + 1, name, tm });
  return {};
});

answerNamed('cultivate.C2S_ReceiveSkin', (player, { mailid }) => {
  const kept = presents.of(player);
  const present = kept.waiting.find((each) => each.mailid === mailid) ?? refuse(Code.GIFT_TAKEN);
  // Once removed, the same `mailid` is refused, so a present can't be taken twice.
  kept.waiting = kept.waiting.filter((each) => each !== present);
  const { ReturnItems } = SkinConfig.Get(present.skin_id) ?? refuse(Code.NOT_FOUND);
  // A player who has the skin already gets other goods instead
  const isHeld = skins.of(player).buyskins.includes(present.skin_id);
  // Decided on receipt, not on sending: of two waiting presents with the same skin, the first
  // brings the skin and the second its `ReturnItems`.
  const goods: Amount[] = isHeld ? [[ReturnItems[0]!, ReturnItems[1]!]] : [[present.skin_id, 1]];
  return { award: gain(player, goods) };
});
