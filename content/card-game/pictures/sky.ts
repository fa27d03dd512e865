/*
 * Builds the pictures of the `sky/` folder as SVG text. The functions here put together markup for
 * the large backdrop and for what floats in it, and pass it with a size to `draw`. The clouds, the
 * spark and the distant islands come from the helpers in `draw/land.ts`. Everything is built once,
 * when the module loads, and collected in `skies`. A gradient comes in two halves that must stay
 * together: `defs` has to be in the same markup as the shape that uses `paint`.
 */
import { type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { wedges } from '../../pictures/draw/glow.ts';
import { circle, line } from '../../pictures/draw/shapes.ts';
import { mix } from '../../style.ts';
import { maskAt } from '../figures/asleep.ts';
import { morning } from '../style.ts';
import { cloud, cloudEdge, island, spark } from './draw/land.ts';

// Larger than any screen, which shows its middle.
const WIDTH = 1080;
const HEIGHT = 1760;

/** The sky, with clouds along its lower edge. */
function sky(): Drawing {
  // The order matters, because the four colours are taken by position from `morning.sky`, from top
  // to bottom.
  const [blue, pale, cream, peach] = morning.sky;
  // The warmest stop is at 0.68. After it the air returns to cream, so the peach forms a band and
  // not the bottom of the picture.
  const air = gradient([
    [0, blue],
    [0.16, mix(blue, pale, 0.25)],
    [0.42, pale],
    [0.56, cream],
    [0.68, mix(cream, peach, 0.7)],
    [1, cream],
  ]);
  const lower = gradient([
    [0, 0xffffff],
    [0.4, 0xfdf7ee],
    [1, 0xd6ecf2],
  ]);
  // SVG paints in the order of the text, so the cloud edges go from 900 down to 1480 and a lower
  // one covers those before it. The rectangle begins at -4 and is 8 larger than the picture, which
  // leaves 4 units beyond each border and no gap along it.
  const svg =
    `${air.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${HEIGHT + 8}" fill="${air.paint}"/>` +
    cloudEdge(900, 3, 0xffd3b0, WIDTH, HEIGHT) +
    cloudEdge(1010, 8, 0xffe2ca, WIDTH, HEIGHT) +
    cloudEdge(1130, 5, 0xfff0e2, WIDTH, HEIGHT) +
    lower.defs +
    cloudEdge(1260, 11, lower.paint, WIDTH, HEIGHT + 8) +
    cloudEdge(1480, 14, 0xeaf5f7, WIDTH, HEIGHT + 8);
  return draw(WIDTH, HEIGHT, svg, { density: 0.5 });
}

/** Pale rays around the sun. They fade outwards. */
function rays(size: number, count: number): Drawing {
  const middle = size / 2;
  // The third number of a stop is its opacity. It ends at 0, so the rays have no visible outer
  // edge.
  const fade = gradient(
    [
      [0, 0xfffbe0, 0.9],
      [0.3, 0xfff6cf, 0.5],
      [1, 0xffffff, 0],
    ],
    'round',
  );
  // Wedges 0, 3, 6 and so on are wider. With 24 rays that makes 8 wide and 16 narrow ones. A count
  // divisible by 3 keeps the rhythm where the circle closes.
  const beams = wedges(size, count, (i) => (i % 3 ? 0.2 : 0.3));
  // All rays share one gradient, whose circle has the size of the picture.
  const defs = fade.defs.replace(
    '<radialGradient',
    `<radialGradient gradientUnits="userSpaceOnUse" cx="${middle}" cy="${middle}" r="${middle}"`,
  );
  return draw(size, size, `${defs}<path d="${beams}" fill="${fade.paint}"/>`, { density: 0.5 });
}

/**
 * Disc and glow are one circle with one gradient. The close stops at 0.38 and 0.4 form the rim of
 * the disc, and from there the light fades to nothing. The radius of 208 leaves 2 units to the
 * border of the picture.
 */
function sun(): Drawing {
  const glow = gradient(
    [
      [0, 0xfff9e2],
      [0.38, 0xfff6d6],
      [0.4, 0xfff3cf, 0.75],
      [1, 0xfff3cf, 0],
    ],
    'round',
  );
  return draw(420, 420, `${glow.defs}<circle cx="210" cy="210" r="208" fill="${glow.paint}"/>`, {
    density: 0.6,
  });
}

/** The sun's face while it sleeps: a mask, red cheeks and a snoring mouth. */
const nap = (): Drawing =>
  draw(
    164,
    110,
    circle(30, 66, 11, 0xff9a5c, 0.45) +
      circle(134, 66, 11, 0xff9a5c, 0.45) +
      circle(82, 86, 9, 0x7a4a2a) +
      `<g transform="translate(82 36) scale(6.6)">${maskAt([0, 0, 9.6], 0x3b6ea5)}</g>`,
    { density: 1.25 },
  );

/** Golden rays behind a figure. */
function glow(): Drawing {
  const [size, beams] = [520, 14];
  const middle = size / 2;
  const fade = gradient(
    [
      [0, 0xfff3b8, 0.95],
      [0.45, 0xffd75a, 0.8],
      [1, 0xffc53d, 0],
    ],
    'round',
  );
  // A star with 14 tips: 28 points, which alternate between the full radius of 260 and 0.66 of it,
  // 171.6. Sine for x and minus cosine for y start at the top and go clockwise. So point 0 is
  // 260.0 0.0, and point 1, a valley, is 298.2 92.7.
  const points = Array.from({ length: 2 * beams }, (_, i) => {
    const [angle, reach] = [(i * Math.PI) / beams, middle * (i % 2 ? 0.66 : 1)];
    return `${(middle + reach * Math.sin(angle)).toFixed(1)} ${(middle - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return draw(size, size, `${fade.defs}<path d="M${points.join(' L')} Z" fill="${fade.paint}"/>`, {
    density: 0.6,
  });
}

const bird = (): Drawing => draw(44, 18, line('M3 9 Q12 2 21 11 Q32 2 41 8', 0x4b8fb5, 4), { density: 1.5 });

/** Pictures of the sky behind all screens. */
export const skies = pictures('card-game', {
  ...folder('sky/', {
    air: sky(),
    rays: rays(1500, 24),
    sun: sun(),
    nap: nap(),
    glow: glow(),
    cloud1: cloud(210),
    cloud2: cloud(170, 1),
    cloud3: cloud(300, 1),
    bird: bird(),
    spark: spark(),
    far1: island({ width: 150, density: 1.2, things: [['castle', 330, 80, 170]] }),
    far2: island({
      width: 150,
      density: 1.2,
      things: [
        ['house', 250, 84, 170],
        ['evergreen-tree', 410, 90, 120],
      ],
    }),
    far3: island({ width: 120, density: 1.2, things: [['deciduous-tree', 300, 84, 190]] }),
  }),
});
