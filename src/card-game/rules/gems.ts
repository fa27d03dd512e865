import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { GemConfig, GemFeatureConfig, GemLevelCostConfig, ItemConfig } from '../tables/goods.ts';
import { type Amount, amountsOf } from './goods.ts';

// Levels, colours and recipes of gems. Experience and prices are in `content/card-game/tables/gems.ts`, the shares that
// broken-down and eaten gems give (`GemLevelResolveDecay`, `GemLevelUpperDecay`) and what opens slots in
// `parameters.ts`. There are no daily limits.

export interface GrownGem {
  baseID: number;
  level: number;
  /** Experience since its last level. */
  exp: number;
}

const decayed = (experience: number, parameter: string): number =>
  Math.floor((experience * settingOf(parameter)) / 1000);

const levelsOf = (gem: number) =>
  Object.values(GemLevelCostConfig.data?.[GemConfig.Get(gem)?.LevelCostQ ?? 0] ?? {}).filter(
    ({ ExpCost }) => ExpCost > 0,
  );

/** All experience that was ever fed to a gem. */
export const experienceIn = ({ baseID, level, exp }: GrownGem): number =>
  levelsOf(baseID)
    .filter((row) => row.Level < level)
    .reduce((sum, { ExpCost }) => sum + ExpCost, exp);

/** The experience that a gem gives when another one eats it: its own worth, and a part of what it was fed. */
export const experienceAsFood = (gem: GrownGem): number =>
  (GemConfig.Get(gem.baseID)?.Exp ?? 0) + decayed(experienceIn(gem), 'GemLevelUpperDecay');

/** The experience that a gem still needs for its last level. */
export const experienceLeft = (gem: GrownGem): number =>
  levelsOf(gem.baseID).reduce((sum, { ExpCost }) => sum + ExpCost, 0) - experienceIn(gem);

/** A gem's level and experience after feeding. What exceeds the last level is lost. */
export function feedGem({ baseID, level, exp }: GrownGem, gained: number): { level: number; exp: number } {
  let left = exp + gained;
  for (const row of levelsOf(baseID).filter((each) => each.Level >= level)) {
    if (left < row.ExpCost) return { level: row.Level, exp: left };
    left -= row.ExpCost;
    level = row.Level + 1;
  }
  return { level, exp: 0 };
}

/** The price of feeding: it depends on the gem's level and grows with the experience. */
export function feedingCosts({ baseID, level }: GrownGem, gained: number): Amount[] {
  const row = GemLevelCostConfig.Get(GemConfig.Get(baseID)?.LevelCostQ ?? 0, level);
  return amountsOf(row?.CostItem, row?.CostNum, gained);
}

/** The experience items that a broken-down gem returns: a part of what it was fed, in the largest items that fit. */
export function experienceItemsIn(gem: GrownGem): Amount[] {
  let left = decayed(experienceIn(gem), 'GemLevelResolveDecay');
  return (SystemConfig.Get('GemExpItem') ?? []).flatMap((item) => {
    const worth = ItemConfig.Get(item)?.ItemEffect;
    const count = worth ? Math.floor(left / worth) : 0;
    left -= count * (worth ?? 0);
    return count ? [[item, count] as const] : [];
  });
}

// --- Composing and redrawing

/**
 * Number of equal gems that make a better one. It costs nothing else, and the better gem gets the experience of all.
 */
export const GEMS_IN_ONE = 3;

/** The gem of the next rarity; undefined for the best. */
export function betterGem(gem: number): InstanceType<typeof GemConfig> | undefined {
  const { GemTile, GemRare } = GemConfig.Get(gem) ?? new GemConfig();
  return GemConfig.rows().find((row) => row.GemTile === GemTile && row.GemRare === GemRare + 1);
}

/** Coins for redrawing the entries of a gem of the lowest rarity. */
const COINS = 1000;

/** The price of redrawing a gem's entries: it grows with the gem's rarity and with each entry that is kept. */
export const redrawCosts = (gem: number, kept: number): Amount[] => [
  [ItemIDEnum.Coin, COINS * (GemConfig.Get(gem)?.GemRare ?? 1) * (1 + kept)],
];

// --- Plans and slots

interface GemPlan {
  /** Gem ids by slots; 0 for an empty one. */
  gems: readonly number[];
  gemfeature: number;
}

/** The part of a plan that a card can put on. `isOpen` gets the place of a slot, or nothing for the feature gem's. */
export const fittingPlan = ({ gems, gemfeature }: GemPlan, isOpen: (place?: number) => boolean): GemPlan => ({
  gems: gems.map((id, place) => (id && isOpen(place) ? id : 0)),
  gemfeature: gemfeature && isOpen() ? gemfeature : 0,
});

export const gemsIn = ({ gems, gemfeature }: GemPlan): number => [...gems, gemfeature].filter(Boolean).length;

/** How brightly a card with this feature gem glows; 0 for not at all. */
export function brightLevel(feature = 0): number {
  const quality = GemFeatureConfig.Get(feature)?.FeatureQuality ?? 0;
  return (SystemConfig.Get('ExGemBrightenCond') ?? []).findLastIndex((least) => quality >= least) + 1;
}

/** What opens a gem slot: a level of the card's core, and a condition. Leave `place` out for the feature gem's slot. */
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
