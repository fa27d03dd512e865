/*
 * Declares the tables of the game's side modes, mostly as a pair: one table for a map, copy or
 * room, and one for its tiles or stages. The leading columns, as many as the number says, are the
 * key, so a detail table with two keys is read with the parent's id first and the detail's id
 * second. Rows reach a class by its exported name, so renaming a class also means renaming its
 * rows.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of trials, limited-time copies, the magic cube, towers and training.
// Their rows are in `content/card-game/tables`, under the same names.

export class DamageRewardTimesConfig extends legacyTable(1, 'Times Drop') {}
export class GirlInviteConfig extends legacyTable(
  1,
  'GirlID PlayID[] StoryPainting NormalAward OpenCondition[] Param1[] Param2[]',
) {}
export class GirlTrialBattleConfig extends legacyTable(
  1,
  'BattleID RolePool Character[] CharacterPos Passive BattleRound',
) {}
export class GirlTrialLevelConfig extends legacyTable(
  1,
  'MapID PreMap MapType PosX PosY UniqueID MapLength MapWidth CameraX CameraY Background:text',
) {}
/**
 * UniqueID only has to be unique within one MapID, since both form the key: Get(1, 7) and Get(2,
 * 7) are different tiles. The columns are the same as in TimeTopMapConfig, so code written for the
 * tiles of one table also fits the other.
 */
export class GirlTrialMapConfig extends legacyTable(
  2,
  'MapID UniqueID PosX PosY BaseTileStyle ThemeBlock TileMainType TileMinType RewardDrop EffectParam[] StoryPath:text TileTowards InitState OneTime ResetState',
) {}
export class GirlTrialMapFormConfig extends legacyTable(1, 'MapForm MapID[]') {}
/**
 * One row for each difficulty of a copy, so ID alone doesn't find a row; LimitCopyStageConfig
 * repeats the same pair of key names for single stages.
 */
export class LimitCopyConfig extends legacyTable(2, 'ID Difficulty Stages[]') {}
export class LimitCopyStageConfig extends legacyTable(
  2,
  'ID Difficulty BossBg:text EnemySpine CostType CostCnt PreStage[] PostStage[] BGM:text BattleID FirstBonus MaxTimes IfJump IfBoss StageIcon CE OffsetX',
) {}
export class LimitTaskConfig extends legacyTable(
  1,
  'TaskID BackTaskID SeriesID Type Value1 Value2 Rewards[] RewardCnts[] Value3 JumpTo:text',
) {}
export class MagicCubeLevelConfig extends legacyTable(
  1,
  'LevelID ServerTime[] MapID PreDegree Degree BattleID Reward SupportPool WinCond Param1 Param2 UniqueID MapLength MapWidth CameraX CameraY Background:text',
) {}
export class MagicCubeRewardConfig extends legacyTable(
  1,
  'ID Degree Condition Param1 Param2 RewardType RewardGroup OptionalItems[] Order',
) {}
export class MemoryCopyConfig extends legacyTable(1, 'ID Stages[] PatchMax Show') {}
/**
 * OpenCondition, Param1 and Param2 are three separate lists; the declaration doesn't tie their
 * lengths, so a change to one needs a look at the others.
 */
export class MemoryStageConfig extends legacyTable(
  1,
  'ID OpenCondition[] Param1[] Param2[] BossBg:text EnemySpine PreStage[] PostStage[] BGM:text BattleID FirstAward FirstBonus EnemyBuff DailyMaxTimes IfBoss',
) {}
export class RailwayStructureConfig extends legacyTable(1, 'AreaPart StageID') {}
/**
 * The name stays on the row: names.ts has no family of text keys for this table.
 */
export class ShelterStageConfig extends legacyTable(
  1,
  'ID ChapterID EnemySpine CostType CostCnt PreStage[] PostStage[] BGM:text BattleID FirstBonus DropGroup MaxTimes name:text',
) {}
/**
 * Has no Config suffix, and its rows must be given under exactly this name.
 */
export class ShowerAnimation extends legacyTable(1, 'GirlID PuffType BodyType DialogNum') {}
/**
 * Keep the columns in step with GirlTrialMapConfig if code is to handle the tiles of both alike.
 */
export class TimeTopMapConfig extends legacyTable(
  2,
  'MapID UniqueID PosX PosY BaseTileStyle ThemeBlock TileMainType TileMinType RewardDrop EffectParam[] StoryPath:text TileTowards InitState OneTime ResetState',
) {}
export class TimeTopOpenConfig extends legacyTable(
  1,
  'MapID LastRound UniqueID OpenCond[] Param1[] Param2[] MapLength MapWidth PreReward PreArm CameraX CameraY Background:text',
) {}
/**
 * One row for each reward level of a pass. Free and paid rewards are held in separate lists, each
 * with its own list of counts.
 */
export class TowerBattlePassConfig extends legacyTable(
  2,
  'bpID RewardLvl OpenCondition[] OpenParam1[] OpenParam2[] FreeReward[] FreeCount[] PaidReward[] PaidCount[]',
) {}
/**
 * Only bpID is the key here, so a pass has a single price row, however many reward levels
 * TowerBattlePassConfig has for it.
 */
export class TowerBpPriceConfig extends legacyTable(
  1,
  'bpID ticketid OpenCondition[] OpenParam1[] OpenParam2[] Bg',
) {}
export class TowerRaceConfig extends legacyTable(
  1,
  'ID Race OpenWeek OpenCondition[] OpenParam1[] OpenParam2[] name:text',
) {}
/**
 * StageID is an ordinary column beside the key ID, so a search by StageID has to go through the
 * rows instead of Get.
 */
export class TowerStageConfig extends legacyTable(
  1,
  'ID RaceID StageID PREV NEXT REC_CE BGM:text BattleID Drop star BossID BoxDrop OpenCondition[] OpenParam1[] OpenParam2[]',
) {}
export class TrainingRoomConfig extends legacyTable(
  1,
  'ID TrainingTimes Stages[] OpenCondition[] OpenParam1[] OpenParam2[] AllowFightType AllowFightParam[] buffEffect name:text',
) {}
/**
 * Two keys, chapter before stage: a stage number may occur again in another chapter, and Get with
 * the two swapped looks for a different row.
 */
export class TrainingRoomStageConfig extends legacyTable(
  2,
  'ChapterID StageID Quality BGM:text CostType CostCnt BattleID Drop PreStage[] OpenCondition[] OpenParam1[] OpenParam2[] WinCond WinParam1 WinParam2 buffEffect',
) {}
