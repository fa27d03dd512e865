/*
 * Draws the pictures for unveiling a drawn prize and registers them in two sets. Small functions
 * return one drawing each, and those that vary by rarity are called once per colour in `lit`. The
 * names end in the position of that colour, so `bed1`, `box1`, `rays1` and `halo1` belong together
 * across both sets.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../pictures/draw/drawing.ts';
import { flash, halo, rays } from '../../pictures/draw/glow.ts';
import { box, circle, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../style.ts';
import { morning, rarities } from '../style.ts';

const { ink } = morning;

/** The cover over a drawn prize: a blanket for cards, a locked box for cores. */
function cover(color: Color, thing: string, hasPillow: boolean): Drawing {
  const fill = gradient([
    [0, lighter(color, 0.22)],
    [1, darker(color, 0.22)],
  ]);
  // Nine diagonal crosses, 46 apart, which together form a quilted grid. They start at x = -100
  // because a stroke runs 234 to the side on its way down; otherwise the lower left corner would
  // stay bare. The clip path cuts off the rest.
  const stitches = Array.from({ length: 9 }, (_, i) => {
    const x = i * 46 - 100;
    return `M${x} 12 L${x + 234} 246 M${x + 234} 12 L${x} 246`;
  }).join(' ');
  const boards = 'M0 66 H184 M0 128 H184 M0 190 H184';
  const pillow =
    '<rect x="0" y="0" width="184" height="58" fill="#fffaf2"/>' +
    line('M0 58 Q23 68 46 58 T92 58 T138 58 T184 58', darker(color, 0.35), 4);
  // Beds and boxes share their colours, so the id needs the object's name as well to tell their
  // clip paths apart.
  const clip = `cover-${color}-${thing}`;
  // Shadow, ink plate, then the clipped cloth or wood, inset by 5 so that the plate shows as a
  // frame. The object comes after the clipped group and sits lower when a pillow takes up the top.
  const svg =
    box({ x: 2, y: 8, width: 180, height: 252, radius: 22 }, plain(0x5b3222), 0, 0.25) +
    box({ x: 2, y: 2, width: 180, height: 254, radius: 22 }, plain(ink)) +
    `<clipPath id="${clip}"><rect x="7" y="7" width="170" height="244" rx="17"/></clipPath>` +
    `<g clip-path="url(#${clip})">${fill.defs}<rect width="184" height="262" fill="${fill.paint}"/>` +
    line(hasPillow ? stitches : boards, hasPillow ? lighter(color, 0.5) : darker(color, 0.4), 3, 0.5) +
    `${hasPillow ? pillow : ''}</g>` +
    at(emoji(thing, 84, { rim: 1 }), 92, hasPillow ? 152 : 128);
  return draw(184, 262, svg, { density: 2.2 });
}

/** A star behind the word "new". */
function burst(size: number): Drawing {
  const middle = size / 2;
  // Corners alternate between the full radius and 0.84 of it. 28 steps of a fourteenth of pi make
  // one full turn, hence 14 points.
  const star = (outer: number) =>
    `M${Array.from({ length: 28 }, (_, i) => {
      const r = i % 2 ? outer * 0.84 : outer;
      const angle = (Math.PI * i) / 14;
      return `${(middle + r * Math.cos(angle)).toFixed(1)} ${(middle + r * Math.sin(angle)).toFixed(1)}`;
    }).join(' L')} Z`;
  return draw(
    size,
    size,
    line(star(middle - 6), ink, 6) + path(star(middle - 6), 0xef3f2f) + path(star(middle - 11), 0xff5a44),
    { density: 1.6 },
  );
}

/**
 * A star with four points. Control points at 0.16 of the radius pull its sides in towards the
 * middle. The radius stays 4 below half the size, so the outline fits in.
 */
function sparkle(size: number): Drawing {
  const m = size / 2;
  const star = (r: number) =>
    `M${m} ${m - r} Q${m + r * 0.16} ${m - r * 0.16} ${m + r} ${m} Q${m + r * 0.16} ${m + r * 0.16} ${m} ${m + r} Q${m - r * 0.16} ${m + r * 0.16} ${m - r} ${m} Q${m - r * 0.16} ${m - r * 0.16} ${m} ${m - r} Z`;
  return draw(size, size, line(star(m - 4), 0xf3b53a, 4) + path(star(m - 4), 0xfffbe6));
}

/** The dark room before a card is unveiled. */
function night(): Drawing {
  const air = gradient([
    [0, 0x141a45],
    [0.6, 0x2f2a66],
    [1, 0x54407f],
  ]);
  // Multiples of a fraction, modulo 1, scatter the stars without chance, so the sky is the same
  // each time. Squaring y crowds them towards the top: 0.5 lands at 167 of 667, not at 333.
  const stars = Array.from({ length: 46 }, (_, i) => {
    const [x, y] = [(i * 0.618) % 1, (i * 0.7548) % 1];
    return circle(375 * x, 667 * y * y, 0.8 + (i % 3) * 0.5, 0xfff3cf, 0.4 + 0.15 * (i % 4));
  });
  return draw(
    375,
    667,
    `${air.defs}<rect x="-4" y="-4" width="383" height="675" fill="${air.paint}"/>${stars.join('')}`,
  );
}

/** The sun in front of which a golden card gets up. */
function sunrise(size: number): Drawing {
  // The stops at 0.6 and 0.62 lie so close that they look like the rim of a disc. At a size of
  // 1000 the disc has a radius of 300, and the glow around it fades to nothing at 500.
  const light = gradient(
    [
      [0, 0xfffbe6],
      [0.6, 0xffedaa],
      [0.62, 0xffc53d, 0.6],
      [1, 0xff9a3d, 0],
    ],
    'round',
  );
  const middle = size / 2;
  return draw(
    size,
    size,
    `${light.defs}<circle cx="${middle}" cy="${middle}" r="${middle}" fill="${light.paint}"/>`,
    {
      density: 0.5,
    },
  );
}

/**
 * Leaves out the first rarity. Since the names below use `i + 1`, their number equals the index in
 * `rarities`: `bed1` has the colour of `rarities[1]`.
 */
const lit = rarities.slice(1);

/** Pictures of the unveiling. The three variants stand for rarities. */
export const unveiling = pictures('card-game', {
  ...folder('draw/', {
    ...Object.fromEntries(lit.map((color, i) => [`bed${i + 1}`, cover(color, 'alarm-clock', true)])),
    ...Object.fromEntries(lit.map((color, i) => [`box${i + 1}`, cover(color, 'locked-with-key', false)])),
    ...Object.fromEntries(lit.map((color, i) => [`rays${i + 1}`, rays(lighter(color, 0.25), 1100, 14)])),
    night: night(),
    sunrise: sunrise(1000),
    flash: flash(0xffe9a3, 420, 10),
  }),
});

/** On a texture page of their own, because other screens show them, too. */
export const lights = pictures('card-game', {
  ...folder('draw/', {
    ...Object.fromEntries(lit.map((color, i) => [`halo${i + 1}`, halo(color, 520, 0.95)])),
    new: burst(84),
    sparkle: sparkle(52),
  }),
});
