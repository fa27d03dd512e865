import {
  DrawCardType as Pool,
  Rarity,
  DrawCardProbabilityType as Rate,
} from '../../../src/card-game/tables/enums/cards.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { allCards, goldCards } from './cast.ts';
import { coreRows } from './cores.ts';
import { range } from './growth.ts';
import { coreOf, item } from './ids.ts';

// Pools of cards and cores: prices, chances and guarantees. How these work, and the guarantees of the first draws:
// `src/card-game/rules/draws.ts`.

const RACES = range(4);

/** A library holds the cards of one race and one rank. The rarest golden cards are rank 5. */
const libraryOf = (race: number, rank: number): number => race * 10 + rank;
const rankOf = (rarity: Rarity, isRare = false): number => (isRare ? 5 : rarity);
const RANKS = [2, 3, 4, 5];
const allOf = (races: readonly number[]) =>
  races.flatMap((race) => RANKS.map((rank) => libraryOf(race, rank)));

/** Libraries of cores, numbered above those of cards. */
const coreLibrary = (rank: number): number => 100 + rank;

/**
 * Chances of each pool's cards, in thousandths. The wished cards of a rank share a chance of their own. It must be so
 * large that each of them comes more often than without wishes, however many are wished:
 * `tools/content/check-wishes.ts`.
 */
type Chances = readonly [
  rareWish: number,
  rare: number,
  goldWish: number,
  gold: number,
  purple: number,
  blue: number,
];
const chances: Readonly<Partial<Record<Pool, Chances>>> = {
  [Pool.Normal]: [0, 5, 23, 2, 170, 800],
  [Pool.RacePool]: [0, 6, 22, 2, 190, 780],
  [Pool.ShiningPool]: [15, 5, 0, 40, 300, 640],
};
const RATES = [
  Rate.HopeRareEpicCard,
  Rate.RareEpicCard,
  Rate.HopeNormalEpicCard,
  Rate.NormalEpicCard,
  Rate.EliteCard,
  Rate.RareCard,
];

/**
 * Chances of cores in ten-thousandths, for both pools. Columns: rarest wished and other, golden wished and other,
 * general golden, purple, general purple, general blue.
 */
const coreChances = [
  [0, 100, 200, 50, 250, 2400, 2000, 5000],
  [200, 100, 300, 200, 400, 3400, 2400, 3000],
] as const;

const guarantee = { DisPlayPro: 1, Item: item.stamp, ItemNumber: 1 };

export const drawRows: CardRows = {
  // At the latest, draw number `Guaranteed` after the last prize of the rank of `GoalRarity` gives another one
  LuckDrawConfig: [
    {
      ...guarantee,
      PoolType: Pool.Normal,
      GachaID: 1,
      CostItemID: [item.drawTicket, ItemIDEnum.Gem],
      CostItemNum: [1, 100],
      CardPool: allOf(RACES),
      HopeNum: 1,
      Guaranteed: 50,
      GoalRarity: libraryOf(1, 4),
      name: '早餐铃响',
    },
    {
      ...guarantee,
      PoolType: Pool.ShiningPool,
      GachaID: 1,
      CostItemID: [item.shineTicket, ItemIDEnum.Gem],
      CostItemNum: [1, 200],
      CardPool: allOf(RACES),
      SuperHopeNum: 2,
      DefaultGirl: [91001, 91023],
      Guaranteed: 60,
      GoalRarity: libraryOf(1, 5),
      SpecialPool: 1,
      name: '豪华早餐',
    },
    ...RACES.map((race) => ({
      ...guarantee,
      PoolType: Pool.RacePool,
      GachaID: race,
      CostItemID: [item.raceTicket, ItemIDEnum.Gem],
      CostItemNum: [1, 130],
      CardPool: allOf([race]),
      HopeNum: 1,
      Guaranteed: 50,
      GoalRarity: libraryOf(race, 4),
      name: '同乡会',
    })),
  ],
  LotteryConfig: allCards.map(({ id, race, rarity, isRare }) => ({
    ID: id,
    LibName: libraryOf(race, rankOf(rarity, isRare)),
    ItemID: id,
    Rare: rarity,
    Weight: 100,
  })),
  ProbabilityShow: Object.entries(chances).flatMap(([pool, shares]) =>
    shares.map((Probability, i) => ({ PoolType: Number(pool), Rare: RATES[i]!, Probability })),
  ),
  BiweeklyCardConfig: [
    { ID: 1, DefaultGirl: allCards.filter(({ rarity }) => rarity === Rarity.Purple).map(({ id }) => id) },
    { ID: 2, DefaultGirl: goldCards.map(({ id }) => id) },
  ],

  OnlyWeaponConfig: [
    {
      ...guarantee,
      PoolType: 1,
      GachaID: 1,
      CostItemID: [item.coreTicket, ItemIDEnum.Gem],
      CostItemNum: [1, 80],
      CardPool: RANKS.map(coreLibrary),
      HopeNum: 2,
      DefaultGirl: [coreOf(91003), coreOf(91012)],
      Guaranteed: 40,
      GoalRarity: coreLibrary(4),
      SpecialPool: 2,
      Autoresolutonrarity: Rarity.Blue,
      name: '锁着的箱子',
    },
    {
      ...guarantee,
      PoolType: 2,
      GachaID: 1,
      CostItemID: [item.shineCoreTicket, ItemIDEnum.Gem],
      CostItemNum: [1, 160],
      CardPool: RANKS.map(coreLibrary),
      HopeNum: 1,
      SuperHopeNum: 1,
      DefaultGirl: [coreOf(91003)],
      SuperDefaultGirl: [coreOf(91001)],
      Guaranteed: 50,
      GoalRarity: coreLibrary(5),
      SpecialPool: 3,
      Autoresolutonrarity: Rarity.Blue,
      name: '里屋的箱子',
    },
  ],
  ExclusiveWeaponConfig: (coreRows.ExclusiveConfig ?? []).map(({ ID, Rare = 0, Rarity2 = 0 }) => ({
    ID: ID!,
    LibName: coreLibrary(Rare + Rarity2),
    ItemID: ID!,
    Rare,
    Weight: 100,
  })),
  WeaponShow: coreChances.flatMap((shares, i) =>
    shares.map((Probability, rate) => ({ PoolType: i + 1, Rare: rate + 1, Probability })),
  ),
  // A player's first guarantee in a pool comes earlier: by draw number `GuaranteedTips`
  SpecialRuleConfig: [20, 20, 30].map((GuaranteedTips, i) => ({
    GirlOrWeapon: 1,
    SpecialType: i + 1,
    SpecialRule: 1,
    SpecialPool: i + 1,
    GuaranteedTips,
    GuaranteedRarityTips: i === 1 ? 0 : 1,
  })),
};
