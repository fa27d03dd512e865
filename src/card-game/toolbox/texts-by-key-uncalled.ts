// Not called in this client
import { GetItemDes, GetItemName } from '../../ui/toolbox/names.ts';
import { word } from '../ground/words.ts';
import { GetCountOrPieceCountSplit } from './holdings.ts';
import { rarityOf } from './names.ts';

export const GetEquName = GetItemName;
export const GetEquDes = GetItemDes;
export const GetSkinName = GetItemName;
export const GetSkinDes = (skinId: number): string => word(`skin_des_${skinId}`);
/** "临时阿狐": a cell for clones is called by how good it is. */
export const GetCloneName = (itemId: number): string =>
  word(`NucleusFirstName_${rarityOf(itemId)}`) + GetItemName(itemId);

/** What a card is good for, where it stands, and both in one letter. */
export const GetRoleText = (role: number): string => word(`Girl_Location_${role}`);
export const GetCharacterLocationDes = (role: number): string => word(`Girl_Battle_Location_${role}`);
export const GetJobName = (role: number, plus = 0): string =>
  word(`character_type_${role}`) + (plus > 0 ? `+${plus}` : '');

export const GetStarName = (star: number, step: number): string => word('star_stage', star, step);
/** Ten levels make a star. */
export const GetHonorLevel = (level: number): string =>
  word('honor_star_level', Math.floor(level / 10), level % 10);

/** Of a team that is on its way by itself: where it is, and how hard that is. */
export const GetTeamAFKChapterName = (chapter: number): string => word(`team_chapter_${chapter}`);
export const GetTeamAFKDifficulty = (difficulty: number): string => word(`diff_${difficulty}`);

/** What an imprint does for a role at a step. */
export const GetDnaDesc = (role: number, step: number): string => word(`imprint_role_des_${role}_${step}`);

/** "2-5"; stages count on through the chapters, with a thousand for each. */
export function GetTeamChapterStage(chapter: number, stage: number): string {
  if (!stage) return word('the_initial');
  return `${chapter}-${stage > 1000 ? stage % (1000 * chapter) : stage}`;
}

/** What the player has of something, or of its pieces, as one rich text. */
export function GetCountOrPieceCount(itemId: number): string {
  const [caption, count] = GetCountOrPieceCountSplit(itemId);
  return `${caption}：${count}`;
}
