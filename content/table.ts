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

export interface Table {
  [MARK]: true;
  bundle: string;
  sources: readonly Source[];
}

export function table(bundle: string, sources: readonly Source[]): Table {
  return { [MARK]: true, bundle, sources };
}

/** One kind of assets by path. */
export function tableOf<T extends keyof Sources>(
  bundle: string,
  type: T,
  assets: Readonly<Record<string, Sources[T]>>,
): Table {
  const sources = Object.entries(assets).map(([path, source]) => ({ type, path, source }) as Source);
  return table(bundle, sources);
}

export function isTable(value: unknown): value is Table {
  return typeof value === 'object' && value !== null && MARK in value;
}
