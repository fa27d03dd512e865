import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, mix, palette } from '../style.ts';
import { at, type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo, wedges } from './draw/glow.ts';
import { box, circle, ellipse, line, roundButton } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';
import { skies } from './skills.ts';

const { ink, gold, night, nightDeep, nightEdge, shade, paper, wood, woodDark } = palette;

/** Background colour of the page around the game. */
const PAGE = 0x120f2b;

/** The floor below the wall, on which the defenders stand. It stretches to any width. */
const deck = (): Drawing => {
  const planks = gradient([
    [0, lighter(wood, 0.1)],
    [0.12, wood],
    [1, woodDark],
  ]);
  const svg =
    `<rect x="-2" y="0" width="124" height="162" fill="${plain(ink).paint}"/>` +
    `${planks.defs}<rect x="-2" y="5" width="124" height="157" fill="${planks.paint}"/>` +
    line('M-2 8 H122', lighter(wood, 0.45), 4) +
    line('M-2 62 H122 M-2 112 H122', darker(woodDark, 0.3), 3, 0.5) +
    line('M-2 65 H122 M-2 115 H122', lighter(wood, 0.25), 2, 0.25);
  return draw(120, 160, svg, { slice: [20, 20, 20, 20] });
};

/** Darkens the upper edge behind the head's buttons. It is low, because enemies appear below it. */
const mist = (): Drawing => {
  const night = gradient([
    [0, nightDeep, 0.8],
    [0.7, nightDeep, 0.45],
    [1, nightDeep, 0],
  ]);
  return draw(8, 80, `${night.defs}<rect width="8" height="80" fill="${night.paint}"/>`, { density: 1 });
};

/** The area outside of the field: the page's colour with a thin border. */
const beyond = (): Drawing => {
  const shape = { x: 0, y: 0, width: 24, height: 24, radius: 0 };
  return draw(24, 24, box(shape, plain(nightEdge), 0) + box(shape, plain(PAGE), 4), {
    slice: [6, 6, 6, 6],
    density: 1,
  });
};

/** Red glow at the lower edge, shown while the wall is nearly destroyed. */
const wallDanger = (): Drawing => {
  const glow = gradient([
    [0, 0xff2a2a, 0],
    [0.5, 0xff2a2a, 0.3],
    [1, 0xff2a2a, 0.85],
  ]);
  return draw(8, 300, `${glow.defs}<rect width="8" height="300" fill="${glow.paint}"/>`, { density: 0.5 });
};

/** Glowing frame around a button that can be pressed. */
const ready = (): Drawing => {
  const ring = (width: number, color: Color, alpha: number) =>
    `<rect x="14" y="14" width="92" height="92" rx="22" fill="none" stroke="${plain(color).paint}" stroke-width="${width}" opacity="${alpha}"/>`;
  return draw(120, 120, ring(22, gold, 0.2) + ring(14, gold, 0.4) + ring(7, 0xfff2b8, 1), { density: 1.5 });
};

// The glass that shows the energy, and its contents

const GLASS = { x: 4, y: 4, width: 76, height: 235, radius: 38 };
const flask = (): Drawing => {
  const hollow = gradient(
    [
      [0, shade],
      [0.5, night],
      [1, shade],
    ],
    'right',
  );
  const outer = { x: 0, y: 0, width: 84, height: 243, radius: 42 };
  const svg = box(outer, plain(ink)) + box(outer, plain(darker(gold, 0.1)), 2) + box(GLASS, hollow, 2);
  return draw(84, 243, svg);
};
const liquid = (color: Color): Drawing => {
  const fill = gradient(
    [
      [0, darker(color, 0.25)],
      [0.3, lighter(color, 0.35)],
      [0.7, color],
      [1, darker(color, 0.35)],
    ],
    'right',
  );
  const bubbles = [
    [22, 60, 6],
    [48, 96, 4],
    [30, 140, 5],
    [52, 170, 7],
    [24, 200, 4],
  ] as const;
  const svg =
    box({ x: 0, y: 0, width: 72, height: 235, radius: 36 }, fill) +
    bubbles.map(([x, y, r]) => circle(x, y, r, 0xffffff, 0.4)).join('') +
    box({ x: 12, y: 26, width: 9, height: 180, radius: 5 }, plain(0xffffff), 0, 0.4);
  return draw(72, 235, svg);
};

// Skill cards. `CARD_PICTURE` in `content/views/battle/card-pictures.ts` is the size of the picture.

/** Frame of a skill card, with a window for its picture. The window stretches, the paper for the texts doesn't. */
const card = (): Drawing => {
  const width = 240;
  const height = 355;
  const shape = { x: 6, y: 4, width: 228, height: height - 12, radius: 26 };
  const paperTop = 77;
  const window = `M17 33 A18 18 0 0 1 35 15 H205 A18 18 0 0 1 223 33 V${paperTop} Q120 ${paperTop + 34} 17 ${paperTop} Z`;
  const svg =
    `<mask id="card-window"><rect width="${width}" height="${height}" fill="#fff"/><path d="${window}"/></mask><g mask="url(#card-window)">` +
    box({ ...shape, y: 10 }, plain(shade), 0, 0.4) +
    box(shape, plain(ink)) +
    box(shape, plain(gold), 4) +
    box(shape, plain(darker(gold, 0.45)), 8) +
    box(shape, plain(paper), 11) +
    '</g>' +
    line(`M17 ${paperTop} Q120 ${paperTop + 34} 223 ${paperTop}`, gold, 6) +
    box({ x: 32, y: 21, width: 176, height: 7, radius: 4 }, plain(0xffffff), 0, 0.45);
  return draw(width, height, svg, { slice: [0, 45, 0, 300] });
};

