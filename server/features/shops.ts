// Shops: prices, purchase limits (`buyNum` in `TablePvpShop`, 0 for none) and the days after which they start again
// (`gap`) are in `content/tables/goods/shops.ts`, also those of free goods. Shops always sell the same goods: a
// refresh, at midnight, only restarts limits. Unused purchases lapse.

import { activityId } from '../../content/tables/activity/tasks.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Body } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { copies } from '../world/copies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { activityState } from './activities.ts';
import { frames } from './bag.ts';
import { gain, spend } from './goods.ts';
import { ownGuild } from './guild/guilds.ts';
import { progress } from './tasks.ts';

type Place = RowOf<'TablePvpShop'>;

/** Purchases in the current period of each offer's limit, by pool. */
const purchases = part<Record<number, { period: number; count: number }>>('purchases', () => ({}));

const FOR_EVER = 0;

/**
 * The current period of an offer's limit: a day, a week from Monday on, a month, or a run of the wheel activity whose
 * coins are spent there. Purchases that have no limit (0), or can be made only once (-1), never reset.
 */
function periodOf(player: Player, { gap, buyNum }: Place): number {
  const { clock } = player.world;
  if (buyNum <= 0) return FOR_EVER;
  if (gap === 1) return clock.day();
  // 1970 began on a Thursday.
  if (gap === 7) return Math.floor((clock.day() + 3) / 7);
  if (gap === 30) {
    const date = clock.date();
    return 12 * date.getFullYear() + date.getMonth();
  }
  return activityState(player, tables.TableActivity[activityId.wheel]!).start;
}

/** Counts an offer of a head frame that the player owns as bought: a second one would bring nothing. */
function boughtFrom(player: Player, place: Place): number {
  if (frames.of(player)[wares.get(place.poolID)!.randItemId]) return Math.abs(place.buyNum);
  const bought = purchases.of(player)[place.poolID];
  return bought?.period === periodOf(player, place) ? bought.count : 0;
}

const wares = new Map(Object.values(tables.TableShopPool).map((ware) => [ware.poolId, ware]));
const places = Object.values(tables.TablePvpShop);
const shops = [...new Set(places.map(({ shopType }) => shopType))];

function shopRecord(player: Player, shop_type: number): Body<'S2C_GetShopInfo'> {
  const items = places
    .filter(({ shopType }) => shopType === shop_type)
    .map((place) => ({ id: wares.get(place.poolID)!.id, b: boughtFrom(player, place), p: place.wareFold }));
  return { shop_type, items };
}

// Clients count purchases themselves, but need a new list when a day begins and limits reset, or when a frame came from
// elsewhere.
copies.push({
  parts: [purchases, frames],
  when: 'late',
  atSignIn: (player) => message('S2C_GetAllShops', { infos: shops.map((shop) => shopRecord(player, shop)) }),
  pieces: (player) => ({ 0: player.world.clock.day(), 1: Object.keys(frames.of(player)).length }),
  change(_, player) {
    return this.atSignIn(player);
  },
});

answer('C2S_GetShopInfo', (player, { shop_type }) => {
  if (!places.some(({ shopType }) => shopType === shop_type)) refuse(Code.NOT_FOUND);
  return shopRecord(player, shop_type);
});

const GUILD_SHOP = 13;

answer('C2S_BuyShopItem', (player, { shop_type, pid, num }) => {
  if (shop_type === GUILD_SHOP) ownGuild(player);
  const place = places.find(({ shopType, wareFold }) => shopType === shop_type && wareFold === pid);
  if (!place || num < 1) refuse(Code.NOT_FOUND);
  const count = boughtFrom(player, place) + num;
  if (place.buyNum !== 0 && count > Math.abs(place.buyNum)) refuse(Code.USED_UP);
  const { buyType, buyId, buyNum, randItemType, randItemId, randItemNum } = wares.get(place.poolID)!;
  // Free offers and those for an advertisement have no price.
  if (buyNum > 0) spend(player, [[buyType, buyId, buyNum * num]]);
  purchases.of(player)[place.poolID] = { period: periodOf(player, place), count };
  progress(player, TaskTarget.Buy, shop_type, num);
  return { item: gain(player, [[randItemType, randItemId, randItemNum * num]]) };
});
