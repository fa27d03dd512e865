import {
  GirlFlowType as Asks,
  ItemMinorType as Minor,
  PassiveTarget,
  PassiveType,
  Rarity,
} from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute, ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { allCards, goldCards } from './cast.ts';
import { MAIN_ATTRIBUTES, range } from './growth.ts';
import { item } from './ids.ts';

// Bonds between a card and the player: hearts (golden cards only), love levels and gifts, imprints, medals. What else
// raises love: `src/card-game/rules/love.ts`.

/** The three entries of a golden card's heart: their conditions, and the attribute that their levels raise. */
const hearts = [
  { asks: [[Asks.AwakeNum, 1, 0]], gives: Attribute.HPPercent },
  { asks: [[Asks.ExclusiveNum, 5, 0]], gives: Attribute.ATKPercent },
  {
    asks: [
      [Asks.LoveNum, 3, 0],
      [Asks.GirlFlowNum, 1, 5],
    ],
    gives: Attribute.DamageOutputAdd,
  },
] as const;
const HEART_LEVELS = 10;

/** Highest level of a card's love for the player. */
const LOVE_LEVELS = 10;

const gifts = [
  { id: item.tulip, fond: 20, normal: 10, likes: [1, 2] },
  { id: item.teddyBear, fond: 60, normal: 30, likes: [2, 3] },
  { id: item.lollipop, fond: 20, normal: 10, likes: [3, 4] },
] as const;

/** Imprints that a card can carry: id, name, picture, attribute, share, rarity. */
const imprints = [
  [73001, '枕头印', 'bed', Attribute.HPPercent, 0.04, Rarity.Blue],
  [73002, '口水印', 'droplet', Attribute.DEFPercent, 0.05, Rarity.Blue],
  [73003, '咖啡渍', 'hot-beverage', Attribute.ATKPercent, 0.05, Rarity.Purple],
  [73004, '眼镜压痕', 'glasses', Attribute.CRT, 0.06, Rarity.Purple],
  [73005, '早起的红眼睛', 'fire', Attribute.FinalDamageAdd, 0.08, Rarity.Gold],
] as const;

/** Certificates for a card's next honour level. Each is put together from pieces, which shops sell. */
const medals = [
  [74001, '准时奖状', 'newspaper'],
  [74002, '全勤奖状', 'open-book'],
  [74003, '早起锦旗', 'trophy'],
] as const;
const HONOR_LEVELS = range(10, 0);
/** Life, attack and defence for each honour level. Half of it comes with the certificates. */
const HONOR_GAIN = [80, 14, 6];
const pieceOfMedal = (id: number) => id + 100;
export const medalPieces = medals.map(([id]) => pieceOfMedal(id));

