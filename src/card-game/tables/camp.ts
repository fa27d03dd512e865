/*
 * Declares one class per table, each made by `legacyTable` from a number and a string of column
 * names. The number says how many of the leading columns form the key of a row. In the string,
 * `[]` marks a list and `:text` marks text; the other columns hold plain numbers. The classes add
 * nothing of their own, but their names matter: the rows are stored under them, and `all.ts`
 * offers them to code that looks a table up by name.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of the abyss, camps, the outing with a partner, elite stages, the factory and the morning run.
// Their rows are in `content/card-game/tables`, under the same names.

export class AbyssLayerConfig extends legacyTable(
  2,
  'Diff Layer Monster[] BackGround:text Reward[] Num:text[] DamageReward',
) {}
/**
 * Unlike the layers above, which need difficulty and layer together, a row here is found by `ID`
 * alone.
 */
export class AbyssMonsterConfig extends legacyTable(
  1,
  'ID Monster BattleID RewardID FirstWinReward Stagebuffs[] BoxReward BoxTime BuffID name:text',
) {}
/**
 * The score is part of the key, so a chapter can have several rows, one for each score.
 */
export class AbyssScoreRewardConfig extends legacyTable(
  2,
  'ChapterID AllScore ItemGroup FunctionID FunctionValue1 FunctionValue2',
) {}
export class CampsiteAnswerConfig extends legacyTable(
  1,
  'ID startTime startDay SubjectNum RightReward LoseReward',
) {}
export class CampsiteBOSSConfig extends legacyTable(1, 'ID bossID') {}
export class CampsiteLevelConfig extends legacyTable(
  1,
  'Level Popularity PeopleNum RecoverStamina RecoverEnergy CaptainNum SecondCaptain TeamNum',
) {}
export class CampsiteTalkConfig extends legacyTable(1, 'Logo Key:text') {}
export class CampsiteThronesConfig extends legacyTable(1, 'Thrones ThronesNums[]') {}
/**
 * `buffEffect` is a single value beside the lists `buffEffect1` and `buffEffect2`, so the three
 * cannot be read in the same way.
 */
export class CampsiteWantedConfig extends legacyTable(
  1,
  'ID startTime lastTime runningDay[] BattleID[] BattleLevel attackTimes attackCD bossID buffEffect1[] buffEffect2[] DebuffEffect DifferLevel buffEffect ShowReward[] RankReward CharacterVoice DamgeReward[] Location pos[] scale[]',
) {}
export class CoopBattleConfig extends legacyTable(1, 'BattleID BattleRound BattleCond Param1 Param2') {}
/**
 * `Param1` and `Param2` are lists here, next to the list `OpenCond`, but single values in
 * `CoopBattleConfig`.
 */
export class CoopLevelConfig extends legacyTable(
  1,
  'MapID LastRound UniqueID UnlockTime OpenCond[] Param1[] Param2[] MapLength MapWidth CameraX CameraY Background:text GirlLevel AwakeLevel GirlEquipment EquipmentLevel Pressure PressureEffect',
) {}
export class CoopLevelDropConfig extends legacyTable(1, 'DropParam SpecialDrop[] CommonDrop') {}
/**
 * Needs both `MapID` and `UniqueID` to find a row, whereas `CoopLevelConfig` has the same two
 * columns but is keyed by `MapID` alone.
 */
export class CoopMapConfig extends legacyTable(
  2,
  'MapID UniqueID PosX PosY BaseTileStyle ThemeBlock TileMainType TileMinType RewardDrop EffectParam[] StoryPath:text TileTowards InitState OneTime ResetState',
) {}
export class CoopSpecialDropConfig extends legacyTable(
  1,
  'GirlID Fragment Exclusive Gift Skin Sort Pos Scale',
) {}
export class CoopTaskConfig extends legacyTable(
  1,
  'CubeID PosX PosY OpenTime:text TaskID[] PassExp SpecialDrop[] CommonDrop',
) {}
export class EliteBossConfig extends legacyTable(
  1,
  'ID Name:text EnemySpine Suffix:text SkillFirst SkillSecond CostType CostCnt PreStage[] PostStage[] BGM:text BattleID DropGroup MaxTimes IfJump OpenParam1 ShowAward ShowCount',
) {}
/**
 * `PREV` and `NEXT` name one stage each and `BattleID` is a list. In `EliteBossConfig` it is the
 * other way round: lists of stages, but one battle.
 */
export class EliteConfig extends legacyTable(
  1,
  'ID ChapterID Pos BossBg:text EnemySpine ShowSkill CostType CostCnt PREV NEXT BGM:text BattleID[] IfBoss IfJump Drop BoxDrop ShowAward ShowCount ShowBoxAward ShowBoxCount',
) {}
export class FactoryEventsConfig extends legacyTable(
  1,
  'EventType Duration Params1[] Params2[] Params3[] GeneratePoint',
) {}
export class FactoryItemLabConfig extends legacyTable(1, 'Index Lab Item Num CurrencyType Price') {}
export class FactoryStageConfig extends legacyTable(
  1,
  'StageID CostType CostNum[] BattleID Dropid ShowBoss',
) {}
export class GhostRunConfig extends legacyTable(1, 'ID StartTime[]') {}
export class GhostRunOpenConfig extends legacyTable(1, 'ID StartTime[] ShowTime') {}
export class HostLinesConfig extends legacyTable(1, 'Id Occasion Content:text Weight') {}
export class PartsFactoryConfig extends legacyTable(
  1,
  'ID Map ItemID OpenCondition[] OpenParam1[] OpenParam2[] Showmap TotalStep FirstPass DropId MapID RewardShow name:text',
) {}
/**
 * Has no column for a second parameter, so a condition such as `StagePass`, which takes stage and
 * difficulty, cannot be given in full here.
 */
export class PushMessageConfig extends legacyTable(
  2,
  'ID ActivityStatus OpenCondition[] OpenParam1[] Time1 Type Number Word1:text',
) {}
/**
 * The key is `id` in small letters, while `HostLinesConfig` has `Id` and other tables have `ID`.
 * Property names are case-sensitive, so shared code cannot assume one spelling.
 */
export class QuestionConfig extends legacyTable(
  1,
  'id Lab Type content:text a:text b:text c:text d:text answer',
) {}
