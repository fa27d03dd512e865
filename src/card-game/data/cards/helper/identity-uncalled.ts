/*
 * Answers small questions about a card's identity and builds its coloured name and its figure.
 * Both name functions add their suffix to the plain name and pass it to `coloured`, which treats
 * clones apart: their colour and prefix come from the item in `cloneID`, not from the card's own
 * rarity.
 */
import type { Node } from '../../../../engine/node/node.ts';
import { APP } from '../../../ground/app.ts';
import { word } from '../../../ground/words.ts';
import { CharacterConfig } from '../../../tables/cards.ts';
import { FunctionType } from '../../../tables/enums/functions.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import { GetColorById, SetColorText } from '../../../toolbox/colors.ts';
import { GetCharacterQSpine } from '../../../toolbox/figures.ts';
import { GetCardName as nameOf, plainName } from '../../../toolbox/names.ts';
import type { Card } from '../card.ts';
import { GetShowExclusive } from './identity.ts';
import { isClone } from './is-clone.ts';

export { GetOriginID } from '../../../rules/skins.ts';

export const GetShowID = ({ cfg }: Card): number => cfg.ID;
export const GetExclusiveID = GetShowExclusive;
/**
 * Goes through the rows in order and returns the first character with that skill, or `undefined`
 * if there is none.
 */
export const GetGirlIdBySkillId = (skillId: number): number | undefined =>
  CharacterConfig.rows().find(({ Skills }) => Skills.includes(skillId))?.ID;

export const ConversionAwakeLevel = ({ awakeLevel }: Card): number => awakeLevel;
export const ConversionHonorLevel = ({ honorLevel }: Card): number => honorLevel;
export const ConversionLevel = ({ level }: Card): number => level;

/** Whether lists show the card: some are hidden until the player owns them. */
export const ShowHarmonious = (cardId: number): boolean =>
  CharacterConfig.Get(cardId)?.show === 1 || APP.DATA.CardBag.IsHaveTheHero(cardId);

export function GetCharacterTAGbyIndex(cardId: number, place: number): string | undefined {
  const tag = CharacterConfig.Get(cardId)?.TAG[place];
  // Compared with `undefined` so that a tag of 0 still gets its word, `girl_tag_0`.
  return tag === undefined ? undefined : word(`girl_tag_${tag}`);
}

// --- Names, coloured by rarity

function coloured(card: Card, name: string, isRed = false): string {
  // `isRed` matters only on this path; a clone's name ignores it.
  if (!isClone(card)) return SetColorText(card.GetShowRarity(), name, isRed);
  const first = word(`NucleusFirstName_${ItemConfig.Get(card.cloneID)?.Rare ?? 1}`);
  return GetColorById(card.cloneID, first + name);
}

export function GetCardName(card: Card): string {
  const stars = card.awakeLevel > 0 ? `  ${word('HonorLevel', card.awakeLevel)}` : '';
  // The second entry of what `nameOf` returns decides whether the name is red.
  return coloured(card, plainName(GetShowID(card)) + stars, nameOf(GetShowID(card), card)[1]);
}

export function GetHonorCardName(card: Card, withoutHonor = false): string {
  const isShown =
    card.honorLevel > 0 &&
    !withoutHonor &&
    APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Honor, true);
  // Honour levels are shown in whole tens: level 25 appears as 2.
  const honor = isShown ? `    ${word('HonorLevel', Math.floor(card.honorLevel / 10))}` : '';
  return coloured(card, plainName(GetShowID(card)) + honor);
}

/** The rarity that colours a card, or an item; 1 when both or neither are passed. */
export function GetCardRare(card: Card | null, itemId?: number | null): number {
  // An id of 0 counts as not passed, here and below.
  if (card && !itemId) {
    return isClone(card) ? (ItemConfig.Get(card.cloneID)?.Rare ?? 1) : card.GetShowRarity();
  }
  if (card || !itemId) return 1;
  // An item that `IsLimitGirl` accepts ranks one higher: a `Rare` of 4 gives 5.
  return (ItemConfig.Get(itemId)?.Rare ?? 1) + Number(APP.DATA.CollectionBag.IsLimitGirl(itemId));
}

/** The figure of a card in its skin. Takes the card or its id, not both. */
export function GetCardSpine(
  card: Card | null,
  cardId: number | null,
  parent: Node,
  onLoaded?: (figure: Node) => void,
): Node | null {
  // Equal truth values mean that both or neither were passed. Past this line exactly one is there,
  // which is what the `cardId!` below relies on.
  if (Boolean(card) === Boolean(cardId)) return null;
  return GetCharacterQSpine(APP.DATA.CardSkins.GetCardSkin(card?.id ?? cardId!), parent, onLoaded);
}

/** What a card says when it has grown. */
export const PlayGirlUpCV = (cardId: number): void => APP.Helper.UIHelper.PlayCVAudioByType('Up', cardId);
