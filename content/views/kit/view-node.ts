import type { NodeData } from '../../../src/engine/assets/node-data.ts';

/**
 * A node as a view declares it. The build adds what is missing (`tools/content/place-children.ts`): the size of its
 * picture or text, and the position that `arrange` of its parent gives it.
 */
export interface ViewNode extends NodeData {
  children?: ViewNode[];
  /** Positions the children that have neither `x` nor `y` nor `hold`. */
  arrange?: Arrange;
}

export interface Arrange {
  kind: 'row' | 'column' | 'grid';
  /** Distance between neighbouring children. */
  gap?: number;
  /** Only for a grid: children per line. */
  columns?: number;
  /** Alignment of the children in the node's box. Centred by default. */
  across?: 'left' | 'right';
  down?: 'top' | 'bottom';
  /** Free space along the edges: one number, or [left and right, top and bottom]. */
  padding?: number | readonly [across: number, down: number];
}
