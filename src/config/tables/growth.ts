import { flag, int, list, str, withDefault } from '../cells.ts';
import { attributes, itemId, rewards, skillId, textId } from '../game-cells.ts';
import { table } from '../table.ts';

// The row of a level or star holds the costs of reaching it, and the attributes that it adds.

/** The row's id is the weapon's level. */
export const TableWeaponIntensify = table({
  intensify_level: int,
  /** The rune slot that the level opens, or 0. */
  unlock_slot_level: withDefault(int, 0),
  desc: textId,
  /** 1 lists the level among the milestones. */
  showDesc: withDefault(flag, 0),
  add_attrs: attributes,
  intensify_consume: rewards,
});

/** The row's id is the wall's level. */
export const TableWallIntensify = table({
  intensify_level: int,
  desc: textId,
  showDesc: withDefault(flag, 0),
  add_attrs: attributes,
  intensify_consume: rewards,
});

/** Skins: the row's id is the item's, `add_attrs` the skin's own skill as a card. */
const skin = table({ add_attrs: withDefault(attributes, []) });
export const TableWeaponSkin = skin;
export const TableWallSkin = skin;
export const TableCoreSkin = skin;
export const TableMainCharacterSkin = skin;

/** A star has two prices. The player pays one of them. */
const skinStar = table({
  skinId: itemId,
  level: int,
  cost1: rewards,
  cost2: rewards,
  add_attrs: attributes,
});
export const TableWeaponSkinUp = skinStar;
export const TableWallSkinUp = skinStar;
export const TableCoreSkinUp = skinStar;
export const TableMainCharacterSkinUp = skinStar;

/** Levels of the main skills, from 2; a skill's rows lie together, ascending. */
export const TableSkillUp = table({
  skillId,
  level: int,
  /** Plain text with a "%s" for each entry of `desc2`. */
  desc: str,
  showDesc: withDefault(flag, 1),
  add_attrs: attributes,
  costs: rewards,
  /** "name_description" of each link in `desc`. */
  desc2: withDefault(list(str), []),
});

/** The row's id is the pet's. */
export const TableArcaneSkill = table({ add_attrs: attributes });
export const TableArcaneSkillUp = table({
  skillId: itemId,
  level: int,
  cost1: rewards,
  cost2: withDefault(rewards, []),
  add_attrs: attributes,
});
