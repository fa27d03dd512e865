/*
 * Checks the card game's rows and returns the problems as lines of text instead of throwing, so
 * that one run shows them all. `checkCardGame` joins three independent checks: of the rows against
 * their tables, of columns that hold item groups, and of the pictures that rows name. The first
 * two share `targetOf`, which tells what table a column refers to. It looks at the exceptions of
 * single tables first and then at the general list of column names.
 */
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { givesGroups } from '../../content/card-game/tables/sources.ts';
import * as tables from '../../src/card-game/tables/all.ts';
import type { CardRows } from '../../src/card-game/tables/fill.ts';
import { namesOf } from '../../src/card-game/wire/names.ts';
import type { KnownAssets } from './known-assets.ts';

/**
 * The exports of `all.ts` are the list of tables, so a table added there is a valid name here too.
 */
type TableName = keyof typeof tables;

/**
 * Reduces each table to its column and key names, so that the checks can look it up by a name
 * known only at run time. The order of `keys` matters: references point to the first.
 */
const byName: Readonly<Record<TableName, { columns: readonly string[]; keys: readonly string[] }>> = tables;

type Row<Table extends TableName> = NonNullable<CardRows[Table]>[number];
/**
 * Column names of all tables in one union: a name in `REFERENCES` needs to exist in some table,
 * not in a certain one.
 */
type Column = { [Table in TableName]: keyof Row<Table> }[TableName];

/**
 * Columns by the table that they refer to with its first key, wherever a column has this name. 0 means none. Add a
 * column here or, if its name has other meanings in other tables, to `REFERENCES_OF_TABLES`.
 */
const REFERENCES: { readonly [Target in TableName]?: readonly Column[] } = {
  ActivableFetterConfig: ['ActivableFetters'],
  ActivityEquipmentConfig: ['RaffleID'],
  ActivityTimeConfig: ['ActivityID', 'ActivityTimeConfigID'],
  BattleConfig: ['BattleID', 'EffectParam'],
  BuffDesc: ['buffEffect1', 'buffEffect2'],
  ChapterConfig: ['PostChapter', 'PreChapter'],
  CharacterAwakeDataConfig: ['AwakeQ'],
  CharacterConfig: ['Character', 'CharactorID', 'CombRoles', 'FondGirl', 'GirlID'],
  EnemyConfig: ['BossID', 'bossID', 'EnemySpine', 'ShowBoss', 'Wave1'],
  EquipmentConfig: ['AfterReform'],
  ExclusiveConfig: ['Exclusive', 'SuperDefaultGirl'],
  FunctionOpenConfig: ['FunctionID'],
  GemFeatureConfig: ['GemFID'],
  GirlHeartConfig: ['Entry'],
  GirlTrialLevelConfig: ['PreMap'],
  HeroFrameConfig: ['HeadFrameID'],
  HonorItemConfig: ['NeedItem'],
  HonorStarConfig: ['HonorQ'],
  ItemConfig: namesOf(`
    AcquiredItemID AddedSpend ArmsCost ArmsCostReplace BigReward BuyCost Chip ComposeItem ConsumeItem
    CostItem CostItemID CostItems Costs CostType CurrencyType DiscountCost Fragment GemID Gift GiftID
    Item ItemID itemID Items Itemtype NeedItems NeedMaterial OptionalItems PaidReward Product
    RandomItems ResArmsID ShowReward SkinID
  `),
  ItemGroupConfig: namesOf(`
    BattleDrop BossReward BoxDrop BoxReward CommonDrop CompleteDropID DamgeReward Drop DropGroup DropId
    Dropid FirstAward FirstBonus FirstPass FirstWinReward GetItemID ItemGroup KeyBox LoseReward
    NormalAward PreReward RankReward Reward1 Reward2 RewardDrop RewardGroup RewardID RewardItems
    RightReward TreasureBox
  `),
  MagicCubeLevelConfig: ['PreDegree'],
  NewBuffConfig: ['EffectDes'],
  NewSkillConfig: ['CombSkill', 'Skill', 'Skills'],
  PartsFactoryConfig: ['Showmap'],
  SeriesDayPackageConfig: ['PreCondition'],
  ShopConfig: ['ShopID'],
  SkinConfig: ['Skin'],
  SuitConfig: ['SuitID'],
  TowerRaceConfig: ['RaceID'],
};

