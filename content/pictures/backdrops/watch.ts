/*
 * Paints the night scene behind the character on the profile: sky and moon, two lines of hills,
 * bushes with eyes, and a brick wall in front. The size, the wall and the rounded outline are
 * exported as well, so a change to them can reach other pictures. The watch picture is built while
 * the module loads, so the constants it uses must stand above it.
 */
import { lighter, palette } from '../../style.ts';
import { at, draw, gradient, pictures } from '../draw/drawing.ts';
import { halo } from '../draw/glow.ts';
import { clipped } from '../draw/place.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';
import { emoji, silhouette } from '../draw/symbols.ts';

const { ink } = palette;
export const WATCH = { width: 644, height: 358 };
const { width: WIDTH, height: HEIGHT } = WATCH;
const BRICK = 0xc8603c;

/**
 * Leaves 4 units free to the right and below as the joint. The colour is written in hex without
 * padding, so one below 0x100000 would lose digits. Bricks whose index divides by three are
 * lighter.
 */
const brick = (x: number, y: number, width: number, height: number, i: number): string =>
  `<rect x="${x}" y="${y}" width="${width - 4}" height="${height - 4}" rx="4" fill="#${(i % 3 ? BRICK : lighter(BRICK, 0.12)).toString(16)}"/>`;

/** Battlements, with a gap for a figure. */
export const wall = (): string => {
  // The second course is shifted by half a brick. That makes the twelfth brick necessary: the
  // eleventh would end at 637, short of the width of 644. Bricks also run past the sides and the
  // lower edge, so whoever uses the wall has to clip it.
  const courses = [322, 350].flatMap((y, row) =>
    Array.from({ length: 12 }, (_, i) => brick(i * 62 - (row % 2) * 31 - 10, y, 62, 28, i + row)),
  );
  // The dark blocks reach down to 330, but the courses start at 322 and are joined after them,
  // which hides the lower ends.
  const teeth = [-16, 128, 284, 440, 596].map(
    (x, i) =>
      `<rect x="${x - 4}" y="280" width="72" height="50" rx="5" fill="#3b2438"/>${brick(x, 284, 68, 42, i)}`,
  );
  return path(`M0 316 H${WIDTH} V${HEIGHT} H0 Z`, ink) + teeth.join('') + courses.join('');
};

/** A dark bush with glowing eyes. */
const bush = (x: number, foot: number, size: number): string =>
  at(silhouette(emoji('evergreen-tree', size, { rim: 0 }), 0x2a1d44), x - size * 0.24, foot - size * 0.42) +
  at(
    silhouette(emoji('evergreen-tree', size * 0.8, { rim: 0 }), 0x2a1d44),
    x + size * 0.3,
    foot - size * 0.32,
  );
const eyes = (x: number, y: number): string =>
  [-8, 8].map((dx) => ellipse(x + dx, y, 5.5, 7, 0xffd94a) + ellipse(x + dx, y, 2, 5.5, ink)).join('');

export const corners = `M22 0 H${WIDTH - 22} Q${WIDTH} 0 ${WIDTH} 22 V${HEIGHT - 22} Q${WIDTH} ${HEIGHT} ${WIDTH - 22} ${HEIGHT} H22 Q0 ${HEIGHT} 0 ${HEIGHT - 22} V22 Q0 0 22 0 Z`;

const sky = gradient([
  [0, 0x2a2358],
  [0.55, 0x5d4488],
  [1, 0xb06a8e],
]);
const stars = Array.from({ length: 16 }, (_, i) =>
  circle(((i * 0.618) % 1) * WIDTH, 18 + ((i * 47) % 150), 2 + (i % 2), 0xffffff, 0.85),
);

/** The wall at night, behind the player's character on the profile. */
export const watch = pictures('ui', {
  'backdrops/watch': draw(
    WIDTH,
    HEIGHT,
    clipped(
      corners,
      `${sky.defs}<rect width="${WIDTH}" height="${HEIGHT}" fill="${sky.paint}"/>` +
        stars.join('') +
        at(halo(0xffe9c0, 420, 0.7), 446, 136) +
        circle(446, 136, 94, 0xfff3d2) +
        path('M0 240 Q90 190 190 236 T380 226 T560 186 T660 230 V330 H0 Z', 0x54407e) +
        path('M0 268 Q140 236 300 264 T660 250 V330 H0 Z', 0x3f3064) +
        bush(296, 290, 70) +
        bush(592, 282, 66) +
        eyes(302, 258) +
        eyes(596, 250) +
        wall(),
    ) + line(corners, ink, 5),
    { density: 1.25 },
  ),
});
