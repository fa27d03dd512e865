import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import type { Amount } from './goods.ts';

interface Price {
  CostType: number;
  CostCnt: number;
}

/**
 * The player's experience for the stamina that a victory costs: `PhysicalAddEXP` in
 * `content/card-game/tables/parameters.ts` for each point. Stages with other prices give none.
 */
export const experienceOf = ({ CostType, CostCnt }: Price): Amount => [
  ItemIDEnum.UserExp,
  CostType === ItemIDEnum.Stamina ? settingOf('PhysicalAddEXP') * CostCnt : 0,
];

/** The price of new attempts at a stage after `used` resets today. From the end of the list on, it stays the same. */
export function resetPrice(used: number): Amount {
  const prices = SystemConfig.Get('MainChapterResetCostNum') ?? [];
  return [settingOf('MainChapterResetCostType'), prices[Math.min(used + 1, prices.length - 1)] ?? 0];
}
