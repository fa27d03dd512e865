import { APP } from '../../ground/app.ts';
import { costsOf } from '../../rules/costs.ts';
import { levelCap } from '../../rules/levels.ts';
import { CharacterAwakeCostConfig, CharacterConfig } from '../../tables/cards.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import type { Card } from './card.ts';
import { IsCardCanAdvanceTalent, OnBatchCardLevelChange } from './helper/growing.ts';

// What waits to be done with cards: the signs of those in the line-up, and of pieces that make somebody new.

const isLent = ({ id }: Card) => APP.DATA.Resonance.isPositionGirl(id);

/** The player has food enough for its next level. */
export const canLevelUp = (card: Card): boolean => !isLent(card) && OnBatchCardLevelChange(card, 1)[0] > 0;

/** It has eaten enough, and all is there that wakes it up. */
export function canAwake(card: Card): boolean {
  const { Rarity } = card.cfg;
  const row = CharacterAwakeCostConfig.Get(Rarity, card.awakeLevel);
  if (!row?.NeedLevel || isLent(card) || card.level < levelCap(Rarity, card.awakeLevel)) return false;
  return (
    APP.DATA.Player.level >= row.NeedUserLevel &&
    costsOf(card.id, row.CostItems, row.CostItemCnts).every(
      // Other cards are the player's to choose
      ([item, need]) => item === ItemIDEnum.Same_RaceAndRareGirl || APP.DATA.ItemBag.GetCount(item) >= need,
    )
  );
}

export const canLearn = (card: Card): boolean => card.awakeLevel > 0 && IsCardCanAdvanceTalent(card);

/** Pieces are together of somebody whom the player doesn't have. */
export const canMakeSomebody = (): boolean =>
  CharacterConfig.rows().some(({ Chip }) => APP.Helper.BagHelper.IsPieceNumCansynthesis(Chip));

export const hasCardNews = (): boolean =>
  APP.DATA.Team.lineup.some((card) => card && (canAwake(card) || canLearn(card))) || canMakeSomebody();
