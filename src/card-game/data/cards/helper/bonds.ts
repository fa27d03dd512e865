import { ItemMajorType } from '../../../../core/enums/game.ts';
import { APP } from '../../../ground/app.ts';
import { ActivableFetterConfig, CharacterConfig } from '../../../tables/cards.ts';
import { ItemMinorType } from '../../../tables/enums/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import type { Card } from '../card.ts';
import { lineUp } from './line-up.ts';

// Bonds ("fetters") between cards. Once the player owns all cards of a bond, he can activate it for attributes that last.

export const IsActivableFettersActived = (card: Card, fetter: number): boolean =>
  card.activedFetters.includes(fetter);

const areOwned = (fetter: number) =>
  (ActivableFetterConfig.Get(fetter)?.Targets ?? []).every((id) => APP.DATA.CardBag.IsHaveTheHero(id));

export const IsActivableFettersCanActive = (card: Card, fetter: number): boolean =>
  !IsActivableFettersActived(card, fetter) && areOwned(fetter);

/** Whether the player can activate a bond of the card. */
export function CanActiveFetter(cardId: number): boolean {
  const active = APP.DATA.CardBag.Get(cardId)?.activedFetters ?? [];
  const fetters = CharacterConfig.Get(cardId)?.ActivableFetters ?? [];
  return fetters.some((fetter) => !active.includes(fetter) && areOwned(fetter));
}

/** Whether the item is a card, or pieces of a card, that the player has never had and a bond of the line-up needs. */
export function IsAllowToUnlockedLink(itemId: number): boolean {
  const { MajorType, MinorType, ItemEffect } = ItemConfig.Get(itemId) ?? new ItemConfig();
  const isPiece = MinorType === ItemMinorType.Piece_Card;
  if (MajorType !== ItemMajorType.Card && !isPiece) return false;
  const cardId = isPiece ? ItemEffect : itemId;
  if (APP.DATA.CollectionBag.IsHave(cardId)) return false;
  return lineUp().some((card) =>
    card.cfg.ActivableFetters.some(
      (fetter) =>
        ActivableFetterConfig.Get(fetter)?.Targets.includes(cardId) &&
        !IsActivableFettersActived(card, fetter),
    ),
  );
}
