/*
 * Lights the red points for equipment, gems, weapon, costumes, partners, core and wall. Each
 * exported group is a function that, when called, runs its rules against the current player data;
 * a rule yields the points to light or a falsy value. Many rules yield a pair: the point of the
 * thing itself and the numbered one of the tab that leads to it. The rules that depend on a price
 * compare a table row with what the player holds through `isCovered`.
 */
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { RedPointType as Type } from '../core/enums/red-point-type.ts';
import { TaskGroup } from '../core/enums/task-group.ts';
import { TaskKind } from '../data/activity/task-manager.ts';
import { isCovered } from '../data/costs.ts';
import { QUALITY_UP_SEEN } from '../data/growth/equipment.ts';
import { hasTaskReward, type Point, ruleGroup } from './rules.ts';

/** Parts of the equipment, from 0. */
const PARTS = [0, 1, 2, 3, 4, 5];

/**
 * Looked up on each call, so that loading this module doesn't need the tables to be there yet.
 */
const tables = () => ResTablesConfig.Ins;

/**
 * The keys aren't mere labels: a rule that throws is logged under its key, and the other rules
 * still run.
 */
export const bag = ruleGroup({
  strengthen: () => APP.DATA.PetData.CanEquipStrengh() && [Type.Home_Bottom_Character],
  // A pair needs its own brackets within the list. In a flat list, the 1 would be lit as a point
  // type.
  betterEquipment: () => APP.DATA.EquipmentBag.GetRed() && [[Type.Bag_CanReplaceHigherEquip, 1]],
  mergeGems: () => APP.Helper.GemHelper.GetComposeGems().length > 0 && [Type.Bag_CanGemSynthesis],
  // Each part adds its own three points, so with parts 0 and 4 the tab point comes twice.
  strengthenPart: () => PARTS.filter(canStrengthen).flatMap((part) => pointsOf(part, Type.Bag_CanEquipForge)),
  // The saved setting silences all parts at once, while the flags in `showsQualityUp` silence them
  // one by one.
  improvePart: () =>
    !APP.PlayerPrefsManager.GetInt(QUALITY_UP_SEEN, 0, true) &&
    PARTS.filter(showsQualityUp).flatMap((part) => pointsOf(part, Type.Bag_CanEquipQualityUp)),
});

function canStrengthen(part: number): boolean {
  // Null means that there is no next level to pay for, so the part is left out.
  const next = tables().getEquipNextStrenData(part);
  return next !== null && isCovered(next.intensify_consume);
}

/** A part's point disappears for good once the player has followed it. */
function showsQualityUp(part: number): boolean {
  // The cost is in the entry at index 1. Without data or without that entry, `next` is undefined
  // and the part stays dark.
  const next = tables().getEquipQualityUpData(APP.DATA.PetData.GetCharacterEquipByPart(part))?.[1];
  if (!next || !isCovered(next.cost)) return false;
  const flags = APP.Helper.RedPointHelper.EquipQualityUpFlag;
  // Sets the flag only if the part has none yet. A false left by the player's look stays false,
  // even though the upgrade is still affordable.
  flags[part] ??= true;
  return flags[part];
}

/**
 * Yields the slot, the part's mark and the tab. A quality upgrade for part 2 gives left slot 2,
 * mark 2 and tab 1; strengthening part 3 gives right slot 3, mark 3 and tab 0.
 */
function pointsOf(part: number, type: Type.Bag_CanEquipForge | Type.Bag_CanEquipQualityUp): Point[] {
  const slot = part < 3 ? Type.Bag_EquipSlot_Left : Type.Bag_EquipSlot_Right;
  return [
    [slot, part],
    [type, part],
    [Type.Bag_EquipDevelopTab, type === Type.Bag_CanEquipForge ? 0 : 1],
  ];
}

/**
 * Tab 0 stands for strengthening and achievements, 1 for skins, 2 for runes. A number here must
 * match the tab that shows the thing.
 */
