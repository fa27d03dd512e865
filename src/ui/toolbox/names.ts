import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';

/** Nothing for an item that no table knows. */
export function GetItemName(itemId: number): string {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  const name = item ? APP.moreLanguageMgr.getMoreStr(item.name) : '';
  return CONFIG.DEBUG ? `${name}(${itemId})` : name;
}

export function GetItemDes(itemId: number): string {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  return item ? APP.moreLanguageMgr.getMoreStr(item.desc) : '';
}
