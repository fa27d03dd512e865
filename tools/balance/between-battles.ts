import { activityId } from '../../content/tables/activity/tasks.ts';
import { goods, item } from '../../content/tables/ids.ts';
import { BOX } from '../../content/tables/items.ts';
import { activityState } from '../../server/features/activities.ts';
import { relations } from '../../server/features/friends.ts';
import { count } from '../../server/features/goods.ts';
import { guildOf, guildsOnServer } from '../../server/features/guild/guilds.ts';
import { users } from '../../server/features/user.ts';
import { ask } from '../../server/pasts/ask.ts';
import { upgradeEvenly, wearBestEquipment } from '../../server/pasts/grow.ts';
import { claimRewards, spendGoods } from '../../server/pasts/play-day.ts';
import { tables } from '../../server/tables.ts';
import type { Player } from '../../server/world/player.ts';
import { GachaType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';

/** Whether a gift or shop entry costs nothing or an advertisement. */
const isFreeOffer = (costType: number, price: number) => price === 0 || costType === goods.free;

const FREE_TURN = 0;
const FREE_DONATION = 1;
const EACH_DAY = [1, 2, 3];

/** Defeats after which a casual player uses every screen. */
const SEEN_ALL = 10;

const MATERIAL_SHOP = 2;
/** Entries of the material shop that players buy with diamonds, in turns. */
const WISHES = [5, 3, 4, 6, 11, 10, 7, 2];
/** Entries of the material shop that sell energy: for an advertisement, and for diamonds. */
const ENERGY_PACKS = [8, 9];
/** Players buy no more of an item of which they own this many packs. */
const ENOUGH = 2;

const tasks = Object.values(tables.TableActivitySevendDayAct);
const wares = new Map(Object.values(tables.TableShopPool).map((ware) => [ware.poolId, ware]));
/** The most expensive first: otherwise cheap entries would use up the currency. */
const places = Object.values(tables.TablePvpShop).toSorted((a, b) => priceAt(b) - priceAt(a));
const materialShop = places.filter(({ shopType }) => shopType === MATERIAL_SHOP);

type Place = (typeof places)[number];

function priceAt({ poolID }: Pick<Place, 'poolID'>): number {
  return wares.get(poolID)!.buyNum;
}

/**
 * What a careful player does between two battles: claims all rewards, spends goods and grows. It uses the same
 * requests as the screens.
 */
export function claimAndSpend(player: Player): void {
  claim(player);
  buy(player);
  spendGoods(player);
  // Spending may have completed tasks.
  claim(player);
}

/**
 * What a casual player does between two battles: claims what the home screen's red points lead to, and upgrades only
 * the first things. Each defeat adds one more, and `SEEN_ALL` defeats add everything.
 */
export function claimAndSpendCasually(player: Player, defeats: number): void {
  if (defeats >= SEEN_ALL) claimAndSpend(player);
  else {
    claimRewards(player);
    wearBestEquipment(player);
    upgradeEvenly(player, 1 + defeats);
  }
}

/** Buys energy for another battle. Returns false if that isn't possible. */
export function buyEnergy(player: Player): boolean {
  return ENERGY_PACKS.some((slot) => buyAt(player, materialShop.find(({ wareFold }) => wareFold === slot)!));
}

function claim(player: Player): void {
  claimRewards(player);
  claimTasks(player);
  for (const place of places) {
    const { buyType, buyNum, randItemId } = wares.get(place.poolID)!;
    if (isFreeOffer(buyType, buyNum) && randItemId !== item.energy) while (buyAt(player, place));
  }
  for (const { id } of Object.values(tables.TableDrawCard)) {
    while (ask(player, 'C2S_CardLuckDraw', { id, type: GachaType.AdFree }));
  }
  ask(player, 'C2S_DrawTurnTable', { t_tp: activityId.wheel, t: FREE_TURN });
  for (const { id } of Object.values(tables.TableVipYK)) {
    ask(player, 'C2S_GetMonthCardAward', { recharge_id: id });
  }
  for (const { id } of Object.values(tables.TableActivityFirstCZ)) {
    for (const day of EACH_DAY) ask(player, 'C2S_ReceiveDayChargeReward', { cr_id: id, day: [day] });
  }
  for (const { id, effect_type } of Object.values(tables.TableItem)) {
    if (effect_type[0] === BOX) while (ask(player, 'C2S_OpenBoxAward', { id }));
  }
  for (const id of relations.of(player).requests) ask(player, 'C2S_ConfirmAddFriend', { id, accept: true });
  ask(player, 'C2S_GetFriendPresent', {});
  joinGuild(player);
  while (ask(player, 'C2S_ExecGuildDonation', { tp: FREE_DONATION }));
}

function claimTasks(player: Player): void {
  const open = Object.values(tables.TableActivity).filter((row) => activityState(player, row).state === 1);
  const ids = new Set(open.map(({ id }) => id));
  for (const { id, combineIds, tarType, tarNum } of tasks) {
    if (!ids.has(combineIds)) continue;
    if (tarType !== TaskTarget.Gift) {
      ask(player, 'C2S_GetAchTaskAward', { id });
      continue;
    }
    const { costType, costNum } = tables.TableActivityActGift[tarNum]!;
    if (isFreeOffer(costType, Number(costNum))) while (ask(player, 'C2S_GetAchTaskAward', { id }));
  }
}

function joinGuild(player: Player): void {
  if (guildOf(player)) return;
  for (const { id } of guildsOnServer(player)) ask(player, 'C2S_GuildApplication', { guild_id: id, op: 1 });
}

/** Spends the currencies of side modes at once, and diamonds on each of `WISHES` in turns. */
function buy(player: Player): void {
  for (const place of places) {
    const { buyType, buyId } = wares.get(place.poolID)!;
    if (buyType !== goods.currency || buyId === item.diamonds) continue;
    while (isWanted(player, place) && buyAt(player, place));
  }
  let wishes = WISHES.map((slot) => materialShop.find(({ wareFold }) => wareFold === slot)!);
  while (wishes.length > 0) {
    wishes = wishes.filter((place) => isWanted(player, place) && buyAt(player, place));
  }
}

/** Whether the item can be used at the player's level and isn't in stock yet. */
function isWanted(player: Player, { poolID }: Place): boolean {
  const { randItemId, randItemNum } = wares.get(poolID)!;
  const use = tables.TableFunOpen[tables.TableItem[randItemId]!.useto];
  const isOpen = !use || use.openLv <= users.of(player).level;
  return isOpen && count(player, randItemId) < ENOUGH * randItemNum;
}

function buyAt(player: Player, { shopType, wareFold }: Place): boolean {
  return ask(player, 'C2S_BuyShopItem', { shop_type: shopType, pid: wareFold, num: 1 });
}
