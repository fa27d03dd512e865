import type { PackedBodies } from '../src/engine/assets/bundle-index.ts';
import type { Drawing } from './pictures/draw/drawing.ts';
import type { Tone } from './sounds/tone.ts';
import type { ViewNode } from './views/kit/view-node.ts';

/** Kinds of assets, and the form in which content describes them. */
export interface Sources {
  picture: Drawing;
  sound: Tone;
  prefab: ViewNode;
  figure: PackedBodies['figure'];
  clip: PackedBodies['clip'];
  json: unknown;
}

export type Source = { [T in keyof Sources]: { type: T; path: string; source: Sources[T] } }[keyof Sources];

const MARK = Symbol.for('content table');

/** Assets of one bundle. The build collects every exported table from the files below `content`. */
export interface AssetTable {
  [MARK]: true;
  bundle: string;
  sources: readonly Source[];
}

/**
 * Exports assets of several kinds, of which those that belong together can share a path:
 *
 *     export const wall = mixedAssetTable('resources', [...figures.sources, ...views.sources]);
 */
export function mixedAssetTable(bundle: string, sources: readonly Source[]): AssetTable {
  return { [MARK]: true, bundle, sources };
}

/**
 * Exports assets of one kind to a bundle, by path. `views`, `pictures` and `figures` do this for their kinds.
 *
 *     export const praise = assetTable('music', 'sound', { 'sounds/praise': { notes } });
 */
export function assetTable<T extends keyof Sources>(
  bundle: string,
  type: T,
  assets: Readonly<Record<string, Sources[T]>>,
): AssetTable {
  const sources = Object.entries(assets).map(([path, source]) => ({ type, path, source }) as Source);
  return mixedAssetTable(bundle, sources);
}

export function isAssetTable(value: unknown): value is AssetTable {
  return typeof value === 'object' && value !== null && MARK in value;
}
