/*
 * Declares what a fight is built from and where it takes place: chapters list stages, stages and
 * dungeons name a battle, and enemies, buffs and scenes have tables of their own. Chapters and
 * stages exist once per difficulty, so both need the id and the difficulty for a lookup. Texts on
 * the rows of chapters, stages, enemies, buffs and functions are collected by names.ts under the
 * same keys.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of chapters, stages, battles and replays.
// Their rows are in `content/card-game/tables`, under the same names.

export class BattleConfig extends legacyTable(
  1,
  'ID Scene:text Coordinate[] Buffs[] Wave1[] Wave1Level[] Wave1Drop[]',
) {}
export class BattleEnemyConfig extends legacyTable(1, 'ID Rare') {}
export class BattleStoryConfig extends legacyTable(
  1,
  'ID Path:text RealBefore:text Role BeforePara After:text BattleOver:text TriggerTypes[] Params[] Storys:text[] After_BG',
) {}
/** Lines of a scene, with a speaker each. Lines without one are narration. */
export class SceneConfig extends legacyTable(1, 'ID:text Figures:text[] Names:text[] Lines:text[]') {}
/**
 * The difficulty is part of the key, so chapter 1 has separate stages, stars and names for each:
 * Get(1, 2) reads only those of difficulty 2.
 */
export class ChapterConfig extends legacyTable(
  2,
  'ID Difficulty IslandBG:text IslandIcon:text Icon Stages[] Stars[] DropGroup[] TreasureBox PreChapter[] PreDifficulty[] PostChapter[] PostDifficulty[] KeyBox BoxType Progress Back DnaReward UnlockLevel name:text desc:text',
) {}
/**
 * The second key is spelled HurtPrame, and rows must use that spelling.
 */
export class CombatHUD extends legacyTable(2, 'HurtType HurtPrame HudName:text IsHaveValue') {}
export class CreamDungeonBattleConfig extends legacyTable(1, 'ID Rare BattleID CompleteDropID BossID Chat') {}
export class EnemyConfig extends legacyTable(
  1,
  'ID ImageID Level Skin Skills[] USOrder BasePassive[] GiftLevel PropTypes[] PropBases[] PropAdds[] name:text figure:text',
) {}
export class ExpConfig extends legacyTable(
  1,
  'Level Exp RecoverStamina RecoverEnergy LvUpreward LvUpVipreward Mines',
) {}
/**
 * Ids that code asks for are in FunctionType: CardLevelUp finds row 20001, whose name becomes the
 * text function_name_20001.
 */
export class FunctionOpenConfig extends legacyTable(
  1,
  'ID ShowCondition ShowParam1 ShowParam2 OpenCondition OpenParam1 OpenParam2 OpenTime:text JumpTo:text ShowLift SendMail picture:text name:text',
) {}
export class LvFuncShowConfig extends legacyTable(
  1,
  'ID FunctionID[] Details:text HomeFunctionID[] BIZName:text[]',
) {}
/**
 * Name and name are two columns that differ only in case, so merging them would lose one. The
 * effect follows buffType, a value of BuffKind; several buffs may share it, as the key is BuffID.
 */
export class NewBuffConfig extends legacyTable(
  1,
  'BuffID buffType Timingtype Name:text BuffIcon:text BuffName:text BuffEffectName:text BuffFont:text BuffEffectFont:text AESourceHUD:text Attribute IsHarm name:text desc:text',
) {}
export class PetConfig extends legacyTable(
  1,
  'ID Rare Skill Chip ordering StaticsType[] name:text figure:text',
) {}
export class RailwayStageConfig extends legacyTable(
  1,
  'StageID StageType StationType AreaPart NextStage LevelRange BattleMod BattleID RandomID ShopPool ShopWeight ChestPool ChestWeight BuffPool BuffWeight StageEffect StageEffectDisplay BattleDrop VipDrop StagePositionX StagePositionY',
) {}
export class RandomBossConfig extends legacyTable(1, 'ID BossID BossRare BattleID') {}
export class SkinSeriesConfig extends legacyTable(1, 'SkinID SeriesID') {}
/**
 * The chat of a stage is published twice by names.ts, as stage_boss_chat_ and battle_chat_, so
 * editing it changes both texts.
 */
export class StageConfig extends legacyTable(
  2,
  'ID Difficulty BossBg:text ChapterID Pos EnemySpine CostType CostCnt PreStage[] PostStage[] BGM:text Exp Gold BattleID FirstBonus DropGroup TreasureBox MaxTimes IfJump IfChat IfBoss OpenCondition[] OpenParam1[] OpenParam2[] JumpTo:text JumpTo1:text name:text chat:text',
) {}
/**
 * ProductID counts only together with its WorkShopID, which has to be given first.
 */
export class WorkShopConfig extends legacyTable(
  2,
  'WorkShopID ProductID NeedMaterial[] MaterialNum[] LevelSection Product GoalItemShow',
) {}
