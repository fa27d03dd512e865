import type { ScrollView } from '../../engine/controls/scroll-view.ts';
import type { Layout } from '../../engine/layout/layout.ts';
import type { Node } from '../../engine/node/node.ts';
import { ItemUnit } from '../widgets/item-unit.ts';
import { RoleHead } from '../widgets/role-head.ts';
import { ShowItemInRoot } from './cells.ts';

export const GetNewItemUnit = (): ItemUnit => new ItemUnit();

/** Like `ShowItemInRoot`, in a layout, which is updated at once. */
export function ShowItemInLayout(
  layout: Layout | null,
  unit: ItemUnit,
  cell?: Node | null,
  isHidden = false,
  scale = 1,
): Node {
  const node = ShowItemInRoot(layout?.node, unit, cell);
  if (isHidden) node.active = false;
  if (scale !== 1) node.setScale(scale);
  layout?.updateLayout();
  return node;
}

/** Fills a scroll view with cells for the first `count` units. For long lists use `rows`. */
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

/** Adds a player's head to a node. For `level` and `onClick` see `RoleHead`. */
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
