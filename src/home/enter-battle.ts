import { APP, EventManager, EventType, ItemIDEnum, ResTablesConfig } from '../ui/index.ts';

/** What a battle of the main line costs, and a sweep. */
export const energyOfBattle = (): number => Number.parseInt(ResTablesConfig.Ins.getTableParaById(120014), 10);

export const canPayBattle = (): boolean => APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER) >= energyOfBattle();

/** Leaves for the battle of a stage; the bottom bar makes room for it. */
export function enterBattle(stageId: number): void {
  APP.BIZ.Active('BIZBattle', stageId);
  EventManager.TriggerListener(EventType.OnEnterBattle, stageId);
}
