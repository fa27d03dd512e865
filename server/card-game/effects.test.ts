/*
 * Checks that rules of the game have an effect, by playing them through requests on fresh players.
 * Most helpers prepare a state directly, send the real request and return one number, such as a
 * price, a level or a gain. The large table compares two such numbers, so it needs no exact values
 * from the content. Further tests cover purchases of several at once, tower attempts, ranks, the
 * ranking of a camp's boss, weekly offers, items that are used up and workshop materials.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { RED_PACKET_PRICE } from '../../src/card-game/rules/camp.ts';
import { experienceFor } from '../../src/card-game/rules/levels.ts';
import { helpersOf } from '../../src/card-game/rules/magic-cube.ts';
import { vipAt, yuanFor } from '../../src/card-game/rules/ranks.ts';
import { salvageItem } from '../../src/card-game/rules/salvage.ts';
import { FIRST_TOWER, towerStages, victoryLimit } from '../../src/card-game/rules/tower.ts';
import { CoopMapConfig, FactoryStageConfig } from '../../src/card-game/tables/camp.ts';
import { GirlGiftConfig, GirlHeartConfig, HonorStarConfig } from '../../src/card-game/tables/cards.ts';
import { ItemMinorType as Kind, Rarity, TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { TileMainType as Tile } from '../../src/card-game/tables/enums/modes.ts';
import { GMActivityType } from '../../src/card-game/tables/enums/shops.ts';
import { ItemConfig, ItemGroupConfig } from '../../src/card-game/tables/goods.ts';
import { LimitCopyConfig, MagicCubeLevelConfig, TimeTopMapConfig } from '../../src/card-game/tables/modes.ts';
import { PackageConfig, VIPConfig } from '../../src/card-game/tables/shops.ts';
import { WorkShopConfig } from '../../src/card-game/tables/stages.ts';
import { users } from '../features/user.ts';
import { cards } from './belongings.ts';
import { descentOf } from './camps/abyss-state.ts';
import { countDamage } from './camps/boss-ranking.ts';
import { addMember, addPopularity, ownCamp } from './camps/camps.ts';
import { cast, goldenCast } from './cast.ts';
import { factsOf } from './conditions.ts';
import { grow } from './cultivate.ts';
import { Limited } from './limits-testing.ts';
import { outings } from './modes/coop.ts';
import { grownAs } from './resonance.ts';
import { endOfCycle } from './shops/purchases.ts';

const card = cast()[0]!.ID;
const blue = cast().find(({ Rarity: rarity }) => rarity === Rarity.Blue)!.ID;

/** How much of an item a purchase costs. */
function cost(me: Limited, money: number, buy: () => unknown): number {
  // Positive when the purchase took something. Helpers that measure a gain put a minus before the
  // call.
  const before = me.has(money);
  buy();
  return before - me.has(money);
}

/**
 * An item of 0 is a bath without petals. Affection starts at 0 at the same level in both runs,
 * which makes the results comparable.
 */
const bathe = (me: Limited, showeritemid: number) => {
  const love = () => cards.of(me.player)[card]!.loveexp;
  me.change(() => Object.assign(cards.of(me.player)[card]!, { lovelevel: 5, loveexp: 0 }));
  me.named('girlrooms.C2S_GirlIntoHotSpring', { kids: [card], showeritemid });
  // Half an hour in seconds passes between entering the bath and collecting its award.
  me.wait(1800);
  me.named('girlrooms.C2S_HotSpringGetAward', {});
  return love();
};

/** The partner's pressure after a cup of tea on an outing. */
const drinkTea = (me: Limited, pressure: number) => {
  me.named('coopinvitation.C2S_CoopInvitationInfo', { map_id: 1 });
  const { UniqueID } = CoopMapConfig.rows().find((row) => row.MapID === 1 && row.TileMainType === Tile.HP)!;
  // Puts the player straight onto the tile with the tea, so that the test needs no path across the
  // map.
  me.set('card tiles coopinvitation.C2S_CoopInvitation', { walks: { 1: { at: UniqueID, states: {} } } });
  me.change(() => Object.assign(outings.of(me.player), { pressure }));
  me.named('coopinvitation.C2S_CoopInvitationPlot', { map_id: 1, unique_id: UniqueID });
  return outings.of(me.player).pressure;
};

