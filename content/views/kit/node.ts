import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { type AssetTable, assetTable } from '../../asset-table.ts';
import { asset, type Components, component, type Settings } from './component.ts';
import type { Arrange, ViewNode } from './view-node.ts';

/** Position, size and further components of a node. Omitted sizes come from its picture or text. */
export interface Place extends Omit<ViewNode, 'name' | 'children' | 'components' | 'arrange'> {
  /**
   * Fixed distances from the parent's edges, on every screen size: `{ top: 20, right: 0 }`, `{ bottom: '10%' }`. Two
   * opposite distances stretch the node.
   */
  hold?: Settings<'Widget'>;
  /** Further components of the node: `[component('Mask')]`. */
  with?: readonly ComponentData[];
}

const PLACE = [
  ...['x', 'y', 'width', 'height', 'anchorX', 'anchorY', 'scaleX', 'scaleY', 'angle', 'opacity', 'active'],
  ...['hold', 'with'],
];

/**
 * A node without a component of its own, to group others:
 *
 *     node('head', { width: 750, height: 120, hold: { top: 0 } }, [label('name', '')])
 */
export function node(name: string, place: Place = {}, children: ViewNode[] = []): ViewNode {
  const { with: more = [], hold, ...rest } = place;
  const view: ViewNode = { name, ...rest };
  const components = hold ? [...more, component('Widget', hold)] : more;
  if (components.length) view.components = [...components];
  if (children.length) view.children = children;
  return view;
}

/** Options of a node with one main component: the node's own and the component's, in one record. */
export type Options<Name extends keyof Components> = Place & Settings<Name>;

/**
 * A node with a component of any type. Most types have a function of their own, such as `sprite` and `label`:
 *
 *     nodeWith('hero', 'Skeleton', { figure: asset('ui:backdrops/smith'), autoplay: 'idle' })
 */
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

/**
 * A picture, in its own size unless `options` gives another: `sprite('icon', 'common:icon/coin', { x: -60 })`. Null
 * leaves it empty for the controller to fill.
 */
export function sprite(
  name: string,
  picture: string | null,
  options: Omit<Options<'Sprite'>, 'picture'> = {},
  children?: ViewNode[],
): ViewNode {
  const settings = picture ? { picture: asset(picture), ...options } : options;
  return nodeWith(name, 'Sprite', settings as Options<'Sprite'>, children);
}

/**
 * A picture that stretches to any size, while its borders stay as they are:
 *
 *     panel('card', 'common:panel/card', { width: 600, height: 120 }, [label('name', '')])
 */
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

/**
 * Places its children side by side: `row('amount', { gap: 20 }, [less, count, more])`. The build does this once; use
 * `layout` for children that the game adds, hides or resizes.
 */
export function row(name: string, options: Arrangement, children: ViewNode[]): ViewNode {
  return arranged(name, 'row', options, children);
}

/** Places its children below each other: `column('lines', { gap: 8, across: 'left' }, [title, text])`. */
export function column(name: string, options: Arrangement, children: ViewNode[]): ViewNode {
  return arranged(name, 'column', options, children);
}

/** Places its children in lines, in columns of equal width: `grid('days', { columns: 4, gap: 12 }, days)`. */
export function grid(
  name: string,
  options: Arrangement & { columns: number },
  children: ViewNode[],
): ViewNode {
  return arranged(name, 'grid', options, children);
}

/**
 * Places its children while the game runs: use it if the game adds, hides or resizes them.
 *
 *     layout('rewards', { width: 600, height: 112, spacingX: 14 }, [itemCell('item')])
 */
export function layout(name: string, options: Options<'Layout'>, children?: ViewNode[]): ViewNode {
  return nodeWith(name, 'Layout', options, children);
}

/** For `hold`: a node as large as its parent. */
export const FILL = { left: 0, right: 0, top: 0, bottom: 0 } as const satisfies Settings<'Widget'>;
/** Place of a node that covers the whole screen: `node('mask', { ...COVER, with: [component('Button')] })`. */
export const COVER = { width: 750, height: 1334, hold: FILL };

/** Place of a node that avoids notches and round corners. The picture behind it has to use `COVER`. */
export const SAFE = { width: 750, height: 1334, with: [component('UIAdapter')] };

/**
 * Root of a view that covers the whole screen:
 *
 *     screen([sprite('back', 'common:hall', COVER), node('content', SAFE, [label('title', '排行')])])
 */
export function screen(children: ViewNode[], place: Place = {}): ViewNode {
  return node('', { ...COVER, ...place }, children);
}

/**
 * Exports views to a bundle. The keys are the paths from which the game loads them; a root without a name takes the
 * last part of its path.
 *
 *     export const mail = views('ui', { 'mail/UIMail': screen([…]) });
 */
export function views(bundle: string, roots: Readonly<Record<string, ViewNode>>): AssetTable {
  for (const [path, root] of Object.entries(roots)) root.name ||= path.split('/').pop()!;
  return assetTable(bundle, 'prefab', roots);
}
