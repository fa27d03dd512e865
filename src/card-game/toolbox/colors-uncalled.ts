import type { Sprite } from '../../engine/look/sprite.ts';
import { tinted } from '../../ui/toolbox/tones.ts';
import { word } from '../ground/words.ts';
import { ResourcesCollectionMapConfig } from '../tables/draws.ts';
import { GetEnoughColor, SetColorText, TEXT_COLOR } from './colors.ts';

/** "3/5" for a limit: coloured by whether `used` stays within it. */
export const GetCostItemNum2 = (used: number, limit: number): string =>
  `${GetEnoughColor(used <= limit, used)}/${limit}`;

export const GetDefaultColor = (text: string | number): string => tinted(text, TEXT_COLOR);

/** Colours of difficulties, the easiest first. */
export const TeamAFKDifficultyColors = [0x50b83c, 0x51a7e5, 0xa07edf, 0xff8e4d, 0xff4859];

const IMAGE_COLORS = [0x82c45e, 0x6ac5ff, 0x8c6ecf, 0xff7519, 0xf73c3c, 0xff5faa];

/** Tints a white picture with the colour of a rarity. */
export function SetImageColorStatus(sprite: Sprite, rarity: number): Sprite {
  sprite.color = IMAGE_COLORS[Math.min(rarity, IMAGE_COLORS.length - 1)]!;
  return sprite;
}

// --- Camps and cities of the resource war

const CAMP_COLORS = [0xb14c28, 0xa66c06, 0x4e85a2, 0xc1597d, 0x6539c0, 0xac6ce9];
const CAMP_FLAG_COLORS = [0x39888b, 0xbe5c66, 0x7477a3, 0x6f5159, 0x3b608e, 0xd37366];

export const GetCityColor = (camp: number): number => CAMP_COLORS[camp] ?? TEXT_COLOR;
export const SetResCampNameWithColor = (camp: number, text: string): string =>
  tinted(text, GetCityColor(camp));
export const GetCampNameColor = (camp: number, text: string): string =>
  tinted(text, CAMP_FLAG_COLORS[camp] ?? TEXT_COLOR);

/** A city's name in the colour of its quality, or as plain text. */
export function SetCityNameWithColor(city: number, isPlain = false): string {
  const name = word(`resWar_city_name_${city}`);
  return isPlain ? name : SetColorText(ResourcesCollectionMapConfig.Get(city)?.Quality ?? 1, name);
}
