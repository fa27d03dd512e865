import type { PackedBodies } from '../src/engine/assets/bundle-index.ts';
import type { Drawing } from './pictures/draw/drawing.ts';
import type { Tone } from './sounds/tone.ts';
import type { ViewNode } from './views/kit/view-node.ts';

/**
 * What goes into the bundles, by kind. A file anywhere below `content/` exports tables of these; the build
 * finds them by itself. A path may hold several assets of different kinds.
 */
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

export interface AssetTable {
  [MARK]: true;
  bundle: string;
  sources: readonly Source[];
}

export function mixedAssetTable(bundle: string, sources: readonly Source[]): AssetTable {
  return { [MARK]: true, bundle, sources };
}

/** One kind of assets by path. */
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
