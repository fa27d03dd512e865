import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../style.ts';
import { type Drawing, draw, folder, gradient, pictures, plain } from './draw/drawing.ts';
import { flash } from './draw/glow.ts';
import { box, ellipse, line } from './draw/shapes.ts';

const { ink, gold, shade } = palette;

const SIDE = 24;
const FOOT = 22;

/** A block to stand on, with its shadow. The game writes the place on it. */
function step(width: number, height: number, color: Color, isLit: boolean): Drawing {
  const shape = { x: SIDE, y: 0, width, height, radius: 20 };
  const face = gradient([
    [0, lighter(color, 0.18)],
    [1, darker(color, 0.36)],
  ]);
  const top = { x: SIDE + 7, y: 7, width: width - 14, height: 34, radius: 13 };
  const svg =
    ellipse(SIDE + width / 2, height, width * 0.53, 20, shade, 0.45) +
    box(shape, plain(ink)) +
    box(shape, face, 7) +
    box(top, plain(lighter(color, isLit ? 0.7 : 0.4)));
  return draw(width + 2 * SIDE, height + FOOT, svg, { density: 1.2 });
}

/** What a leap leaves in the air. */
function trail(): Drawing {
  const fade = gradient([
    [0, 0xffe2a0, 0.95],
    [1, 0xffe2a0, 0],
  ]);
  const svg =
    `${fade.defs}<path d="M46 440 C36 260 76 120 176 20 L286 160 C206 220 166 320 158 440 Z" fill="${fade.paint}"/>` +
    line('M12 400 V320 M54 350 V250 M188 410 V360', 0xffffff, 9, 0.7);
  return draw(290, 450, svg, { density: 0.8 });
}

/** Darkens the ground towards the lower end of the screen. */
function night(): Drawing {
  const fade = gradient([
    [0, 0x2a1b22, 0],
    [0.5, 0x2a1b22, 0.9],
    [1, 0x1d1219],
  ]);
  return draw(16, 624, `${fade.defs}<rect width="16" height="624" fill="${fade.paint}"/>`, { density: 0.5 });
}

/** Pictures for the leap to a better place in the arena. */
export const climb = pictures(
  'ui',
  folder('climb/', {
    old: step(268, 172, 0x8f86b4, false),
    new: step(396, 382, gold, true),
    hit: flash(0xff9a3c, 280, 10),
    trail: trail(),
    night: night(),
  }),
);
