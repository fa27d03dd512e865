import { APP, ItemIDEnum, Parameter, parameter } from '../ui/index.ts';

/**
 * Energy for a battle on the main stages, or for a sweep. Recovery and the cap are decided in
 * `server/features/energy.ts`.
 */
export const energyOfBattle = (): number => parameter(Parameter.BattleEnergy);

export const canPayBattle = (): boolean => APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER) >= energyOfBattle();
