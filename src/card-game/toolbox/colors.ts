import { tinted, tonesFor } from '../../ui/toolbox/tones.ts';
import { ItemConfig } from '../tables/goods.ts';

/** The brown of texts on the card game's paper panels. */
export const TEXT_COLOR = 0x5b3222;
const { enough, lacking, qualities } = tonesFor(TEXT_COLOR);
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

export const GetEnoughColor = (isEnough: boolean, text: string | number): string =>
  tinted(text, isEnough ? enough : lacking);

/** What has been reached already. */
export const GetHaveColorStr = (text: string | number): string => tinted(text, gold!);
