import type { Picture } from '../assets/asset.ts';
import type { Color } from '../look/color.ts';

export interface TextStyle {
  size: number;
  color: Color;
  outline: { color: Color; width: number } | null;
}

/**
 * A part of one line in one style. Positions are relative to the top left corner of the node's box, y pointing down.
 */
export interface TextRun {
  text: string;
  x: number;
  baseline: number;
  width: number;
  style: TextStyle;
  click: { name: string; param: string } | null;
}

export interface TextPicture {
  picture: Picture;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A text after line breaking and alignment, ready to be drawn. */
export interface TextLayout {
  /** Size of the text itself, which may be smaller than its node's box. */
  width: number;
  height: number;
  runs: readonly TextRun[];
  pictures: readonly TextPicture[];
}