/** The share of its life that a card has after a cup of tea in the maze. */
const wakeUp = (me: Limited, hp_per: number) => {
  me.named('toptime.C2S_TopTimeInfo', { map_id: 1 });
  me.named('toptime.C2S_TopTimeKnights', {});
  const { UniqueID } = TimeTopMapConfig.rows().find(
    (row) => row.MapID === 1 && row.TileMainType === Tile.HP,
  )!;
  me.set('card tiles toptime.C2S_TopTime', { walks: { 1: { at: UniqueID, states: {} } } });
  // The maze knows one card, with the given share of its life. The table uses 0 to see it wake up
  // and 0.9 to see that the result stays below 1.001, which leaves room for rounding.
  me.set('card maze lives', { cards: { [card]: { base_id: card, hp_per, anger: 0 } } });
  me.named('toptime.C2S_TopTimeBlood', { map_id: 1, unique_id: UniqueID, state: 1 });
  return me.named('toptime.C2S_TopTimeKnights', {}).knights[0]!.hp_per;
};

/**
 * Returns the diamonds paid for one change. The first on a day is expected to be free, so the
 * table calls this twice to reach a price.
 */
const changeHelper = (me: Limited) => {
  const { LevelID, SupportPool } = MagicCubeLevelConfig.rows()[0]!;
  const cur_help_npc = helpersOf(SupportPool).slice(0, 1);
  return cost(me, item.diamond, () =>
    me.named('magic_cube.C2S_SetMagicLevelHelpGirl', { levelid: LevelID, cur_help_npc }),
  );
};

/** The price of clothes, as a share of their usual one. */
const buySkin = (me: Limited, isReduced: boolean) => {
  const { body } = me.heard.find(({ name }) => String(name) === 'cultivate.S2C_SkinShop')!;
  const offers = body.skin_shop as { id: number; end_time: number; giveval: number }[];
  // The comparison with 0 is made first, and its result is then compared with `isReduced`: reduced
  // offers are those with an end time.
  const { id, giveval } = offers.find(({ end_time }) => end_time > 0 === isReduced)!;
  // The two offers may have different prices, so each is divided by its own: 800 paid for a value
  // of 1000 gives 0.8.
  return cost(me, item.diamond, () => me.named('cultivate.C2S_BuySkin', { id, pos: 1 })) / giveval;
};

/** The partner's pressure after a lost fight on an outing. */
const loseFight = (me: Limited) => {
  me.named('coopinvitation.C2S_CoopInvitationInfo', { map_id: 1 });
  const { UniqueID } = CoopMapConfig.rows().find(
    (row) => row.MapID === 3 && row.TileMainType === Tile.Enemy,
  )!;
  me.set('card tiles coopinvitation.C2S_CoopInvitation', {
    map: 3,
    walks: { 3: { at: UniqueID, states: {} } },
  });
  // One card in a team of six places; 0 leaves a place empty.
  const all = [card, 0, 0, 0, 0, 0];
  me.named('cultivate.C2S_KnightOnBattle', { teamtype: 1, teamid: 1, tarpos: 0, baseid: 0, all });
  me.change(() => {
    // All cards drop to the first level so that the fight is lost.
    for (const one of Object.values(cards.of(me.player))) Object.assign(one, { level: 1, awake: 0 });
    Object.assign(outings.of(me.player), { pressure: 60 });
  });
  const fight = me.named('coopinvitation.C2S_CoopInvitationBattle', { map_id: 3, unique_id: UniqueID });
  // Without a defeat the pressure would say nothing about the rule, so the helper checks this
  // itself.
  expect(fight.is_win).toBe(false);
  return outings.of(me.player).pressure;
};

