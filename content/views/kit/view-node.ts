import type { NodeData } from '../../../src/engine/assets/node-data.ts';

/** A node as views write it: what has no place is placed by its parent, what has no size takes its picture's. */
export interface ViewNode extends NodeData {
  children?: ViewNode[];
  /** How the children without a place of their own stand. */
  arrange?: Arrange;
}

export interface Arrange {
  kind: 'row' | 'column' | 'grid';
  gap?: number;
  /** Of a grid. */
  columns?: number;
  /** Where they stand in the node's box; in the middle without these. */
  across?: 'left' | 'right';
  down?: 'top' | 'bottom';
  /** Free space along the edges: a number, or left and right, top and bottom. */
  padding?: number | readonly [across: number, down: number];
}
