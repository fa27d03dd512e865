import { APP, ItemIDEnum, parameter } from '../ui/index.ts';

/** What a battle of the main line costs, and a sweep. */
export const energyOfBattle = (): number => parameter(120014);

export const canPayBattle = (): boolean => APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER) >= energyOfBattle();