/** Cookies for a victory, with a featured card in the team or without. */
const winCookies = (me: Limited, isFeatured: boolean) => {
  // The featured cards are read from the notice that the client has heard, not from the tables.
  const acts = me.heard.find(({ name }) => String(name) === 'cs.S2C_GmActivityNotify')!.body.acts as {
    kind: number;
    act_info: { copy: { UpGirlID: number[] }[] };
  }[];
  const [{ UpGirlID }] = acts.find(({ kind }) => kind === GMActivityType.LimitCopy)!.act_info.copy as [
    { UpGirlID: number[] },
  ];
  // Takes either only featured cards or only others, so the two teams never mix.
  const team = cast()
    .map(({ ID }) => ID)
    .filter((id) => UpGirlID.includes(id) === isFeatured);
  // Fills up to six places: a list of two cards becomes those two and four zeros.
  const all = [0, 1, 2, 3, 4, 5].map((place) => team[place] ?? 0);
  me.named('cultivate.C2S_KnightOnBattle', { teamtype: 1, teamid: 1, tarpos: 0, baseid: 0, all });
  const stage = LimitCopyConfig.Get(1, 1)!.Stages[0]!;
  return -cost(me, item.cookie, () =>
    me.named('cs.C2S_NewGirlChallengePve', { stage, difficulty: 1, count: 1, ischallenge: true }),
  );
};

/**
 * Finds a card that likes the gift, or one that doesn't. Both begin with the same level and no
 * affection, so only the liking differs.
 */
const giveTulip = (me: Limited, isLiked: boolean) => {
  const { FondGirl } = GirlGiftConfig.Get(item.tulip)!;
  const { ID: girl } = cast().find(({ ID }) => FondGirl.includes(ID) === isLiked)!;
  me.change(() => Object.assign(cards.of(me.player)[girl]!, { lovelevel: 5, loveexp: 0 }));
  me.named('useract.C2S_GiveGirlGift', { girl, gift: item.tulip, count: 1 });
  return cards.of(me.player)[girl]!.loveexp;
};

/** Coins from a stage that is won without a fight. */
const sweep = (me: Limited, vip: number) => {
  // The rank is set directly, without a payment. Both runs then sweep the same stage five times.
  me.change(() => Object.assign(users.of(me.player), { vip }));
  return -cost(me, item.coin, () =>
    me.named('mainchapter.C2S_FastChallengeStage', { type: 1, sid: 101, cnt: 5 }),
  );
};

/**
 * Returns the diamonds gained. Buying twice with one player shows the difference between a first
 * and a later pack.
 */
const buyDiamonds = (me: Limited) =>
  -cost(me, item.diamond, () => me.named('recharge.C2S_TicketBuyItem', { itemid: 1 }));

/** The life that a team keeps against the boss of a layer of the abyss. */
const fightBoss = (me: Limited, othersLeft: Readonly<Record<number, number>>) => {
  me.named('abysm.C2S_AbysmGetData', {});
  me.change(() => {
    // `left` is replaced as a whole: an empty object leaves the other monsters untouched, and
    // zeros stand for monsters without life.
    Object.assign(descentOf(me.world, ownCamp(me.player)), { left: othersLeft });
    // Stronger cards win before the boss has struck
    for (const card of Object.values(cards.of(me.player))) Object.assign(card, { level: 20 });
  });
  const { report } = me.named('abysm.C2S_AbysmTestChanllenge', { teamID: 1, monsterid: 114 });
  // Adds the life of all attackers at the end. More life kept means that the boss was weaker.
  return report.attack_members_final.reduce((sum, { hp }) => sum + hp, 0);
};

/** How the stamina changes with some experience. */
const learn = (me: Limited, experience: number) => {
  me.reachCardLevel(10);
  // The experience is given as an item, and the stamina that comes with it is measured as a
  // negative cost.
  return -cost(me, item.stamina, () => me.own([item.experience, experience]));
};

/** The level at which a card fights while others lend it theirs. */
const borrow = (me: Limited, highest: number) => {
  me.change(() => {
    for (const one of Object.values(cards.of(me.player))) Object.assign(one, { level: 20, awake: 0 });
    // With `highest` at 60 the golden cards have levels 60, 40 and 40. The borrowed level has to
    // stay below 41, so the strongest card must not decide it.
    const golden = goldenCast().map(({ ID }) => cards.of(me.player)[ID]!);
    golden[0]!.level = highest;
    for (const one of golden.slice(1, 3)) one.level = 40;
  });
  me.named('cultivate.C2S_ResonanceOnBattle', { pos: 1, baseid: blue });
  return grownAs(me.player, cards.of(me.player)[blue]!).level;
};

