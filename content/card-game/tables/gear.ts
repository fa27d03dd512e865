/*
 * Generates the tables for equipment and arms, with their upgrades, bonuses, prices and items,
 * from a few short lists. Parts are crossed with ranks into `pieces`, and the equipment, level and
 * item rows are all mapped from these, so they share ids. Arms follow a separate path: their list
 * yields levels, slot effects and two items each, the arms and the pieces they cost. Most numbers
 * are formulas over a rank or level, so an edit to a list reaches several tables at once.
 */
import {
  ItemMinorType as Minor,
  PassiveTarget,
  PassiveType,
  Rarity,
} from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute, ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { range } from './growth.ts';
import { item } from './ids.ts';

// Equipment of a place in the line-up: four parts, each of which can be refitted to the next rank. What strengthening
// costs and needs: `src/card-game/rules/equipment.ts`.

/** Each part's name, picture, and attributes at level 1. */
const parts = [
  { name: '帽子', picture: 'billed-cap', gives: [Attribute.HP, Attribute.DEF], base: [120, 6] },
  { name: '外套', picture: 'coat', gives: [Attribute.DEF, Attribute.HP], base: [12, 70] },
  { name: '手套', picture: 'gloves', gives: [Attribute.ATK, Attribute.HP], base: [20, 40] },
  { name: '鞋子', picture: 'running-shoe', gives: [Attribute.ATK, Attribute.DEF], base: [14, 6] },
] as const;

/**
 * From worst to best; the position is the rank number `r` in the rows below. The last two are both
 * golden, so `Rarity` can't tell them apart: `Rare2` marks the top one, and strengthening prices
 * go by `r + 1`. A new rank also needs another `LevelCondition` and another description in
 * `ItemConfig`.
 */
const ranks = [
  { name: '睡皱的', rarity: Rarity.Plain, most: 10 },
  { name: '洗干净的', rarity: Rarity.Blue, most: 20 },
  { name: '熨过的', rarity: Rarity.Purple, most: 32 },
  { name: '新买的', rarity: Rarity.Gold, most: 45 },
  { name: '别人送的', rarity: Rarity.Gold, most: 60 },
] as const;
/**
 * The top rank has nothing to be refitted to: its `AfterReform` and `LevelCondition` are 0, and
 * its cost lists are empty.
 */
const TOP = ranks.length - 1;

/** Share of the base value that each level adds. A new rank continues where the last one ended. */
const PER_LEVEL = 0.1;
/**
 * Sums `most` of the lower ranks, so attributes keep rising across a refit. A hat gives 120 × 1.9
 * = 228 life at level 10 of the first rank and 120 × 2 = 240 at level 1 of the second. Changing
 * one rank's `most` moves the values of all ranks above it.
 */
const levelsBefore = (rank: number): number => ranks.slice(0, rank).reduce((sum, { most }) => sum + most, 0);

/**
 * Takes positions from 0, but the digits count from 1: the first hat is 70011, the best shoes are
 * 70045. Each part has room for ten ranks before its ids run into the next part's.
 */
const pieceOf = (part: number, rank: number): number => 70000 + (part + 1) * 10 + rank + 1;

/**
 * All 20 pairs of part and rank. `p` and `r` are kept because ids, sets and prices are computed
 * from positions.
 */
const pieces = parts.flatMap((part, p) => ranks.map((rank, r) => ({ part, p, rank, r, id: pieceOf(p, r) })));

/** Bonuses for two, three and four parts of the same rank. */
const setBonuses = [
  { Count: 2, PropTypes: [Attribute.HPPercent], share: 0.04 },
  { Count: 3, PropTypes: [Attribute.DEFPercent], share: 0.05 },
  { Count: 4, PropTypes: [Attribute.ATKPercent], share: 0.06 },
];

/** Talents that each third refinement of a part unlocks. */
const refinementTalents = [
  [Attribute.HPPercent, 0.03],
  [Attribute.CRT, 0.03],
  [Attribute.ATKPercent, 0.04],
] as const;

// Arms: several cards wear the same ones, and inlay items in their slots.

const arms = [
  { id: 71001, name: '大铁锅', picture: 'pot-of-food', gives: Attribute.HPPercent },
  { id: 71002, name: '扩音喇叭', picture: 'megaphone', gives: Attribute.ATKPercent },
  { id: 71003, name: '集体被子', picture: 'bed', gives: Attribute.DEFPercent },
] as const;
/**
 * Serves both as the number of slots and as their order, so `SetNum` and the effect rows stay in
 * agreement.
 */
const SLOTS = range(3);

/** Items for the slots of arms. Purple cards bring the first, golden ones the second, the rarest ones the third. */
const inlayItems = [
  { id: 71101, name: '回形针', picture: 'magnet', Rare: Rarity.Purple, Rare2: 0 },
  { id: 71102, name: '金纽扣', picture: 'ring', Rare: Rarity.Gold, Rare2: 0 },
  { id: 71103, name: '掉的第一颗牙', picture: 'bone', Rare: Rarity.Gold, Rare2: 1 },
] as const;

