import type { Picture } from '../assets/asset.ts';
import type { Color } from '../look/color.ts';

export interface TextStyle {
  size: number;
  color: Color;
  outline: { color: Color; width: number } | null;
}

/** A piece of one line in one style; places count from the top left corner of the node's box, y down. */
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

/** A text broken into lines and put in its place: known without drawing it. */
export interface TextLayout {
  /** Of the text itself, which its node's box may exceed. */
  width: number;
  height: number;
  runs: readonly TextRun[];
  pictures: readonly TextPicture[];
}
