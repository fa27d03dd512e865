/*
 * Generates the tables for gems: their attributes, level prices, random extra attributes and
 * items. Kinds are crossed with ranks into `gems`, which feeds the gem, level and item rows under
 * shared ids. Feature gems come from a list of their own and take the ids of their effects from
 * `buffs`.
 */
import { ItemMinorType as Minor, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute, ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { type BuffName, buffs } from './buffs.ts';
import { range, valuesAt } from './growth.ts';
import { item } from './ids.ts';

// Gems and their experience. How many make a better one, and what opens slots: `src/card-game/rules/gems.ts`.

/** Kinds of gems, with the attribute that all of a kind give. */
const tiles = [
  { name: '红糖', picture: 'candy', gives: Attribute.ATK, base: 16 },
  { name: '绿豆', picture: 'seedling', gives: Attribute.HP, base: 95 },
  { name: '蓝莓', picture: 'grapes', gives: Attribute.DEF, base: 8 },
  { name: '柠檬', picture: 'lemon', gives: Attribute.ATK, base: 13 },
] as const;

/** Random additional attributes of gems: attribute, share, power. Both grow with the gem's rank. */
const entries = [
  [Attribute.HPPercent, 0.02, 50],
  [Attribute.ATKPercent, 0.015, 60],
  [Attribute.DEFPercent, 0.02, 40],
  [Attribute.CRT, 0.015, 60],
  [Attribute.HIT, 0.015, 40],
  [Attribute.AVD, 0.01, 50],
] as const;

/**
 * These values are used in arithmetic, from 2 for blue to 4 for golden. `rank - 1` scales
 * attributes and counts entries, and `rank - 2` picks the name's first word.
 */
const ranks = [Rarity.Blue, Rarity.Purple, Rarity.Gold] as const;
/**
 * Reaches the golden `LevelLimit` of 5 × 3 = 15. Lower ranks get rows for all 15 levels too,
 * though their limits are 5 and 10.
 */
const LEVELS = range(15);
/**
 * Blue gems of the first kind get 72012, golden ones of the last 72044, below the feature gems'
 * 72101.
 */
const gemOf = (tile: number, rank: number): number => 72000 + (tile + 1) * 10 + rank;

/**
 * Feature gems: their buffs work if the card's four other gems are of the kinds in `asks`. They last for the whole
 * fight. Amounts are in thousandths, as in the steps of skills (`skills.ts`).
 */
const features = [
  { id: 72101, name: '四色拼盘', quality: 1, asks: [1, 2, 3, 4], effects: { eager: 80, quilt: 120 } },
  { id: 72102, name: '两两一对', quality: 2, asks: [1, 1, 2, 2], effects: { keen: 100, nimble: 80 } },
  { id: 72103, name: '四个一样', quality: 3, asks: [3, 3, 3, 3], effects: { pillow: 1200, snooze: 0 } },
] as const satisfies { effects: Partial<Record<BuffName, number>>; [more: string]: unknown }[];

/**
 * `t + 1` becomes `GemTile`, the number that `asks` uses for a kind, so reordering `tiles` would
 * change what feature gems ask for.
 */
const gems = tiles.flatMap((tile, t) => ranks.map((rank) => ({ tile, t, rank, id: gemOf(t, rank) })));

/**
 * One gem level counts as three steps of card growth: the first kind gives 17 attack when blue at
 * level 1, and 333 when golden at level 15. Entries unlock at levels 1, 5 and 9, as many as `rank
 * - 1`. Level prices stop at 14, since the last level leads nowhere. The order of keys in
 * `effects` sets `EffectPos`, and with it `GemLvl` and `FeatureCE`.
 */
export const gemRows: CardRows = {
  GemConfig: gems.map(({ t, rank, id }) => ({
    GemID: id,
    GemTile: t + 1,
    GemRare: rank,
    GemQuality: rank - 1,
    LevelLimit: 5 * (rank - 1),
    LevelCostQ: rank,
    LevelQ: id,
    Exp: 20 * rank ** 2,
    EntryPos: range(rank - 1),
    UnlockLevel: range(rank - 1).map((place) => 4 * place - 3),
  })),
  GemLevelDataConfig: gems.flatMap(({ tile, rank, id }) =>
    LEVELS.map((Level) => ({
      QID: id,
      Level,
      PropTypes: [tile.gives],
      PropValues: valuesAt([tile.base * (rank - 1)], 3 * Level),
      CE: 30 * (rank - 1) * Level,
    })),
  ),
  GemLevelCostConfig: ranks.flatMap((rank) =>
    LEVELS.slice(0, -1).map((Level) => ({
      LevelCost: rank,
      Level,
      ExpCost: 30 * rank * Level,
      CostItem: [item.coin],
      CostNum: [10],
    })),
  ),
  GemEntryProbConfig: ranks.flatMap((rank) =>
    entries.map(([attribute, share, power], i) => ({
      ID: rank * 100 + i + 1,
      GemLib: rank,
      Classify: i + 1,
      PropTypes: [attribute],
      PropValues: [share * (rank - 1)],
      CE: power * (rank - 1),
    })),
  ),
  GemFeatureConfig: features.map(({ id, quality, asks }) => ({
    ID: id,
    FeatureQuality: quality,
    GemType: [...asks],
    Sort: quality,
  })),
  GemFeatureUnlockConfig: features.flatMap(({ id, quality, effects }) =>
    Object.entries(effects).map(([buff, value], i) => ({
      GemFID: id,
      EffectPos: i + 1,
      GemLvl: 12 * (i + 1),
      FeatureCE: 300 * quality * (i + 1),
      EffectDes: [buffs[buff as BuffName].id],
      EffectValues: [value],
    })),
  ),
  ItemConfig: [
    ...gems.map(({ tile, rank, id }) => ({
      ID: id,
      MajorType: Major.Item,
      MinorType: Minor.Gem_Normal,
      Icon: `item/${tile.picture}`,
      Rare: rank,
      name: `${['一粒', '一把', '一罐'][rank - 2]}${tile.name}`,
      desc: '嵌在核心上，也能当零食。',
    })),
    ...features.map(({ id, name, quality }) => ({
      ID: id,
      MajorType: Major.Item,
      MinorType: Minor.Gem_Feature,
      Icon: 'item/moon-cake',
      Rare: quality + 1,
      name,
      desc: '四颗摆对了，它才肯说话。',
    })),
  ],
};
