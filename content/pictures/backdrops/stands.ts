import type { Color } from '../../../src/engine/look/color.ts';
import { withStaff } from '../../figures/heroes.ts';
import { lighter, palette } from '../../style.ts';
import { type CardLook, card } from '../draw/card.ts';
import { at, draw, folder, gradient, pictures } from '../draw/drawing.ts';
import { halo } from '../draw/glow.ts';
import { feet, standingDrawing } from '../draw/people.ts';
import { band, screenBackground, TABLET } from '../draw/place.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';
import { emoji } from '../draw/symbols.ts';

const { ink, gold, red, blue } = palette;

const TOP = -320;
export const STANDS = { top: TOP, bottom: 640 };
const X = 375;
const SAND = 0xd8a35e;
/** Colour of the ground below the ring. */
const DUSK = 0x6b4a48;

/** The curved edge of a tier, higher in the middle. */
const rim = (y: number): string =>
  `M${TABLET.x - 4} ${y + 26} Q${X} ${y - 26} ${TABLET.x + TABLET.width + 4} ${y + 26}`;
/**
 * Gives a y for something standing on a tier, following the curve of rim: 4 units above the edge
 * in the middle, and lower towards the sides. For the tier at 186 that is 182 at x 375, and about
 * 195 at x 70.
 */
const heightAt = (y: number, x: number): number => y + 26 * ((x - X) / 510) ** 2 * 1.4 - 4;
/**
 * The fill goes down to the lower edge of the scene, not just to the next tier. That hides the
 * lower halves of heads and the feet of flags added before it, and would also hide anything in
 * front that was added too early.
 */
const tier = (y: number, color: Color): string =>
  line(rim(y), ink, 9) + path(`${rim(y)} V${STANDS.bottom} H${TABLET.x - 4} Z`, color);

const CROWD = [
  ...['wolf', 'tiger-face', 'hamster', 'chicken', 'koala', 'cow-face', 'frog'],
  ...['bear', 'mouse-face', 'owl', 'pig-face', 'monkey-face', 'panda', 'rabbit-face'],
];

/** A row of spectators. Rows further back are darker. */
const row = (y: number, size: number, first: number, dark: number, color: Color): string => {
  const step = size * 1.24;
  const count = Math.ceil(TABLET.width / step) + 1;
  const heads = Array.from({ length: count }, (_, i) => {
    // An odd first moves the row by half a step, so that heads don't stand straight behind each
    // other. In the row with size 52 the step is 64.48 and the shift 32.24.
    const x = TABLET.x + (i + (first % 2) / 2) * step;
    // Gives a head 0, 3, 6 or 9 units of extra height. With first 4 the row begins 0, 9, 6, 3 and
    // then repeats.
    const hop = ((i * 7 + first) % 4) * 3;
    // Steps of 5 through 14 names visit every name once before one comes back, since 5 and 14
    // share no divisor. With first 4 the row starts with koala, owl, wolf and cow-face.
    return at(
      emoji(CROWD[(i * 5 + first) % CROWD.length]!, size, { rim: 0.8 }),
      x,
      heightAt(y, x) - size * 0.3 - hop,
    );
  });
  // The violet layer goes over the heads but under the new tier, so it darkens the spectators and
  // leaves the tier's own colour as given. A dark of 0 makes it invisible.
  return (
    heads.join('') + path(`${rim(y - size)} V${y + 40} H${TABLET.x - 4} Z`, 0x3a2a5c, dark) + tier(y, color)
  );
};

const flag = (x: number, color: Color): string => {
  const foot = heightAt(186, x);
  const cloth = `M${x + 3} ${foot - 62} l50 17 l-50 18 Z`;
  return line(`M${x} ${foot} v-64`, ink, 10) + line(cloth, ink, 8) + path(cloth, color);
};

/**
 * A cone of light, 52 units wide at the top and 340 at y 470, where its middle is at to. The two
 * beams mirror each other around X, and come last in the scene to brighten what is below them.
 */
const beam = (x: number, to: number): string =>
  path(`M${x - 26} ${TOP} L${x + 26} ${TOP} L${to + 170} 470 L${to - 170} 470 Z`, 0xffffff, 0.09);

const sky = (): string => {
  // The positions are computed from the index, without chance, so the sky is the same each time.
  // Multiples of 0.618 spread the stars over the width; star 1 lies at 61.8 percent of it, at y
  // -300 + 61 = -239.
  const stars = Array.from({ length: 34 }, (_, i) =>
    circle(
      TABLET.x + ((i * 0.618) % 1) * TABLET.width,
      TOP + 20 + ((i * 61) % 470),
      1.8 + (i % 3) * 0.8,
      0xffffff,
      0.8,
    ),
  );
  return (
    band(
      gradient([
        [0, 0x1d1a45],
        [0.6, 0x39296a],
        [1, 0x7a4a82],
      ]),
      TOP - 4,
      260,
    ) +
    stars.join('') +
    at(halo(0xffe9c0, 320, 0.6), 604, 135) +
    circle(604, 135, 46, 0xfff3d2) +
    circle(590, 122, 9, 0xf2dfb2) +
    circle(620, 148, 12, 0xf2dfb2)
  );
};

