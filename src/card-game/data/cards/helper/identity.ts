import { ItemMajorType as Major } from '../../../../core/enums/game.ts';
import type { Sprite } from '../../../../engine/look/sprite.ts';
import { APP } from '../../../ground/app.ts';
import { cardPicture } from '../../../ground/views.ts';
import { CharacterConfig } from '../../../tables/cards.ts';
import { ItemMinorType as Minor } from '../../../tables/enums/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import { CanChange2NewQSpine } from '../../../toolbox/names.ts';
import { type Card, type Skill, skillOf } from '../card.ts';
import { isClone } from './is-clone.ts';

// Which character a card shows, and which card belongs to an item.

type Row = InstanceType<typeof CharacterConfig>;

/** The row of the character that a card shows: a clone shows another one than itself. */
export function GetShowConfig(card: Card): Row {
  const shown = isClone(card) ? CharacterConfig.Get(ItemConfig.Get(card.cloneID)?.ItemEffect ?? 0) : null;
  return shown ?? card.cfg;
}

/** The core that is made for the card. */
export const GetShowExclusive = (card: Card): number => GetShowConfig(card).Exclusive;

export const GetSkillIDs = (card: Card): Skill[] => GetShowConfig(card).Skills.map(skillOf);

/** The card that an item stands for: pieces stand for the card that they make, a card for itself. */
export function GetGirlID(itemId: number): number {
  const row = ItemConfig.Get(itemId);
  return row?.MajorType !== Major.Card && row?.MinorType === Minor.Piece_Card ? row.ItemEffect : itemId;
}

export const IsRareCard = (cardId: number): boolean => CharacterConfig.Get(cardId)?.Rarity2 === 1;

/**
 * Whether a card, its pieces or an imprint carries the badge of the rarest class. `tag` then shows the badge, in red for a
 * card with its new look.
 */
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
