import type { NodeData } from './node-data.ts';

/** What a bundle can contain. Assets are plain records: drawing and sound build their own objects from them. */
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

/** A region of a texture page. */
export interface Picture extends Named {
  readonly type: 'picture';
  /** File of the texture page, an address below the bundles' folder. */
  readonly page: string;
  /** Region of the page, in the page's pixels. */
  readonly frame: readonly [x: number, y: number, width: number, height: number];
  /** Size in design units. A page may have more pixels than that, for sharp screens. */
  readonly width: number;
  readonly height: number;
  /**
   * Nine-slice borders, which keep their size when the picture is stretched: left, top, right, bottom, in design
   * units.
   */
  readonly slice?: readonly [number, number, number, number];
}

/** One picture of a figure, and its transform at rest. */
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
 * Keyframes for one property of one part, in seconds from the animation's start. They replace the value at rest;
 * values between two keys are interpolated smoothly.
 */
export interface MotionTrack {
  part: string;
  motion: Motion;
  keys: readonly (readonly [time: number, value: number])[];
}

export interface FigureAnimation {
  /** Seconds. A headless run needs only this, not the tracks. */
  length: number;
  tracks: readonly MotionTrack[];
}

export interface Figure extends Named {
  readonly type: 'figure';
  readonly width: number;
  readonly height: number;
  readonly parts: readonly FigurePart[];
  readonly animations: Readonly<Record<string, FigureAnimation>>;
  /** Named points on the figure, for example the muzzle from which bullets leave. */
  readonly points: Readonly<Record<string, readonly [x: number, y: number]>>;
  /** Pictures that a skin exchanges: skin name → part name → picture. */
  readonly skins: Readonly<Record<string, Readonly<Record<string, Picture>>>>;
}

/** A keyframe animation of a view's nodes. Each track animates one property of the node at `path`. */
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
