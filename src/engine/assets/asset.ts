import type { NodeData } from './node-data.ts';

/** What a bundle can hold. Each is a plain record: drawing and sound make of it what they need. */
export interface AssetTypes {
  prefab: Prefab;
  picture: Picture;
  figure: Figure;
  clip: Clip;
  sound: Sound;
  json: JsonAsset;
}

export type AssetType = keyof AssetTypes;
export type Asset = AssetTypes[AssetType];

export interface Named {
  /** The last part of its path. */
  readonly name: string;
  /** "bundle:path". */
  readonly address: string;
}

export interface Prefab extends Named {
  readonly type: 'prefab';
  readonly data: NodeData;
}

/** A piece of a texture page. */
export interface Picture extends Named {
  readonly type: 'picture';
  /** The page's file among the bundles. */
  readonly page: string;
  /** Where it lies in the page, in its pixels. */
  readonly frame: readonly [x: number, y: number, width: number, height: number];
  /** Its size in the design's units: pages may be drawn finer than that. */
  readonly width: number;
  readonly height: number;
  /** Borders that keep their size when it is stretched: left, top, right, bottom, in the design's units. */
  readonly slice?: readonly [number, number, number, number];
}

/** One drawn part of a figure and how it lies at rest. */
export interface FigurePart {
  name: string;
  picture: Picture;
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  angle: number;
  alpha: number;
}

export type Motion = 'x' | 'y' | 'scaleX' | 'scaleY' | 'angle' | 'alpha';

/**
 * Values of one part over time, in place of those at rest; in seconds from the start. Between two keys the
 * curve runs smoothly.
 */
export interface MotionTrack {
  part: string;
  motion: Motion;
  keys: readonly (readonly [time: number, value: number])[];
}

export interface FigureAnimation {
  /** Seconds. Headless runs need no more than this. */
  length: number;
  tracks: readonly MotionTrack[];
}

export interface Figure extends Named {
  readonly type: 'figure';
  readonly width: number;
  readonly height: number;
  readonly parts: readonly FigurePart[];
  readonly animations: Readonly<Record<string, FigureAnimation>>;
  /** Named places on it, for example where a bullet leaves the weapon. */
  readonly points: Readonly<Record<string, readonly [x: number, y: number]>>;
  /** By skin, by part: another picture. */
  readonly skins: Readonly<Record<string, Readonly<Record<string, Picture>>>>;
}

/** An animation of a view's nodes: tracks on the nodes' own properties, by path. */
export interface Clip extends Named {
  readonly type: 'clip';
  readonly length: number;
  readonly loop: boolean;
  readonly tracks: readonly {
    path: string;
    property: 'x' | 'y' | 'scaleX' | 'scaleY' | 'angle' | 'opacity';
    keys: readonly (readonly [time: number, value: number])[];
  }[];
}

export interface Sound extends Named {
  readonly type: 'sound';
  readonly file: string;
  /** Seconds. */
  readonly length: number;
}

export interface JsonAsset extends Named {
  readonly type: 'json';
  readonly json: unknown;
}