/** The goods for the nth victory over the same monster of the abyss, besides the usual ones. */
const beatMonster = (me: Limited, nth: number) => {
  me.named('abysm.C2S_AbysmGetData', {});
  const fights = Array.from({ length: nth }, () => {
    // Clears what was struck and the monsters' remaining life before each round, so that the same
    // monster can be fought again. Only the number of earlier victories then differs.
    me.set('card climb', { struck: [] });
    me.change(() => {
      // Far stronger than needed, because every round has to be won; the check after the loop
      // makes sure of it.
      for (const one of Object.values(cards.of(me.player))) Object.assign(one, { level: 300, awake: 10 });
      Object.assign(descentOf(me.world, ownCamp(me.player)), { left: {} });
    });
    return me.named('abysm.C2S_AbysmChanllengeData', { teamID: 1, monsterid: 111 });
  });
  expect(fights.map(({ report }) => report.is_win)).not.toContain(false);
  // Only the last fight counts: the first one for `nth` 1, the second for `nth` 2.
  return fights.at(-1)!.firstAwards.length;
};

/**
 * A card has to enter the bath first; only the heating is measured.
 */
const heatBath = (me: Limited) => {
  me.named('girlrooms.C2S_GirlIntoHotSpring', { kids: [card], showeritemid: 0 });
  return cost(me, item.diamond, () => me.named('refuge.C2S_HotSpringHeat', {}));
};

/** The level of a new camp with some popularity. */
const growCamp = (me: Limited, popularity: number) => {
  // Works on a copy, so the level and popularity of the player's own camp stay as they are. The
  // table tries 999 and 1000, which fixes the exact point at which the level rises.
  const camp = { ...ownCamp(me.player), level: 1, popularity: 0 };
  addPopularity(me.world, camp, popularity);
  return camp.level;
};

/** The number of fighters on the railway, where one card travels with a helper. */
const travel = (me: Limited) => {
  // Asks for the current stage instead of assuming a number. With one card in the team, more than
  // one fighter in the report can only come from the helper.
  const { cur_stage_id: stage_id } = me.named('railway.C2S_RailwayInfo', {}).cur_stage_info;
  const [helper] = me.named('railway.C2S_RailwayGetAllSupport', {}).knights;
  me.named('railway.C2S_RailwayOnSupport', { support_id: helper!.support_id });
  const all = [card, 0, 0, 0, 0, 0];
  const teamtype = TeamType.RAILWAY_TEAM;
  me.named('cultivate.C2S_KnightOnBattle', { teamtype, teamid: 1, tarpos: 0, baseid: 0, all });
  return me.named('railway.C2S_RailwayStage', { stage_id }).report.attack_members.length;
};

const buyTeamFight = (me: Limited, count: number) =>
  cost(me, item.diamond, () => me.named('group_arena.C2S_GroupArenaBuyCount', { count }));

/** The diamonds in a red bag, all of which are taken. */
const shareBag = (me: Limited) => {
  // Adds up what all takers got. The table compares the sum with one less and one more than the
  // price, so whole numbers must match it exactly.
  me.named('camp.C2S_SendRedBag', {});
  const { id } = me.named('camp.C2S_GetRedBagInfo', {}).bags[0]!;
  me.named('camp.C2S_RecieveRedBag', { id });
  return me.named('camp.C2S_LookRedBag', { id }).takers.reduce((sum, { size }) => sum + size, 0);
};

const placeInArena = (me: Limited, score: number) => {
  me.named('group_arena.C2S_GroupArenaInfo', {});
  me.set('card arena', { score });
  // Rank 1 is the best, so the higher score has to give the smaller number.
  return factsOf(me.player).arenaRank!;
};

/** The pieces of a card that a level in its heart takes. */
const raiseHeart = (me: Limited) => {
  const { ID: baseid, Chip } = goldenCast()[0]!;
  me.own([Chip, 1000]);
  // Sets the card's growth directly, to meet the conditions for a level in its heart. The pieces
  // were given before, and cost measures only those that the request takes.
  me.change(() => Object.assign(cards.of(me.player)[baseid]!, { upgrade: 9, lovelevel: 9 }));
  const entry = GirlHeartConfig.rows()[0]!.Entry;
  return cost(me, Chip, () => me.named('cultivate.C2S_KnightHeartUp', { baseid, entry }));
};

