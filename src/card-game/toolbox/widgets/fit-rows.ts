import type { List } from '../../../engine/controls/list.ts';

interface Rows {
  readonly list: List;
  readonly rowHeight: number;
}

/** Sets a list's height to its content, up to `most` rows. A pop-up without a height of its own adapts to it. */
export function fitRows({ list, rowHeight }: Rows, count: number, most: number): void {
  list.node.active = count > 0;
  list.node.height = Math.min(most, Math.ceil(count / list.columns)) * rowHeight - list.spacingY;
}
