import type { Clip, Figure, Named } from './asset.ts';
import type { AssetRef, NodeData } from './node-data.ts';

/**
 * Content of a built bundle's index file. Entries of pictures and sounds are complete; all other assets are stored
 * in packs, JSON files that are fetched when one of their assets is first needed. Folders list their assets in the
 * order of `assets`. Assets of different types may share a path; `TYPES_BY_PRIORITY` in `bundle.ts` says which one a reference
 * finds first.
 */
export interface BundleIndex {
  name: string;
  /** Texture pages: picture files beside the index. */
  pages: string[];
  /** JSON files beside the index, each a `PackFile`. */
  packs: string[];
  assets: IndexEntry[];
}

export type IndexEntry = PictureEntry | SoundEntry | PackedEntry;

/** `frame` counts in the page's pixels; `width`, `height` and `slice` in design units, as in `Picture`. */
export type PictureEntry = [
  type: 'picture',
  path: string,
  page: number,
  frame: [x: number, y: number, width: number, height: number],
  width: number,
  height: number,
  slice?: [left: number, top: number, right: number, bottom: number],
];

export type SoundEntry = [type: 'sound', path: string, file: string, seconds: number];

export type PackedType = keyof PackedBodies;
/** `place` is the index of the asset's body in its pack. */
export type PackedEntry = [type: PackedType, path: string, pack: number, place: number];

/** How a pack stores each type. */
export interface PackedBodies {
  prefab: NodeData;
  figure: Body<Figure>;
  clip: Body<Clip>;
  /** The JSON value itself, untouched. */
  json: unknown;
}

export type PackFile = PackedBodies[PackedType][];

/** An asset as stored: without its name, which comes from its path, and with an `AssetRef` for each asset in it. */
export type Body<T extends Named> = { [K in Exclude<keyof T, keyof Named | 'type'>]: Stored<T[K]> };

type Stored<T> = T extends Named ? AssetRef : T extends object ? { [K in keyof T]: Stored<T[K]> } : T;
