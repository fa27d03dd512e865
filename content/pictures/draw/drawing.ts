import { createHash } from 'node:crypto';
import type { Color } from '../../../src/engine/look/color.ts';
import { type AssetTable, assetTable } from '../../asset-table.ts';

/** A picture as SVG, in design units; y points down. */
export interface Drawing {
  width: number;
  height: number;
  svg: string;
  /** Borders that don't stretch with the picture: left, top, right, bottom. */
  slice?: readonly [number, number, number, number];
  /** Pixels per unit, 2 by default. Phones show up to 1.8; soft and large pictures need fewer. */
  density?: number;
}

/**
 * Exports pictures to a bundle, by path. They share texture pages, so put those together that appear together.
 *
 *     export const bag = pictures('ui', { 'bag/gems': emoji('gem-stone', 54) });
 */
export function pictures(bundle: string, drawings: Readonly<Record<string, Drawing>>): AssetTable {
  return assetTable(bundle, 'picture', drawings);
}

/** Puts a path in front of each name: `folder('bag/', { gems })` gives `{ 'bag/gems': gems }`. */
export function folder<Value>(path: string, drawings: Record<string, Value>): Record<string, Value> {
  return Object.fromEntries(Object.entries(drawings).map(([name, drawing]) => [path + name, drawing]));
}

export const css = (color: Color): string => `#${color.toString(16).padStart(6, '0')}`;

export function draw(
  width: number,
  height: number,
  svg: string,
  more: Pick<Drawing, 'slice' | 'density'> = {},
): Drawing {
  return { width, height, svg, ...more };
}

/** Draws `others` centred on `base`, the last one on top. `base` decides the size and the borders. */
export function layers(base: Drawing, ...others: Drawing[]): Drawing {
  const svg = others.map((other) => at(other, base.width / 2, base.height / 2)).join('');
  return { ...base, svg: base.svg + svg };
}

export interface Placing {
  scale?: number;
  scaleX?: number;
  /** Rotation in degrees, clockwise. */
  turn?: number;
  alpha?: number;
}

/** The SVG of a drawing with its middle at (x, y), to build larger drawings: `at(emoji('rock', 60), 100, 40)`. */
export function at(drawing: Drawing, x: number, y: number, placing: Placing = {}): string {
  const { scale = 1, scaleX = scale, turn = 0, alpha = 1 } = placing;
  const shift = `translate(${-drawing.width / 2} ${-drawing.height / 2})`;
  const place = `translate(${x} ${y}) rotate(${turn}) scale(${scaleX} ${scale}) ${shift}`;
  return `<g transform="${place}"${alpha < 1 ? ` opacity="${alpha}"` : ''}>${drawing.svg}</g>`;
}

/** Centres a drawing in a box of another size. */
export function boxed(
  drawing: Drawing,
  width: number,
  height = width,
  placing: Placing & { x?: number; y?: number } = {},
): Drawing {
  const { x = 0, y = 0 } = placing;
  return draw(width, height, at(drawing, width / 2 + x, height / 2 + y, placing));
}

export type Stop = readonly [offset: number, color: Color, alpha?: number];

/** A colour gradient as a fill. Its id depends on its content, as several drawings can share a page. */
export function gradient(stops: readonly Stop[], kind: 'down' | 'right' | 'round' = 'down'): Fill {
  const body = stops
    .map(([offset, color, alpha = 1]) => {
      return `<stop offset="${offset}" stop-color="${css(color)}" stop-opacity="${alpha}"/>`;
    })
    .join('');
  const id = `g${createHash('sha256').update(kind).update(body).digest('hex').slice(0, 10)}`;
  const tag = kind === 'round' ? 'radialGradient' : 'linearGradient';
  const line = kind === 'down' ? ' x1="0" y1="0" x2="0" y2="1"' : '';
  return { defs: `<${tag} id="${id}"${line}>${body}</${tag}>`, paint: `url(#${id})` };
}

export interface Fill {
  defs: string;
  paint: string;
}

export function plain(color: Color): Fill {
  return { defs: '', paint: css(color) };
}