/**
 * Some rows refer to each other by computed numbers that must change together. `SuitConfig` drops
 * the first rank, so its `r + 1` equals the `SuitID` of the pieces. A set's bonus is half its
 * `share` times `SuitID`, in hundredths: 0.04 gives 0.02 for set 1 and 0.08 for set 4. Refinement
 * levels 1 to 3 have `Order` 1, whose talent has `RefLvl` 3. Arms cost the item `id + 200`, which
 * `ItemConfig` defines.
 */
export const gearRows: CardRows = {
  EquipmentConfig: pieces.map(({ p, rank, r, id }) => ({
    ID: id,
    Part: p + 1,
    // The plainest rank belongs to no set, so that refitting a first piece loses no set bonus
    SuitID: r,
    Rare: rank.rarity,
    Rare2: r === TOP ? 1 : 0,
    LevelQ: id,
    LevelCostQ: r + 1,
    MaxLevel: rank.most,
    AfterReform: r < TOP ? pieceOf(p, r + 1) : 0,
    LevelCondition: r < TOP ? [4, 8, 13, 20][r]! : 0,
    CostItem: r < TOP ? [item.coin, r < 2 ? item.screw : item.magnet] : [],
    CostNum: r < TOP ? [5000 * (r + 1) ** 2, 10 * (r + 1)] : [],
    ordering: 100 - r,
  })),
  EquipmentLevelDataConfig: pieces.flatMap(({ part, rank, r, id }) =>
    range(rank.most).map((Level) => ({
      ID: id,
      Level,
      PropTypes: [...part.gives],
      PropValues: part.base.map((value) =>
        Math.round(value * (1 + PER_LEVEL * (levelsBefore(r) + Level - 1))),
      ),
    })),
  ),
  EquipmentLevelCostConfig: ranks.flatMap((rank, r) =>
    range(rank.most).map((Level) => ({
      Rare: r + 1,
      Level,
      CoinCostTotal: 40 * (r + 1) * (Level - 1) * Level,
    })),
  ),
  RefinementConfig: parts.flatMap((part, p) =>
    range(9).map((Level) => ({
      Part: p + 1,
      Level,
      Order: Math.ceil(Level / 3),
      PropTypes: [...part.gives],
      PropValues: part.base.map((value) => value * Level),
      Exp: 100 * Level ** 2,
    })),
  ),
  RefineUpConfig: parts.flatMap((_, p) =>
    refinementTalents.map(([attribute, share], i) => ({
      Part: p + 1,
      Order: i + 1,
      PassiveType: PassiveType.AttChange,
      PassiveTarget: PassiveTarget.Self,
      PassiveParams: [attribute, share],
      ForceAdd: 150 * (i + 1),
      Gold: 20_000 * (i + 1),
      RefLvl: 3 * (i + 1),
    })),
  ),
  SuitConfig: ranks.slice(1).flatMap((_, r) =>
    setBonuses.map(({ Count, PropTypes, share }) => ({
      SuitID: r + 1,
      Count,
      PropTypes,
      PropValues: [Math.round(share * (r + 1) * 50) / 100],
    })),
  ),
  ResArmsConfig: arms.flatMap(({ id }) =>
    range(5).map((ArmsLevel) => ({
      ResArmsID: id,
      ArmsLevel,
      AdornNum: ArmsLevel + 1,
      ArmsCost: id + 200,
      ArmsCostReplace: item.anyArmsPiece,
      ArmsCostNum: 5 * ArmsLevel,
      SetNum: SLOTS.length,
    })),
  ),
  ResArmsPassiveConfig: arms.flatMap(({ id, gives }) =>
    SLOTS.flatMap((EffectOrder) =>
      range(3).map((EffectRarity) => ({
        ID: id,
        EffectOrder,
        EffectRarity,
        UnlockNum: EffectOrder,
        PassiveType: PassiveType.AttChange,
        PassiveTarget: PassiveTarget.Self,
        PassiveParams: [gives, (EffectOrder + EffectRarity) / 100],
        CE: 40 * EffectOrder * EffectRarity,
      })),
    ),
  ),
  ItemConfig: [
    ...pieces.map(({ part, rank, r, id }) => ({
      ID: id,
      MajorType: Major.Equip,
      Icon: `item/${part.picture}`,
      Rare: rank.rarity,
      Rare2: r === TOP ? 1 : 0,
      name: `${rank.name}${part.name}`,
      desc: ['将就穿。', '有肥皂味。', '能站着，不能坐。', '吊牌还没剪。', '大了一号，心意刚好。'][r]!,
    })),
    ...arms.flatMap(({ id, name, picture }) => [
      {
        ID: id,
        MajorType: Major.Treasure,
        Icon: `item/${picture}`,
        Rare: Rarity.Gold,
        name,
        desc: '谁先到谁用，用完洗干净。',
      },
      {
        ID: id + 200,
        MajorType: Major.Item,
        MinorType: Minor.Piece_ResArm,
        Icon: `item/${picture}`,
        Rare: Rarity.Purple,
        ItemEffect: id,
        name: `${name}零件`,
        desc: '少一个也能用，就是会响。',
      },
    ]),
    ...inlayItems.map(({ id, name, picture, Rare, Rare2 }) => ({
      ID: id,
      MajorType: Major.Item,
      MinorType: Minor.ResArms_InlayItem,
      Icon: `item/${picture}`,
      Rare,
      Rare2,
      name,
      desc: '卡牌带来的小东西，嵌上去就算参与了。',
    })),
  ],
};
