/*
 * Plays the part of a player between two battles by sending the requests that the game's screens
 * would send. Rewards are claimed first, then side currencies and diamonds are spent, then the
 * player is developed, and a second claim takes what this has finished. No step works out its
 * limits beforehand: many requests are simply repeated until `ask` returns something falsy, so a
 * refusal is the normal end of a loop.
 */
import { activityId } from '../../content/tables/activity/tasks.ts';
import { goods, item } from '../../content/tables/ids.ts';
import { BOX } from '../../content/tables/items.ts';
import { stateOf } from '../../server/features/activities.ts';
import { count } from '../../server/features/goods.ts';
import { guildOf, guildsNear } from '../../server/features/guild/guilds.ts';
import { ask } from '../../server/pasts/ask.ts';
import { collect, develop } from '../../server/pasts/play.ts';
import { tables } from '../../server/tables.ts';
import type { Player } from '../../server/world/player.ts';
import { GachaType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';

/** A gift or a shop's place costs nothing, or an advertisement. */
const isFree = (costType: number) => costType === 0 || costType === goods.free;

const FREE_TURN = 0;
const FREE_DONATION = 1;
const EACH_DAY = [1, 2, 3];

/** What diamonds are for, one of each after the other: places of the material shop. */
const WISHES = [9, 5, 3, 4, 6, 11, 10, 7, 2];
const MATERIAL_SHOP = 2;

const tasks = Object.values(tables.TableActivitySevendDayAct);
const places = Object.values(tables.TablePvpShop);
/**
 * Places of a shop name their ware by `poolID`. This map leads from there to the ware's price.
 */
const wares = new Map(Object.values(tables.TableShopPool).map((ware) => [ware.poolId, ware]));

/** Between two battles: claims all, spends what there is, and grows by it. Everything goes the way of the screens' requests. */
export function runErrands(player: Player): void {
  claim(player);
  buy(player);
  develop(player);
  // That may have finished tasks.
  claim(player);
}

/**
 * Sends requests without checking first whether there is something to claim, as a refusal only
 * ends a loop or is ignored.
 */
function claim(player: Player): void {
  collect(player);
  claimTasks(player);
  for (const { shopType, wareFold, poolID } of places) {
    if (isFree(wares.get(poolID)!.buyType)) buyAt(player, shopType, wareFold);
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
  // Joining comes before the donations, so that a player who has just found a guild can donate on
  // the same errand.
  joinGuild(player);
  while (ask(player, 'C2S_ExecGuildDonation', { tp: FREE_DONATION }));
}

function claimTasks(player: Player): void {
  // The open activities are listed once, before any task is claimed. What opens through these
  // claims has to wait for the next call.
  const open = Object.values(tables.TableActivity).filter((row) => stateOf(player, row).state === 1);
  const ids = new Set(open.map(({ id }) => id));
  for (const { id, combineIds, tarType, tarNum } of tasks) {
    if (!ids.has(combineIds)) continue;
    // Ordinary tasks are asked for once. For gifts `tarNum` is the key of the gift's row, and only
    // free ones are taken, as often as they are granted.
    if (tarType !== TaskTarget.Gift) ask(player, 'C2S_GetAchTaskAward', { id });
    else if (isFree(tables.TableActivityActGift[tarNum]!.costType))
      while (ask(player, 'C2S_GetAchTaskAward', { id }));
  }
}

function joinGuild(player: Player): void {
  if (guildOf(player)) return;
  for (const { id } of guildsNear(player)) ask(player, 'C2S_GuildApplication', { guild_id: id, op: 1 });
}

/** Spends the coins of side modes at once, and shares out diamonds. */
function buy(player: Player): void {
  for (const { shopType, wareFold, poolID } of places) {
    const { buyType, buyId } = wares.get(poolID)!;
    // Diamonds are left out here, since buying one place as often as possible could use them up
    // before the round of wishes below.
    if (buyType === goods.currency && buyId !== item.diamonds) buyAt(player, shopType, wareFold);
  }
  let wishes = WISHES;
  while (wishes.length > 0 && count(player, item.diamonds) > 0) {
    // Each round tries every remaining place once, in order, and drops those that were refused. If
    // place 9 fails in the first round, the second starts with 5. The loop ends when no place is
    // left or the diamonds are gone.
    wishes = wishes.filter((place) =>
      ask(player, 'C2S_BuyShopItem', { shop_type: MATERIAL_SHOP, pid: place, num: 1 }),
    );
  }
}

/** As often as the place allows. */
function buyAt(player: Player, shop_type: number, pid: number): void {
  while (ask(player, 'C2S_BuyShopItem', { shop_type, pid, num: 1 }));
}
