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

/** A cell for pieces of cards. */
interface PieceUnit extends ItemUnit {
  ShowTag?(): void;
  ShowRace?(race?: number | null): void;
}

/** The same for pieces. With `withTags` the cells also show their tag and the card's race. */
export function CommonPieceItemLoopScroller(
  scroll: ScrollView | null,
  units: readonly PieceUnit[],
  count: number,
  withTags = false,
  race: number | null = null,
): void {
  CommonItemLoopScroller(scroll, units, count);
  for (const unit of withTags && scroll?.content ? units.slice(0, count) : []) {
    unit.ShowTag?.();
    unit.ShowRace?.(race);
  }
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
