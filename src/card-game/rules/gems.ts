import { SystemConfig, settingOf } from '../../config/legacy/SystemConfig.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { GemConfig, GemFeatureConfig, GemLevelCostConfig, ItemConfig } from '../tables/goods.ts';
import { type Amount, sideBySide } from './goods.ts';

export interface GrownGem {
  baseID: number;
  level: number;
  /** Within its level. */
  exp: number;
}

const decayed = (experience: number, parameter: string): number =>
  Math.floor((experience * settingOf(parameter)) / 1000);

const levelsOf = (gem: number) =>
  Object.values(GemLevelCostConfig.data?.[GemConfig.Get(gem)?.LevelCostQ ?? 0] ?? {}).filter(
    ({ ExpCost }) => ExpCost > 0,
  );

/** All that a gem has ever been fed. */
export const experienceIn = ({ baseID, level, exp }: GrownGem): number =>
  levelsOf(baseID)
    .filter((row) => row.Level < level)
    .reduce((sum, { ExpCost }) => sum + ExpCost, exp);

/** As food for another one: some of what it has eaten is lost. */
export const foodIn = (gem: GrownGem): number =>
  (GemConfig.Get(gem.baseID)?.Exp ?? 0) + decayed(experienceIn(gem), 'GemLevelUpperDecay');

/** What it still takes to the last level. */
export const experienceLeft = (gem: GrownGem): number =>
  levelsOf(gem.baseID).reduce((sum, { ExpCost }) => sum + ExpCost, 0) - experienceIn(gem);

/** What is too much for the last level is lost. */
export function fed({ baseID, level, exp }: GrownGem, gained: number): { level: number; exp: number } {
  let left = exp + gained;
  for (const row of levelsOf(baseID).filter((each) => each.Level >= level)) {
    if (left < row.ExpCost) return { level: row.Level, exp: left };
    left -= row.ExpCost;
    level = row.Level + 1;
  }
  return { level, exp: 0 };
}

/** Experience has its price, by the level at which the gem gets it. */
export function feedingCosts({ baseID, level }: GrownGem, gained: number): Amount[] {
  const row = GemLevelCostConfig.Get(GemConfig.Get(baseID)?.LevelCostQ ?? 0, level);
  return sideBySide(row?.CostItem, row?.CostNum, gained);
}

/** Experience items that come out of a gem when it is broken down, the largest that fit first. */
export function experienceItemsIn(gem: GrownGem): Amount[] {
  let left = decayed(experienceIn(gem), 'GemLevelResolveDecay');
  return (SystemConfig.Get('GemExpItem') ?? []).flatMap((item) => {
    const worth = ItemConfig.Get(item)?.ItemEffect;
    const count = worth ? Math.floor(left / worth) : 0;
    left -= count * (worth ?? 0);
    return count ? [[item, count] as const] : [];
  });
}

// --- Made anew

/** So many that are alike make a better one. */
export const GEMS_IN_ONE = 3;

/** The next better gem of a kind; nothing after the best. */
export function betterGem(gem: number): InstanceType<typeof GemConfig> | undefined {
  const { GemTile, GemRare } = GemConfig.Get(gem) ?? new GemConfig();
  return GemConfig.rows().find((row) => row.GemTile === GemTile && row.GemRare === GemRare + 1);
}

/** Of one drawing of a gem's entries. */
const COINS = 1000;

/** What it costs to draw a gem's entries anew: better gems cost more, and so does each entry that is kept. */
export const redrawCosts = (gem: number, kept: number): Amount[] => [
  [ItemIDEnum.Coin, COINS * (GemConfig.Get(gem)?.GemRare ?? 1) * (1 + kept)],
];

/** How brightly a card shines that wears this feature gem; 0 for not at all. */
export function brightLevel(feature = 0): number {
  const quality = GemFeatureConfig.Get(feature)?.FeatureQuality ?? 0;
  return (SystemConfig.Get('ExGemBrightenCond') ?? []).findLastIndex((least) => quality >= least) + 1;
}

/** How a card's slots open: by the level of its core, and by a condition. The feature gem's has no place. */
export function slotOpening(place?: number): { level: number; condition: [number, number, number] } {
  const [levels, conditions] = (
    place === undefined
      ? ['GemSpecialOpenExCond', 'GemSpecialOpenCond']
      : ['GemBaseOpenExCond', 'GemBaseOpenCond']
  ).map((name) => SystemConfig.Get(name) ?? []);
  const first = 3 * (place ?? 0);
  return {
    level: levels![place ?? 0] ?? Number.POSITIVE_INFINITY,
    condition: conditions!.slice(first, first + 3) as [number, number, number],
  };
}
