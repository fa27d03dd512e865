import { createHash } from 'node:crypto';
import type { Color } from '../../../src/engine/look/color.ts';
import { type AssetTable, assetTable } from '../../asset-table.ts';

/** A picture before it is drawn: SVG in the design's units, y down. */
export interface Drawing {
  width: number;
  height: number;
  svg: string;
  /** Borders that keep their size when it is stretched: left, top, right, bottom. */
  slice?: readonly [number, number, number, number];
  /** Pixels a unit, 2 where nothing is said: a phone shows up to 1.8. Soft and large things need less. */
  density?: number;
}

/** The pictures of one table share texture pages: put together what is seen together. */
export function pictures(bundle: string, drawings: Readonly<Record<string, Drawing>>): AssetTable {
  return assetTable(bundle, 'picture', drawings);
}

/** One drawing for each name, below one folder. */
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

/** The first gives the size and the borders; the others lie on it, centred, later ones on top. */
export function layers(base: Drawing, ...others: Drawing[]): Drawing {
  const svg = others.map((other) => at(other, base.width / 2, base.height / 2)).join('');
  return { ...base, svg: base.svg + svg };
}

export interface Placing {
  scale?: number;
  scaleX?: number;
  /** Degrees, clockwise as the picture is seen. */
  turn?: number;
  alpha?: number;
}

/** A drawing's markup with its middle at a place. */
export function at(drawing: Drawing, x: number, y: number, placing: Placing = {}): string {
  const { scale = 1, scaleX = scale, turn = 0, alpha = 1 } = placing;
  const shift = `translate(${-drawing.width / 2} ${-drawing.height / 2})`;
  const place = `translate(${x} ${y}) rotate(${turn}) scale(${scaleX} ${scale}) ${shift}`;
  return `<g transform="${place}"${alpha < 1 ? ` opacity="${alpha}"` : ''}>${drawing.svg}</g>`;
}

/** The same drawing in a box of another size, shifted from its middle. */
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

/** A colour run as a fill. Its name comes from its content, so that equal ones may stand in one page. */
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
