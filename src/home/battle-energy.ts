import { APP, ItemIDEnum, Parameter, parameter } from '../ui/index.ts';

/** Energy for a battle on the main stages, or for a sweep. */
export const energyOfBattle = (): number => parameter(Parameter.BattleEnergy);

export const canPayBattle = (): boolean => APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER) >= energyOfBattle();
