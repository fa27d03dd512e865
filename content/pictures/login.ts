/*
 * Builds the pictures of a login screen as SVG strings and hands them to one `pictures` call.
 * Small functions join shapes into a string and wrap it with `draw` at a fixed size. Later shapes
 * in a string cover earlier ones, so the order of the additions is the order of painting. The
 * table at the end calls these functions once, when the module loads.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../style.ts';
import { at, type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box, circle, ellipse, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

/** Status light of a server. */
const lamp = (color: Color): Drawing =>
  draw(
    36,
    36,
    circle(18, 18, 17, color, 0.25) +
      circle(18, 18, 12, darker(color, 0.6)) +
      circle(18, 18, 9.5, color) +
      ellipse(15, 14, 4, 3, 0xffffff, 0.75),
  );

/** A dark plate with a golden border. */
const plate = (): Drawing => {
  // The radius is half the height of 68, so the ends are half circles.
  const shape = { x: 2, y: 2, width: 116, height: 68, radius: 34 };
  const glass = gradient([
    [0, palette.night, 0.92],
    [1, palette.nightDeep, 0.92],
  ]);
  const svg =
    box(shape, plain(palette.shade), 0, 0.5) +
    box(shape, plain(darker(palette.gold, 0.25)), 1.5) +
    box(shape, glass, 4) +
    box({ x: 26, y: 9, width: 68, height: 8, radius: 4 }, plain(0xffffff), 0, 0.16);
  // The curved ends reach to 2 + 34 = 36. Slices of 38 keep them whole and leave 120 - 76 = 44 in
  // the middle to stretch.
  return draw(120, 72, svg, { slice: [38, 0, 38, 0] });
};

/** A round button for the upper corners, with a thing in it. */
export const medal = (thing: Drawing): Drawing => {
  const face = gradient([
    [0, lighter(palette.night, 0.2)],
    [1, palette.nightDeep],
  ]);
  // The shadow lies 2 lower than the button. The face is written as raw SVG because a gradient
  // needs its `defs` in the same string as the shape that uses its `paint`.
  const svg =
    circle(45, 47, 42, palette.shade, 0.4) +
    circle(45, 45, 42, palette.ink) +
    circle(45, 45, 39, palette.gold) +
    `${face.defs}<circle cx="45" cy="45" r="34.5" fill="${face.paint}"/>` +
    at(thing, 45, 44);
  return draw(90, 90, svg);
};

/** The age rating "16+" as strokes, as the machine that builds the pictures may have no fonts. */
const sixteen = (): Drawing => {
  // The subpaths are the 1, the 6 and the two bars of the plus, which cross at 50 14.
  const strokes =
    'M3 6 L10 1 V27 M33 1 C24 3 18 11 18 19 C18 30 35 30 35 19 C35 10 21 10 19 18 M43 14 H57 M50 7 V21';
  // The same strokes twice: 9 wide below 5.4 leaves an outline of 1.8 on both sides.
  return draw(60, 28, line(strokes, palette.ink, 9) + line(strokes, palette.textOnDark, 5.4));
};

/** A glow around a highlighted plate. */
const lit = (): Drawing => {
  const shape = { x: 0, y: 0, width: 152, height: 104, radius: 52 };
  // The insets are 0, 4 and 8. The translucent boxes overlap, so the glow gets stronger towards
  // the plate.
  const light = [0.2, 0.3, 0.45].map((alpha, i) => box(shape, plain(palette.gold), 4 * i, alpha));
  return draw(152, 104, light.join('') + box(shape, plain(0xfff2b8), 11), { slice: [54, 0, 54, 0] });
};

/** The start button: gold, lit from below, with a highlight on its upper half. */
export const grandButton = (): Drawing => {
  const shape = { x: 4, y: 2, width: 392, height: 122, radius: 60 };
  // It is 12 shorter than the button, so the dark red below stays visible as the button's thick
  // lower edge.
  const face = { ...shape, height: 110, radius: 55 };
  // The stops at 0.5 and 0.54 are so close that they look like an edge across the middle, as on
  // polished metal.
  const gold = gradient([
    [0, 0xffe680],
    [0.5, 0xffb928],
    [0.54, 0xff9d1c],
    [1, 0xff7a2e],
  ]);
  const light = gradient([
    [0, 0xffffff, 0.75],
    [1, 0xffffff, 0.08],
  ]);
  // The shadow ends at 8 + 122 = 130, exactly the height of the picture. Moving it further down
  // would cut it off.
  const svg =
    box({ ...shape, y: 8 }, plain(palette.shade), 0, 0.4) +
    box(shape, plain(palette.ink)) +
    box(shape, plain(0xb23c1b), 4) +
    box(face, plain(0xfff2b8), 4) +
    box(face, gold, 8) +
    box({ x: 34, y: 13, width: 332, height: 44, radius: 22 }, light);
  return draw(400, 130, svg);
};

/** A streak of light that runs over the start button. */
export const shine = (): Drawing => {
  const light = gradient(
    [
      [0, 0xffffff, 0],
      [0.5, 0xffffff, 0.75],
      [1, 0xffffff, 0],
    ],
    'right',
  );
  const slant = 'M34 0 H110 L76 98 H0 Z';
  return draw(110, 98, `${light.defs}<path d="${slant}" fill="${light.paint}"/>`, { density: 1 });
};

export const signIn = pictures('login', {
  ...folder('server/', { smooth: lamp(palette.green), busy: lamp(0xff7a3d), closed: lamp(palette.grey) }),
  plate: plate(),
  lit: lit(),
  next: draw(24, 32, line('M7 5 L18 16 L7 27', palette.gold, 6)),
  start: grandButton(),
  shine: shine(),
  glow: halo(palette.gold, 420, 0.75),
  notice: medal(emoji('megaphone', 54)),
  age: medal(sixteen()),
  tick: draw(
    44,
    44,
    line('M10 23 L19 32 L35 12', palette.ink, 12) + line('M10 23 L19 32 L35 12', 0x8be25c, 7),
  ),
  tickBox: layers(
    draw(44, 44, box({ x: 2, y: 2, width: 40, height: 40, radius: 12 }, plain(palette.gold))),
    draw(44, 44, box({ x: 2, y: 2, width: 40, height: 40, radius: 12 }, plain(palette.nightDeep), 3)),
  ),
  lineBelow: draw(20, 4, path('M0 0 H20 V4 H0 Z', palette.gold, 0.8), { slice: [4, 0, 4, 0] }),
});
