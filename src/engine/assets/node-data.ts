/** A node as a view file holds it; what is left out has the value of a new node. */
export interface NodeData {
  name: string;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  anchorX?: number;
  anchorY?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  opacity?: number;
  active?: boolean;
  components?: ComponentData[];
  children?: NodeData[];
}

/** The registered name, and its properties. An `AssetRef` or a `NodeRef` in them stands for what it names. */
export type ComponentData = [name: string, properties?: Record<string, unknown>];

/** "bundle:path", for example "common:btn/yellow". */
export interface AssetRef {
  asset: string;
}

/** A node by its path from the component's own node ("" is that node itself), or a component on it. */
export interface NodeRef {
  node: string;
  component?: string;
}
