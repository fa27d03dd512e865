import { at, draw, folder, gradient, pictures } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { buttonColors, morning } from '../../style.ts';
import { key, sheet } from '../draw/paper.ts';

const { ink, gold, grass, grassDeep } = morning;

/** Background of a price or a short text on an object. */
const chip = (color: number) =>
  key({
    face: [lighter(color, 0.2), darker(color, 0.03)],
    rim: darker(color, 0.66),
    lip: darker(color, 0.34),
    edge: lighter(color, 0.55),
    height: 52,
    radius: 15,
    rimWidth: 3.5,
    lipHeight: 5,
  });

const GROUND = { width: 1080, height: 620 };

/** Grass from the horizon to below the bottom bar, for the widest screen. */
function ground() {
  const { width, height } = GROUND;
  const fill = gradient([
    [0, grass],
    [0.35, 0x7cc463],
    [1, grassDeep],
  ]);
  const hill = `M-4 44 Q270 -14 540 14 T${width + 4} 30 V${height + 4} H-4 Z`;
  return draw(
    width,
    height,
    `${fill.defs}<path d="${hill}" fill="${fill.paint}"/>${line(`M-4 44 Q270 -14 540 14 T${width + 4} 30`, grassDeep, 5)}`,
    { density: 0.8 },
  );
}

/** The sign on enemies that can be fought. */
const fight = () =>
  draw(
    60,
    62,
    circle(30, 32, 28, ink) +
      circle(30, 30, 27, ink) +
      circle(30, 30, 23.5, gold) +
      circle(30, 30, 19.5, 0xfffaf0) +
      at(emoji('crossed-swords', 34, { rim: 0.6 }), 30, 30),
  );

/**
 * Pictures that places share. Those of a single place have a texture page of their own, in the other files of this
 * folder.
 */
export const placeKit = pictures('card-game', {
  ...folder(
    'place/chip/',
    Object.fromEntries(Object.entries(buttonColors).map(([tone, color]) => [tone, chip(color)])),
  ),
  /** A wooden board for names and goods. */
  'place/board': sheet({
    rim: ink,
    rimWidth: 5,
    line: 0xd9a06a,
    lineWidth: 3,
    fill: [0xc48a5c, 0x9a6340],
    radius: 18,
    shadow: 6,
  }),
  /** The golden board for the next step. */
  'place/board-gold': sheet({
    rim: ink,
    rimWidth: 5,
    line: 0xfff0a8,
    lineWidth: 3,
    fill: [0xffd96a, 0xf2ac35],
    radius: 18,
    shadow: 6,
  }),
  /** The tail of a speech bubble. */
  'place/tail': draw(34, 30, line('M6 2 L12 26 L28 2', ink, 9) + path('M4 -3 H30 V2 L13 23 Z', 0xfffaf0)),
  'place/fight': fight(),
  'place/ground': ground(),
  'place/shade': draw(240, 40, ellipse(120, 20, 118, 18, 0x4b6b35, 0.35), { density: 1 }),
});
