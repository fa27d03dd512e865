import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { CONFIG } from '../../core/config.ts';
import { textOf } from './texts.ts';

/** The name of an item, or an empty text for an unknown one. In debug mode the id follows. */
export function GetItemName(itemId: number): string {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  const name = item ? textOf(item.name) : '';
  return CONFIG.DEBUG ? `${name}(${itemId})` : name;
}

export function GetItemDes(itemId: number): string {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  return item ? textOf(item.desc) : '';
}
