/*
 * Describes the rows behind a card's growth: its base data, the costs and effects of its levels,
 * and the bonds and parts that add to it. Costs and effects are often separate tables with the
 * same key, so one step of growth means a lookup in each with the same id and level. Properties
 * mostly come as two lists, `PropTypes` and `PropValues`, where an entry in one belongs to the
 * entry at the same place in the other.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of cards, their levels and their bonds.
// Their rows are in `content/card-game/tables`, under the same names.

export class ActivableFetterConfig extends legacyTable(
  1,
  'ID Type Targets[] Pos DirectContact InDirectContact PropTypes[] PropValues[] SignIcon:text name:text',
) {}
export class BuffDesc extends legacyTable(1, 'BuffID BuffIcon:text BuffName:text BuffDesc:text') {}
export class CabinConfig extends legacyTable(
  1,
  'CabinID CabinType CabinNumber ResonateSource OpenCondition[] OpenParam1[] OpenParam2[]',
) {}
/**
 * Shares the key of card and level with the two tables below, which hold the properties and the
 * passive effect of that level.
 */
export class CharacterAwakeCostConfig extends legacyTable(
  2,
  'ID Level NeedLevel CostItems[] CostItemCnts[] MaxLevel NeedAwakeLevel NeedUserLevel',
) {}
export class CharacterAwakeDataConfig extends legacyTable(2, 'ID Level PropTypes[] PropValues[]') {}
/**
 * The columns that begin with `RareUp` repeat the plain ones for a second set of effects, and
 * `ClonePassiveParams` has parameters only. A change to the plain columns does not reach either.
 */
export class CharacterAwakePassiveConfig extends legacyTable(
  2,
  'ID Level SpecialTag PassiveType PassiveTarget PassiveParams[] PassiveDes[] CE RareUpPassiveParams[] RareUpCE RareUpPassiveDes[] RareUpExtraPassiveType RareUpExtraPassiveTarget RareUpExtraPassiveParams[] ClonePassiveParams[]',
) {}
/**
 * The properties are in `PropTypes` and `PropBases`, not `PropValues` as in the tables of levels,
 * so code for those tables does not fit this one unchanged.
 */
export class CharacterConfig extends legacyTable(
  1,
  'ID show Type Race Rarity LevelQ HonorQ AwakeQ DNA_REC BasePassive[] CloneBasePassive Skills[] CombSkill ActivableFetters[] AutoFetters[] Chip Exclusive Clone ordering StaticsType[] Scene Deviation RareupSwitch TAG[] RedGirlVersion Rarity2 CollectDiamond Harmony CharacterVoice ExEffect PropTypes[] PropBases[] name:text intro:text figure:text',
) {}
export class CharactorLevelCostConfig extends legacyTable(2, 'ID Level NeedExp') {}
export class CharactorLevelDataConfig extends legacyTable(2, 'ID Level PropTypes[] PropValues[]') {}
export class DNAImprintConfig extends legacyTable(
  1,
  'ID Rare Type CE PassiveType PassiveTarget PassiveParams[] Couple Role LimitType SkillVar NormalVar ordering',
) {}
export class ExchangeScaleConfig extends legacyTable(1, 'ItemID ExchangeItemID Scale[]') {}
export class GiftCostConfig extends legacyTable(
  3,
  'Rarity Rarity2 GiftType GiftLevel AwakeCondition CostItem[] CostNum[] SkillDes',
) {}
export class GiftPassiveConfig extends legacyTable(
  3,
  'ID GiftType Level PassiveType PassiveTarget PassiveParams[] ExtraPassiveType ExtraPassiveTarget ExtraPassiveParams[] CE PassiveDes Icon name:text',
) {}
export class GirlGiftConfig extends legacyTable(1, 'GiftID FondGirl[] AddFond AddNormal') {}
export class GirlHeartConfig extends legacyTable(1, 'Entry ActiveType[] ActivePara1[] ActivePara2[]') {}
/**
 * Keyed by `ID` alone although rarity and level are columns too. Finding a row by those means
 * going through the rows, while `GirlManualConfig` takes rarity, `Rarity2` and level as its key.
 */
export class GirlLoveLevelConfig extends legacyTable(1, 'ID Rarity Rarity2 Level NeedExp') {}
/**
 * `ItemID` and `ItemCnt` are one pair, whereas `Items` and `Cnts` are lists that go together.
 */
export class GirlLoveUnlockConfig extends legacyTable(
  2,
  'ID Index ItemID ItemCnt UnlockLevel Items[] Cnts[]',
) {}
export class GirlManualConfig extends legacyTable(
  3,
  'Rarity Rarity2 ManualLv AttributeType[] AttributeValue[]',
) {}
/**
 * `IsRare` is part of the key, so the same entry and level can have separate rows, and a lookup
 * must give all three values.
 */
export class HeartLevelConfig extends legacyTable(
  3,
  'Entry HeartLevel IsRare CostItems[] CostItemCnts[] PropTypes[] PropValues[]',
) {}
export class HeartPassiveConfig extends legacyTable(
  3,
  'ID Entry Level PassiveType PassiveTarget PassiveParams[] PassiveDes CE',
) {}
export class HonorItemConfig extends legacyTable(
  1,
  'ID Rare PropTypes[] PropValues[] ComposeItem ComposeValue',
) {}
export class HonorStarConfig extends legacyTable(
  2,
  'HonorQ Level NeedItem[] CostItem[] CostValue[] LevelLimit PropTypes[] PropValues[] Talent ShowPropTypes ShowPropValues',
) {}
/**
 * `Functions` is a list of lists, the only nested column in this file.
 */
export class NewSkillConfig extends legacyTable(
  1,
  'ID Type CombRoles[] Functions[][] Targets[] Trigger Chance Drama name:text desc:text',
) {}
/**
 * `ConnectID` leads to a row of `NucleusConnectConfig`, whose list `NucleusID` leads back. Both
 * sides have to agree when a row is added.
 */
export class NucleusConfig extends legacyTable(
  1,
  'NucleusID PropTypes[] PropValues[] ConnectID CloneActivityRounds AddCE HaloSkillType PassiveTarget PassiveParams[] name:text',
) {}
export class NucleusConnectConfig extends legacyTable(
  1,
  'ConnectID NucleusID[] PropTypes[] PropValues[] Race Rank',
) {}
export class NucleusUseConfig extends legacyTable(1, 'NucleusRare GirlRare[]') {}
export class RareUpConfig extends legacyTable(
  2,
  'DataType Level AwakeLevel Exp ExpCost CostItem[] Costcnt[] CostcntUnit GoldCoin PropTypes[] PropValues[]',
) {}
/**
 * One condition with two parameters, not lists as in `CabinConfig`.
 */
export class SquadUnlockConfig extends legacyTable(
  1,
  'ID Code:text UnlockCondition UnlockParam1 UnlockParam2 CostType Cost name:text',
) {}
