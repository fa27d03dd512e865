import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { ScrollView } from '../../engine/controls/scroll-view.ts';
import type { Layout } from '../../engine/layout/layout.ts';
import type { Node } from '../../engine/node/node.ts';
import type { UIViewBase } from '../view/ui-view-base.ts';
import { ItemUnit } from '../widgets/item-unit.ts';
import { RoleHead } from '../widgets/role-head.ts';
import type { UIAssets } from '../widgets/ui-assets.ts';

const newCell = () => resourceManager.resPrefabCommon.getUINodePieceItem()!;

export const GetNewItemUnit = (): ItemUnit => new ItemUnit();

/** A new item cell in a node. */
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

/** Shows what a unit has been given, in a new cell or in the given one. */
export function ShowItemInRoot(parent: Node, unit: ItemUnit, cell?: Node | null): Node {
  return place(parent, unit, cell ?? newCell());
}

/** The same in a layout, which makes room for the cell at once. */
export function ShowItemInLayout(
  layout: Layout | null,
  unit: ItemUnit,
  cell?: Node | null,
  isHidden = false,
  scale = 1,
): Node {
  const node = cell ?? newCell();
  if (scale !== 1) node.setScale(scale);
  place(layout?.node, unit, node, !isHidden);
  layout?.updateLayout();
  return node;
}

function place(parent: Node | undefined, unit: ItemUnit, cell: Node, isShown = true): Node {
  cell.active = isShown;
  unit.BindTrans(cell);
  parent?.addChild(cell);
  return cell;
}

/** Cells for the first units, in place of what the scroll view held. Hundreds belong in a list. */
export function CommonItemLoopScroller(
  scroll: ScrollView | null,
  units: readonly ItemUnit[],
  count: number,
  scale = 1,
): void {
  const content = scroll?.content;
  if (!content) return;
  content.destroyAllChildren();
  content.removeAllChildren();
  for (const unit of units.slice(0, count)) ShowItemInRoot(content, unit).setScale(scale);
}

/** The player's holdings of these items in a node of the view, which takes them along when it closes. */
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

/** A player's head in a node. `level` and `onClick` as `RoleHead` takes them. */
export function InsertHead(
  parent: Node,
  headId?: number,
  frameId?: number,
  level?: number | null,
  onClick?: (() => void) | null,
): RoleHead {
  const head = new RoleHead();
  head.BindTrans(parent, headId, frameId, level, onClick);
  return head;
}