/** Rays behind the bullet on a card, and the ground below it. */
const cardLight = (): Drawing => {
  const fill = gradient(
    [
      [0, 0xffffff, 0.6],
      [1, 0xffffff, 0],
    ],
    'round',
  );
  const size = 420;
  const rays = `<path transform="translate(${103 - size / 2} ${150 - size / 2})" d="${wedges(size, 14, () => 0.22)}" fill="${fill.paint}"/>`;
  return draw(206, 324, fill.defs + rays + ellipse(103, 322, 170, 62, shade, 0.22), { density: 0.5 });
};

/** Frame around a chosen card. */
const chosen = (): Drawing => {
  const ring = (width: number, color: Color, alpha: number) =>
    `<rect x="16" y="14" width="88" height="88" rx="26" fill="none" stroke="${plain(color).paint}" stroke-width="${width}" opacity="${alpha}"/>`;
  return draw(120, 120, ring(24, 0x8be25c, 0.3) + ring(12, 0x8be25c, 1) + ring(4, 0xffffff, 0.9), {
    ...{ density: 1, slice: [50, 50, 50, 50] },
  });
};

/** A band across the whole screen that fades out at both ends. */
const band = (color: Color): Drawing => {
  const fill = gradient(
    [
      [0, color, 0],
      [0.25, color, 0.85],
      [0.75, color, 0.85],
      [1, color, 0],
    ],
    'right',
  );
  const edge = gradient(
    [
      [0, gold, 0],
      [0.5, lighter(gold, 0.4), 1],
      [1, gold, 0],
    ],
    'right',
  );
  const svg =
    `${fill.defs}<rect width="750" height="110" fill="${fill.paint}"/>` +
    `${edge.defs}<rect y="3" width="750" height="4" fill="${edge.paint}"/><rect y="103" width="750" height="4" fill="${edge.paint}"/>`;
  return draw(750, 110, svg, { density: 0.75 });
};

// Covers a skill's icon while it cools down or is active
const veil = (color: Color, alpha: number): Drawing =>
  draw(64, 64, box({ x: 0, y: 0, width: 64, height: 64, radius: 13 }, plain(color), 0, alpha), {
    density: 1,
  });

const slot = (): Drawing => {
  const shape = { x: 0, y: 0, width: 72, height: 72, radius: 17 };
  return draw(72, 72, box(shape, plain(ink), 0, 0.85) + box(shape, plain(nightEdge), 2.5));
};

const dark = mix(night, nightDeep, 0.3);
const round = (name: string, size = 30, color: Color = dark): Drawing =>
  layers(roundButton(color, 68), sign(name, size));

/** Pictures that every battle shows. */
export const battle = pictures(
  'ui',
  folder('battle/', {
    deck: deck(),
    mist: mist(),
    beyond: beyond(),
    wallDanger: wallDanger(),
    ready: ready(),
    flask: flask(),
    energy: liquid(0x35b9ff),
    rage: liquid(0xff6a2e),
    slot: slot(),
    cooling: veil(shade, 0.72),
    working: veil(gold, 0.5),
    pause: round('pause-button'),
    continue: round('play-button', 30, palette.green),
    speed: round('fast-forward-button'),
    round: roundButton(dark, 68),
    turning: sign('clockwise-rotation', 40),
    log: round('scroll-unfurled', 34),
    heart: emoji('red-heart', 48),
    cards: emoji('joker', 48),
    ad: emoji('television', 44),
    bottles: emoji('jar', 48),
    skull: emoji('skull', 72),
    bolt: emoji('high-voltage', 40),
    aim: draw(10, 44, circle(5, 10, 4, 0xffffff, 0.85) + circle(5, 32, 2.5, 0xffffff, 0.55)),
    spot: halo(gold, 150, 0.75),
    new: layers(
      draw(
        64,
        64,
        circle(32, 32, 30, ink) +
          circle(32, 32, 27, palette.red) +
          circle(32, 30, 24, lighter(palette.red, 0.2)),
      ),
    ),
  }),
);

/** Pictures for card picks and announcements. They share a page of their own, as they appear together. */
export const announcements = pictures(
  'ui',
  folder('battle/', {
    card: card(),
    'card-light': cardLight(),
    'card-brick': emoji('brick', 130),
    'card-hammer': emoji('hammer', 96),
    ...Object.fromEntries(Object.entries(skies).map(([nature, sky]) => [`card-${nature}`, sky])),
    chosen: chosen(),
    news: band(night),
    danger: band(0x9c1f2a),
    alarm: halo(palette.red, 150, 0.8),
    cup: emoji('trophy', 120),
    crown: emoji('crown', 110),
    medal: emoji('sports-medal', 120),
    broken: emoji('broken-heart', 110),
    rest: emoji('hot-beverage', 110),
    lamp: emoji('light-bulb', 54),
    // A dot for each card pick of an abyss level
    dot: draw(40, 40, circle(20, 20, 18, ink) + circle(20, 20, 14, nightEdge)),
    'dot-now': draw(
      40,
      40,
      circle(20, 20, 19, ink) + circle(20, 20, 16, gold) + at(emoji('star', 22), 20, 19),
    ),
  }),
);