export const bondRows: CardRows = {
  GirlHeartConfig: hearts.map(({ asks }, i) => ({
    Entry: i + 1,
    ActiveType: asks.map(([kind]) => kind),
    ActivePara1: asks.map(([, first]) => first),
    ActivePara2: asks.map(([, , second]) => second),
  })),
  HeartLevelConfig: hearts.flatMap((_, i) =>
    range(HEART_LEVELS + 1, 0).flatMap((HeartLevel) =>
      [0, 1].map((IsRare) => ({
        Entry: i + 1,
        HeartLevel,
        IsRare,
        // There is no level after the last one
        CostItems: HeartLevel < HEART_LEVELS ? [item.thankYouCard, item.sameCard] : [],
        CostItemCnts: HeartLevel < HEART_LEVELS ? [(2 + IsRare) * (HeartLevel + 1), 2 + HeartLevel] : [],
        PropTypes: MAIN_ATTRIBUTES,
        PropValues: [60, 10, 5].map((value) => value * HeartLevel * (i + 1)),
      })),
    ),
  ),
  HeartPassiveConfig: goldCards.flatMap(({ id }) =>
    hearts.flatMap(({ gives }, i) =>
      [5, HEART_LEVELS].map((Level) => ({
        ID: id,
        Entry: i + 1,
        Level,
        PassiveType: PassiveType.AttChange,
        PassiveTarget: PassiveTarget.Self,
        PassiveParams: [gives, 0.04],
        CE: 40 * Level,
      })),
    ),
  ),
  // One piece of the card replaces five thank-you cards
  ExchangeScaleConfig: [{ ItemID: item.thankYouCard, ExchangeItemID: item.sameCard, Scale: [1, 1, 5] }],

  GirlGiftConfig: gifts.map(({ id, fond, normal, likes }) => ({
    GiftID: id,
    FondGirl: allCards
      .filter(({ race }) => (likes as readonly number[]).includes(race))
      .map((card) => card.id),
    AddFond: fond,
    AddNormal: normal,
  })),
  GirlLoveLevelConfig: [Rarity.Blue, Rarity.Purple, Rarity.Gold, 5].flatMap((rank) =>
    range(LOVE_LEVELS).map((Level) => ({
      ID: rank * 100 + Level,
      Rarity: Math.min(rank, Rarity.Gold),
      Rarity2: rank > Rarity.Gold ? 1 : 0,
      Level,
      NeedExp: Level < LOVE_LEVELS ? 10 * Level * rank : 0,
    })),
  ),
  // Diamonds for reading each story of a card
  GirlLoveUnlockConfig: allCards.flatMap(({ id }) =>
    range(3).map((Index) => ({
      ID: id,
      Index,
      UnlockLevel: 3 * Index,
      Items: [item.diamond],
      Cnts: [10 * Index],
    })),
  ),
  GirlManualConfig: [Rarity.Blue, Rarity.Purple, Rarity.Gold, 5].flatMap((rank) =>
    range(5).map((ManualLv) => ({
      Rarity: Math.min(rank, Rarity.Gold),
      Rarity2: rank > Rarity.Gold ? 1 : 0,
      ManualLv,
      AttributeType: [Attribute.HP, Attribute.ATK],
      AttributeValue: [4 * rank * ManualLv, rank * ManualLv],
    })),
  ),

  DNAImprintConfig: imprints.map(([ID, , , attribute, share, Rare], ordering) => ({
    ID,
    Rare,
    PassiveType: PassiveType.AttChange,
    PassiveTarget: PassiveTarget.Self,
    PassiveParams: [attribute, share],
    CE: 80 * Rare ** 2,
    ordering,
  })),
  HonorItemConfig: medals.map(([ID], i) => ({
    ID,
    Rare: i + 2,
    ComposeItem: pieceOfMedal(ID),
    ComposeValue: 5,
    PropTypes: [MAIN_ATTRIBUTES[i]!],
    PropValues: [HONOR_GAIN[i]! / 2],
  })),
  HonorStarConfig: HONOR_LEVELS.map((Level) => ({
    HonorQ: 1,
    Level,
    NeedItem: Level < HONOR_LEVELS.length - 1 ? medals.map(([id]) => id) : [],
    CostItem: [item.coin],
    CostValue: [10_000 * (Level + 1)],
    LevelLimit: Level && 20 + Level,
    PropTypes: MAIN_ATTRIBUTES,
    PropValues: HONOR_GAIN.map((gain) => gain * Level),
  })),

  ItemConfig: [
    ...imprints.map(([ID, name, picture, , , Rare]) => ({
      ID,
      MajorType: Major.DNAImprint,
      Icon: `item/${picture}`,
      Rare,
      name,
      desc: '洗脸也洗不掉的那种。',
    })),
    ...medals.flatMap(([ID, name, picture], i) => [
      {
        ID,
        MajorType: Major.HonorItem,
        Icon: `item/${picture}`,
        Rare: i + 2,
        name,
        desc: '贴在床头，一睁眼就看见。',
      },
      {
        ID: pieceOfMedal(ID),
        MajorType: Major.Item,
        MinorType: Minor.Piece_HonorItem,
        Icon: `item/${picture}`,
        Rare: i + 2,
        ItemEffect: ID,
        name: `${name}的一角`,
        desc: '用胶带粘好就看不出来。',
      },
    ]),
  ],
};
