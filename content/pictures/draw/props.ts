/*
 * Builds scenery as SVG strings in the caller's coordinates, so that a background can join them in
 * painting order: later parts cover earlier ones. Emoji and signs go through `at`, which places
 * the middle of a picture, so things that stand are raised from their base line by a share of
 * their size. The banner, the window and the evening sky have fixed heights and only fit a wall
 * laid out for them.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../../style.ts';
import { at, gradient, plain } from './drawing.ts';
import { halo } from './glow.ts';
import { box, circle, ellipse, line, path } from './shapes.ts';
import { emoji, sign } from './symbols.ts';

const { ink, gold, wood, woodDark } = palette;

/** A thing that stands on the floor, with its shadow. */
export function standingProp(name: string, x: number, bottom: number, size: number, turn = 0): string {
  const shadow = ellipse(x, bottom, size * 0.44, size * 0.1, palette.shade, 0.35);
  // Raised by 0.46 of the size instead of half, so a picture 100 high ends 4 below `bottom`,
  // within its shadow. `turn` doesn't affect the shadow.
  return shadow + at(emoji(name, size, { rim: 0.7 }), x, bottom - size * 0.46, { turn });
}

/** A thing that hangs on the wall, with its shadow. */
export const hangingProp = (name: string, x: number, y: number, size: number, turn = 0): string =>
  at(emoji(name, size, { rim: 0.7 }), x + 5, y + 8, { turn, alpha: 0.25 }) +
  at(emoji(name, size, { rim: 0.7 }), x, y, { turn });

export const lamp = (x: number, y: number, color: Color = 0xffb347): string =>
  at(halo(color, 300, 0.65), x, y) + at(emoji('candle', 74, { rim: 0.7 }), x, y + 12);

export function shelf(x: number, y: number, width: number): string {
  const shape = { x: x - width / 2, y, width, height: 20, radius: 5 };
  // The legs start at the board's lower edge. The board is drawn after them and hides their round
  // upper ends.
  const legs = [-0.36, 0.36].map((side) => line(`M${x + side * width} ${y + 20} v24`, ink, 12)).join('');
  return legs + box(shape, plain(ink), -3) + box(shape, plain(lighter(wood, 0.15)));
}

/** A banner with a sign, hanging from the ceiling. */
export function banner(x: number, color: Color, name: string): string {
  // The outline is stroked before the cloth is filled, so only the outer 4 of its 8 units stay
  // visible.
  const cloth = `M${x - 58} 150 H${x + 58} V400 L${x} 356 L${x - 58} 400 Z`;
  return (
    line(`M${x - 74} 150 H${x + 74}`, ink, 17) +
    line(`M${x - 74} 150 H${x + 74}`, gold, 9) +
    line(cloth, ink, 8) +
    path(cloth, color) +
    path(`M${x} 150 H${x + 58} V400 L${x} 356 Z`, darker(color, 0.2)) +
    at(sign(name, 76, lighter(color, 0.55)), x, 250)
  );
}

/** A window with an evening sky. */
export function eveningWindow(x: number, width: number): string {
  // The arc's radius is half the distance between its ends, which makes an exact semicircle around
  // y 210. Larger outlines have to be painted first, as each covers the middle of the one before.
  // Nothing is clipped to the arch: the disc in the sky only stays inside from a width of about
  // 134.
  const arch = (grow: number) =>
    `M${x - width / 2 - grow} ${440 + grow} V${210} A${width / 2 + grow} ${width / 2 + grow} 0 0 1 ${x + width / 2 + grow} 210 V${440 + grow} Z`;
  const sky = gradient([
    [0, 0x473a86],
    [0.55, 0xb0609b],
    [1, 0xffb277],
  ]);
  const right = x + width / 2;
  return (
    path(arch(22), ink) +
    path(arch(17), lighter(woodDark, 0.18)) +
    path(arch(5), ink) +
    `${sky.defs}<path d="${arch(0)}" fill="${sky.paint}"/>` +
    circle(x + width * 0.2, 226, 40, 0xfff3d2) +
    path(
      `M${x - width / 2} 400 Q${x - width * 0.2} 330 ${x} 390 T${right} 370 V440 H${x - width / 2} Z`,
      0x543a78,
    ) +
    line(`M${x} ${210 - width / 2} V440 M${x - width / 2} 300 H${right}`, ink, 11)
  );
}

export const evening = (): string => {
  const sky = gradient([
    [0, 0x2c2558],
    [0.5, 0x8a4f91],
    [1, 0xffa66e],
  ]);
  return (
    `${sky.defs}<rect x="-4" y="-4" width="1208" height="568" fill="${sky.paint}"/>` +
    circle(800, 190, 66, 0xfff3d2) +
    path('M-4 420 Q160 290 340 380 T700 350 T1204 330 V564 H-4 Z', 0x7a4588) +
    path('M-4 500 Q200 400 430 480 T860 450 T1204 470 V564 H-4 Z', 0x4a356e)
  );
};

export const tree = (x: number, bottom: number, size: number): string =>
  at(emoji('evergreen-tree', size, { rim: 0.6 }), x, bottom - size * 0.46);
