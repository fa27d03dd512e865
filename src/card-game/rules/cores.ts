import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ExclusiveConfig, ExclusiveCostConfig } from '../tables/goods.ts';
import { type Amount, amountsOf } from './goods.ts';

// Levels and prices of cores: `ExclusiveCostConfig` in `content/card-game/tables/cores.ts`; the highest levels are
// `ExclusiveLevelLimit` and `GirlWeaponGetRed` in `parameters.ts`. There is no daily limit. What a core returns:
// `salvage.ts`.

type Core = Pick<InstanceType<typeof ExclusiveConfig>, 'IsRareUp'>;

/** The level at which a core turns red. Only some cores can. */
export const redLevel = ({ IsRareUp }: Core): number =>
  IsRareUp === 1 ? settingOf('GirlWeaponGetRed') : Number.POSITIVE_INFINITY;

export const isRed = ({ cfg, level }: { cfg: Core; level: number }): boolean => level >= redLevel(cfg);

/**
 * The highest level of a core. `canTurnRed` tells whether red cores are open: then those that can turn red grow up to
 * that level.
 */
export function coreCap(
  coreId: number,
  canTurnRed: boolean,
  rarity = ExclusiveConfig.Get(coreId)?.Rare,
): number {
  const core = ExclusiveConfig.Get(coreId);
  if (canTurnRed && core?.CharactorID && core.IsRareUp) return redLevel(core);
  const limits = SystemConfig.Get(canTurnRed ? 'ExclusiveLevelLimit' : 'ExclusiveLevelLimitNomeet') ?? [];
  return valueFor(limits, rarity);
}

/** Finds the value for a key in a list of alternating keys and values. */
const valueFor = (pairs: readonly number[], key = 0): number =>
  pairs.find((_, i) => i % 2 === 1 && pairs[i - 1] === key) ?? 0;

/** The item that replaces a missing copy of a core of this rarity; 0 for none. */
export const substituteFor = (rarity: number): number =>
  valueFor(SystemConfig.Get('OmnipotentExclusive') ?? [], rarity);

/** The price of a core's next level. */
export function coreCosts(coreId: number, level: number): Amount[] {
  const row = ExclusiveCostConfig.Get(ExclusiveConfig.Get(coreId)?.Rare ?? 0, level);
  return amountsOf(row?.NeedItems, row?.NeedCnts);
}

/** All items that a core has used up for its levels. */
export const spentOnCore = (coreId: number, level: number): Amount[] =>
  Array.from({ length: level }, (_, i) => coreCosts(coreId, i)).flat();

/** The number of copies of the core itself among them. */
export const copiesIn = (eaten: readonly Amount[]): number =>
  eaten.reduce((sum, [item, count]) => sum + (item === ItemIDEnum.Same_Exclusive ? count : 0), 0);
