import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { type AssetTable, assetTable } from '../../asset-table.ts';
import { asset, type Components, component, type Settings } from './component.ts';
import type { Arrange, ViewNode } from './view-node.ts';

/** Where a node stands, how large it is, and what else it carries. */
export interface Place extends Omit<ViewNode, 'name' | 'children' | 'components' | 'arrange'> {
  /** Distances at which it is held inside its parent's edges, whatever the screen: `{ top: 20, right: 0 }`. */
  hold?: Settings<'Widget'>;
  /** Further components. */
  with?: readonly ComponentData[];
}

const PLACE = [
  ...['x', 'y', 'width', 'height', 'anchorX', 'anchorY', 'scaleX', 'scaleY', 'angle', 'opacity', 'active'],
  ...['hold', 'with'],
];

export function node(name: string, place: Place = {}, children: ViewNode[] = []): ViewNode {
  const { with: more = [], hold, ...rest } = place;
  const view: ViewNode = { name, ...rest };
  const components = hold ? [...more, component('Widget', hold)] : more;
  if (components.length) view.components = [...components];
  if (children.length) view.children = children;
  return view;
}

export type Options<Name extends keyof Components> = Place & Settings<Name>;

/** A node with a component: the options hold the settings of both. */
export function nodeWith<Name extends keyof Components>(
  name: string,
  type: Name,
  options: Options<Name>,
  children?: ViewNode[],
): ViewNode {
  const place: Record<string, unknown> = {};
  const settings: Record<string, unknown> = {};
  for (const [key, value] of Object.entries(options)) {
    if (value !== undefined) (PLACE.includes(key) ? place : settings)[key] = value;
  }
  const { with: more = [], ...rest } = place as Place;
  return node(name, { ...rest, with: [component(type, settings as Settings<Name>), ...more] }, children);
}

/** A picture by its address, in its own size unless another is given; without one, code will set it. */
export function sprite(
  name: string,
  picture: string | null,
  options: Omit<Options<'Sprite'>, 'picture'> = {},
  children?: ViewNode[],
): ViewNode {
  const settings = picture ? { picture: asset(picture), ...options } : options;
  return nodeWith(name, 'Sprite', settings as Options<'Sprite'>, children);
}

/** A picture stretched to a size; its borders keep theirs. */
export function panel(
  name: string,
  picture: string,
  options: Omit<Options<'Sprite'>, 'picture' | 'mode'> = {},
  children?: ViewNode[],
): ViewNode {
  return sprite(name, picture, { mode: 'sliced', ...options }, children);
}

type Arrangement = Place & Omit<Arrange, 'kind' | 'columns'>;

function arranged(
  name: string,
  kind: Arrange['kind'],
  options: Arrangement & { columns?: number },
  children: ViewNode[],
): ViewNode {
  const { gap, across, down, padding, columns, ...place } = options;
  return { ...node(name, place, children), arrange: { kind, gap, across, down, padding, columns } };
}

/** Children that say no place of their own stand side by side. For those that code adds, see `layout`. */
export function row(name: string, options: Arrangement, children: ViewNode[]): ViewNode {
  return arranged(name, 'row', options, children);
}

export function column(name: string, options: Arrangement, children: ViewNode[]): ViewNode {
  return arranged(name, 'column', options, children);
}

export function grid(
  name: string,
  options: Arrangement & { columns: number },
  children: ViewNode[],
): ViewNode {
  return arranged(name, 'grid', options, children);
}

/** The same while the game runs: for children that come, go and change their size. */
export function layout(name: string, options: Options<'Layout'>, children?: ViewNode[]): ViewNode {
  return nodeWith(name, 'Layout', options, children);
}

/** A node as large as its parent, whatever the screen. */
export const FILL = { left: 0, right: 0, top: 0, bottom: 0 } as const satisfies Settings<'Widget'>;
/** The place of what covers all of the screen. */
export const COVER = { width: 750, height: 1334, hold: FILL };

/** The place of what keeps clear of notches and round corners; something else must cover those. */
export const SAFE = { width: 750, height: 1334, with: [component('UIAdapter')] };

/** The root of a view that fills its layer. */
export function screen(children: ViewNode[], place: Place = {}): ViewNode {
  return node('', { ...COVER, ...place }, children);
}

/** Views of one bundle by path. A root without a name takes the path's last part. */
export function views(bundle: string, roots: Readonly<Record<string, ViewNode>>): AssetTable {
  for (const [path, root] of Object.entries(roots)) root.name ||= path.split('/').pop()!;
  return assetTable(bundle, 'prefab', roots);
}
