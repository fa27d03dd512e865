import { createHash } from 'node:crypto';
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, palette } from '../../style.ts';
import { type Drawing, draw, type Fill, gradient } from './drawing.ts';
import { line } from './shapes.ts';

/** Additional width on each side of a tablet, compared with a phone. */
export const TABLET_MARGIN = 135;
const PHONE = 750;

/** The full width of a tablet, in phone coordinates. */
export const TABLET = { x: -TABLET_MARGIN, width: PHONE + 2 * TABLET_MARGIN } as const;

/** A horizontal band over the full width. */
export const band = (fill: Fill, top: number, bottom: number): string =>
  `${fill.defs}<rect x="${TABLET.x - 4}" y="${top}" width="${TABLET.width + 8}" height="${bottom - top}" fill="${fill.paint}"/>`;

/**
 * Background of a screen, in the coordinates of a short phone: x from 0 to 750, y from `top` to `bottom`. A
 * background held at the screen's lower edge begins far above a short phone's upper edge, to fill tall ones. One held
 * at the upper edge can repeat its last row downwards (`goesOn`).
 */
export function screenBackground(top: number, bottom: number, svg: string, goesOn = false): Drawing {
  const height = bottom - top;
  return draw(TABLET.width, height, `<g transform="translate(${TABLET_MARGIN} ${-top})">${svg}</g>`, {
    density: 0.9,
    ...(goesOn && { slice: [0, height - 14, 0, 6] }),
  });
}

/** Clips an SVG to a shape. */
export function clipped(shape: string, svg: string): string {
  const id = `i${createHash('sha256').update(shape).digest('hex').slice(0, 10)}`;
  return `<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})">${svg}</g>`;
}

/** A floor of slabs or boards in perspective. */
export function ground(top: number, bottom: number, color: Color, rows: readonly number[] = []): string {
  const fill = gradient([
    [0, darker(color, 0.2)],
    [0.2, color],
    [1, darker(color, 0.5)],
  ]);
  const ways = Array.from({ length: 13 }, (_, i) => {
    const from = PHONE / 2 + (i - 6) * 92;
    return `M${from} ${top} L${PHONE / 2 + (i - 6) * 92 * (1 + (bottom - top) / 320)} ${bottom}`;
  });
  const across = rows.map((y) => `M${TABLET.x} ${y} h${TABLET.width}`);
  return (
    band(fill, top, bottom) +
    line([...ways, ...across].join(' '), darker(color, 0.55), 4, 0.45) +
    line(`M${TABLET.x} ${top} h${TABLET.width}`, palette.shade, 7)
  );
}
