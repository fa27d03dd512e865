import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { CONFIG } from '../../core/config.ts';
import { textOf } from './texts.ts';

/** Nothing for an item that no table knows. */
export function GetItemName(itemId: number): string {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  const name = item ? textOf(item.name) : '';
  return CONFIG.DEBUG ? `${name}(${itemId})` : name;
}

export function GetItemDes(itemId: number): string {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  return item ? textOf(item.desc) : '';
}
