/*
 * Runs the hot spring, where a player has one bath at a time. Bathing cards, end time and petals
 * are kept until the reward is fetched, while the number of baths is counted by day. An empty
 * `kids` means that the spring is free; otherwise the bath runs until `overtime` and then waits.
 * Heating only moves that end forward, so the reward still has to be fetched by its own request.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import type { HotSpringRecord } from '../../../src/card-game/rules/refuge-replies.ts';
import {
  BATH_SECONDS,
  COINS_PER_BATH,
  dateStories,
  HEAT_PRICE,
  LOVE_PER_BATH,
  PETALS,
  SEATS,
} from '../../../src/card-game/rules/spring.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { GirlInviteConfig } from '../../../src/card-game/tables/modes.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards } from '../belongings.ts';
import { checkFunction, factsOf } from '../conditions.ts';
import { gain, goodsOf, spend } from '../goods.ts';
import { addLove } from '../hearts.ts';
import { answerNamed, tellNamed } from '../named.ts';

// The hot spring. Baths a day, until midnight: `DailyShowerNum` in `content/card-game/tables/modes/memories.ts`;
// length, rewards and the price of heating: `src/card-game/rules/spring.ts`. A finished bath waits for the player.

const baths = part('card spring', () => ({ kids: [] as number[], overtime: 0, itemid: 0 }));
const today = dailyPart('card spring today', () => ({ count: 0 }));

const hotOf = (player: Player): HotSpringRecord => ({ ...baths.of(player), ...today.of(player) });

tellNamed([baths, today], 'refuge.S2C_HotSpring', hotOf);

// All refusals come before the petals are spent and the bath is counted, so a refused request
// costs nothing.
answerNamed('girlrooms.C2S_GirlIntoHotSpring', (player, { kids, showeritemid }) => {
  checkFunction(player, FunctionType.HotSpring);
  const bath = baths.of(player);
  if (bath.kids.length) refuse(Code.IN_USE);
  if (today.of(player).count >= settingOf('DailyShowerNum')) refuse(Code.USED_UP);
  if (!kids.length) refuse(Code.NOBODY);
  // A set drops duplicates: for `[7, 7]` it has size 1 against a length of 2, so the same card
  // can't take two seats.
  if (kids.length > SEATS || new Set(kids).size < kids.length) refuse(Code.NO_PLACE);
  if (kids.some((id) => !cards.of(player)[id])) refuse(Code.NOT_FOUND);
  if (showeritemid && showeritemid !== PETALS) refuse(Code.NOT_FOUND);
  if (showeritemid) spend(player, [[showeritemid, 1]]);
  // Baths count when they start, so one that runs past midnight belongs to the day before.
  today.of(player).count++;
  Object.assign(bath, { kids, overtime: player.world.clock.now() + BATH_SECONDS, itemid: showeritemid });
  return { hot: hotOf(player) };
});

answerNamed('refuge.C2S_HotSpringHeat', (player) => {
  checkFunction(player, FunctionType.HotSpring);
  const bath = baths.of(player);
  const now = player.world.clock.now();
  // Only a running bath can be heated; for a finished one the player would pay for nothing.
  if (!bath.kids.length || bath.overtime <= now) refuse(Code.NOTHING_WAITS);
  spend(player, [[item.diamond, HEAT_PRICE]]);
  // The reward can be fetched at once, as the check there refuses only times before `overtime`.
  bath.overtime = now;
  return { hot: hotOf(player) };
});

answerNamed('girlrooms.C2S_HotSpringGetAward', (player) => {
  checkFunction(player, FunctionType.HotSpring);
  const bath = baths.of(player);
  if (!bath.kids.length || player.world.clock.now() < bath.overtime) refuse(Code.NOT_YET);
  // Petals double both love and coins. Three cards with petals bring 2 * 3 = 6 times
  // `COINS_PER_BATH`, and each gets twice `LOVE_PER_BATH`.
  const times = bath.itemid ? 2 : 1;
  for (const id of bath.kids) addLove(cards.of(player)[id]!, LOVE_PER_BATH * times);
  const award = gain(player, [[item.friendCoin, COINS_PER_BATH * times * bath.kids.length]]);
  // Emptying `kids` frees the spring for the next bath, so it comes after the rewards that are
  // reckoned from them.
  Object.assign(bath, { kids: [], overtime: 0, itemid: 0 });
  return { hot: hotOf(player), award };
});

answerNamed('girlrooms.C2S_HotSpringPlotGetAward', (player, { baseid, playid }) => {
  checkFunction(player, FunctionType.HotSpring);
  const card = cards.of(player)[baseid] ?? refuse(Code.NOT_FOUND);
  const story =
    dateStories(baseid, factsOf(player)).find(({ id }) => id === playid) ?? refuse(Code.NOT_FOUND);
  if (!story.isOpen) refuse(Code.NOT_YET);
  if (card.girlinvite.includes(playid)) refuse(Code.TAKEN);
  // The card itself remembers its stories, so each one pays once per card. The goods depend on the
  // card, not on the story.
  card.girlinvite.push(playid);
  return { award: gain(player, goodsOf(player, GirlInviteConfig.Get(baseid)!.NormalAward)) };
});
