/*
 * Describes what can be drawn, at what cost and under which conditions, along with a few small
 * tables of names, texts and arena rewards. A pool's row holds its costs and conditions as lists
 * that are read side by side, and separate tables give the probabilities to display. Several
 * tables have the same columns but stay separate classes, since each class stands for its own set
 * of rows.
 */
import { legacyTable } from '../../config/legacy/legacy-table.ts';

// Tables of draw pools, player names and the team arena's rewards.
// Their rows are in `content/card-game/tables`, under the same names.

export class AssetPathConfig extends legacyTable(1, 'ID Data:text') {}
/**
 * `BasicPro` is a list here but a single value in the two tables of pools keyed by `PoolType` and
 * `GachaID`.
 */
export class BiweeklyCardConfig extends legacyTable(
  1,
  'ID IfGoalGirl Item ItemNumber CostItemID[] CostItemNum[] DefaultGirl[] GoalGirlUp OpenCondition[] OpenParam1[] OpenParam2[] CardPool[] BasicPro[] LastPool',
) {}
export class EffectPoolConfig extends legacyTable(1, 'EffectID EffectType EffectDes:text Icon:text') {}
export class ExclusiveWeaponConfig extends legacyTable(1, 'ID LibName ItemID Rare Weight') {}
export class FastGetConfig extends legacyTable(1, 'ItemID JumpType Param1 Param2') {}
export class FirstNameConfig extends legacyTable(1, 'Key Value:text') {}
/**
 * Same columns as `ExclusiveWeaponConfig`, so a new column needed by code for both has to go into
 * both.
 */
export class LotteryConfig extends legacyTable(1, 'ID LibName ItemID Rare Weight') {}
export class LuckDrawConfig extends legacyTable(
  2,
  'PoolType GachaID PictureID:text Item ItemNumber CostItemID[] CostItemNum[] HopeNum SuperHopeNum DefaultGirl[] SuperDefaultGirl[] OpenCondition[] OpenParam1[] OpenParam2[] BeginGrow Guaranteed CardPool[] BasicPro GrowPro PerGrow GoalGirlUp GoalRarity GetUpGuaranteedTimes DisPlayPro SpecialPool AngleMark name:text',
) {}
/**
 * Close to `LuckDrawConfig`, but the parameters of its conditions are `Param1` and `Param2`, not
 * `OpenParam1` and `OpenParam2`. It also has `Autoresolutonrarity` and lacks `AngleMark`.
 */
export class OnlyWeaponConfig extends legacyTable(
  2,
  'PoolType GachaID PictureID:text Item ItemNumber CostItemID[] CostItemNum[] HopeNum SuperHopeNum DefaultGirl[] SuperDefaultGirl[] OpenCondition[] Param1[] Param2[] BeginGrow Guaranteed CardPool[] BasicPro GrowPro PerGrow GoalGirlUp GoalRarity GetUpGuaranteedTimes DisPlayPro Autoresolutonrarity SpecialPool name:text',
) {}
export class ProbabilityShow extends legacyTable(2, 'PoolType Rare Probability') {}
export class RaceLampConfig extends legacyTable(1, 'ID Type Value1 Value2 Words:text') {}
export class RankTypeConfig extends legacyTable(1, 'ID order') {}
export class ResourcesCollectionMapConfig extends legacyTable(
  1,
  'ID Type Neighbor BackLife Quality WeightTwo Produce StayTime',
) {}
export class SecondNameConfig extends legacyTable(1, 'Key Value:text') {}
export class SpecialRuleConfig extends legacyTable(
  2,
  'GirlOrWeapon SpecialType SpecialRule SpecialPool GuaranteedTips GuaranteedRarityTips',
) {}
export class TeamArenaDailyTaskRewardConfig extends legacyTable(1, 'ID Param Reward') {}
export class TeamArenaRankIntegrRewardConfig extends legacyTable(1, 'ID AchieventIegral RewardGroup') {}
/**
 * Has the key and columns of `ProbabilityShow`: one row for each pool type and rarity.
 */
export class WeaponShow extends legacyTable(2, 'PoolType Rare Probability') {}
