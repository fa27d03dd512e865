import { ResTablesConfig } from '../config/ResTablesConfig.ts';
import { APP } from '../core/app.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';

/** What a battle of the main line costs, and a sweep. */
export const energyOfBattle = (): number => Number.parseInt(ResTablesConfig.Ins.getTableParaById(120014), 10);

export const canPayBattle = (): boolean => APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER) >= energyOfBattle();

/** Leaves for the battle of a stage; the bottom bar makes room for it. */
export function enterBattle(stageId: number): void {
  APP.BIZ.Active('BIZBattle', stageId);
  EventManager.TriggerListener(EventType.OnEnterBattle, stageId);
}
