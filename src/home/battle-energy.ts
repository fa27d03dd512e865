import { APP, ItemIDEnum, ResTablesConfig } from '../ui/index.ts';

/** What a battle of the main line costs, and a sweep. */
export const energyOfBattle = (): number => Number.parseInt(ResTablesConfig.Ins.getTableParaById(120014), 10);

export const canPayBattle = (): boolean => APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER) >= energyOfBattle();