/** References of single tables. They replace those above. */
const REFERENCES_OF_TABLES: {
  /**
   * Stricter than `Column`: the column must belong to the very table under which it stands.
   */
  readonly [Table in TableName]?: { readonly [C in keyof Row<Table>]?: TableName };
} = {
  AbyssLayerConfig: { Monster: 'AbyssMonsterConfig', Reward: 'ItemConfig' },
  AbyssMonsterConfig: { Monster: 'EnemyConfig' },
  ActivableFetterConfig: { Targets: 'CharacterConfig' },
  ActivityWeekMonthConfig: { PackageID: 'PackageConfig' },
  BattleEnemyConfig: { ID: 'EnemyConfig' },
  BattlePassConfig: { FreeReward: 'ItemGroupConfig' },
  BiweeklyCardConfig: { DefaultGirl: 'CharacterConfig' },
  ChapterConfig: { Stages: 'StageConfig' },
  CharacterAwakePassiveConfig: { ID: 'CharacterConfig' },
  CharacterConfig: { LevelQ: 'CharactorLevelDataConfig', ID: 'ItemConfig' },
  CoopLevelConfig: { LastRound: 'CoopLevelConfig' },
  DNAImprintConfig: { ID: 'ItemConfig' },
  EliteBossConfig: { PreStage: 'EliteBossConfig', OpenParam1: 'EliteConfig' },
  EmojiConfig: { EmojiID: 'ItemConfig' },
  EquipmentConfig: {
    ID: 'ItemConfig',
    LevelQ: 'EquipmentLevelDataConfig',
    LevelCostQ: 'EquipmentLevelCostConfig',
  },
  ExclusiveConfig: { ID: 'ItemConfig', LevelQ: 'ExclusiveDataConfig' },
  ExclusivePassiveConfig: { ID: 'ExclusiveConfig' },
  ExclusiveWeaponConfig: { ItemID: 'ExclusiveConfig' },
  GemConfig: { LevelQ: 'GemLevelDataConfig', LevelCostQ: 'GemLevelCostConfig' },
  GemFeatureConfig: { ID: 'ItemConfig' },
  GiftPassiveConfig: { ID: 'CharacterConfig' },
  GirlLoveUnlockConfig: { ID: 'CharacterConfig' },
  HeartPassiveConfig: { ID: 'CharacterConfig' },
  HeroFrameConfig: { ID: 'ItemConfig' },
  HonorItemConfig: { ID: 'ItemConfig' },
  ItemDecomposeConfig: { ID: 'ItemConfig' },
  LimitCopyConfig: { Stages: 'LimitCopyStageConfig' },
  LimitCopyStageConfig: { PreStage: 'LimitCopyStageConfig' },
  LimitTaskConfig: { Rewards: 'ItemConfig' },
  LotteryConfig: { ItemID: 'CharacterConfig' },
  LuckDrawConfig: { DefaultGirl: 'CharacterConfig' },
  MagicCubeLevelConfig: { Reward: 'ItemGroupConfig' },
  MemoryCopyConfig: { ID: 'CharacterConfig', Stages: 'MemoryStageConfig' },
  MemoryStageConfig: { PreStage: 'MemoryStageConfig' },
  OnlyWeaponConfig: { DefaultGirl: 'ExclusiveConfig' },
  PetConfig: { ID: 'ItemConfig' },
  ShelterStageConfig: { PreStage: 'ShelterStageConfig' },
  ShopItemConfig: { LibName: 'ShopConfig' },
  SkinConfig: { EmojiID: 'EmojiConfig' },
  StageConfig: { ChapterID: 'ChapterConfig', PreStage: 'StageConfig', PostStage: 'StageConfig' },
  TaskAchievementConfig: { BackTaskID: 'TaskAchievementConfig' },
  TeamArenaDailyTaskRewardConfig: { Reward: 'ItemGroupConfig' },
  TimeTopOpenConfig: { LastRound: 'TimeTopOpenConfig' },
  TowerBattlePassConfig: { FreeReward: 'ItemConfig' },
  TrainingRoomStageConfig: { ChapterID: 'TrainingRoomConfig' },
};

/**
 * Turns the list round, from column to table: `Wave1` leads to `EnemyConfig`. If a column stood
 * under two tables, the later one would win without notice.
 */
const targetByColumn = new Map(
  Object.entries(REFERENCES).flatMap(([target, columns]) =>
    (columns as readonly string[]).map((column) => [column, target as TableName] as const),
  ),
);

/** The table that a column refers to. */
const targetOf = (table: TableName, column: string): TableName | undefined =>
  (REFERENCES_OF_TABLES[table] as Record<string, TableName> | undefined)?.[column] ??
  targetByColumn.get(column);

/** Finds errors in the card game's rows, one line each. */
export const checkCardGame = (known: KnownAssets): string[] => [
  ...checkCardRows(cardGameRows),
  ...checkGroupColumns(cardGameRows),
  ...checkPictures(known),
];

function checkPictures(known: KnownAssets): string[] {
  // A table without rows may be missing, and then counts as empty.
  const { ItemConfig = [], CharacterConfig = [], EnemyConfig = [], SkinConfig = [] } = cardGameRows;
  const named = [
    ...ItemConfig.map(({ Icon }) => Icon!),
    ...[...CharacterConfig, ...EnemyConfig, ...SkinConfig].map(({ figure }) => `figure/${figure}`),
  ];
  // Many rows can share a picture; the set makes sure that a missing one is reported once.
  return [...new Set(named)]
    .filter((path) => !known.hasAny(`card-game:${path}`))
    .map((path) => {
      // Paths that don't start with `item/` are sent to the cast, which includes icons with
      // another beginning.
      const file = path.startsWith('item/') ? 'pictures/items.ts' : 'figures/cast.ts';
      return `The card game's rows name ${path}: add it to content/card-game/${file}`;
    });
}