const barrier = (): string => {
  const shields = [-94, 62, 218, 532, 688, 844].map((x) =>
    at(emoji('shield', 52, { rim: 0.8 }), x, heightAt(388, x)),
  );
  return tier(352, 0xb98254) + line(rim(360), 0xd9a878, 7) + shields.join('') + tier(428, SAND);
};

/**
 * The ground fades into DUSK over the 78 units from 566 to 644 and has the full colour from about
 * 636. It must be reached before the edge at 640, because the sand picture continues there in
 * plain DUSK.
 */
const ring = (): string =>
  ellipse(X, 560, 400, 84, lighter(SAND, 0.35), 0.6) +
  ellipse(X, 560, 290, 56, lighter(SAND, 0.5), 0.5) +
  band(
    gradient([
      [0, DUSK, 0],
      [0.9, DUSK],
      [1, DUSK],
    ]),
    566,
    STANDS.bottom + 4,
  );

const medal = (n: string, x: number, y: number, size = 62): string =>
  at(emoji(`${n}-place-medal`, size, { rim: 1 }), x, y);

/** Figures on the podium until players have taken the places. */
const winners = {
  1: draw(
    130,
    126,
    ellipse(62, 114, 50, 8, palette.shade, 0.35) +
      at(emoji('duck', 118, { rim: 0.8 }), 65, 60) +
      medal('1st', 44, 84),
  ),
  2: draw(
    130,
    126,
    at(emoji('hamster', 92, { rim: 0.8 }), 65, 46) +
      feet(65, 120, 110, 0xa9683f) +
      ellipse(65, 98, 33, 20, ink) +
      ellipse(65, 98, 29, 16, 0xf3ad61) +
      medal('2nd', 65, 102, 48),
  ),
  3: draw(
    130,
    126,
    ellipse(68, 116, 50, 8, palette.shade, 0.35) +
      at(emoji('snail', 104, { rim: 0.8 }), 68, 66) +
      medal('3rd', 36, 94),
  ),
};

const duel = (sign: string, size: number) => emoji(sign, size, { rim: 1 });
/** Flips a drawing, so that it looks to the left. */
const facing = (drawing: ReturnType<typeof draw>) =>
  draw(
    drawing.width,
    drawing.height,
    at(drawing, drawing.width / 2, drawing.height / 2, { scaleX: -1, scale: 1 }),
  );

const soldier = draw(
  120,
  120,
  at(emoji('robot', 112, { rim: 0.8 }), 60, 64) + at(emoji('military-helmet', 92, { rim: 0.8 }), 60, 24),
);

/**
 * The keys are used twice: as the picture's name and as the first argument of card(). In the arena
 * the second fighter is flipped to face the first, and the collision at x 198 is midway between 96
 * and 300.
 */
const CARDS: Record<string, CardLook> = {
  arena: {
    sky: [0x5c2440, 0xe8884a],
    ground: 0xb9743f,
    light: 0xffd27a,
    calm: 0.52,
    grows: true,
    things: [
      [standingDrawing(withStaff('woman-elf', '4003_Flame'), 170), 96, 208, 168],
      [duel('collision', 92), 198, 172, 84],
      [facing(standingDrawing(withStaff('man-vampire', '4004_Frost'), 170, 0x321b41)), 300, 208, 168],
    ],
  },
  battlefield: {
    sky: [0x1e2a4a, 0x8a5a6a],
    ground: 0x5a4a52,
    light: 0xffa27a,
    calm: 0.52,
    grows: true,
    things: [
      ['castle', 56, 168, 108],
      ['fire', 238, 200, 58],
      [standingDrawing(soldier, 116, 0x8f8a9e), 156, 202, 138],
      [standingDrawing('ogre', 100, 0x533566), 318, 204, 112],
    ],
  },
};

/** The arena's stands with their spectators. */
export const stands = pictures('ui', {
  'backdrops/stands': screenBackground(
    STANDS.top,
    STANDS.bottom,
    sky() +
      [70, 212, 354, 500, 662].map((x, i) => flag(x, [red, gold, blue][i % 3]!)).join('') +
      tier(186, 0x4a3468) +
      row(236, 44, 4, 0.5, 0x573a70) +
      row(292, 52, 1, 0.3, 0x6d4678) +
      row(352, 60, 0, 0, 0xb98254) +
      barrier() +
      ring() +
      at(halo(0xfff0c0, 620, 0.45), X, 440) +
      beam(-40, 190) +
      beam(790, 560),
  ),
  /** Continues the ground below the ring. */
  'backdrops/sand': draw(16, 16, path('M-4 -4 H20 V20 H-4 Z', DUSK), {
    density: 1,
    slice: [4, 4, 4, 4],
  }),
  ...folder('backdrops/winner', winners),
  ...folder(
    'backdrops/duel/',
    Object.fromEntries(Object.entries(CARDS).map(([name, look]) => [name, card(name, look)])),
  ),
});
