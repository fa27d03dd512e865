import { tinted, tonesFor } from '../../ui/toolbox/tones.ts';
import { ItemConfig } from '../tables/goods.ts';

/** The brown of texts on the card game's paper panels. */
export const TEXT_COLOR = 0x5b3222;
const { enough, lacking, qualities } = tonesFor(TEXT_COLOR);
const [grey, green, blue, purple, , red, gold] = qualities;
const BY_RARITY = [grey!, green!, blue!, purple!, gold!, red!];

/** Rarity of golden cards that the player has raised. No table row has it. */
export const RED = 5;

/** Colours a text by rarity. `isRed` marks a card raised above its own rarity. */
export const SetColorText = (rarity: number, text: string | number, isRed = false): string =>
  tinted(text, BY_RARITY[isRed ? RED : Math.min(Math.max(rarity, 0), RED)]!);

/** Colours a text by the rarity of an item or a card. */
export const GetColorById = (id: number, text: string | number): string =>
  SetColorText(ItemConfig.Get(id)?.Rare ?? 1, text);

/** Owned and needed count, "3/5", with the owned count coloured by whether it is enough. */
export const GetCostItemNum = (have: number, need: number): string =>
  `${GetEnoughColor(have >= need, have)}/${need}`;

export const GetEnoughColor = (isEnough: boolean, text: string | number): string =>
  tinted(text, isEnough ? enough : lacking);

/** Colours what the player has reached already. */
export const GetHaveColorStr = (text: string | number): string => tinted(text, gold!);