/**
 * The messages name this file and the next, so that the reader knows where to add a column.
 */
const HERE = 'tools/content/check-card-rows.ts';
const SOURCES = 'content/card-game/tables/sources.ts';
/** Item groups with lower ids are packages. Other numbers could equal these. */
const FIRST_GROUP = 100_000;

/** Finds columns with item groups that aren't checked, or that don't count as sources of their items. */
export function checkGroupColumns({ parameters: _, ...rows }: CardRows): string[] {
  // An id of 99,999 is left out and 100,000 is kept. A missing id becomes 0 and drops out too.
  // Without any groups the set is empty, and the check finds nothing.
  const groups = new Set<unknown>(
    rows.ItemGroupConfig?.map(({ ID = 0 }) => ID).filter((id) => id >= FIRST_GROUP),
  );
  const problems: string[] = [];
  for (const name of Object.keys(rows) as TableName[]) {
    // Its own ids would match themselves.
    if (name === 'ItemGroupConfig') continue;
    // Goes through the declared columns, not those in the rows; `checkCardRows` reports undeclared
    // ones.
    for (const column of byName[name].columns) {
      // `flatMap` opens lists by one level, so a row with [100001, 100002] adds both ids. The
      // comparison below is strict: an id stored as text wouldn't match a number.
      const values = rowsOf(rows, name).flatMap((row) => row[column]);
      // One group among the values is enough to treat the whole column as one with item groups.
      if (!values.some((value) => groups.has(value))) continue;
      const at = `${name}: ${column} has item groups`;
      // The two tests are independent, so one column can give two lines.
      if (targetOf(name, column) !== 'ItemGroupConfig')
        problems.push(`${at}, and isn't in REFERENCES (${HERE})`);
      if (!givesGroups(name, column)) problems.push(`${at}, and isn't in sourceTables (${SOURCES})`);
    }
  }
  return problems;
}

/** Finds unknown columns, duplicate keys, and references to missing rows. */
export function checkCardRows({ parameters: _, ...rows }: CardRows): string[] {
  const problems: string[] = [];
  // Keeps the first keys of each table that was referred to, so that they are collected once and
  // not for every reference.
  const known = new Map<string, Set<string>>();
  const firstKeys = (name: TableName): Set<string> => {
    let keys = known.get(name);
    if (!keys) {
      // Only the first key counts for references. In a table with two keys, rows 5/1 and 5/2 both
      // stand for 5.
      const column = byName[name].keys[0]!;
      // Ids are compared as text, here and in the lookup below. A table without rows gives an
      // empty set, so any id other than 0 that refers to it is reported.
      keys = new Set(rowsOf(rows, name).map((row) => String(row[column])));
      known.set(name, keys);
    }
    return keys;
  };

  for (const name of Object.keys(rows) as TableName[]) {
    const { columns, keys } = byName[name];
    const seen = new Set<string>();
    for (const row of rowsOf(rows, name)) {
      // All keys together identify a row: 5 and 1 become `5/1`, which differs from `5/2`. The text
      // also marks the row in messages.
      const key = keys.map((column) => String(row[column])).join('/');
      const at = `${name} ${key}`;
      if (seen.has(key)) problems.push(`${at} is there twice`);
      seen.add(key);
      for (const column of keys) {
        // A key of 0 is allowed; only a missing one is reported. In the text above it shows as
        // `undefined`.
        if (row[column] === undefined) problems.push(`${at} has no ${column}`);
      }
      for (const column of Object.keys(row)) {
        if (!columns.includes(column)) problems.push(`${at} has no column ${column}`);
        // `ItemID` normally refers to `ItemConfig`, but in `LotteryConfig` to `CharacterConfig`.
        // Columns without a target, such as plain amounts, need no lookup.
        const target = targetOf(name, column);
        if (!target) continue;
        // Makes one list of all forms: 7 becomes [7], [7, 8] stays as it is, and a missing value
        // gives an empty list, so nothing is checked.
        for (const id of [row[column] ?? []].flat()) {
          // Only the number 0 means none; in a list it is passed over while the other ids are
          // still checked.
          if (id !== 0 && !firstKeys(target).has(String(id))) {
            problems.push(`${at}: ${column} ${id} isn't in ${target}`);
          }
        }
      }
    }
  }
  return problems;
}

/**
 * Gives an empty list for a table without rows. The cast drops the row types, because the checks
 * read columns by names that the compiler doesn't know.
 */
const rowsOf = (rows: CardRows, name: TableName) => (rows[name] ?? []) as Record<string, unknown>[];
