/*
 * Builds parts of houses as strings of SVG, in the caller's own coordinates. Larger parts are put
 * together from smaller ones: a tower from blocks and marks, a roof or spire from one outlined
 * shape. SVG paints in document order, so the order in which strings are joined decides what
 * covers what, inside a part as well as between parts.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../../style.ts';
import { at, gradient, plain } from './drawing.ts';
import { halo } from './glow.ts';
import { box, ellipse, line, path } from './shapes.ts';
import { emoji } from './symbols.ts';

const { ink, gold, wood } = palette;

/** Parts of buildings, as SVG. `x` is the middle of a part, `foot` its lower edge. */

export const shadow = (x: number, foot: number, width: number): string =>
  ellipse(x, foot, width / 2, width * 0.1, palette.shade, 0.35);

/** A shape with a dark outline, lit from above. */
export function solid(d: string, color: Color, rim = 8): string {
  const fill = gradient([
    [0, lighter(color, 0.25)],
    [1, darker(color, 0.14)],
  ]);
  // The stroke lies half inside the path and the fill then covers that half, so a rim of 8 shows
  // as 4. The gradient's definition has to be in the string, because the fill refers to it.
  return `${line(d, ink, rim)}${fill.defs}<path d="${d}" fill="${fill.paint}"/>`;
}

/**
 * Converts middle and foot to the corner that a box needs: x 100, foot 200, width 60 and height 80
 * start at 70, 120.
 */
export function block(
  x: number,
  foot: number,
  width: number,
  height: number,
  color: Color,
  radius = 5,
): string {
  const shape = { x: x - width / 2, y: foot - height, width, height, radius };
  const fill = gradient([
    [0, lighter(color, 0.22)],
    [1, darker(color, 0.14)],
  ]);
  return box(shape, plain(ink), -4) + box(shape, fill);
}

/** A few stones or boards that stand out from a wall. */
export function marks(x: number, foot: number, width: number, height: number, color: Color): string {
  // Shares of the wall's width and height, for the upper left corner of each mark. Marks keep
  // their size, so on a wall narrower than about 85 the one at 0.74 sticks out.
  const spots = [
    [0.12, 0.2],
    [0.62, 0.12],
    [0.3, 0.52],
    [0.74, 0.62],
    [0.08, 0.78],
  ] as const;
  return spots
    .map(([u, v]) => {
      const shape = {
        x: x - width / 2 + u * width,
        y: foot - height + v * height,
        width: 22,
        height: 9,
        radius: 3,
      };
      return box(shape, plain(darker(color, 0.35)), 0, 0.45);
    })
    .join('');
}

/** A lit window. */
export function pane(x: number, foot: number, width: number, height: number): string {
  // The sides end half a width below the top, where a half circle joins them, so the height must
  // be at least half the width.
  const arch = (grow: number) =>
    `M${x - width / 2 - grow} ${foot + grow} V${foot - height + width / 2} a${width / 2 + grow} ${width / 2 + grow} 0 0 1 ${width + 2 * grow} 0 V${foot + grow} Z`;
  return (
    path(arch(5), ink) +
    path(arch(0), 0xffdf7a) +
    line(
      `M${x} ${foot - height} V${foot} M${x - width / 2} ${foot - height * 0.45} H${x + width / 2}`,
      ink,
      4,
    )
  );
}

/**
 * Wide strokes come first and the door's fill last, which leaves 3 of light frame and 4 of ink
 * outside the arch.
 */
export function gate(x: number, foot: number, width: number, height: number, color: Color = wood): string {
  const half = width / 2;
  const arch = `M${x - half} ${foot} V${foot - height + half} a${half} ${half} 0 0 1 ${width} 0 V${foot} Z`;
  return (
    line(arch, ink, 14) +
    line(arch, lighter(color, 0.45), 6) +
    path(arch, darker(color, 0.3)) +
    line(
      `M${x} ${foot - height + 4} V${foot} M${x - half / 2} ${foot - height + 12} V${foot} M${x + half / 2} ${foot - height + 12} V${foot}`,
      ink,
      3,
      0.6,
    ) +
    ellipse(x + 7, foot - height * 0.4, 4, 4, gold)
  );
}

