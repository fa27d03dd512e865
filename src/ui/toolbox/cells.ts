import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Node } from '../../engine/node/node.ts';
import type { UIViewBase } from '../view/ui-view-base.ts';
import { ItemUnit } from '../widgets/item-unit.ts';
import type { UIAssets } from '../widgets/ui-assets.ts';

/** Adds an item cell to a node. */
export function ShowItem(
  parent: Node,
  itemId: number,
  count?: number,
  onClick?: ((itemId: number) => void) | null,
): ItemUnit {
  const unit = new ItemUnit();
  unit.SetData(itemId, count, onClick);
  ShowItemInRoot(parent, unit);
  return unit;
}

/** Shows an item unit in a new cell, or in the given one. */
export function ShowItemInRoot(parent: Node | undefined, unit: ItemUnit, cell?: Node | null): Node {
  const node = cell ?? resourceManager.resPrefabCommon.getUINodePieceItem()!;
  node.active = true;
  unit.BindTrans(node);
  parent?.addChild(node);
  return node;
}

/** The currencies of most screens, in the order of all screens. */
export const CURRENCIES: readonly number[] = [ItemIDEnum.DIAMOND, ItemIDEnum.COIN, ItemIDEnum.POWER];

/**
 * Adds a bar with the player's amounts of these items to a view. It closes with the view. `parent` is the view's
 * `currencyBar`.
 */
export function ShowAssets(
  view: UIViewBase,
  parent: Node,
  itemIds: readonly number[],
  notAutoRefresh = false,
): UIAssets {
  const bar = view.Additive('UIAssets', parent, notAutoRefresh) as UIAssets;
  bar.SetArrayID(itemIds);
  bar.Show();
  return bar;
}
