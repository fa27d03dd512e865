import { SystemConfig } from '../../config/legacy/system-config.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ItemConfig } from '../tables/goods.ts';
import type { CardRecord } from '../wire/records.ts';
import { type Amount, mergeAmounts } from './goods.ts';
import { experienceFor, nextAwakening, rareUpCosts } from './levels.ts';

/**
 * Price of a card's rebirth, without a limit: it is at level 1 again, and returns what its levels, stars and raised
 * rarity have cost. Talents, heart, love and gear stay.
 */
export const REBIRTH_PRICE: Amount = [ItemIDEnum.Gem, 50];

type Grown = Pick<CardRecord, 'id' | 'level' | 'exp' | 'awake' | 'limitlevel'>;

/** The goods that a rebirth returns: what the card's levels, stars and raised rarity have cost. */
export function spentOnCard(card: Grown): Amount[] {
  const { Rarity = 0 } = CharacterConfig.Get(card.id) ?? {};
  const eaten = Array.from({ length: card.level - 1 }, (_, i) => experienceFor(Rarity, i + 1));
  const food = asFood(eaten.reduce((sum, need) => sum + need, card.exp));
  return mergeAmounts([...food, ...paidFor(card).filter((cost) => !isSacrifice(cost))]);
}

/** Number of pieces of other cards that its last stars have cost. A rebirth doesn't return them. */
export const sacrificedFor = (card: Grown): number =>
  paidFor(card)
    .filter(isSacrifice)
    .reduce((sum, [, count]) => sum + count, 0);

const isSacrifice = ([item]: Amount) => item === ItemIDEnum.Same_RaceAndRareGirl;

/** The prices of a card's stars and raised rarity. */
function paidFor({ id, awake, limitlevel }: Grown): Amount[] {
  const stars = Array.from({ length: awake }, (_, star) => nextAwakening(id, star)?.costs ?? []);
  const raised = Array.from({ length: limitlevel }, (_, times) => rareUpCosts(id, awake, times) ?? []);
  return [...stars, ...raised].flat();
}

/** Experience as food, the most nourishing first. A rest that is too small for any is lost. */
function asFood(experience: number): Amount[] {
  const food = (SystemConfig.Get('UpCardLvItems') ?? []).map((id) => ItemConfig.Get(id)!);
  let left = experience;
  return food
    .sort((a, b) => b.ItemEffect - a.ItemEffect)
    .flatMap(({ ID, ItemEffect }): Amount[] => {
      const count = Math.floor(left / ItemEffect);
      left -= count * ItemEffect;
      return count ? [[ID, count]] : [];
    });
}
