import type { Sprite } from '../../engine/look/sprite.ts';
import { tinted, tonesFor } from '../../ui/toolbox/tones.ts';
import { word } from '../ground/words.ts';
import { ResourcesCollectionMapConfig } from '../tables/draws.ts';
import { ItemConfig } from '../tables/goods.ts';

/** Texts stand on paper. */
const TEXT = 0x5b3222;
const { enough, lacking, qualities } = tonesFor(TEXT);
const [grey, green, blue, purple, , red, gold] = qualities;
const BY_RARITY = [grey!, green!, blue!, purple!, gold!, red!];
const RED = 5;

/** In the colour of a rarity, which is the same everywhere. Red is what has outgrown its own. */
export const SetColorText = (rarity: number, text: string | number, isRed = false): string =>
  tinted(text, BY_RARITY[isRed ? RED : Math.min(Math.max(rarity, 0), RED)]!);

/** In the colour of an item or a card. */
export const GetColorById = (id: number, text: string | number): string =>
  SetColorText(ItemConfig.Get(id)?.Rare ?? 1, text);

/** What the player has, coloured by whether it is enough, and what is needed: "3/5". */
export const GetCostItemNum = (have: number, need: number): string =>
  `${GetEnoughColor(have >= need, have)}/${need}`;

/** The same for what must stay within a limit. */
export const GetCostItemNum2 = (used: number, limit: number): string =>
  `${GetEnoughColor(used <= limit, used)}/${limit}`;

export const GetEnoughColor = (isEnough: boolean, text: string | number): string =>
  tinted(text, isEnough ? enough : lacking);

/** What has been reached already. */
export const GetHaveColorStr = (text: string | number): string => tinted(text, gold!);

export const GetDefaultColor = (text: string | number): string => tinted(text, TEXT);

// --- Places that are hard to reach

/** From an easy one on. */
export const TeamAFKDifficultyColors = [0x50b83c, 0x51a7e5, 0xa07edf, 0xff8e4d, 0xff4859];

const BY_IMAGE_RARITY = [0x82c45e, 0x6ac5ff, 0x8c6ecf, 0xff7519, 0xf73c3c, 0xff5faa];

/** Gives a white picture the colour of a rarity. */
export function SetImageColorStatus(sprite: Sprite, rarity: number): Sprite {
  sprite.color = BY_IMAGE_RARITY[Math.min(rarity, BY_IMAGE_RARITY.length - 1)]!;
  return sprite;
}

// --- Sides of a long contest, by their numbers

const CAMPS = [0xb14c28, 0xa66c06, 0x4e85a2, 0xc1597d, 0x6539c0, 0xac6ce9];
const FLAGS = [0x39888b, 0xbe5c66, 0x7477a3, 0x6f5159, 0x3b608e, 0xd37366];

export const GetCityColor = (camp: number): number => CAMPS[camp] ?? TEXT;
export const SetResCampNameWithColor = (camp: number, text: string): string =>
  tinted(text, GetCityColor(camp));
export const GetCampNameColor = (camp: number, text: string): string => tinted(text, FLAGS[camp] ?? TEXT);

/** The better a city, the more its name shines. */
export function SetCityNameWithColor(city: number, isPlain = false): string {
  const name = word(`resWar_city_name_${city}`);
  return isPlain ? name : SetColorText(ResourcesCollectionMapConfig.Get(city)?.Quality ?? 1, name);
}
