/*
 * Paints the evening landscapes that stand in for an empty mailbox and an empty list of friends.
 * Both go through evening, which draws in units of a scene 560 wide and scales the result to the
 * wanted size. Extra height goes to the sky: moon and stars keep their distance from the top,
 * while the land and its things move down with the lower edge.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { lighter, palette } from '../../style.ts';
import { at, type Drawing, draw, folder, gradient, pictures } from '../draw/drawing.ts';
import { halo } from '../draw/glow.ts';
import { person } from '../draw/people.ts';
import { clipped } from '../draw/place.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';
import { emoji, silhouette } from '../draw/symbols.ts';

const { ink, shade } = palette;
/** Size of the scene, and height of its ground. */
const WIDTH = 560;
const HEIGHT = 400;
const GROUND = 290;

/**
 * The middle lies 0.46 of the size above foot, so the lower edge sinks slightly into the shadow. A
 * size of 150 puts the middle 69 units up and the edge 6 below foot.
 */
const on = (name: string, x: number, foot: number, size: number): string =>
  ellipse(x, foot, size * 0.44, size * 0.08, shade, 0.35) +
  at(emoji(name, size, { rim: 0.8 }), x, foot - size * 0.46);

/**
 * The trees reach a tenth of their size below GROUND. The grass is painted after them and covers
 * their lower ends.
 */
const far = (x: number, size: number): string =>
  at(silhouette(emoji('evergreen-tree', size, { rim: 0 }), 0x4a3a70), x, GROUND - size * 0.4);

interface Paper {
  width: number;
  height: number;
  /** Things in the sky, given the height of the horizon. */
  above?: (ground: number) => string;
  slice?: Drawing['slice'];
}

/** An evening landscape that fills an empty list. */
function evening(grass: Color, things: string, { width, height, above, slice }: Paper): Drawing {
  const scale = width / WIDTH;
  const tall = height / scale;
  // How far the land moves down, in scene units. For the mailbox the scale is 650 / 560 = 1.161
  // and tall is about 767, so the land drops by 367 and the horizon given to above is at about
  // 657. A height below 400 times the scale would make this negative and push the land up into the
  // sky.
  const drop = tall - HEIGHT;
  const corners = `M28 3 H${WIDTH - 28} Q${WIDTH - 3} 3 ${WIDTH - 3} 28 V${tall - 28} Q${WIDTH - 3} ${tall - 3} ${WIDTH - 28} ${tall - 3} H28 Q3 ${tall - 3} 3 ${tall - 28} V28 Q3 3 28 3 Z`;
  const sky = gradient([
    [0, 0x3a2f78],
    [0.55, 0xa8628e],
    [0.8, 0xffb98a],
  ]);
  const stars = [
    [60, 60],
    [150, 130],
    [236, 44],
    [300, 150],
    [330, 64],
    [510, 166],
    [90, 160],
  ].map(([x, y]) => circle(x!, y!, 2.6, 0xffffff, 0.9));
  // Written as if the scene were 400 high. Since the group is moved by tall - 400, fills that end
  // at HEIGHT meet the lower edge at whatever height is asked for.
  const land =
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
    things;
  const svg =
    clipped(
      corners,
      `${sky.defs}<rect width="${WIDTH}" height="${tall}" fill="${sky.paint}"/>` +
        stars.join('') +
        at(halo(0xffe9c0, 230, 0.7), 450, 104) +
        circle(450, 104, 44, 0xfff3d2) +
        (above?.(drop + GROUND) ?? '') +
        `<g transform="translate(0 ${drop})">${land}</g>`,
    ) + line(corners, ink, 6);
  return draw(width, height, `<g transform="scale(${scale})">${svg}</g>`, { slice });
}

/** For an empty mailbox. */
const mail = evening(
  0x6a9a58,
  at(emoji('owl', 82, { rim: 0.8 }), 392, 196) +
    on('closed-mailbox-with-lowered-flag', 400, 344, 150) +
    on('snail', 170, 350, 118) +
    at(emoji('envelope', 52, { rim: 1 }), 196, 262, { turn: -12 }) +
    on('tulip', 290, 366, 44) +
    on('mushroom', 494, 372, 46),
  {
    width: 650,
    height: 890,
    above: (ground) =>
      at(emoji('parachute', 150, { rim: 0.8 }), 196, ground - 290, { turn: -8 }) +
      at(emoji('package', 58, { rim: 0.8 }), 206, ground - 196, { turn: -4 }) +
      at(emoji('dove', 84, { rim: 0.8 }), 420, ground - 230),
  },
);

/** For an empty list of friends. */
const friends = evening(
  0x5f8a5a,
  at(halo(0xffa24d, 460, 0.6), 280, 300) +
    on('tent', 92, 318, 138) +
    person('fox', 178, 350, 104, 0x5b3222) +
    ellipse(282, 360, 46, 8, shade, 0.35) +
    at(emoji('wood', 64, { rim: 0.8 }), 282, 340, { turn: 90 }) +
    at(emoji('fire', 104, { rim: 0.8 }), 282, 300) +
    person('panda', 386, 350, 104, 0x3d3a4a) +
    on('wood', 488, 352, 92),
  // The part between the moon and the hills stretches with the list.
  {
    width: 696,
    height: 784,
    slice: [40, 220, 40, 410],
    // Both must stay below the part that stretches, which ends at 784 - 410 = 374 in the finished
    // picture. The horizon is at about 521, so the balloon's upper edge is at 521 - 160 - 42 =
    // 319, or about 396 after scaling.
    above: (ground) =>
      at(emoji('kite', 92, { rim: 0.8 }), 404, ground - 150) +
      at(emoji('balloon', 84, { rim: 0.8 }), 96, ground - 160),
  },
);

export const waiting = pictures('ui', folder('backdrops/waiting/', { mail, friends }));
