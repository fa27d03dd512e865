import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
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

/** All goods that a card's levels, stars and raised rarity have cost. Pieces of other cards are lost. */
export function spentOnCard({ id, level, exp, awake, limitlevel }: Grown): Amount[] {
  const { Rarity = 0 } = CharacterConfig.Get(id) ?? {};
  const eaten = Array.from({ length: level - 1 }, (_, i) => experienceFor(Rarity, i + 1));
  const stars = Array.from({ length: awake }, (_, star) => nextAwakening(id, star)?.costs ?? []);
  const raised = Array.from({ length: limitlevel }, (_, times) => rareUpCosts(id, awake, times) ?? []);
  const paid = [...stars, ...raised].flat().filter(([item]) => item !== ItemIDEnum.Same_RaceAndRareGirl);
  return mergeAmounts([...asFood(eaten.reduce((sum, need) => sum + need, exp)), ...paid]);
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
