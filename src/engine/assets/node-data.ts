/** A node as stored in a view file. Omitted fields have the default of a new node. */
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

/**
 * Registered name and properties of a component. Each `AssetRef` and `NodeRef` is replaced by its target on loading.
 */
export type ComponentData = [name: string, properties?: Record<string, unknown>];

/** Refers to an asset by its address, for example "common:btn/yellow". */
export interface AssetRef {
  asset: string;
}

/** Refers to a node by its path from the component's own node ("" for that node itself), or to a component on it. */
export interface NodeRef {
  node: string;
  component?: string;
}
