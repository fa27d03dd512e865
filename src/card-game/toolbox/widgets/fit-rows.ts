import type { List } from '../../../engine/controls/list.ts';

interface Rows {
  readonly list: List;
  readonly rowHeight: number;
}

/** A list as high as what is in it, up to so many rows: a pop-up that has no height of its own follows. */
export function fitRows({ list, rowHeight }: Rows, count: number, most: number): void {
  list.node.active = count > 0;
  list.node.height = Math.min(most, Math.ceil(count / list.columns)) * rowHeight - list.spacingY;
}
