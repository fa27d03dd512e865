import { GetItemDes, GetItemName } from '../../ui/toolbox/names.ts';
import { word } from '../ground/words.ts';
import { GetCountOrPieceCountSplit } from './holdings.ts';
import { rarityOf } from './names.ts';

export const GetEquName = GetItemName;
export const GetEquDes = GetItemDes;
export const GetSkinName = GetItemName;
export const GetSkinDes = (skinId: number): string => word(`skin_des_${skinId}`);
/** "临时阿狐": the name of a clone's cell, with a prefix for its rarity. */
export const GetCloneName = (itemId: number): string =>
  word(`NucleusFirstName_${rarityOf(itemId)}`) + GetItemName(itemId);

/** A role's name, its place in the team, and its one-letter short form. */
export const GetRoleText = (role: number): string => word(`Girl_Location_${role}`);
export const GetCharacterLocationDes = (role: number): string => word(`Girl_Battle_Location_${role}`);
export const GetJobName = (role: number, plus = 0): string =>
  word(`character_type_${role}`) + (plus > 0 ? `+${plus}` : '');

export const GetStarName = (star: number, step: number): string => word('star_stage', star, step);
/** An honour level as stars and steps: ten levels make a star. */
export const GetHonorLevel = (level: number): string =>
  word('honor_star_level', Math.floor(level / 10), level % 10);

/** Chapter and difficulty of team trips. */
export const GetTeamAFKChapterName = (chapter: number): string => word(`team_chapter_${chapter}`);
export const GetTeamAFKDifficulty = (difficulty: number): string => word(`diff_${difficulty}`);

/** What an imprint adds for a role at a step. */
export const GetDnaDesc = (role: number, step: number): string => word(`imprint_role_des_${role}_${step}`);

/** "2-5". Stage ids are 1000 times the chapter plus the stage. */
export function GetTeamChapterStage(chapter: number, stage: number): string {
  if (!stage) return word('the_initial');
  return `${chapter}-${stage > 1000 ? stage % (1000 * chapter) : stage}`;
}

/** How many of an item or of its pieces the player owns, as one rich text. */
export function GetCountOrPieceCount(itemId: number): string {
  const [caption, count] = GetCountOrPieceCountSplit(itemId);
  return `${caption}：${count}`;
}