const breakUp = (me: Limited) => {
  // Looks for the first item from which salvage yields anything, so the test doesn't depend on a
  // certain id.
  const id = ItemConfig.rows().find(({ ID }) => salvageItem(ID, 1).length)!.ID;
  me.own([id, 5]);
  // The request also takes other kinds of goods; empty lists leave only the items.
  const none = { exclusiveids: [], markids: [], gems: [], gemfeatures: [] };
  return cost(me, id, () => me.named('cs.C2S_DecomposeFragments', { ...none, items: [{ id, num: 5 }] }));
};

const honor = (me: Limited) => {
  const { ID: baseid, HonorQ } = goldenCast()[0]!;
  // The first certificate that the card's first star asks for. Two are owned, so the one place can
  // be filled.
  const certificate = Object.values(HonorStarConfig.data![HonorQ]!)[0]!.NeedItem[0]!;
  me.own([certificate, 2]);
  return cost(me, certificate, () => me.named('cultivate.C2S_HonorPutItems', { baseid, places: [0] }));
};

/** What a guest of the factory costs: a card to be hired, or a fight. */
const meetGuest = (me: Limited, money: number, type: number, guest: object) => {
  // Lies 100 seconds ahead, so the guest is still there when the request arrives.
  const overtime = me.world.clock.now() + 100;
  me.named('factory.C2S_RefugeFactoryGetInfo', {});
  // Replaces all events by one with a known id. `guest` adds the fields for its type, such as a
  // card to hire or a battle.
  me.set('card factory', { events: [{ id: 9, type, overtime, finish: false, ...guest }] });
  return cost(me, money, () => me.named('factory.C2S_RefugeEvent', { id: 9, param: 0 }));
};

/** The level of a card of level 1 with some experience. */
const growCard = (missing: number) => {
  // A copy, because grow changes the card that it is given.
  const one = { ...cards.of(Limited.begin().player)[card]!, level: 1, awake: 0 };
  // With 1 missing the card stays at its level, with 0 it reaches the next one. So the limit
  // itself has to be enough.
  one.exp = experienceFor(cast()[0]!.Rarity, 1) - missing;
  grow(one);
  return one.level;
};

// Each row gives two functions, and the first must return strictly less than the second. A
// constant serves as a bound where only one side is played: `() => 60` is the pressure before the
// lost fight.
test.each<[string, less: (me: Limited) => number, more: (me: Limited) => number]>([
  ['petals make a bath worth more', (me) => bathe(me, 0), (me) => bathe(me, item.tulip)],
  ['tea calms a partner down', (me) => drinkTea(me, 50), () => 50],
  ['tea wakes up whoever sleeps in a maze', () => 0, (me) => wakeUp(me, 0)],
  ['tea gives no more than a whole life', (me) => wakeUp(me, 0.9), () => 1.001],
  [
    'the second change of helpers on a day costs something',
    changeHelper,
    (me) => {
      // Uses up the free change; its price of 0 is dropped.
      changeHelper(me);
      return changeHelper(me);
    },
  ],
  [
    'the first change of helpers on the next day is free again',
    (me) => {
      changeHelper(me);
      // A whole day in seconds, so the next change falls on another day. The bound of 1 then means
      // that it costs nothing.
      me.wait(86_400);
      return changeHelper(me);
    },
    () => 1,
  ],
  ['a lost fight annoys a partner', () => 60, loseFight],
  ['featured cards win more', (me) => winCookies(me, false), (me) => winCookies(me, true)],
  ['cards love gifts that they like', (me) => giveTulip(me, false), (me) => giveTulip(me, true)],
  ['ranks bring more coins', (me) => sweep(me, 0), (me) => sweep(me, 5)],
  [
    'the first pack of diamonds is larger',
    (me) => {
      // The first, larger pack is bought only to get it out of the way.
      buyDiamonds(me);
      return buyDiamonds(me);
    },
    buyDiamonds,
  ],
  [
    'a boss of the abyss is weaker without the others',
    (me) => fightBoss(me, {}),
    (me) => fightBoss(me, { 111: 0, 112: 0, 113: 0 }),
  ],
  ['a new level brings stamina', (me) => learn(me, 1), (me) => learn(me, 10_000)],
  ['cards in resonance have the level of the weakest source', (me) => borrow(me, 60), () => 41],
  ['the first victory over a monster brings more', (me) => beatMonster(me, 2), (me) => beatMonster(me, 1)],
  ['whoever heats a bath pays', () => 0, heatBath],
  ['popular camps grow', (me) => growCamp(me, 999), (me) => growCamp(me, 1000)],
  ['helpers take an empty place on the railway', () => 1, travel],
  [
    'each further team fight costs more',
    (me) => buyTeamFight(me, 1),
    (me) => {
      // Makes the first purchase without measuring it, so that only the further one is compared.
      buyTeamFight(me, 1);
      return buyTeamFight(me, 2);
    },
  ],
  ['red bags hold no more than was paid', shareBag, () => RED_PACKET_PRICE[1] + 1],
  ['red bags hold no less than was paid', () => RED_PACKET_PRICE[1] - 1, shareBag],
  ['winners stand higher in the arena', (me) => placeInArena(me, 5000), (me) => placeInArena(me, 0)],
  ['a level in the heart takes pieces', () => 0, raiseHeart],
  ['an honour takes a certificate', () => 0, honor],
  ['pieces that are broken up are gone', () => 0, breakUp],
  [
    'whoever sends a red bag pays',
    () => 0,
    (me) => cost(me, item.diamond, () => me.named('camp.C2S_SendRedBag', {})),
  ],
  [
    'whoever hires a guest of the factory pays',
    () => 0,
    (me) => meetGuest(me, item.diamond, 5, { employ: { cardid: blue } }),
  ],
  [
    "a fight with the factory's boss takes stamina",
    () => 0,
    (me) =>
      meetGuest(me, item.stamina, 2, {
        battle: { stage: FactoryStageConfig.rows()[0]!.StageID, lefthp: 1e12, totalhp: 1e12 },
      }),
  ],
  ['cards grow with the last missing experience', () => growCard(1), () => growCard(0)],
  ['clothes cost less in their week', (me) => buySkin(me, true), (me) => buySkin(me, false)],
])('%s', (_, less, more) => {
  // Both sides begin with a player of their own, so nothing done for one can change the other.
  expect(less(Limited.begin())).toBeLessThan(more(Limited.begin()));
});

