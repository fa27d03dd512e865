import { Config } from '../../core/config.ts';
import { APP } from '../ground/app.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { PIECES } from '../tables/enums/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ItemConfig, SkinConfig } from '../tables/goods.ts';
import { CanChange2NewQSpine, type GrownFace, IsLimitLevel } from './names.ts';

// How another player's card looks, from the fields that the server sends about it.

/** The skin of a card, and the clone that it has turned into. */
export interface Looks {
  kbase_id: number;
  skin_id: number;
  clone_id: number;
}

type Figure = [id: number, isRed: boolean];

const rareOf = (id: number) => ItemConfig.Get(id)?.Rare ?? 1;

/**
 * The skin that a card shows: its own, or that of its clone. A chain of clones that leads back to the card ends
 * there.
 */
export function GetSkinIDFromMiniUserSkinClone(looks: readonly Looks[], cardId: number): number {
  const seen = new Set<number>();
  for (let id = cardId; !seen.has(id); ) {
    seen.add(id);
    const look = looks.find(({ kbase_id }) => kbase_id === id);
    if (look?.skin_id) return look.skin_id;
    const clone = look && ItemConfig.Get(look.clone_id);
    if (!clone) return id;
    id = clone.ItemEffect;
  }
  return cardId;
}

/** A card's figure, red if its rarity has been raised as often as possible. Skins are never red. */
export const GetCardSpine3 = (cardId: number, times?: number): Figure => [
  cardId,
  !SkinConfig.Get(cardId) && IsLimitLevel(times),
];

export function GetOtherFinalSpineId(looks: readonly Looks[], cardId: number, times?: number): Figure {
  const shown = GetSkinIDFromMiniUserSkinClone(looks, cardId);
  return shown === cardId ? GetCardSpine3(cardId, times) : [shown, false];
}

export function GetOtherCardFinalRare_2(cardId: number, cloneId: number, times?: number): number {
  const girl = SkinConfig.Get(cardId)?.GirlID;
  if (girl) return rareOf(girl);
  return cloneId ? rareOf(cloneId) : rareOf(cardId) + Number(IsLimitLevel(times));
}

export const GetOtherCardFinalRare = (looks: readonly Looks[], cardId: number, times?: number): number =>
  GetOtherCardFinalRare_2(cardId, looks.find(({ kbase_id }) => kbase_id === cardId)?.clone_id ?? 0, times);

// --- The player's own cards

export function GetMineFinalSpineId(cardId: number): Figure {
  const { CardSkins, CollectionBag } = APP.DATA;
  const shown = CardSkins.GetCardSkin(cardId);
  return [shown, shown === cardId && CollectionBag.IsLimitGirl(cardId)];
}

/** Whether a card shows its toned-down skin, which some publishers require. Null for cards without one. */
export function GetGirlHarmonySkinName(id: number): 'on' | 'off' | null {
  const harmony = (CharacterConfig.Get(id) ?? SkinConfig.Get(id))?.Harmony;
  if (!harmony) return null;
  return harmony === 1 && Config.skin_switch ? 'on' : 'off';
}

export const GetTotalTalentLevelByID = (cardId: number): number | undefined =>
  APP.DATA.CardBag.Get(cardId)?.upgradelevel;

export const CanChange2NewQSpineByHeartLV = (heartlevel: GrownFace['heartlevel']): boolean =>
  CanChange2NewQSpine({ cfg: { Rarity: Number.POSITIVE_INFINITY }, heartlevel });

/** Whether an item fits a card's role: types 1 to 5 fit that role, 6 to 10 all others, and any other type fits all. */
export function IsLocationApplyToType(cardId: number, type: number): boolean {
  const role = CharacterConfig.Get(cardId)?.Type;
  if (type >= 1 && type <= 5) return role === type;
  return type < 6 || type > 10 || role !== type - 5;
}

/** Splits the cost "cards of the same race and rarity" into single entries, as each card is chosen separately. */
export const GetShowCostItemAndNum = (
  ids: readonly number[],
  counts: readonly number[],
): [ids: number[], counts: number[]] => {
  const costs = ids.flatMap((id, i) => {
    const count = counts[i] ?? 0;
    return id === ItemIDEnum.Same_RaceAndRareGirl
      ? Array<[number, number]>(count).fill([id, 1])
      : [[id, count] as const];
  });
  return [costs.map(([id]) => id), costs.map(([, count]) => count)];
};

/** Whether a row of `ItemConfig` is a piece, which makes a whole item or card together with others. */
export const ItemIsPieceType = (row?: { MinorType: number } | null): boolean =>
  row ? PIECES.includes(row.MinorType) : false;

export const GetJobTypeByIndex = (index: number): number => index;
/** Fights recommend no power. */
export const GetRecommandCE = (_battleId: number): number => 0;
/** An event announces no rewards before its list has opened. */
export const BaseAcyivityRewardPreview = (_activityId: number): null => null;
