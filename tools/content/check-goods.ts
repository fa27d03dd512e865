/*
 * Compares the card game's tables with each other and returns a message per contradiction, so an
 * empty list means that they agree. The checks behind `checkGoods` share no state; each builds its
 * own lookups from the rows. Two of them read the `GetWay` columns of `ItemConfig`, which must be
 * filled in beforehand, while `checkUses` works out the sources anew. `checkReaders` stands apart:
 * it searches the source code on disk for the names of tables and parameters.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { item } from '../../content/card-game/tables/ids.ts';
import { STAGE_WAY, sourcesOf } from '../../content/card-game/tables/sources.ts';
import { ItemMinorType as Minor, PIECES, Rarity } from '../../src/card-game/tables/enums/cards.ts';
import { ConditionType } from '../../src/card-game/tables/enums/conditions.ts';
import { Deed } from '../../src/card-game/tables/enums/events.ts';
import type { CardRows } from '../../src/card-game/tables/fill.ts';
import { FunctionType } from '../../src/core/enums/function-type.ts';
import { ItemMajorType as Major } from '../../src/core/enums/game.ts';

/**
 * `parameters` holds lists by name instead of rows, so it can't have cost columns.
 */
type TableName = Exclude<keyof CardRows, 'parameters'>;
type Row<Table extends TableName> = NonNullable<CardRows[Table]>[number];

/** Columns with the items that players pay. */
const costs: { readonly [Table in TableName]?: readonly (keyof Row<Table>)[] } = {
  ActivityEquipmentConfig: ['ConsumeItem'],
  CharacterAwakeCostConfig: ['CostItems'],
  EliteBossConfig: ['CostType'],
  EliteConfig: ['CostType'],
  EmojiConfig: ['BuyCost'],
  EquipmentConfig: ['CostItem'],
  EventStepConfig: ['CostItem'],
  ExclusiveCostConfig: ['NeedItems'],
  FactoryItemLabConfig: ['CurrencyType'],
  FactoryStageConfig: ['CostType'],
  GemLevelCostConfig: ['CostItem'],
  GiftCostConfig: ['CostItem'],
  GirlGiftConfig: ['GiftID'],
  HeartLevelConfig: ['CostItems'],
  HonorStarConfig: ['NeedItem', 'CostItem'],
  LimitCopyStageConfig: ['CostType'],
  LimitThemeConfig: ['Itemtype'],
  LuckDrawConfig: ['CostItemID'],
  OnlyWeaponConfig: ['CostItemID'],
  PackageConfig: ['CostItemID'],
  RareUpConfig: ['CostItem'],
  ResArmsConfig: ['ArmsCost', 'ArmsCostReplace'],
  SeriesDayPackageConfig: ['CostItemID'],
  ShelterStageConfig: ['CostType'],
  ShopItemConfig: ['CostItem', 'AddedSpend'],
  SkinConfig: ['BuyCost'],
  SkinRecommendConfig: ['BuyCost', 'DiscountCost'],
  StageConfig: ['CostType'],
  TrainingRoomStageConfig: ['CostType'],
  WorkShopConfig: ['NeedMaterial'],
};
/** Most stars of a stage. */
const ALL_STARS = 3;

/** Parameters that list the items which cards, refining and gems consume. */
const CONSUMED = ['UpCardLvItems', 'RefineLvItems', 'GemExpItem'];

/** Placeholder items: the real one depends on the card that is upgraded. */
const PLACEHOLDERS: readonly number[] = [item.sameCard, item.sameKind, item.sameCore];
/** Kinds of items that the bag can use. */
const USABLE: readonly number[] = [
  Minor.Box_Random,
  Minor.Box_Choose,
  Minor.GIRL_Choose,
  Minor.StaminaRecover,
  Minor.Gem_Normal,
  Minor.Gem_Feature,
];

/**
 * Checks that every required item has a source, that every item given to players has a use, that the sources shown to
 * players are right, and that no task asks for more than exists.
 */
export const checkGoods = (rows: CardRows): string[] => [
  ...checkNeeds(rows),
  ...checkUses(rows),
  ...checkWays(rows),
  ...checkDeeds(rows),
];

/**
 * Collects the ids of all items that something charges or consumes. Both `checkNeeds` and
 * `checkUses` rely on it, so a cost column missing from `costs` hides a need and makes a useful
 * item look useless.
 */