// A row names the item that is paid with, the amount to buy at once, and the request.
test.each<[string, money: number, times: number, buy: (me: Limited, count: number) => unknown]>([
  ['tickets', item.stamp, 10, (me, count) => me.named('cs.C2S_ChangeDrawCardItem', { drawtype: 1, count })],
  ['an event', 67, 2, (me, num) => me.named('gmact.C2S_CommonActivityExchange', { taskid: 1, num })],
  [
    'packages',
    item.diamond,
    2,
    (me, count) =>
      me.named('recharge.C2S_BuyPackage', { id: PackageConfig.rows()[1]!.PackageID, isdays: false, count }),
  ],
  [
    'sweeps',
    item.stamina,
    2,
    (me, cnt) => me.named('mainchapter.C2S_FastChallengeStage', { type: 1, sid: 101, cnt }),
  ],
])('%s: several at once cost as much as one by one', (_, money, times, buy) => {
  // Buys one and then `times`, each with a new player, so a daily limit or a rising price from the
  // first purchase can't disturb the second.
  const [one, all] = [1, times].map((count) => {
    const me = Limited.begin();
    return cost(me, money, () => buy(me, count));
  });
  // The check above 0 matters: if nothing were paid at all, 0 would equal `times` times 0 and the
  // test would pass.
  expect([one! > 0, all]).toEqual([true, times * one!]);
});

test('bought attempts allow more floors of a tower', () => {
  const me = Limited.begin();
  me.named('refuge.C2S_TowerMoreTimes', {});
  const climb = (floor: number) =>
    me.named('mainchapter.C2S_ChallengeTower', {
      difficult: FIRST_TOWER,
      sid: towerStages(FIRST_TOWER)[floor]!.ID,
    });
  // Wins the floors in order, index 0 to the limit inclusive. If victoryLimit(2) were 3, floors 0
  // to 3 would succeed and floor 4 would be refused.
  for (let floor = 0; floor <= victoryLimit(2); floor++) climb(floor);
  expect(() => climb(victoryLimit(2) + 1)).toThrow('code 1005');
});

test('a rank begins with the payment that it asks for', () => {
  // Level 0 is left out, as there is no rank below it. For level 1, one yuan less than its price
  // must still give 0, and the price itself 1.
  for (const { Level } of VIPConfig.rows().filter(({ Level }) => Level > 0))
    expect([vipAt(yuanFor(Level) - 1), vipAt(yuanFor(Level))]).toEqual([Level - 1, Level]);
});

