/*
 * Paints a guild's hall as one tall picture, and a small separate one with feet and their shadow.
 * The helpers return pieces of SVG, which are joined from back to front: wall, windows, light,
 * hanging things, columns, then floor, carpet and step. Later pieces cover earlier ones, so their
 * order matters. y grows downwards, and most things are placed around the middle at X.
 */
import { palette } from '../../style.ts';
import { block } from '../draw/building.ts';
import { at, draw, gradient, pictures } from '../draw/drawing.ts';
import { halo, rays } from '../draw/glow.ts';
import { feet } from '../draw/people.ts';
import { band, ground, screenBackground, TABLET } from '../draw/place.ts';
import { lamp } from '../draw/props.ts';
import { stones } from '../draw/room.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';

const { ink, gold, shade } = palette;

/** Far above a short phone's upper edge, for tall phones. */
const TOP = -520;
/**
 * The line where wall and floor meet; the columns stand on it.
 */
const FLOOR = 372;
export const HALL = { top: TOP, bottom: 540 };
/**
 * The middle of the hall. The columns keep to it in pairs: 67 and 683 are both 308 away.
 */
const X = 375;

/**
 * The shaft is 372 + 520 + 10 = 902 high and so passes the upper edge by 10, which keeps its end
 * out of sight. Base and capital come last to cover the grooves.
 */
const column = (x: number): string =>
  block(x, FLOOR, 80, FLOOR - TOP + 10, 0x9b8fd0, 0) +
  line(`M${x - 20} ${TOP} V${FLOOR - 40} M${x + 18} ${TOP} V${FLOOR - 40}`, 0x6f6399, 5, 0.5) +
  block(x, FLOOR, 112, 34, 0xa99ddc) +
  block(x, -118, 112, 26, 0xa99ddc);

/** A window with an evening sky. */
function window(x: number, foot: number, hasMoon: boolean): string {
  // Outline of the window, larger by `grow` on all sides. The radius grows with the half width, so
  // the top stays a half circle: for a foot at 300 and a growth of 14 it peaks at 300 - 140 - 68 =
  // 92.
  const arch = (grow: number) =>
    `M${x - 54 - grow} ${foot + grow} V${foot - 140} A${54 + grow} ${54 + grow} 0 0 1 ${x + 54 + grow} ${foot - 140} V${foot + grow} Z`;
  const sky = gradient([
    [0, 0x5a4a96],
    [0.55, 0xb0609b],
    [1, 0xffb277],
  ]);
  // From the largest outline to the smallest, so that each leaves a rim of the one before. The
  // moon lies on the sky but behind the bars.
  return (
    path(arch(14), ink) +
    path(arch(9), 0x8a7fb4) +
    path(arch(3), ink) +
    `${sky.defs}<path d="${arch(0)}" fill="${sky.paint}"/>` +
    (hasMoon ? circle(x + 24, foot - 144, 17, 0xfff3d2) : '') +
    line(`M${x} ${foot - 192} V${foot} M${x - 54} ${foot - 104} H${x + 54}`, ink, 7)
  );
}

/** The pole on which the guild's flag hangs. */
const pole = (): string =>
  line(`M${X - 60} ${TOP} V70 M${X + 60} ${TOP} V70`, ink, 6) +
  line(`M${X - 124} 70 H${X + 124}`, ink, 20) +
  line(`M${X - 124} 70 H${X + 124}`, gold, 11);

/** A string of small flags from wall to wall. */
const garland = (y: number): string => {
  const colors = [0xef5b4a, gold, 0x45a8ec, 0x6cc644, 0xa76be8];
  const flags = Array.from({ length: 15 }, (_, i) => {
    const x = TABLET.x + 36 + i * 68;
    // A curve with its control point 140 lower sinks by half of that. The flags follow the same
    // parabola: 70 below y in the middle, and level with y at 510 from it.
    const top = y + 70 * (1 - ((x - X) / 510) ** 2);
    const cloth = `M${x - 17} ${top} h34 l-17 40 Z`;
    return line(cloth, ink, 6) + path(cloth, colors[i % 5]!);
  });
  return line(`M${TABLET.x} ${y} Q${X} ${y + 140} ${TABLET.x + TABLET.width} ${y}`, ink, 5) + flags.join('');
};

/**
 * The bowl sinks by 33, half of its control point's 66, and the lamps follow it 26 higher: the
 * middle one sits at y + 7, the outer ones at y - 26.
 */
const chandelier = (y: number): string =>
  line(`M${X} ${TOP} V${y}`, ink, 7) +
  line(`M${X - 120} ${y} Q${X} ${y + 66} ${X + 120} ${y}`, ink, 19) +
  line(`M${X - 120} ${y} Q${X} ${y + 66} ${X + 120} ${y}`, gold, 10) +
  [-120, -62, 0, 62, 120].map((dx) => lamp(X + dx, y - 26 + 33 * (1 - (dx / 120) ** 2))).join('');

/**
 * Three shapes, each narrower than the last, leave an ink edge and a gold border. The carpet
 * widens towards the viewer and ends at 544, past the lower edge at 540.
 */
const carpet = (): string =>
  path(`M${X - 118} 410 H${X + 118} L${X + 176} 544 H${X - 176} Z`, ink) +
  path(`M${X - 112} 410 H${X + 112} L${X + 168} 544 H${X - 168} Z`, gold) +
  path(`M${X - 98} 410 H${X + 98} L${X + 148} 544 H${X - 148} Z`, 0xa93a46);

/**
 * The block reaches from 418 up to 378, where the lighter strip marks the surface to stand on.
 */
const step = (): string =>
  ellipse(X, 420, 130, 16, shade, 0.4) +
  block(X, 418, 206, 40, 0x8d80b8, 8) +
  `<rect x="${X - 103}" y="378" width="206" height="16" rx="7" fill="#c3b8e2"/>`;

/** The hall of a guild. Members stand in front of the flag, the leader on the step. */
export const greatHall = pictures('ui', {
  'backdrops/great-hall': screenBackground(
    HALL.top,
    HALL.bottom,
    band(
      gradient([
        [0, 0x1f2344],
        [0.6, 0x2d3560],
        [1, 0x5a6298],
      ]),
      TOP - 4,
      FLOOR,
    ) +
      `<g transform="translate(${TABLET.x} ${TOP})" opacity="0.7">${stones(0x4d5a90, 104, TABLET.width, FLOOR - TOP)}</g>` +
      window(198, 300, false) +
      window(552, 300, true) +
      window(198, -150, false) +
      window(552, -150, false) +
      at(rays(0xffe2b0, 1100, 18), X, 200, { alpha: 0.3 }) +
      at(halo(0xffd79a, 760, 0.4), X, 200) +
      chandelier(-210) +
      garland(-70) +
      pole() +
      [-82, 67, 683, 832].map(column).join('') +
      lamp(65, 222) +
      lamp(685, 222) +
      lamp(65, -250) +
      lamp(685, -250) +
      ground(FLOOR, HALL.bottom + 4, 0x6a6294, [404, 452, 510]) +
      carpet() +
      step(),
    true,
  ),
  /** Feet below a member who is shown only as a face. */
  'backdrops/feet': draw(128, 40, ellipse(64, 27, 60, 12, shade, 0.4) + feet(64, 34, 120)),
});
