import { SystemConfig, settingOf } from '../../config/legacy/SystemConfig.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ExclusiveConfig, ExclusiveCostConfig } from '../tables/goods.ts';
import { type Amount, sideBySide } from './goods.ts';

type Core = Pick<InstanceType<typeof ExclusiveConfig>, 'IsRareUp'>;

/** The level at which a core turns red; most never do. */
export const redLevel = ({ IsRareUp }: Core): number =>
  IsRareUp === 1 ? settingOf('GirlWeaponGetRed') : Number.POSITIVE_INFINITY;

export const isRed = ({ cfg, level }: { cfg: Core; level: number }): boolean => level >= redLevel(cfg);

/** The highest level of a core. While such can turn red, those that will go on growing until then. */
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

/** Of a list in which keys and values take turns. */
const valueFor = (pairs: readonly number[], key = 0): number =>
  pairs.find((_, i) => i % 2 === 1 && pairs[i - 1] === key) ?? 0;

/** The item that stands in for a missing copy of a core of this rarity; 0 for none. */
export const spareFor = (rarity: number): number =>
  valueFor(SystemConfig.Get('OmnipotentExclusive') ?? [], rarity);

/** From a level to the next. */
export function coreCosts(coreId: number, level: number): Amount[] {
  const row = ExclusiveCostConfig.Get(ExclusiveConfig.Get(coreId)?.Rare ?? 0, level);
  return sideBySide(row?.NeedItems, row?.NeedCnts);
}

/** All that a core has eaten so far. */
export const eatenByCore = (coreId: number, level: number): Amount[] =>
  Array.from({ length: level }, (_, i) => coreCosts(coreId, i)).flat();

/** Copies of itself among them. */
export const copiesIn = (eaten: readonly Amount[]): number =>
  eaten.reduce((sum, [item, count]) => sum + (item === ItemIDEnum.Same_Exclusive ? count : 0), 0);