export const weapon = ruleGroup({
  weaponSkin: () =>
    APP.DATA.WeaponSkinData.CanSkinActive() && [Type.Bag_CanWeaponSkinActive, [Type.Bag_WeaponDevelopTab, 1]],
  weaponSkinStar: () =>
    APP.DATA.WeaponSkinData.CanSkinStarUp() && [Type.Bag_CanWeaponSkinStarUp, [Type.Bag_WeaponDevelopTab, 1]],
  strengthenWeapon: () =>
    canStrengthenWeapon() && [Type.Bag_WeaponCanStrengh, [Type.Bag_WeaponDevelopTab, 0]],
  wearRune: () =>
    APP.DATA.PetData.CanWearRune() && [Type.Bag_CanWeaponSkillEquip, [Type.Bag_WeaponDevelopTab, 2]],
  mergeRunes: () =>
    APP.Helper.GemHelper.GetComposeRunes().length > 0 && [
      Type.Bag_CanRuneSynthesis,
      [Type.Bag_WeaponDevelopTab, 2],
    ],
  weaponTask: () =>
    hasTaskReward(TaskKind.Achievements, TaskGroup.Weapon) && [
      Type.Bag_CanGetWeaponAchievement,
      [Type.Bag_WeaponDevelopTab, 0],
    ],
});

function canStrengthenWeapon(): boolean {
  // Rows are found by level: at level 3, row 4 holds the price. Level 0 is valid, hence the
  // comparison with null. After the last row, `next` is undefined and nothing lights.
  const level = APP.DATA.PetData.GetWeaponStren();
  const next = level === null ? null : tables().getTableByName('TableWeaponIntensify')[level + 1];
  return !!next && isCovered(next.intensify_consume);
}

export const costume = ruleGroup({
  costume: () =>
    APP.DATA.Skin.CanSkinActive() && [Type.Bag_CanCostumeActive, [Type.Bag_CostumeDevelopTab, 0]],
  costumeSkill: () =>
    APP.DATA.Skin.SkillNoticeRed && [Type.Bag_CostumeSkillEquip, [Type.Bag_CostumeDevelopTab, 1]],
});

/**
 * All three partner rules light this pair; level and quality add a tab of their own. `as const`
 * keeps the inner list a pair of type and number, which `Point` demands.
 */
const PARTNERS = [Type.Bag_CanPartnerSynthesis, [Type.Bag_PartnerEditTab, 0]] as const;

export const partners = ruleGroup(
  {
    newPartner: () => APP.DATA.PetData.GetCanPetSynthesis() && PARTNERS,
    partnerLevel: () => APP.DATA.PetData.GetCanPetLevelUp() && [...PARTNERS, [Type.Bag_PartnerDevelopTab, 1]],
    partnerQuality: () =>
      APP.DATA.PetData.GetCanPetQualityUp() && [...PARTNERS, [Type.Bag_PartnerDevelopTab, 0]],
  },
  FunctionType.PartnerDevelop,
);

export const core = ruleGroup({
  coreSkill: () => APP.DATA.Core.CanSkillLevelUp() && [Type.Core_CanSkillLevelUp],
  coreSkin: () =>
    APP.DATA.Core.CanSkinActive() && [Type.Core_CanCoreSkinActive, [Type.Core_CoreDevelopTab, 0]],
  coreSkinStar: () =>
    APP.DATA.Core.CanSkinStarUp() && [Type.Core_CanCoreSkinStarUp, [Type.Core_CoreDevelopTab, 0]],
  coreSkinSkill: () =>
    APP.DATA.Core.SkillNoticeRed && [Type.Core_CoreSkinSkillEquip, [Type.Core_CoreDevelopTab, 1]],
});

/**
 * Tab 0 is for strengthening, 1 for skins, 2 for skin skills. While the wall function is locked,
 * none of these rules runs.
 */
export const wall = ruleGroup(
  {
    strengthenWall: () =>
      APP.DATA.Wall.CanWallStrengh() && [Type.Bases_CanWallStrengh, [Type.Bases_WallDevelopTab, 0]],
    wallSkin: () =>
      APP.DATA.Wall.CanSkinActive() && [Type.Bases_CanWallSkinActive, [Type.Bases_WallDevelopTab, 1]],
    wallSkinStar: () =>
      APP.DATA.Wall.CanSkinStarUp() && [Type.Bases_CanWallSkinStarUp, [Type.Bases_WallDevelopTab, 1]],
    wallSkinSkill: () =>
      APP.DATA.Wall.SkillNoticeRed && [Type.Bases_WallSkinSkillEquip, [Type.Bases_WallDevelopTab, 2]],
  },
  FunctionType.WallDevelop,
);
