import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { APP } from '../ground/app.ts';
import { StageConfig } from '../tables/stages.ts';
import { GetAwardsByDropId, GetStagePieces } from './item-groups.ts';
import { Pictures } from './pictures-by-path.ts';
import type { Goods } from './widgets/goods-cell.ts';

/** `GetAwardsByDropId` of several groups, in their order. */
export const GetAwardsByMutDropIds = (groupIds: readonly number[]): Goods[] =>
  groupIds.flatMap(GetAwardsByDropId);

/**
 * Shows the main pieces that the latest stage of a chapter drops, in the cells "cardUnit_1" and "cardUnit_2". Returns
 * false before the player has entered the chapter.
 */
export function ShowLastStageRewards(
  view: Node,
  { ChapterID, Difficulty }: { ChapterID: number; Difficulty: number },
): boolean {
  const chapter = APP.DATA.Dungeons.GetChapter(ChapterID, Difficulty);
  if (!chapter) return false;
  const { DropGroup = 0 } = StageConfig.Get(chapter.maxsid, Difficulty) ?? {};
  for (const [i, { value }] of GetStagePieces(DropGroup).entries()) {
    const cell = view.find(`cardUnit_${i + 1}`);
    if (!cell) continue;
    cell.active = true;
    const [block, icon] = ['card_block', 'card_icon'].map((name) => cell.find(name)?.getComponent(Sprite));
    if (block) Pictures.GetItemBlockByID(value, block);
    if (icon) Pictures.GetGiftIcon(value, icon);
    const link = cell.find('link');
    if (link) link.active = APP.Helper.CharacterHelper.IsAllowToUnlockedLink(value);
    const fetter = cell.find('fetter');
    if (fetter) fetter.active = APP.Helper.CharacterHelper.IsItemCanActiveAutoFetters(value);
  }
  return true;
}
