import { cardGameRows } from '../../content/card-game/tables/index.ts';
import * as tables from '../../src/card-game/tables/all.ts';
import type { CardRows } from '../../src/card-game/tables/fill.ts';
import type { KnownAssets } from './known-assets.ts';

type TableName = keyof typeof tables;

const byName: Readonly<Record<TableName, { columns: readonly string[]; keys: readonly string[] }>> = tables;

/** Columns that refer to rows of another table by its first key. 0 means none. */
const REFERENCES: Partial<Record<TableName, Record<string, TableName>>> = {
  ActivableFetterConfig: { Targets: 'CharacterConfig' },
  CharacterConfig: {
    Skills: 'NewSkillConfig',
    CombSkill: 'NewSkillConfig',
    ActivableFetters: 'ActivableFetterConfig',
    LevelQ: 'CharactorLevelDataConfig',
    AwakeQ: 'CharacterAwakeDataConfig',
    HonorQ: 'HonorStarConfig',
    Chip: 'ItemConfig',
    Exclusive: 'ExclusiveConfig',
    ID: 'ItemConfig',
  },
  CharacterAwakeCostConfig: { CostItems: 'ItemConfig' },
  CharacterAwakePassiveConfig: { ID: 'CharacterConfig' },
  GiftCostConfig: { CostItem: 'ItemConfig' },
  GiftPassiveConfig: { ID: 'CharacterConfig' },
  NewSkillConfig: { CombRoles: 'CharacterConfig' },

  ActivityEquipmentConfig: { ShopID: 'ShopConfig', ConsumeItem: 'ItemConfig' },
  ActivityTimesRewardConfig: { ItemGroup: 'ItemGroupConfig' },
  ActivityWeekMonthConfig: { ItemGroup: 'ItemGroupConfig', PackageID: 'PackageConfig' },
  BattlePassConfig: { FreeReward: 'ItemGroupConfig', Reward1: 'ItemGroupConfig', Reward2: 'ItemGroupConfig' },
  FlashSellConfig: { ActivityID: 'ActivityTimeConfig', ItemGroup: 'ItemGroupConfig' },
  LimitThemeConfig: { ActivityTimeConfigID: 'ActivityTimeConfig', ItemID: 'ItemConfig' },
  PackageConfig: { GetItemID: 'ItemGroupConfig', CostItemID: 'ItemConfig' },
  SeriesDayPackageConfig: { PreCondition: 'SeriesDayPackageConfig', GetItemID: 'ItemGroupConfig' },
  RandomRewardConfig: {
    RaffleID: 'ActivityEquipmentConfig',
    ItemGroup: 'ItemGroupConfig',
    BigReward: 'ItemConfig',
  },
  SevenLoginConfig: { ItemID: 'ItemConfig' },
  ShopConfig: { Costs: 'ItemConfig' },
  ShopItemConfig: { LibName: 'ShopConfig', ItemID: 'ItemConfig', CostItem: 'ItemConfig' },
  SkinRecommendConfig: { ItemID: 'ItemConfig', BuyCost: 'ItemConfig', DiscountCost: 'ItemConfig' },
  TaskAchievementConfig: {
    BackTaskID: 'TaskAchievementConfig',
    RewardGroup: 'ItemGroupConfig',
    FunctionID: 'FunctionOpenConfig',
  },
  TaskDailyPointRewardConfig: { RewardItems: 'ItemGroupConfig' },
  VIPConfig: { BossReward: 'ItemGroupConfig' },

  LuckDrawConfig: { Item: 'ItemConfig', CostItemID: 'ItemConfig', DefaultGirl: 'CharacterConfig' },
  LotteryConfig: { ItemID: 'CharacterConfig' },
  BiweeklyCardConfig: { DefaultGirl: 'CharacterConfig' },
  OnlyWeaponConfig: {
    Item: 'ItemConfig',
    CostItemID: 'ItemConfig',
    DefaultGirl: 'ExclusiveConfig',
    SuperDefaultGirl: 'ExclusiveConfig',
  },
  ExclusiveWeaponConfig: { ItemID: 'ExclusiveConfig' },

  AbyssLayerConfig: { Monster: 'AbyssMonsterConfig', Reward: 'ItemConfig' },
  AbyssMonsterConfig: {
    Monster: 'EnemyConfig',
    BattleID: 'BattleConfig',
    RewardID: 'ItemGroupConfig',
    FirstWinReward: 'ItemGroupConfig',
  },
  AbyssScoreRewardConfig: { ItemGroup: 'ItemGroupConfig' },
  CampsiteBOSSConfig: { bossID: 'EnemyConfig' },
  CampsiteWantedConfig: {
    BattleID: 'BattleConfig',
    bossID: 'EnemyConfig',
    buffEffect1: 'BuffDesc',
    buffEffect2: 'BuffDesc',
    ShowReward: 'ItemConfig',
    RankReward: 'ItemGroupConfig',
    DamgeReward: 'ItemGroupConfig',
  },
  CoopBattleConfig: { BattleID: 'BattleConfig' },
  CoopLevelConfig: { LastRound: 'CoopLevelConfig' },
  CoopLevelDropConfig: { CommonDrop: 'ItemGroupConfig' },
  CoopMapConfig: { RewardDrop: 'ItemGroupConfig', EffectParam: 'BattleConfig' },
  CoopSpecialDropConfig: {
    GirlID: 'CharacterConfig',
    Fragment: 'ItemConfig',
    Exclusive: 'ExclusiveConfig',
    Gift: 'ItemConfig',
    Skin: 'SkinConfig',
  },
  EliteBossConfig: { PreStage: 'EliteBossConfig', BattleID: 'BattleConfig', OpenParam1: 'EliteConfig' },
  EliteConfig: { BattleID: 'BattleConfig', Drop: 'ItemGroupConfig', BoxDrop: 'ItemGroupConfig' },
  FactoryItemLabConfig: { Item: 'ItemConfig', CurrencyType: 'ItemConfig' },
  FactoryStageConfig: { BattleID: 'BattleConfig', Dropid: 'ItemGroupConfig', ShowBoss: 'EnemyConfig' },
  GirlTrialBattleConfig: { BattleID: 'BattleConfig', Character: 'CharacterConfig' },
  GirlTrialLevelConfig: { PreMap: 'GirlTrialLevelConfig' },
  GirlTrialMapConfig: { RewardDrop: 'ItemGroupConfig', EffectParam: 'BattleConfig' },
  LimitCopyConfig: { Stages: 'LimitCopyStageConfig' },
  LimitCopyStageConfig: {
    PreStage: 'LimitCopyStageConfig',
    BattleID: 'BattleConfig',
    FirstBonus: 'ItemGroupConfig',
  },
  MagicCubeLevelConfig: {
    PreDegree: 'MagicCubeLevelConfig',
    BattleID: 'BattleConfig',
    Reward: 'ItemGroupConfig',
  },
  MemoryCopyConfig: { ID: 'CharacterConfig', Stages: 'MemoryStageConfig' },
  MemoryStageConfig: {
    PreStage: 'MemoryStageConfig',
    BattleID: 'BattleConfig',
    FirstBonus: 'ItemGroupConfig',
  },
  PartsFactoryConfig: { ItemID: 'ItemConfig', Showmap: 'PartsFactoryConfig', DropId: 'ItemGroupConfig' },
  PetConfig: { ID: 'ItemConfig', Skill: 'NewSkillConfig' },
  RandomBossConfig: { BossID: 'EnemyConfig', BattleID: 'BattleConfig' },
  ShelterStageConfig: {
    PreStage: 'ShelterStageConfig',
    BattleID: 'BattleConfig',
    DropGroup: 'ItemGroupConfig',
  },
  TimeTopMapConfig: { RewardDrop: 'ItemGroupConfig', EffectParam: 'BattleConfig' },
  TimeTopOpenConfig: { LastRound: 'TimeTopOpenConfig' },
  TowerStageConfig: {
    RaceID: 'TowerRaceConfig',
    BattleID: 'BattleConfig',
    Drop: 'ItemGroupConfig',
    BossID: 'EnemyConfig',
    BoxDrop: 'ItemGroupConfig',
  },
  TrainingRoomStageConfig: {
    ChapterID: 'TrainingRoomConfig',
    BattleID: 'BattleConfig',
    Drop: 'ItemGroupConfig',
  },

  BattleConfig: { Wave1: 'EnemyConfig' },
  ChapterConfig: {
    Stages: 'StageConfig',
    DropGroup: 'ItemGroupConfig',
    TreasureBox: 'ItemGroupConfig',
    PreChapter: 'ChapterConfig',
    PostChapter: 'ChapterConfig',
  },
  EnemyConfig: { Skills: 'NewSkillConfig' },
  ExclusiveConfig: { ID: 'ItemConfig', CharactorID: 'CharacterConfig', LevelQ: 'ExclusiveDataConfig' },
  ExclusiveCostConfig: { NeedItems: 'ItemConfig' },
  ExclusivePassiveConfig: { ID: 'ExclusiveConfig' },
  ItemDecomposeConfig: { ID: 'ItemConfig', AcquiredItemID: 'ItemConfig' },
  EquipmentConfig: {
    ID: 'ItemConfig',
    AfterReform: 'EquipmentConfig',
    CostItem: 'ItemConfig',
    SuitID: 'SuitConfig',
    LevelQ: 'EquipmentLevelDataConfig',
    LevelCostQ: 'EquipmentLevelCostConfig',
  },
  ResArmsConfig: { ResArmsID: 'ItemConfig', ArmsCost: 'ItemConfig', ArmsCostReplace: 'ItemConfig' },
  GemConfig: { GemID: 'ItemConfig', LevelQ: 'GemLevelDataConfig', LevelCostQ: 'GemLevelCostConfig' },
  GemFeatureConfig: { ID: 'ItemConfig' },
  GemFeatureUnlockConfig: { GemFID: 'GemFeatureConfig', EffectDes: 'NewBuffConfig' },
  GemLevelCostConfig: { CostItem: 'ItemConfig' },
  SkinConfig: {
    SkinID: 'ItemConfig',
    GirlID: 'CharacterConfig',
    EmojiID: 'EmojiConfig',
    HeadFrameID: 'HeroFrameConfig',
  },
  EmojiConfig: { EmojiID: 'ItemConfig' },
  HeroFrameConfig: { ID: 'ItemConfig' },
  HeartLevelConfig: { CostItems: 'ItemConfig' },
  HeartPassiveConfig: { ID: 'CharacterConfig', Entry: 'GirlHeartConfig' },
  GirlGiftConfig: { GiftID: 'ItemConfig', FondGirl: 'CharacterConfig' },
  GirlLoveUnlockConfig: { ID: 'CharacterConfig', Items: 'ItemConfig' },
  HonorItemConfig: { ID: 'ItemConfig', ComposeItem: 'ItemConfig' },
  HonorStarConfig: { NeedItem: 'HonorItemConfig', CostItem: 'ItemConfig' },
  DNAImprintConfig: { ID: 'ItemConfig' },
  ItemGroupConfig: { Items: 'ItemConfig', RandomItems: 'ItemConfig' },
  StageConfig: {
    ChapterID: 'ChapterConfig',
    EnemySpine: 'EnemyConfig',
    CostType: 'ItemConfig',
    PreStage: 'StageConfig',
    PostStage: 'StageConfig',
    BattleID: 'BattleConfig',
    DropGroup: 'ItemGroupConfig',
    FirstBonus: 'ItemGroupConfig',
  },
};