/** A roof with rows of tiles. */
export function roof(x: number, foot: number, width: number, height: number, color: Color): string {
  const half = width / 2;
  const shape = `M${x - half} ${foot} L${x - half * 0.56} ${foot - height} H${x + half * 0.56} L${x + half} ${foot} Z`;
  // A row is as wide as the roof at its height, less 6 per side. Width 200 and v 0.34 give a reach
  // of about 65, filled by 5 bows of about 26.
  const rows = [0.34, 0.68].map((v) => {
    const reach = half * (0.56 + 0.44 * v) - 6;
    const bows = Math.round(reach / 14);
    const step = (2 * reach) / bows;
    return `M${x - reach} ${foot - height * (1 - v)} ${`q${step / 2} 13 ${step} 0 `.repeat(bows)}`;
  });
  return solid(shape, color) + line(rows.join(' '), darker(color, 0.45), 4, 0.6);
}

/** A pointed roof with a flag. */
export function spire(
  x: number,
  foot: number,
  width: number,
  height: number,
  color: Color,
  flag?: Color,
): string {
  const half = width / 2;
  const top = foot - height;
  const cloth = `M${x + 2} ${top - 38} l34 10 l-34 12 Z`;
  // Compared with undefined, because black is the number 0.
  const pole =
    flag === undefined
      ? ''
      : line(`M${x} ${top + 8} V${top - 40}`, ink, 7) + line(cloth, ink, 7) + path(cloth, flag);
  return pole + solid(`M${x - half} ${foot} L${x} ${top} L${x + half} ${foot} Z`, color);
}

/**
 * The teeth come first, so that the ledge covers their lowest 4. They rise 26 above the given
 * height, not counting their outline.
 */
export function tower(x: number, foot: number, width: number, height: number, color: Color): string {
  const teeth = [-1, 0, 1].map((i) =>
    block(x + i * width * 0.4, foot - height - 8, width * 0.26, 18, color, 3),
  );
  return (
    teeth.join('') +
    block(x, foot, width, height, color) +
    block(x, foot - height + 10, width + 18, 22, lighter(color, 0.1)) +
    marks(x, foot, width - 12, height - 40, color)
  );
}

/** A sign that shows what the house is for. */
export function shield(x: number, y: number, thing: string, size = 78): string {
  const shape = { x: x - size / 2, y: y - size / 2, width: size, height: size, radius: size * 0.3 };
  return (
    box({ ...shape, y: shape.y + 5 }, plain(palette.shade), -4, 0.35) +
    box(shape, plain(ink), -5) +
    box(shape, plain(gold)) +
    box(shape, plain(0x4a2f52), 6) +
    at(emoji(thing, size * 0.74, { rim: 0.8 }), x, y)
  );
}

export const lantern = (x: number, y: number, color: Color = 0xffb347): string =>
  at(halo(color, 78, 0.8), x, y) + at(emoji('red-paper-lantern', 40, { rim: 1 }), x, y);

/** A striped awning over a counter. */
export function awning(x: number, y: number, width: number, colors: readonly [Color, Color]): string {
  // Whole flaps have to fill the width: 200 gives 6 flaps of 33.3. Below 17 the count is 0 and the
  // result is empty.
  const count = Math.round(width / 34);
  const step = width / count;
  return Array.from({ length: count }, (_, i) => {
    const left = x - width / 2 + i * step;
    const flap = `M${left} ${y} h${step} v28 q${-step / 2} 20 ${-step} 0 Z`;
    return line(flap, ink, 6) + path(flap, colors[i % 2]!);
  }).join('');
}
