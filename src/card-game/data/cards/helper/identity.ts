import { settingOf } from '../../../../config/legacy/SystemConfig.ts';
import { ItemMajorType as Major } from '../../../../core/enums/game.ts';
import type { Sprite } from '../../../../engine/look/sprite.ts';
import type { Node } from '../../../../engine/node/node.ts';
import { APP } from '../../../ground/app.ts';
import { cardPicture } from '../../../ground/views.ts';
import { word } from '../../../ground/words.ts';
import { CharacterConfig } from '../../../tables/cards.ts';
import { ItemMinorType as Minor } from '../../../tables/enums/cards.ts';
import { FunctionType } from '../../../tables/enums/functions.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import { GetColorById, SetColorText } from '../../../toolbox/colors.ts';
import { GetCharacterQSpine } from '../../../toolbox/figures.ts';
import { CanChange2NewQSpine, GetCardName as nameOf, plainName } from '../../../toolbox/names.ts';
import { type Card, type Skill, skillOf } from '../card.ts';
import { isClone } from './is-clone.ts';

type Row = InstanceType<typeof CharacterConfig>;

// Who a card is, and what it is called.

export const GetShowID = ({ cfg }: Card): number => cfg.ID;

/** A clone shows somebody else. */
export function GetShowConfig(card: Card): Row {
  const shown = isClone(card) ? CharacterConfig.Get(ItemConfig.Get(card.cloneID)?.ItemEffect ?? 0) : null;
  return shown ?? card.cfg;
}

/** The core that is made for it. */
export const GetShowExclusive = (card: Card): number => GetShowConfig(card).Exclusive;

export const GetExclusiveID = GetShowExclusive;

export const GetSkillIDs = (card: Card): Skill[] => GetShowConfig(card).Skills.map(skillOf);

export const GetGirlIdBySkillId = (skillId: number): number | undefined =>
  CharacterConfig.rows().find(({ Skills }) => Skills.includes(skillId))?.ID;

/** The card behind an item: behind a card itself, or its pieces. */
export function GetGirlID(itemId: number): number {
  const row = ItemConfig.Get(itemId);
  return row?.MajorType !== Major.Card && row?.MinorType === Minor.Piece_Card ? row.ItemEffect : itemId;
}

export { GetOriginID } from '../../../rules/skins.ts';

/** One of the rarest. */
export const IsRareCard = (cardId: number): boolean => CharacterConfig.Get(cardId)?.Rarity2 === 1;

/** Whether lists name it, owned or not. */
export const ShowHarmonious = (cardId: number): boolean =>
  CharacterConfig.Get(cardId)?.show === 1 || APP.DATA.CardBag.IsHaveTheHero(cardId);

export function GetCharacterTAGbyIndex(cardId: number, place: number): string | undefined {
  const tag = CharacterConfig.Get(cardId)?.TAG[place];
  return tag === undefined ? undefined : word(`girl_tag_${tag}`);
}

/** Whether something bears the sign of the rarest, which `tag` then shows: in red for a card that has outgrown it. */
export function CanShowTag(itemId: number, tag?: Sprite | null, card?: Card): boolean {
  const row = ItemConfig.Get(itemId);
  if (row?.MajorType === Major.DNAImprint) return row.Rare2 === 1;
  if (row?.MajorType !== Major.Card && row?.MinorType !== Minor.Piece_Card) return false;
  const isRare = IsRareCard(GetGirlID(itemId));
  if (isRare && tag) {
    const isRed = CanChange2NewQSpine(card ?? APP.DATA.CardBag.Get(itemId));
    cardPicture(isRed ? 'card/rare-red' : 'card/rare', tag);
  }
  return isRare;
}

// --- Names, coloured by rarity

function coloured(card: Card, name: string, isRed = false): string {
  if (!isClone(card)) return SetColorText(card.GetShowRarity(), name, isRed);
  const first = word(`NucleusFirstName_${ItemConfig.Get(card.cloneID)?.Rare ?? 1}`);
  return GetColorById(card.cloneID, first + name);
}

export function GetCardName(card: Card): string {
  const stars = card.awakeLevel > 0 ? `  ${word('HonorLevel', card.awakeLevel)}` : '';
  return coloured(card, plainName(GetShowID(card)) + stars, nameOf(GetShowID(card), card)[1]);
}

export function GetHonorCardName(card: Card, withoutHonor = false): string {
  const isShown =
    card.honorLevel > 0 &&
    !withoutHonor &&
    APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Honor, true);
  const honor = isShown ? `    ${word('HonorLevel', Math.floor(card.honorLevel / 10))}` : '';
  return coloured(card, plainName(GetShowID(card)) + honor);
}

/** The rarity that colours a card or an item. Whoever tells both means neither. */
export function GetCardRare(card: Card | null, itemId?: number | null): number {
  if (card && !itemId) {
    return isClone(card) ? (ItemConfig.Get(card.cloneID)?.Rare ?? 1) : card.GetShowRarity();
  }
  if (card || !itemId) return 1;
  return (ItemConfig.Get(itemId)?.Rare ?? 1) + Number(APP.DATA.CollectionBag.IsLimitGirl(itemId));
}

/** Its figure as the player has dressed it, by the card or by its id. */
export function GetCardSpine(
  card: Card | null,
  cardId: number | null,
  parent: Node,
  onLoaded?: (figure: Node) => void,
): Node | null {
  if (Boolean(card) === Boolean(cardId)) return null;
  return GetCharacterQSpine(APP.DATA.CardSkins.GetCardSkin(card?.id ?? cardId!), parent, onLoaded);
}

export const ConversionAwakeLevel = ({ awakeLevel }: Card): number => awakeLevel;
export const ConversionHonorLevel = ({ honorLevel }: Card): number => honorLevel;
export const ConversionLevel = ({ level }: Card): number => level;

/** How often a card's rarity can be raised. */
export const mostRareUps = (): number => settingOf('RareUpGirlTimes');