test("the three who have hurt a camp's boss most are paid, and not the fourth", () => {
  const me = Limited.begin();
  // Leaves the present camp first, so that the player can found one that holds only the four of
  // this test.
  me.named('camp.C2S_CampQuit', {});
  me.named('camp.C2S_CampCreate', { name: '早八营', notice: '', decl: '', column_name: [] });
  // All four share one world, and with it the same clock and camp.
  const all = [me, ...[2, 3, 4].map((id) => new Limited(me.world, id))];
  for (const [i, one] of all.entries()) {
    if (one !== me) me.change(() => addMember(ownCamp(me.player), one.player));
    one.reachCardLevel(60);
    one.named('campboss.C2S_CampBossEnter', {});
    // Every player gets the same best result of his own, so only the ranking below can make their
    // rewards differ.
    one.set('card boss run', { count: 1, best: 1e9 });
    // Damage rises with the index: the founder has 1e9 and the last player 1e9 + 3. That makes the
    // founder the fourth.
    me.change(() => countDamage(one.player, ownCamp(me.player), 1e9 + i, []));
  }
  // Two hours later the rewards are due; the next request of each player then has to bring them.
  me.world.clock.skip(2 * 3600);
  const paid = all.map((one) => {
    // All of them have opened the same boxes
    const before = one.has(item.sunbeam);
    one.ask('C2S_KeepAlive', {});
    return one.has(item.sunbeam) > before;
  });
  expect(paid).toEqual([false, true, true, true]);
});

// Tries seven days in a row, so every weekday is a starting point once.
test('weekly offers begin again on Mondays', () => {
  const { world } = Limited.begin();
  const days = Array.from({ length: 7 }, () => {
    world.clock.skip(86_400);
    // endOfCycle gives seconds and Date takes milliseconds. getDay counts from 0 for Sunday, so 1
    // is Monday, in the time zone of the process.
    return new Date(endOfCycle(world.clock, 7) * 1000).getDay();
  });
  // A set keeps one of each value, so a single 1 means that all seven days led to a Monday.
  expect(new Set(days)).toEqual(new Set([1]));
});

/**
 * Boxes from which the player picks. They need a different request, with the group and the chosen
 * item.
 */
const CHOICES: readonly number[] = [Kind.Box_Choose, Kind.GIRL_Choose, Kind.Skin_Choose];
const USABLE: readonly number[] = [
  ...CHOICES,
  ...[Kind.StaminaRecover, Kind.SpiritRecover, Kind.Box_Random, Kind.Emoji_Random, Kind.BindItem],
];

// Runs once for each item of a usable kind in the tables, so new items of these kinds are tested
// without a change here.
test.each(ItemConfig.rows().filter(({ MinorType }) => USABLE.includes(MinorType)))(
  'item $ID is gone after its use',
  ({ ID: id, MinorType, ItemEffect: group }) => {
    const me = Limited.begin();
    const use = (amount: number) =>
      CHOICES.includes(MinorType)
        ? me.named('cs.C2S_UseSelectBox', {
            id,
            amount,
            group,
            target: ItemGroupConfig.Get(group)!.Items[0]!,
          })
        : me.named('cs.C2S_UseItem', { id, amount });
    me.own([id, 2]);
    // What the player had besides the two new ones: with 3 at the start he has 5, and `left` is 3.
    const left = me.has(id) - 2;
    use(2);
    expect(me.has(id)).toBe(left);
    // One more than he owns must be refused, even if he still has some.
    expect(() => use(left + 1)).toThrow('refused');
  },
);

test('goods of the workshop cost their materials', () => {
  const me = Limited.begin();
  for (const { WorkShopID, ProductID, NeedMaterial, MaterialNum } of WorkShopConfig.rows()) {
    // A function, because the materials are counted again after the work. The player stays the
    // same for all recipes, so each round needs its own starting values.
    const owned = () => NeedMaterial.map(me.has);
    const before = owned();
    me.named('refuge.C2S_WorkShopMake', { workshopid: WorkShopID, productid: ProductID, num: 2 });
    // Two pieces are made, so every material goes down by twice its number: 100 with a need of 5
    // leaves 90.
    expect(owned()).toEqual(before.map((had, i) => had - 2 * MaterialNum[i]!));
  }
});
