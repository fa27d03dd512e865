import { season } from '../../server/card-game/draws/season.ts';
import { type Pool, poolOf, sharesOf, type WishRule, wishRuleOf } from '../../src/card-game/rules/draws.ts';
import { LuckDrawConfig, OnlyWeaponConfig } from '../../src/card-game/tables/draws.ts';
import { DrawCardType, DrawType } from '../../src/card-game/tables/enums/cards.ts';

/** How much likelier a wished prize must be, whatever else the player has wished for. */
const LIKELIER = 1.2;

const { card, exclusice: core } = DrawType;
const { ActPool } = DrawCardType;

/** Finds pools in which a wish makes its prize rarer, or hardly likelier. */
export function checkWishes(): string[] {
  const places: (readonly [type: DrawType, kind: number, id: number])[] = [
    ...LuckDrawConfig.rows().map(({ PoolType, GachaID }) => [card, PoolType, GachaID] as const),
    ...OnlyWeaponConfig.rows().map(({ PoolType, GachaID }) => [core, PoolType, GachaID] as const),
    ...season.OnlyDraw.map(({ ID }) => [card, ActPool, ID] as const),
    ...season.OnlyWeapon.map(({ ID }) => [core, ActPool, ID] as const),
  ];
  return places.flatMap(([type, kind, id]) => {
    const pool = poolOf(type, kind, id, season)!;
    const least = leastGain(pool, wishRuleOf(type, kind, pool));
    const name = `Pool ${kind} ${id} of ${type === card ? 'cards' : 'cores'}`;
    return least < LIKELIER ? [`${name}: wishes multiply a chance by ${least.toFixed(2)}`] : [];
  });
}

/** The smallest factor by which a wish multiplies the chance of its prize: that for the most wishes. */
export function leastGain(pool: Pool, { candidates, rare, others }: WishRule): number {
  const gains = pool.kinds.flatMap(({ holds }) => {
    const prizes = pool.prizes.filter(holds);
    const most = prizes[0]?.isRare ? rare : others;
    // Wishes for all prizes of a rank have no effect
    const wishes = candidates
      .filter(holds)
      .slice(0, Math.min(most, prizes.length - 1))
      .map(({ id }) => id);
    return wishes.map((id) => chanceOf(pool, wishes, id) / chanceOf(pool, [], id));
  });
  return Math.min(...gains);
}

function chanceOf(pool: Pool, wishes: readonly number[], id: number): number {
  const { chance, prizes } = sharesOf(pool, wishes).find((share) =>
    share.prizes.some((prize) => prize.id === id),
  )!;
  return chance / prizes.length;
}
