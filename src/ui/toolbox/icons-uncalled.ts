import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Node } from '../../engine/node/node.ts';
import { itemIcon, splitPath } from './icons.ts';

/** A new node that shows the icon once it has loaded. */
export function GetItemIcon(itemId: number): Node | null {
  const item = ResTablesConfig.Ins.getItemData(itemId);
  return item ? resourceManager.loadSprite(...splitPath(itemIcon(item))) : null;
}
