/*
 * Draws the stretchable surfaces of the interface: keys, sheets, frames, ribbons, bars and tiles.
 * Each function stacks the same outline several times with growing insets, so that every layer
 * leaves a thin border of the one below, and passes the SVG to `draw`. Where a surface stretches,
 * `slice` names the borders (left, top, right, bottom) that keep their size, so corners and
 * ornaments must fit inside them. Sizes are derived from the radius or height to leave a strip in
 * the middle for stretching.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { type Drawing, draw, gradient, plain } from '../../../pictures/draw/drawing.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { darker, lighter, palette } from '../../../style.ts';
import { morning } from '../../style.ts';

const { ink, paper, paperDeep, rim, gold, teal, tealDeep } = morning;

/**
 * `box` takes the returned gradient as it is. Handwritten elements must print its `defs` and then
 * refer to its `paint`.
 */
const down = (top: Color, bottom: Color) =>
  gradient([
    [0, top],
    [1, bottom],
  ]);

/** A surface that looks as if it can be pressed: outline, thick lower lip, bright edge and face. */
export interface KeyOptions {
  face: readonly [top: Color, bottom: Color];
  rim: Color;
  /**
   * Seen only below the face, as a strip of `lipHeight`.
   */
  lip: Color;
  /**
   * Shows as a ring 2.5 wide around the face.
   */
  edge: Color;
  height?: number;
  radius?: number;
  rimWidth?: number;
  lipHeight?: number;
  /** Opacity of the light on the upper part of the face. */
  shine?: number;
}

export function key(look: KeyOptions): Drawing {
  const { height = 100, radius = 24, rimWidth = 4, lipHeight = 9, shine = 0 } = look;
  // The side slices take `2 * radius + 12`, which leaves 32 units to stretch. Vertically, `height`
  // must exceed `2 * radius + 16 + lipHeight`: the defaults leave 100 - 73 = 27.
  const width = 2 * radius + 44;
  const shape = { x: 3, y: 2, width: width - 6, height: height - 8, radius };
  const face = { ...shape, height: shape.height - lipHeight };
  // The light ends at y = 24, so it keeps its height only if the upper slice, `radius + 8`, is at
  // least that large.
  const light = { x: 18, y: 11, width: width - 36, height: 13, radius: 6.5 };
  const svg =
    box({ ...shape, y: 7 }, plain(palette.shade), 0, 0.22) +
    box(shape, plain(look.rim)) +
    box(shape, plain(look.lip), rimWidth) +
    box(face, plain(look.edge), rimWidth) +
    box(face, down(...look.face), rimWidth + 2.5) +
    (shine ? box(light, plain(0xffffff), 0, shine) : '');
  return draw(width, height, svg, { slice: [radius + 6, radius + 8, radius + 6, radius + 8 + lipHeight] });
}

export const button = (color: Color, height = 100): Drawing =>
  key({
    face: [lighter(color, 0.22), darker(color, 0.03)],
    rim: darker(color, 0.62),
    lip: darker(color, 0.34),
    edge: lighter(color, 0.6),
    shine: 0.38,
    height,
  });

/** A round button, for a sign on it. */
export function knob(color: Color, size: number): Drawing {
  // The radius leaves 4 units free for the shadow, which is shifted down by 4. For size 80, the
  // shadow's lower edge is at 44 + 36 = 80.
  const middle = size / 2;
  const r = middle - 4;
  const face = down(lighter(color, 0.3), darker(color, 0.05));
  const svg =
    circle(middle, middle + 4, r, palette.shade, 0.22) +
    circle(middle, middle, r, darker(color, 0.6)) +
    circle(middle, middle, r - 3, darker(color, 0.3)) +
    circle(middle, middle - 4, r - 3, lighter(color, 0.6)) +
    `${face.defs}<circle cx="${middle}" cy="${middle - 4}" r="${r - 5.5}" fill="${face.paint}"/>` +
    ellipse(middle, middle - r * 0.58, r * 0.42, r * 0.16, 0xffffff, 0.5);
  return draw(size, size, svg);
}

export interface SheetOptions {
  rim?: Color;
  rimWidth?: number;
  line?: Color;
  lineWidth?: number;
  fill?: readonly [top: Color, bottom: Color];
  radius?: number;
  /**
   * Also the margin around the sheet. With 0 there is no shadow and the sheet fills the picture.
   */
  shadow?: number;
}

/** A sheet with an outline and a line inside it. It stretches both ways: `sheet({ rim: ink, radius: 22 })`. */
export function sheet(look: SheetOptions = {}): Drawing {
  const { rimWidth = 5, lineWidth = 3, radius = 30, shadow = 8 } = look;
  // The new names are needed: `rim = rim` would read the variable before it is set, and `line`
  // would hide the imported function.
  const { line: inner = gold, fill = [paper, paperDeep], rim: outer = rim } = look;
  const size = 2 * (radius + shadow) + 36;
  const shape = { x: shadow, y: shadow / 2, width: size - 2 * shadow, height: size - 1.5 * shadow, radius };
  // Three faint boxes, grown by 4.8, 2.9 and 1 for a shadow of 8. They overlap near the sheet, so
  // the shadow fades outwards without a blur.
  const shade = [1, 0.6, 0.2].map((part) =>
    box({ ...shape, y: shape.y + shadow * 0.55 }, plain(palette.shade), -shadow * 0.6 * part, 0.07),
  );
  const svg =
    (shadow ? shade.join('') : '') +
    box(shape, plain(outer)) +
    box(shape, plain(inner), rimWidth) +
    box(shape, down(...fill), rimWidth + lineWidth);
  const border = radius + shadow + 2;
  return draw(size, size, svg, { slice: [border, border, border, border] });
}

