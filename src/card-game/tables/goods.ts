/*
 * Declares the shape of each goods table for typed lookup. The number passed to legacyTable says
 * how many leading columns form the key, and Get takes the key's parts in that same order. The
 * other columns are read by name; a [] suffix marks a list and :text marks text, while plain
 * columns are numbers. Moving a column into or out of the leading places therefore changes what
 * Get expects, and renaming one breaks the rows that use the old name.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of items, equipment, cores, gems and skins.
// Their rows are in `content/card-game/tables`, under the same names.

export class DebrisComposeConfig extends legacyTable(2, 'ID Rare NeedCount') {}
export class EmojiConfig extends legacyTable(
  1,
  'EmojiID Theme Rare IsFree IsDynamic Order Desc SkinID Cost ReturnItems[] BuyCost BuyPrice RedPoint name:text',
) {}
export class EquipmentConfig extends legacyTable(
  1,
  'ID SuitID Part character Rare LevelCostQ LevelQ MaxLevel LevelCondition AfterReform CostItem[] CostNum[] UnlockPassive ordering Transform HoleNum Bright Rare2',
) {}
/**
 * Keyed by rarity and level, not by item: all equipment of one rarity shares the same cost row at
 * a given level.
 */
export class EquipmentLevelCostConfig extends legacyTable(2, 'Rare Level CoinCostTotal') {}
/**
 * Here the first key is an ID, so unlike the costs above the attributes can differ between two
 * items of the same rarity and level.
 */
export class EquipmentLevelDataConfig extends legacyTable(2, 'ID Level PropTypes[] PropValues[]') {}
export class ExclusiveConfig extends legacyTable(
  1,
  'ID CharactorID Rare LevelQ IsRareUp ordering Rarity2 name:text',
) {}
export class ExclusiveCostConfig extends legacyTable(2, 'ID Level NeedItems[] NeedCnts[]') {}
export class ExclusiveDataConfig extends legacyTable(2, 'ID Level PropTypes[] PropValues[]') {}
/**
 * PassiveParams and ClonePassiveParams are separate columns, so a change to one list of numbers
 * doesn't reach the other.
 */
export class ExclusivePassiveConfig extends legacyTable(
  2,
  'ID Level CE PassiveType PassiveTarget PassiveParams[] PassiveDes IsSpecial ClonePassiveParams[]',
) {}
export class GemConfig extends legacyTable(
  1,
  'GemID GemTile GemRare Rarity GemQuality LevelLimit LevelCostQ LevelQ Exp EntryPos[] UnlockLevel[]',
) {}
export class GemEntryProbConfig extends legacyTable(1, 'ID GemLib Classify PropTypes[] PropValues[] CE') {}
export class GemFeatureConfig extends legacyTable(1, 'ID FeatureQuality GemType[] Sort') {}
export class GemFeatureUnlockConfig extends legacyTable(
  2,
  'GemFID EffectPos GemLvl UnlockCond[] Param1[] Param2[] FeatureCE Talent EffectDes[] EffectValues[]',
) {}
export class GemLevelCostConfig extends legacyTable(2, 'LevelCost Level ExpCost CostItem[] CostNum[]') {}
export class GemLevelDataConfig extends legacyTable(2, 'QID Level PropTypes[] PropValues[] CE') {}
export class HeroFrameConfig extends legacyTable(
  1,
  'ID Type Limit1 Limit2 IsRepeated Time IsAction ShowParam1 ShowParam2',
) {}
/**
 * The name and desc of a row become the texts item_name_ and item_des_ plus the ID in names.ts;
 * item 3, for instance, gives item_name_3. Ids that code uses directly are in ItemIDEnum.
 */
export class ItemConfig extends legacyTable(
  1,
  'ID MajorType Icon:text MinorType Rare ItemEffect GetWayTypes[] GetWayParam1s[] GetWayParam2s[] ordering operate Decompose AllType TakeMax RedPoint Rare2 name:text desc:text',
) {}
export class ItemDecomposeConfig extends legacyTable(1, 'ID AcquiredItemID[] AcquiredItemCount[]') {}
/**
 * The values of RewardGroup are ids of rows here, so removing row 540001 would leave
 * RewardGroup.Small without its rewards.
 */
export class ItemGroupConfig extends legacyTable(
  1,
  'ID ProduceType ProduceNumber ProduceNumberWeight Items[] Cnts[] Weight[] RandomItems[] RandomCnts[] RandomRates[]',
) {}
/**
 * Needs all three keys, in the order ID, Rare, character; the same ID may have a row for each pair
 * of the other two.
 */
export class ItemRetrieveConfig extends legacyTable(3, 'ID Rare character Item[] Number[] Diamond') {}
export class RefinementConfig extends legacyTable(2, 'Part Level Order PropTypes[] PropValues[] Exp') {}
export class RefineUpConfig extends legacyTable(
  2,
  'Part Order PassiveType PassiveTarget PassiveParams[] Material MaterialNum[] Gold SuitID LevelCostQ RefLvl ForceAdd',
) {}
export class ResArmsConfig extends legacyTable(
  2,
  'ResArmsID ArmsLevel AdornNum SetNum ArmsCost ArmsCostReplace ArmsCostNum',
) {}
export class ResArmsPassiveConfig extends legacyTable(
  3,
  'ID EffectOrder EffectRarity UnlockNum PassiveType PassiveTarget PassiveParams[] PassiveDes CE',
) {}
/**
 * Of the text columns only desc is collected by names.ts, as skin_des_ plus SkinID; name is read
 * from the row itself.
 */
export class SkinConfig extends legacyTable(
  1,
  'SkinID GirlID Rare HeadFrameID EmojiID[] Scene:text Rank ReturnItems[] Theme Pos1 Scale1 Pos2 Scale2 BuyCost BuyPrice GiveCost GivePrice RedPoint Harmony Ultimate name:text desc:text figure:text',
) {}
export class SuitConfig extends legacyTable(2, 'SuitID Count PropTypes[] PropValues[]') {}
