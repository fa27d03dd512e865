import { ItemMajorType as Major } from '../../core/enums/game.ts';
import { GetFormatCountStr } from '../../ui/toolbox/counts.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { IsPiece, pieceOf } from '../rules/pieces.ts';
import { EmojiConfig, ItemConfig, SkinConfig } from '../tables/goods.ts';
import { GetCostItemNum } from './colors.ts';

/** Caption and rich text for how many of an item the player owns, or of the pieces that it is made from. */
export function GetCountOrPieceCountSplit(id: number): [caption: string, count: string] {
  const { ItemBag, CardSkins, DNAImprintBag } = APP.DATA;
  const piece = IsPiece(id) ? id : pieceOf(id);
  const need = piece === undefined ? 0 : APP.Helper.BagHelper.GetDebrisComposeNeedCount(piece);
  // Universal pieces make no item by themselves, so they are counted like items
  if (piece !== undefined && need > 0)
    return [word('common_suipian'), GetCostItemNum(ItemBag.GetCount(piece), need)];
  let count = ItemBag.GetCount(id);
  if (SkinConfig.Get(id)) count = Number(CardSkins.IsHaveSkin(id));
  else if (EmojiConfig.Get(id)) count = Number(CardSkins.IsHaveEmoji(id));
  else if (ItemConfig.Get(id)?.MajorType === Major.DNAImprint) count = DNAImprintBag.GetCount(id);
  return [word('cur_own'), GetFormatCountStr(count)[0]];
}
