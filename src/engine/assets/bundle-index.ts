import type { Clip, Figure, Named } from './asset.ts';
import type { AssetRef, NodeData } from './node-data.ts';

/**
 * `index.json` of a built bundle. Pictures and sounds stand in it whole; the others lie in packs, each of
 * which is fetched when something in it is first needed. A folder is listed in the order of `assets`.
 * A path may hold several assets of different types; a reference to it means a prefab last.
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

/** Sizes as in `Picture`: the frame in the page's pixels, width, height and slice in the design's units. */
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
/** `place` is the index of its body in the pack. */
export type PackedEntry = [type: PackedType, path: string, pack: number, place: number];

/** What a pack holds of each type. */
export interface PackedBodies {
  prefab: NodeData;
  figure: Body<Figure>;
  clip: Body<Clip>;
  /** The JSON value itself, untouched. */
  json: unknown;
}

export type PackFile = PackedBodies[PackedType][];

/** An asset as it is stored: its name comes from its path, and other assets stand in it as references. */
export type Body<T extends Named> = { [K in Exclude<keyof T, keyof Named | 'type'>]: Stored<T[K]> };

type Stored<T> = T extends Named ? AssetRef : T extends object ? { [K in keyof T]: Stored<T[K]> } : T;
