import type { RowOf, Rows } from './tables/index.ts';

type Stage = RowOf<'battleInfoTable'>;

/**
 * Reward groups (`aid` in `TableReward`) of a battle that ends on `stage`. A defeat pays by the number of cards picked.
 * `passed`: ids of the levels won before, in the abyss.
 */
export function battleRewardGroups(
  stages: Rows<'battleInfoTable'>,
  passed: readonly number[],
  { award, loseAward }: Stage,
  won: boolean,
  picks: number,
): number[] {
  const before = passed.map((id) => stages[id]!.award);
  const last = won ? [award] : loseAward.filter(([least]) => least <= picks).map(([, group]) => group);
  return [...before, ...last];
}