function neededItems(rows: CardRows): Set<number> {
  // A column holds one id or a list of them; `flatMap` flattens both, and skips absent tables and
  // columns.
  const paid = Object.entries(costs).flatMap(([table, columns]) =>
    (rows[table as TableName] ?? []).flatMap((row) =>
      columns.flatMap((column) => (row as Record<string, number | number[]>)[column] ?? []),
    ),
  );
  // Taken out of the other parameters because it mixes rarities with ids: of [3, 501, 4, 502],
  // only the odd positions 501 and 502 are items.
  const { OmnipotentExclusive = [], ...parameters } = rows.parameters ?? {};
  const eaten = CONSUMED.flatMap((name) => parameters[name] ?? []);
  // Pairs of a rarity and an item
  const stand = OmnipotentExclusive.filter((_, i) => i % 2);
  // An id of 0 means no cost. Placeholders are never given as such, so they would be reported as
  // lacking a source.
  return new Set([...paid, ...eaten, ...stand].filter((id) => id && !PLACEHOLDERS.includes(id)));
}

function checkNeeds(rows: CardRows): string[] {
  const items = new Map((rows.ItemConfig ?? []).map((row) => [row.ID, row]));
  // Also catches an id without a row in `ItemConfig`; its name then reads "undefined".
  return [...neededItems(rows)]
    .filter((id) => !items.get(id)?.GetWayTypes?.length)
    .map((id) => `Item ${id} ${items.get(id)?.name} is needed, and nothing gives it`);
}

function checkUses(rows: CardRows): string[] {
  const needed = neededItems(rows);
  const items = new Map((rows.ItemConfig ?? []).map((row) => [row.ID, row]));
  // An item with the same id as a hero frame counts as used.
  const frames = new Set((rows.HeroFrameConfig ?? []).map(({ ID }) => ID));
  return [...sourcesOf(rows).keys()].flatMap((id) => {
    // An id without a row has no `MajorType`, so it passes below like the other types.
    const { MajorType, MinorType = 0, ItemEffect = 0, name } = items.get(id) ?? {};
    const isUsed =
      needed.has(id) ||
      id === item.experience ||
      // Other types, such as cards and equipment, always have a use
      MajorType !== Major.Item ||
      USABLE.includes(MinorType) ||
      frames.has(id) ||
      (PIECES.includes(MinorType) && items.has(ItemEffect));
    return isUsed ? [] : [`Item ${id} ${name} is given, and has no use`];
  });
}

/**
 * Tests each source listed for an item against the tables that should back it. A source is a type
 * with two parameters, whose meaning depends on the type.
 */
function checkWays(rows: CardRows): string[] {
  const functions = new Map((rows.FunctionOpenConfig ?? []).map((row) => [row.ID, row]));
  const shops = new Map((rows.ShopConfig ?? []).map((row) => [row.ShopID, row]));
  // Stages of one id differ by difficulty, so the key needs both: "101/1" is stage 101 at
  // difficulty 1.
  const stages = new Map((rows.StageConfig ?? []).map((row) => [`${row.ID}/${row.Difficulty}`, row]));
  const groups = new Map((rows.ItemGroupConfig ?? []).map((row) => [row.ID, row]));
  // Leads from a whole item to its piece, the reverse of `ItemEffect`. If several pieces name the
  // same item, the last one counts.
  const pieces = new Map(
    (rows.ItemConfig ?? []).flatMap(({ ID, MinorType = 0, ItemEffect }) =>
      PIECES.includes(MinorType) ? [[ItemEffect, ID] as const] : [],
    ),
  );

  const gives = (id: number, type: number, first: number, second: number): boolean => {
    // `first` is the shop's id. The shop must have a name and sell this very item.
    if (type === FunctionType.Shop)
      return (
        Boolean(shops.get(first)?.name) &&
        (rows.ShopItemConfig ?? []).some(({ LibName, ItemID }) => LibName === first && ItemID === id)
      );
    // For other types only the destination is checked, which needs a name and a `JumpTo`; whether
    // it gives the item isn't.
    if (type !== STAGE_WAY) return Boolean(functions.get(type)?.JumpTo && functions.get(type)?.name);
    // `first` and `second` are the stage's id and difficulty. An unknown stage or group falls back
    // to empty lists, which give nothing.
    const {
      Items = [],
      RandomItems = [],
      RandomRates = [],
    } = groups.get(stages.get(`${first}/${second}`)?.DropGroup) ?? {};
    // A random item needs a rate above 0. For an item that isn't listed, `indexOf` returns -1, the
    // rate is undefined and the comparison false. Clover passes for any stage.
    return id === item.clover || Items.includes(id) || RandomRates[RandomItems.indexOf(id)]! > 0;
  };
  return (rows.ItemConfig ?? []).flatMap(
    ({ ID = 0, name, GetWayTypes = [], GetWayParam1s = [], GetWayParam2s = [] }) =>
      GetWayTypes.flatMap((type, i) => {
        // The three lists run in parallel: entry `i` of each describes the same source.
        const [first, second] = [GetWayParam1s[i]!, GetWayParam2s[i]!];
        // A source that gives the item's piece is right as well. Without a piece, the item's own
        // id is merely tried twice.
        return [ID, pieces.get(ID) ?? ID].some((id) => gives(id, type, first, second))
          ? []
          : [`Item ${ID} ${name} doesn't come from ${type} ${first} ${second}`];
      }),
  );
}

