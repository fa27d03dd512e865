import { clone } from '../../engine/assets/instantiate.ts';
import type { ScrollView } from '../../engine/controls/scroll-view.ts';
import type { Node } from '../../engine/node/node.ts';

/**
 * Fills a scroll view with copies of a template, replacing its content. For long lists use `rows`, which reuses its
 * cells.
 */
export function fillCellsLoopScroll(
  scroll: ScrollView,
  count: number,
  template: Node,
  fill: (index: number, cell: Node) => void,
  active = true,
): void {
  const { content } = scroll;
  content?.destroyAllChildren();
  content?.removeAllChildren();
  for (let index = 0; index < count; index++) {
    const cell = clone(template);
    cell.active = active;
    cell.setPosition(0, 0);
    content?.addChild(cell);
    fill(index, cell);
  }
}
