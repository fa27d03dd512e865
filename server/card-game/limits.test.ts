/*
 * Lists a case for each limit in the code that lies directly in this folder, and tests apart from
 * them how stamina is restored. Most amounts are read from the tables, so the cases follow when
 * numbers there change. `testLimits` starts each case with a new player who has all cards and
 * plenty of goods, so `prepare` often has to take progress away before a limit can be reached.
 * Most cases share one card, whose record `grow` changes.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { heartConditions } from '../../src/card-game/rules/hearts.ts';
import { levelCap } from '../../src/card-game/rules/levels.ts';
import { isLoveFull, nextStory } from '../../src/card-game/rules/love.ts';
import { GetComposeNeedCount } from '../../src/card-game/rules/pieces.ts';
import {
  CabinConfig,
  CharacterAwakeCostConfig,
  CharacterConfig,
  GiftCostConfig,
  GirlHeartConfig,
  HeartLevelConfig,
  HonorStarConfig,
  NucleusConnectConfig,
  RareUpConfig,
  SquadUnlockConfig,
} from '../../src/card-game/tables/cards.ts';
import { RareUpType, TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import type { CardRecord } from '../../src/card-game/wire/records.ts';
import { SystemConfig, settingOf } from '../../src/config/legacy/system-config.ts';
import { HOUR } from '../world/clock.ts';
import { cards } from './belongings.ts';
import { cast, goldenCast } from './cast.ts';
import { ENDLESS, Limited, testLimits } from './limits-testing.ts';

const card = goldenCast()[0]!;
const { ID: baseid, Rarity, Rarity2, Chip } = card;
/**
 * Overwrites fields of the shared card's record. The pieces come along so that a price in pieces
 * doesn't refuse a request before the limit in question does.
 */
const grow = (me: Limited, growth: Partial<CardRecord>) => {
  me.own([Chip, 10_000]);
  me.change(() => Object.assign(cards.of(me.player)[baseid]!, growth));
};

/** Number of pieces of similar cards that the last awakening costs. */
const lastAwakening = Object.keys(CharacterAwakeCostConfig.data![Rarity]!).length - 2;
/**
 * The row for the last step: if the table has rows 0 to 5, `lastAwakening` is 4, as nothing
 * follows row 5.
 */
const { CostItems, CostItemCnts } = CharacterAwakeCostConfig.Get(Rarity, lastAwakening)!;
/**
 * `CostItems` and `CostItemCnts` run in parallel, so the place of an item in the first gives its
 * count in the second.
 */
const alike = CostItemCnts[CostItems.indexOf(ItemIDEnum.Same_RaceAndRareGirl)]!;

const second = { teamtype: TeamType.MAIN_TEAM, teamid: 2 };
const weakest = cast().at(-1)!.ID;
const friends = CharacterConfig.rows().find(({ ActivableFetters }) => ActivableFetters.length)!;
const shift = NucleusConnectConfig.rows()[0]!;
const heart = GirlHeartConfig.rows()[0]!.Entry;
/**
 * Integer keys are listed in ascending order, so with rows from 0 on, `honors[3]` is the row of
 * honour level 3.
 */
const honors = Object.values(HonorStarConfig.data![card.HonorQ]!);
/**
 * These fill the places at every honour level, not just the first: rising only checks that no
 * place is 0.
 */
const certificates = honors[0]!.NeedItem;
const fullLove = Array.from({ length: 100 }, (_, level) => level).find((level) => isLoveFull(card, level))!;
/**
 * The first number of read stories after which none follows, which is the number of stories. With
 * three stories, 0, 1 and 2 still have a next one, and the result is 3. For more than five stories
 * it would be -1.
 */
const stories = [0, 1, 2, 3, 4, 5].findIndex((read) => !nextStory(baseid, read));

