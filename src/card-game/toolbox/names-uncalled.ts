/*
 * Builds coloured names of items and players by passing plain names to the colour helpers, without
 * keeping any state.
 */
import type { Color } from '../../engine/look/color.ts';
import { GetItemName } from '../../ui/toolbox/names.ts';
import { GetColorById, SetColorText } from './colors.ts';
import { GetExclusiveName, GetMilitaryName, GetUserNameWithColor, RANK_COLOR } from './names.ts';

/**
 * The colour follows the `rarity` passed in, not `skinId`.
 */
export const GetColorSkinName = (rarity: number, skinId: number): string =>
  SetColorText(rarity, GetItemName(skinId));
export const GetColorEmojiName = (emojiId: number): string => GetColorById(emojiId, GetItemName(emojiId));
/**
 * `raised` is added to the table's rarity, and level 0 adds no "+0".
 */
export const GetTreasureName = GetExclusiveName;

export const GetMilitaryRankColor = (): Color => RANK_COLOR;
/** "【早起上校】阿狐" */
export const GetUserNameWithMilitary = (rank: number, name: string): string =>
  GetUserNameWithColor(rank, `【${GetMilitaryName(rank)}】${name}`);