/** Finds errors in the card game's rows, one line each. */
export function checkCardGame(known: KnownAssets): string[] {
  const { ItemConfig = [], CharacterConfig = [], EnemyConfig = [], SkinConfig = [] } = cardGameRows;
  const named = [
    ...ItemConfig.map(({ Icon }) => Icon!),
    ...[...CharacterConfig, ...EnemyConfig, ...SkinConfig].map(({ figure }) => `figure/${figure}`),
  ];
  const missing = [...new Set(named)].filter((path) => !known.hasAny(`card-game:${path}`));
  return [...checkCardRows(cardGameRows), ...missing.map((path) => `The card game's rows name ${path}`)];
}

/** Finds unknown columns, duplicate keys, and references to missing rows. */
export function checkCardRows({ parameters: _, ...rows }: CardRows): string[] {
  const problems: string[] = [];
  const known = new Map<string, Set<string>>();
  const firstKeys = (name: TableName): Set<string> => {
    let keys = known.get(name);
    if (!keys) {
      const column = byName[name].keys[0]!;
      keys = new Set(rowsOf(rows, name).map((row) => String(row[column])));
      known.set(name, keys);
    }
    return keys;
  };

  for (const name of Object.keys(rows) as TableName[]) {
    const { columns, keys } = byName[name];
    const seen = new Set<string>();
    for (const row of rowsOf(rows, name)) {
      const key = keys.map((column) => String(row[column])).join('/');
      const at = `${name} ${key}`;
      if (seen.has(key)) problems.push(`${at} is there twice`);
      seen.add(key);
      for (const column of keys) {
        if (row[column] === undefined) problems.push(`${at} has no ${column}`);
      }
      for (const column of Object.keys(row)) {
        if (!columns.includes(column)) problems.push(`${at} has no column ${column}`);
      }
      for (const [column, target] of Object.entries(REFERENCES[name] ?? {})) {
        for (const id of [row[column] ?? []].flat()) {
          if (id !== 0 && !firstKeys(target).has(String(id))) {
            problems.push(`${at}: ${column} ${id} isn't in ${target}`);
          }
        }
      }
    }
  }
  return problems;
}

const rowsOf = (rows: CardRows, name: TableName) => (rows[name] ?? []) as Record<string, unknown>[];
