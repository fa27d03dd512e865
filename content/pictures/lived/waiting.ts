/*
 * Draws the two scenes `mail` and `friends` for the `ui` group. `evening` supplies the shared
 * frame, sky, moon, hills and grass, and each scene passes its grass colour and a string of things
 * that goes on top. Things on the ground are placed with `on` by their foot, while those in the
 * air, such as the owl, are placed with `at` by their middle.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { lighter, palette } from '../../style.ts';
import { at, type Drawing, draw, folder, gradient, pictures } from '../draw/drawing.ts';
import { halo } from '../draw/glow.ts';
import { somebody } from '../draw/people.ts';
import { inside } from '../draw/place.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';
import { emoji, silhouette } from '../draw/symbols.ts';

const { ink, shade } = palette;
const WIDTH = 560;
const HEIGHT = 400;
/**
 * The hills and distant trees are set from this height. The things of the scenes have their own y
 * and would not move along.
 */
const GROUND = 290;

/**
 * A rectangle 4 inside the picture with corners of 24. The line along it is 6 wide and so ends 1
 * before the edge.
 */
const corners = `M28 4 H${WIDTH - 28} Q${WIDTH - 4} 4 ${WIDTH - 4} 28 V${HEIGHT - 28} Q${WIDTH - 4} ${HEIGHT - 4} ${WIDTH - 28} ${HEIGHT - 4} H28 Q4 ${HEIGHT - 4} 4 ${HEIGHT - 28} V28 Q4 4 28 4 Z`;

/**
 * The middle is lifted by 0.46 of the size above the foot: the mailbox with 150 at 344 gets its
 * middle at 275. The shadow is separate and stays flat when the thing is turned.
 */
const on = (name: string, x: number, foot: number, size: number, turn = 0): string =>
  ellipse(x, foot, size * 0.44, size * 0.08, shade, 0.35) +
  at(emoji(name, size, { rim: 0.8 }), x, foot - size * 0.46, { turn });

/**
 * The trees reach slightly below the grass line. The grass is drawn after them and hides their
 * feet.
 */
const far = (x: number, size: number): string =>
  at(silhouette(emoji('evergreen-tree', size, { rim: 0 }), 0x4a3a70), x, GROUND - size * 0.4);

/** The country outside on a quiet evening: something to look at where there is nothing yet. */
function evening(grass: Color, things: string): Drawing {
  const sky = gradient([
    [0, 0x3a2f78],
    [0.55, 0xa8628e],
    [1, 0xffb98a],
  ]);
  const stars = [
    [60, 60],
    [150, 38],
    [236, 84],
    [330, 44],
    [510, 70],
  ].map(([x, y]) => circle(x!, y!, 2.6, 0xffffff, 0.9));
  // From back to front, with the frame last and outside of `inside`, so that nothing in the scene
  // covers it.
  return draw(
    WIDTH,
    HEIGHT,
    inside(
      corners,
      `${sky.defs}<rect width="${WIDTH}" height="${HEIGHT}" fill="${sky.paint}"/>` +
        stars.join('') +
        at(halo(0xffe9c0, 260, 0.7), 430, 104) +
        circle(430, 104, 44, 0xfff3d2) +
        path(`M0 250 Q120 190 250 240 T470 210 T${WIDTH} 230 V${HEIGHT} H0 Z`, 0x7a5590) +
        far(50, 96) +
        far(118, 70) +
        far(520, 104) +
        path(
          `M0 ${GROUND - 8} Q150 ${GROUND - 34} 300 ${GROUND - 12} T${WIDTH} ${GROUND - 18} V${HEIGHT} H0 Z`,
          grass,
        ) +
        path(
          `M0 ${GROUND + 60} Q200 ${GROUND + 36} ${WIDTH} ${GROUND + 66} V${HEIGHT} H0 Z`,
          lighter(grass, 0.12),
        ) +
        things,
    ) + line(corners, ink, 6),
    { density: 1.25 },
  );
}

/** The post comes as quickly as it can. */
const mail = evening(
  0x6a9a58,
  at(emoji('owl', 82, { rim: 0.8 }), 392, 196) +
    on('closed-mailbox-with-lowered-flag', 400, 344, 150) +
    on('snail', 170, 350, 118) +
    at(emoji('envelope', 52, { rim: 1 }), 196, 262, { turn: -12 }) +
    on('tulip', 290, 366, 44) +
    on('mushroom', 494, 372, 46),
);

/** There is room at the fire. */
const friends = evening(
  0x5f8a5a,
  at(halo(0xffa24d, 460, 0.6), 280, 300) +
    on('tent', 92, 318, 138) +
    somebody('fox', 178, 350, 104, 0x5b3222) +
    on('wood', 282, 372, 64, 90) +
    at(emoji('fire', 104, { rim: 0.8 }), 282, 300) +
    somebody('panda', 386, 350, 104, 0x3d3a4a) +
    on('wood', 488, 352, 92),
);

export const waiting = pictures('ui', folder('lived/waiting/', { mail, friends }));