/** Finds tasks that ask for more cards or stars than exist. */
function checkDeeds(rows: CardRows): string[] {
  // Counts cards of at least this rarity, so higher ones are included.
  const cardsFrom = (rarity: number) =>
    (rows.CharacterConfig ?? []).filter(({ Rarity = 0 }) => Rarity >= rarity).length;
  // Each row is a stage at one difficulty with its own stars: 10 rows make 30.
  const stars = ALL_STARS * (rows.StageConfig ?? []).length;
  // `RarityGirlNum` keeps the rarity in `Param1` and the count in `Param2`; other conditions are
  // read as having the count in `Param1`. Those without a known limit get infinity, which no count
  // exceeds.
  const achievements = (rows.TaskAchievementConfig ?? []).map(
    ({ TaskID, Condition, Param1 = 0, Param2 = 0 }) => ({
      name: `Achievement ${TaskID}`,
      asks: Condition === ConditionType.RarityGirlNum ? Param2 : Param1,
      most:
        Condition === ConditionType.RarityGirlNum
          ? cardsFrom(Param1)
          : Condition === ConditionType.StageStarCount
            ? stars
            : Number.POSITIVE_INFINITY,
    }),
  );
  const steps = (rows.EventStepConfig ?? []).map((step) => ({
    name: `Step ${step.ID} of board ${step.Board}`,
    asks: step.Needs ?? 0,
    most:
      step.Deed === Deed.GoldenCards
        ? cardsFrom(Rarity.Gold)
        : step.Deed === Deed.Stars
          ? stars
          : Number.POSITIVE_INFINITY,
  }));
  // Asking for exactly as many as exist is allowed.
  return [...achievements, ...steps]
    .filter(({ asks, most }) => asks > most)
    .map(({ name, asks, most }) => `${name} asks for ${asks}, and there are ${most}`);
}

/**
 * Relative to the working directory, so the check must run from the project's root.
 */
const CODE = ['src', 'server'];
/** Files that only define tables. */
const DEFINITIONS = join('card-game', 'tables');
/**
 * Matches whole lines only. A name in a comment behind code still counts as read.
 */
const COMMENTS = /^\s*(\/\/|\*|\/\*).*$/gm;

/** Finds tables and parameters that no code reads, so that editing them changes nothing. */
export function checkReaders(rows: CardRows): string[] {
  // The table definitions are skipped because they name the tables themselves, which would pass
  // for reading them. Tests don't count as readers either.
  const code = CODE.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith('.ts') && !/\.test\.ts$/.test(file) && !file.includes(DEFINITIONS))
      .map((file) => readFileSync(join(folder, file), 'utf8')),
  );
  // Splits the code into whole words, so a name also counts inside a string or as a property.
  const words = new Set(code.flatMap((text) => text.replace(COMMENTS, '').match(/\w+/g) ?? []));
  const { parameters = {}, ...tables } = rows;
  return [
    ...Object.keys(tables).map((name) => ['Table', name] as const),
    ...Object.keys(parameters).map((name) => ['Parameter', name] as const),
  ]
    .filter(([, name]) => !words.has(name))
    .map(([kind, name]) => `${kind} ${name} has values that nothing reads`);
}