/** A frame for a picture. Its middle is transparent. */
export function mount(radius = 30): Drawing {
  const size = 2 * radius + 56;
  // Inset and corner radius add up to `radius + 6`, so the three rings share their corner centres.
  // The padding keeps colours with leading zeros valid: 0x0b3d47 would otherwise give only five
  // digits.
  const around = (inset: number, width: number, color: Color, alpha = 1) =>
    `<rect x="${inset}" y="${inset}" width="${size - 2 * inset}" height="${size - 2 * inset}" rx="${radius + 6 - inset}" fill="none" stroke="#${color.toString(16).padStart(6, '0')}" stroke-width="${width}" opacity="${alpha}"/>`;
  return draw(size, size, around(5, 9, rim) + around(11, 5, gold) + around(14.5, 2.5, rim), {
    slice: [radius + 12, radius + 12, radius + 12, radius + 12],
  });
}

/** A folded ribbon for a heading, with a golden line. */
export function band(color: Color, height = 92): Drawing {
  const width = 220;
  const dark = darker(color, 0.6);
  const front = { x: 40, y: 3, width: width - 80, height: height - 22, radius: 7 };
  // Mirrors the x values for the right tail: 4 becomes 216. The front is painted later and hides
  // the inner part of both tails.
  const tail = (flip: boolean) => {
    const x = (value: number) => (flip ? width - value : value);
    const foot = height - 4;
    const shape = `M${x(4)} 14 H${x(64)} V${foot} H${x(4)} L${x(18)} ${(14 + foot) / 2} Z`;
    const fold = `M${x(41)} ${height - 20} H${x(64)} V${foot} Z`;
    return line(shape, dark, 5) + path(shape, darker(color, 0.22)) + path(fold, dark);
  };
  const face = down(lighter(color, 0.16), darker(color, 0.06));
  const svg =
    tail(false) +
    tail(true) +
    box(front, plain(dark), -2) +
    box(front, plain(gold), 1.5) +
    box(front, face, 5) +
    box({ x: 50, y: 11, width: width - 100, height: 9, radius: 4.5 }, plain(0xffffff), 0, 0.22);
  // The tails end 64 units from each side, within the slices of 72, so only the front stretches.
  // The height is fixed by the parameter.
  return draw(width, height, svg, { slice: [72, 0, 72, 0] });
}

/** A dark field with round ends, for numbers. It stretches sideways. */
export function pill(
  height: number,
  { line: inner = tealDeep, rim: outer = ink }: SheetOptions = {},
): Drawing {
  const width = height + 24;
  const shape = { x: 1, y: 1, width: width - 2, height: height - 2, radius: height / 2 - 1 };
  const svg =
    box(shape, plain(outer)) + box(shape, plain(inner), 3) + box(shape, down(0x0d4650, 0x1b6b74), 5.5);
  return draw(width, height, svg, { slice: [height / 2 + 2, 0, height / 2 + 2, 0] });
}

/** The bar along the lower edge of the screen. */
export function bottomBar(): Drawing {
  const face = gradient([
    [0, lighter(teal, 0.02)],
    [0.35, tealDeep],
    [1, 0x0b3d47],
  ]);
  // Everything runs 4 units past both sides, so that no end of a line shows. The stripes end at y
  // = 19, inside the upper slice of 30.
  const svg =
    `${face.defs}<rect x="-4" y="12" width="72" height="150" fill="${face.paint}"/>` +
    line('M-4 4 H68', ink, 5) +
    line('M-4 9 H68', gold, 5) +
    line('M-4 13.5 H68', rim, 3) +
    line('M-4 18 H68', 0x59c3c0, 2, 0.5);
  return draw(64, 156, svg, { slice: [8, 30, 8, 20] });
}

/** The empty groove of a progress bar. */
export function groove(height: number): Drawing {
  // `filling` uses the same size and slices, so both line up when given the same height. The round
  // ends need `height + 4` units, and 16 remain to stretch.
  const width = height + 20;
  const shape = { x: 0, y: 0, width, height, radius: height / 2 };
  return draw(width, height, box(shape, plain(0x0a323b)) + box(shape, down(0x103f4b, 0x2a6673), 3), {
    slice: [height / 2 + 2, 0, height / 2 + 2, 0],
  });
}

export function filling(color: Color, height: number): Drawing {
  const width = height + 20;
  const shape = { x: 0, y: 0, width, height, radius: height / 2 };
  const shine = { x: height * 0.36, y: height * 0.15, width: width - height * 0.72, height: height * 0.2 };
  const svg =
    box(shape, down(lighter(color, 0.3), darker(color, 0.08))) +
    box({ ...shine, radius: height * 0.1 }, plain(0xffffff), 0, 0.5);
  return draw(width, height, svg, { slice: [height / 2 + 2, 0, height / 2 + 2, 0] });
}

/** A coloured square behind an item or a portrait. */
export function tile(color: Color, size = 112, radius = 20): Drawing {
  const shape = { x: 1, y: 1, width: size - 2, height: size - 5, radius };
  const glow = gradient(
    [
      [0, 0xffffff, 0.55],
      [1, 0xffffff, 0],
    ],
    'round',
  );
  // The glow reaches past the slices into the part that stretches, so it becomes an oval on a tile
  // that is not square.
  const svg =
    box({ ...shape, y: 4 }, plain(palette.shade), 0, 0.2) +
    box(shape, plain(darker(color, 0.58))) +
    box(shape, plain(lighter(color, 0.62)), 3.5) +
    box(shape, down(lighter(color, 0.34), darker(color, 0.06)), 6) +
    `${glow.defs}<circle cx="${size / 2}" cy="${size * 0.46}" r="${size * 0.4}" fill="${glow.paint}"/>`;
  const border = radius + 4;
  return draw(size, size, svg, { slice: [border, border, border, border] });
}