// The empty name stands for this folder itself, without the folders in it.
testLimits([''], {
  'levels of a card': {
    costs: ['honey'],
    // One level below the cap, so that a single request reaches it and the next one is refused.
    prepare: (me) => grow(me, { level: levelCap(Rarity, 0) - 1, awake: 0, exp: 0 }),
    ask: (me) => me.named('cultivate.C2S_KnightLevelUp', { baseid, items: [{ id: item.honey, num: 500 }] }),
  },
  'awakenings of a card': {
    costs: ['coin', 'sunbeam'],
    prepare: (me) => grow(me, { awake: lastAwakening }),
    ask: (me) =>
      me.named('cultivate.C2S_KnightPotentialUp', { baseid, cost_items: [{ id: baseid, num: alike }] }),
  },
  'talents of a card': {
    costs: ['coin'],
    times: Object.keys(GiftCostConfig.data![Rarity]![Rarity2]!).length,
    // Starting from 0, each row of the price table is one accepted request.
    prepare: (me) => grow(me, { upgrade: 0 }),
    ask: (me) => me.named('cultivate.C2S_KnightUpGrade', { baseid }),
  },
  "levels in a card's heart": {
    costs: ['thankYouCard'],
    times: Object.keys(HeartLevelConfig.data![heart]!).length - 1,
    // Talent and love are high enough for the heart's conditions, which leaves the number of its
    // levels as the only limit.
    prepare: (me) => grow(me, { upgrade: 9, lovelevel: 9 }),
    ask: (me) => me.named('cultivate.C2S_KnightHeartUp', { baseid, entry: heart }),
  },
  'a rebirth': { costs: ['diamond'], ask: (me) => me.named('cultivate.C2S_KnightReborn', { baseid }) },
  'rises to a higher rarity': {
    costs: ['coin', 'sunbeam', 'thankYouCard'],
    times: settingOf('RareUpGirlTimes'),
    needs: [RareUpConfig.Get(RareUpType.Card, 0)!.AwakeLevel, (me, awake) => grow(me, { awake })],
    ask: (me) => me.named('cultivate.C2S_KnightRareUp', { baseid }),
  },
  'a certificate for a card': {
    // Two, so that one is left for the repeated request. Its refusal then comes from the filled
    // place and not from a lack of certificates.
    prepare: (me) => me.own([certificates[0]!, 2]),
    ask: (me) => me.named('cultivate.C2S_HonorPutItems', { baseid, places: [0] }),
  },
  'honours of a card': {
    costs: ['coin'],
    times: honors.length - 1,
    prepare: (me) => grow(me, { honoritems: [...certificates] }),
    // Each rise empties the places, so they have to be filled again before the next one.
    between: (me) => grow(me, { honoritems: [...certificates] }),
    ask: (me) => me.named('cultivate.C2S_HonorLevelUp', { baseid }),
  },
  'an honour that comes with a level': {
    costs: ['coin'],
    times: ENDLESS,
    needs: [honors[3]!.LevelLimit, (me, level) => me.reachCardLevel(level)],
    // Starts at honour 2 because `needs` takes its level from the row of honour 3. With `ENDLESS`,
    // the case ends after one accepted request, so only the condition is tested.
    prepare: (me) => grow(me, { honorlevel: 2, honoritems: [...certificates] }),
    ask: (me) => me.named('cultivate.C2S_HonorLevelUp', { baseid }),
  },
  'gifts for a card': {
    costs: ['tulip'],
    // One level below full love. The first 10,000 tulips have to fill it, and the second gift is
    // refused before anything is paid.
    prepare: (me) => grow(me, { lovelevel: fullLove - 1 }),
    ask: (me) => me.named('useract.C2S_GiveGirlGift', { girl: baseid, gift: item.tulip, count: 10_000 }),
  },
  'stories of a card': {
    times: stories,
    needs: [nextStory(baseid, 0)!.UnlockLevel, (me, lovelevel) => grow(me, { lovelevel })],
    // `needs` reaches just the first story's love level. Without full love from then on, a later
    // story could be refused for its level before the stories run out.
    between: (me) => grow(me, { lovelevel: fullLove }),
    ask: (me) => me.named('useract.C2S_GirlsStory', { girl: baseid }),
  },
  'a tie between cards': {
    ask: (me) =>
      me.named('cultivate.C2S_KnightFetters', { baseid: friends.ID, fetter: friends.ActivableFetters[0]! }),
  },
  'a card made of its pieces': {
    prepare: (me) =>
      me.change(() => {
        // The player begins with all cards, so this one has to go before it can be made. `needs`
        // then sets its pieces by `set`, because `own` can only add to them.
        delete cards.of(me.player)[baseid];
      }),
    needs: [
      GetComposeNeedCount(baseid),
      (me, pieces) => me.set('card items', { [Chip]: { id: Chip, num: pieces } }),
    ],
    // Pieces for the repeated request, which should fail because the card is there again.
    between: (me) => me.own([Chip, 1000]),
    ask: (me) => me.named('cs.C2S_SyntheticFragments', { id: baseid, num: 1 }),
  },
  'a team': {
    ask: (me) => me.named('cultivate.C2S_UnlockTeam', { teamtype: TeamType.MAIN_TEAM, teamid: 2 }),
  },
  'places that lend growth': {
    costs: ['diamond'],
    times: SystemConfig.Get('ResonancePlaceCost')!.length - 1,
    ask: (me) => me.named('cultivate.C2S_ResonanceUnlockPos', {}),
  },
  'a shift of clones': {
    prepare: (me) => me.own(...shift.NucleusID.map((clone) => [clone, 1] as const)),
    ask: (me) => me.named('cs.C2S_CloneCollect', { id: shift.ConnectID }),
  },
  'a name that costs nothing': {
    // A new name for each request, so that the second isn't refused for repeating the first.
    ask: (me, nth) => me.named('cs.C2S_Create', { name: `早${nth}`, type: 1 }),
  },
  'a gift code': { ask: (me) => me.named('useract.C2S_GetCdkAward', { cdk: 'zaoan' }) },
  'a message to everybody': {
    pause: SystemConfig.Get('TalkEverySeconds')![0]!,
    ask: (me) => me.named('cs.C2S_ChatRequest', { channel: 1, content: '早', position: 0 }),
  },
  'a function that comes with a level': {
    times: ENDLESS,
    needs: [
      FunctionOpenConfig.Get(FunctionType.ResArms)!.OpenParam1,
      (me, level) => me.reachCardLevel(level),
    ],
    ask: (me) => me.named('cultivate.C2S_ResArmsLevelUp', { resarmid: 71001, uplevel: 1 }),
  },
  'a place in a team': {
    times: ENDLESS,
    needs: [SystemConfig.Get('TeamPosUnlockLevels')![5]!, (me, level) => me.reachCardLevel(level)],
    // Places count from 0, so 5 is the sixth. `teamid` replaces the one from `second`.
    ask: (me) => me.named('cultivate.C2S_KnightOnBattle', { ...second, teamid: 1, tarpos: 5, baseid }),
  },
  'an awakening before the highest level': {
    costs: ['coin', 'sunbeam'],
    needs: [
      CharacterAwakeCostConfig.Get(Rarity, lastAwakening)!.MaxLevel,
      (me, level) => grow(me, { awake: lastAwakening, level }),
    ],
    ask: (me) =>
      me.named('cultivate.C2S_KnightPotentialUp', { baseid, cost_items: [{ id: baseid, num: alike }] }),
  },
  'a talent before the first awakening': {
    costs: ['coin'],
    times: ENDLESS,
    needs: [settingOf('OpenAwakeLvLimit'), (me, awake) => grow(me, { awake })],
    ask: (me) => me.named('cultivate.C2S_KnightUpGrade', { baseid }),
  },
  'a heart that a talent opens': {
    costs: ['thankYouCard'],
    times: ENDLESS,
    needs: [heartConditions(heart)[0]![1], (me, upgrade) => grow(me, { upgrade })],
    // Takes the first condition of the heart to be the one about talent, and its second entry to
    // be the amount.
    ask: (me) => me.named('cultivate.C2S_KnightHeartUp', { baseid, entry: heart }),
  },
  'a heart of a common card': {
    times: 0,
    // With 0 times, the very first request has to be refused.
    ask: (me) =>
      me.named('cultivate.C2S_KnightHeartUp', {
        ...{ baseid: cast().find((one) => one.Rarity < settingOf('HeartGirlRareLimit'))!.ID, entry: heart },
      }),
  },
  'a team that nobody is in': {
    times: ENDLESS,
    needs: [1, (me, members) => me.team(second.teamtype, second.teamid, members && baseid)],
    // For 0 members this sends 0 instead of a card, which leaves the first place empty.
    ask: (me) => me.named('cultivate.C2S_SetOnBattleTeam', second),
  },
  'a team that comes with a level': {
    times: ENDLESS,
    needs: [SquadUnlockConfig.Get(second.teamid)!.UnlockParam1, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('cultivate.C2S_KnightOnBattle', { ...second, tarpos: 0, baseid }),
  },
  'a team that has to be bought': {
    times: 0,
    ask: (me) => {
      const { ID: teamid } = SquadUnlockConfig.rows().find(({ CostType }) => CostType)!;
      return me.named('cultivate.C2S_SetOnBattleTeam', { ...second, teamid });
    },
  },
  'a place that lends growth': {
    times: ENDLESS,
    needs: [CabinConfig.Get(1)!.OpenParam1[0]!, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('cultivate.C2S_ResonanceOnBattle', { pos: 1, baseid: weakest }),
  },
  'one more place that lends growth': {
    costs: ['diamond'],
    times: ENDLESS,
    needs: [CabinConfig.Get(1)!.OpenParam1[0]!, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('cultivate.C2S_ResonanceUnlockPos', {}),
  },
  'a meal at noon': {
    // The case goes to 15:00, is refused, and goes back a second to eat at 14:59:59. The extra
    // second in `pause` therefore leads exactly to 18:00.
    until: (me) => me.world.clock.midnight() + 15 * HOUR,
    // The next meal is at 18:00
    pause: 3 * HOUR + 1,
    ask: (me) => me.named('useract.C2S_RefugeGetStamina', {}),
  },
});

test('stamina is restored up to its limit, and meals can exceed it', () => {
  const me = Limited.begin();
  const [anHour = 0, most = 0] = SystemConfig.Get('PhysicalStrength')!;
  // Sets the stamina to an exact amount, lets hours pass and returns what the keep-alive made of
  // it.
  const after = (held: number, hours: number) => {
    me.set('card items', { [item.stamina]: { id: item.stamina, num: held } });
    me.wait(hours * HOUR);
    return me.has(item.stamina);
  };
  // From nothing, an hour gives the full rate. One below the limit, it gives only 1. At the limit
  // or above, stamina stays as it is and isn't cut down.
  expect([after(0, 1), after(most - 1, 1), after(most, 1), after(most + 50, 1)]).toEqual([
    anHour,
    most,
    most,
    most + 50,
  ]);
  // The four hours above lead from 12:30 to 16:30, so this goes forward. Stamina is still over its
  // limit and doesn't grow meanwhile, so any increase comes from the meal.
  me.waitUntil(me.world.clock.midnight() + 18 * HOUR);
  me.named('useract.C2S_RefugeGetStamina', {});
  expect(me.has(item.stamina)).toBeGreaterThan(most + 50);
});
