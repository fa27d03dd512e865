import { CharacterConfig, ExchangeScaleConfig, GirlHeartConfig, HeartLevelConfig } from '../tables/cards.ts';
import { GirlFlowType as Asks } from '../tables/enums/cards.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { type Amount, amountsOf } from './goods.ts';

// What the entries of a card's heart need and cost: `content/card-game/tables/bonds.ts`. Only cards from the rarity
// `HeartGirlRareLimit` on have one (`parameters.ts`). There is no daily limit.

/** The facts about a card that its heart's conditions check. */
export interface HeartFacts {
  id: number;
  talent: number;
  love: number;
  /** The core that the card wears. */
  exclusive?: { id: number; level: number };
  /** Levels of the heart's entries. */
  hearts: readonly { key: number; value: number }[];
}

export function isHeartMet(card: HeartFacts, kind: number, first: number, second: number): boolean {
  switch (kind) {
    case Asks.AwakeNum:
      return card.talent >= first;
    case Asks.ExclusiveNum:
      return (
        card.exclusive !== undefined &&
        card.exclusive.id === CharacterConfig.Get(card.id)?.Exclusive &&
        card.exclusive.level >= first
      );
    case Asks.LoveNum:
      return card.love >= first;
    case Asks.GirlFlowNum:
      return (card.hearts.find(({ key }) => key === first)?.value ?? -1) >= second;
    default:
      return false;
  }
}

export const heartConditions = (entry: number): [kind: number, first: number, second: number][] => {
  const { ActiveType = [], ActivePara1 = [], ActivePara2 = [] } = GirlHeartConfig.Get(entry) ?? {};
  return ActiveType.map((kind, i) => [kind, ActivePara1[i]!, ActivePara2[i]!]);
};

/** The highest level of an entry. */
export function maxHeartLevel(entry: number, rare: number): number {
  const levels = Object.values(HeartLevelConfig.data?.[entry] ?? {});
  return Math.max(
    0,
    ...levels.flatMap((byRarity) => {
      const row = byRarity[rare];
      return row && !row.CostItems.length ? row.HeartLevel : [];
    }),
  );
}

export interface HeartStep {
  /** Number of the card's own pieces. */
  pieces: number;
  others: Amount[];
  /**
   * Number of the card's own pieces that replace the missing other items (`ExchangeScaleConfig`). It is rounded down on
   * purpose: up to four missing thank-you cards cost nothing.
   */
  substitutes: number;
  /** Whether none of the other items is missing. */
  hasOthers: boolean;
}

/** The price of an entry's next level; undefined at the top. `held` tells how many of an item the player has. */
export function heartStep(
  entry: number,
  level: number,
  rare: number,
  held: (item: number) => number,
): HeartStep | undefined {
  const row = HeartLevelConfig.Get(entry, level, rare);
  if (!row?.CostItems.length) return undefined;
  const costs = amountsOf(row.CostItems, row.CostItemCnts);
  const isOwn = ([item]: Amount) => item === ItemIDEnum.Same_Card;
  const others = costs.filter((cost) => !isOwn(cost));
  const short = others.filter(([item, count]) => held(item) < count);
  const substitutes = short.reduce((sum, [item, count]) => {
    const worth = ExchangeScaleConfig.Get(item)?.Scale[2] ?? 1;
    return sum + Math.floor((count - held(item)) / worth);
  }, 0);
  return { pieces: costs.findLast(isOwn)?.[1] ?? 0, others, substitutes, hasOthers: !short.length };
}
