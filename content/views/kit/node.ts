import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { type Table, tableOf } from '../../table.ts';
import { asset, type Components, component, type Settings } from './component.ts';
import type { Arrange, ViewNode } from './view-node.ts';

/** Place, size and look of a node, and further components on it. */
export type Place = Omit<ViewNode, 'name' | 'children' | 'components' | 'arrange'> & {
  with?: readonly ComponentData[];
};

export function node(name: string, place: Place = {}, children: ViewNode[] = []): ViewNode {
  const { with: components = [], ...rest } = place;
  const view: ViewNode = { name, ...rest };
  if (components.length) view.components = [...components];
  if (children.length) view.children = children;
  return view;
}

type Standing = Place & Omit<Arrange, 'kind' | 'columns'>;

const standing =
  (kind: Arrange['kind']) =>
  (name: string, place: Standing & { columns?: number }, children: ViewNode[]): ViewNode => {
    const { gap, across, down, padding, columns, ...rest } = place;
    return { ...node(name, rest, children), arrange: { kind, gap, across, down, padding, columns } };
  };

/** Children without a place stand side by side, in the middle. */
export const row: (name: string, place: Standing, children: ViewNode[]) => ViewNode = standing('row');
/** … below each other. */
export const column: (name: string, place: Standing, children: ViewNode[]) => ViewNode = standing('column');
export const grid: (name: string, place: Standing & { columns: number }, children: ViewNode[]) => ViewNode =
  standing('grid');

/** Splits what a caller gave into the node's part and the settings of the component on it. */
export function withComponent<Name extends keyof Components>(
  name: string,
  type: Name,
  place: Place,
  settings: Settings<Components[Name]>,
  children?: ViewNode[],
): ViewNode {
  return node(name, { ...place, with: [component(type, settings), ...(place.with ?? [])] }, children);
}

export type PictureMode = 'simple' | 'sliced' | 'tiled' | 'bar' | 'column' | 'radial';

/** A picture by its address; its own size unless another is given. */
export function sprite(
  name: string,
  picture: string | null,
  place: Place & Omit<Settings<Components['Sprite']>, 'picture'> = {},
  children?: ViewNode[],
): ViewNode {
  const { mode, takesPictureSize, isPlain, color, isGrey, share, enabled, ...rest } = place;
  const settings = { mode, takesPictureSize, isPlain, color, isGrey, share, enabled };
  return withComponent(
    name,
    'Sprite',
    rest,
    picture ? { picture: asset(picture), ...settings } : settings,
    children,
  );
}

/** Views of one bundle by path. A root takes the path's last part as its name. */
export function views<Path extends string>(
  bundle: string,
  roots: Readonly<Record<Path, ViewNode>>,
): Table<Path> {
  for (const [path, root] of Object.entries<ViewNode>(roots)) root.name ||= path.split('/').pop()!;
  return tableOf(bundle, 'prefab', roots);
}
