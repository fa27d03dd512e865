/*
 * Draws the pictures of the card table when the module loads and exports them as one set under
 * flip/. The helpers join SVG text from back to front, because later shapes cover earlier ones,
 * and hand it to draw or cut for the finished Drawing. The back and the fronts share the frame
 * made by edge and whole, so both sides of a card have the same size and thickness. The cup, the
 * plate and the objects made by on carry their shadow on the cloth inside their own picture.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { halo, wedges } from '../../../pictures/draw/glow.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { closedLids } from '../../figures/asleep.ts';
import { morning, rarities } from '../../style.ts';
import { cut } from '../draw/cut.ts';

const { ink, gold, teal, tealDeep, tealLight } = morning;

/**
 * The cloth is centred on x = 375, since -165 + 1080 / 2 = 375. The stripes spread from the same
 * 375, so a new width needs a new left edge.
 */
const [LEFT, WIDTH] = [-165, 1080];
const [TOP, FOOT] = [262, 1500];
const CORAL = 0xf58a72;

/** A table with a checked cloth, in perspective. It reaches below the bottom bar of the highest screen. */
function table(): Drawing {
  // Stripes widen towards the viewer, from 56 at TOP to about 106.8 at FOOT.
  const widthAt = (y: number) => 56 + (y - TOP) * 0.041;
  const stripes = Array.from({ length: 12 }, (_, i) => {
    // Edges count in stripe widths from the middle. Steps of 2 leave a gap as wide as a stripe; i
    // = 6 gives -0.5, a stripe from 347 to 403 at TOP.
    const edge = 2 * i - 12.5;
    const x = (y: number, side: number) => (375 + (edge + side) * widthAt(y)).toFixed(1);
    return `M${x(TOP, 0)} ${TOP} H${x(TOP, 1)} L${x(FOOT, 1)} ${FOOT} H${x(FOOT, 0)} Z`;
  });
  const bands: string[] = [];
  // y moves on by the old height before height grows, so the gap below a band is 5 more than the
  // band. Bands start at 262, 375 and 506 with heights 54, 63 and 72.
  for (let y = TOP, height = 54; y < FOOT; y += 2 * height + 5, height += 9)
    bands.push(`M${LEFT - 4} ${y} h${WIDTH + 8} v${height} h${-WIDTH - 8} Z`);
  const count = Math.ceil(WIDTH / 50);
  // An arc rises to half the height of its control point, 16 of 32. With half of the line's width
  // it needs 19 above TOP, which fits the 26 in the box for cut.
  const lace = `M${LEFT - 10} ${TOP} ${'q25 -32 50 0 '.repeat(count + 1)}`;
  // Dots sit where two arcs meet: the first arc ends at -175 + 50 = -125, which is LEFT + 40.
  const dots = Array.from({ length: count }, (_, i) => circle(LEFT + 40 + 50 * i, TOP - 1, 5, 0xf2694d));
  const light = gradient([
    [0, 0xffffff, 0.34],
    [0.3, 0xffffff, 0],
  ]);
  // Both coral layers are translucent, so one colour gives three tones: 45% on stripes, 50% on
  // bands and about 73% where they cross.
  return cut(
    [LEFT, TOP - 26, WIDTH, FOOT - TOP + 26],
    path(`M${LEFT - 4} ${TOP} H${LEFT + WIDTH + 4} V${FOOT + 4} H${LEFT - 4} Z`, 0xfff6ea) +
      path(stripes.join(' '), CORAL, 0.45) +
      path(bands.join(' '), CORAL, 0.5) +
      `${light.defs}<rect x="${LEFT - 4}" y="${TOP}" width="${WIDTH + 8}" height="${FOOT - TOP}" fill="${light.paint}"/>` +
      path(`${lace} v8 H${LEFT - 10} Z`, 0xfffaf2) +
      line(lace, ink, 6) +
      dots.join(''),
    0.8,
  );
}

/**
 * The frames in edge start at y = 8, 15 and 20. The lowest ends at 20 + 286 = 306, which whole
 * must hold in its height of 312.
 */
const CARD = { x: 10, y: 8, width: 200, height: 286, radius: 22 };
const whole = (svg: string) => draw(220, 312, svg, { density: 1.7 });

/** The thick edge of a card, with its shadow on the cloth. */
const edge = (rim: Color): string =>
  box({ ...CARD, y: 20 }, plain(0x8a3c34), 0, 0.3) +
  box({ ...CARD, y: 15 }, plain(ink)) +
  box(CARD, plain(ink)) +
  box(CARD, plain(rim), 5);

/** The back of all cards, with a sleeper. */
function back(): Drawing {
  const field = { ...CARD, x: 25, y: 23, width: 170, height: 256, radius: 12 };
  const face = gradient([
    [0, lighter(teal, 0.28)],
    [0.5, teal],
    [1, tealDeep],
  ]);
  const lattice = Array.from({ length: 16 }, (_, i) => {
    // Slanted lines that reach the lower left of the field have to start far to the left of it.
    // The clip path cuts off what lies outside.
    const x = i * 28 - 250;
    return `M${x} 20 l270 270 M${x + 270} 20 l-270 270`;
  });
  // The lids must land on the panda's eyes. It is 88 wide around 110, 150, so its corner is at 110
  // - 44 = 66 and 150 - 44 = 106. Change its size or place here too, and keep the lids after the
  // panda.
  const face32 = `<g transform="translate(66 106) scale(${88 / 33.6}) translate(0.8 0.8)">${closedLids('panda')}</g>`;
  const stars = [
    [46, 46],
    [174, 46],
    [46, 256],
    [174, 256],
  ].map(([x, y], i) => at(emoji('star', 30, { rim: 1.6 }), x!, y!, { turn: i % 2 ? 12 : -12 }));
  return whole(
    edge(0xfffaf2) +
      box(field, plain(gold), -4) +
      box(field, face) +
      `<clipPath id="flip-back"><rect x="25" y="23" width="170" height="256" rx="12"/></clipPath>` +
      `<g clip-path="url(#flip-back)">${line(lattice.join(' '), tealLight, 2.5, 0.55)}</g>` +
      stars.join('') +
      circle(110, 151, 61, ink) +
      circle(110, 151, 57, gold) +
      circle(110, 151, 49, ink) +
      circle(110, 151, 47, 0x2b2a66) +
      at(emoji('panda', 88, { rim: 0.8 }), 110, 150) +
      face32 +
      at(emoji('zzz', 40, { rim: 1.4 }), 158, 106),
  );
}

/** The front of a card, with a diamond for each step of rarity. */
function front(color: Color, rarity: number): Drawing {
  const field = { ...CARD, x: 22, y: 20, width: 176, height: 262, radius: 13 };
  const face = gradient([
    [0, lighter(color, 0.3)],
    [1, lighter(color, 0.55)],
  ]);
  // Ids must be unique within an SVG document, so the clip path of each rarity has its own.
  const clip = `flip-front-${rarity}`;
  const words = 'M18 212 Q110 184 202 212 V290 H18 Z';
  const diamonds = Array.from({ length: rarity }, (_, i) => {
    // The row stays centred on 110: three diamonds stand at 74, 110 and 146. Rarity 0 gives none.
    // They end at y = 308, close to the picture's height of 312.
    const x = 110 + (i - (rarity - 1) / 2) * 36;
    const shape = `M${x} 276 l16 16 l-16 16 l-16 -16 Z`;
    return line(shape, darker(color, 0.45), 5) + path(shape, lighter(color, 0.75));
  });
  return whole(
    edge(lighter(color, 0.35)) +
      box(field, plain(darker(color, 0.4)), -3) +
      box(field, face) +
      `<clipPath id="${clip}"><rect x="22" y="20" width="176" height="262" rx="13"/></clipPath>` +
      `<g clip-path="url(#${clip})"><g transform="translate(-90 -92)">${path(
        wedges(400, 16, () => 0.25),
        0xffffff,
        0.3,
      )}</g>` +
      `${path(words, 0xfff3da)}${line('M18 212 Q110 184 202 212', darker(color, 0.4), 4)}</g>` +
      diamonds.join('') +
      at(emoji('sparkles', 46, { rim: 1.2 }), 190, 26),
  );
}

/** A hand that points to the upper left. The tip of its finger is at 60, 60. */
function hand(): Drawing {
  const dark = ink;
  // The parts overlap, so they are opaque here and the group around them gets the opacity. Opacity
  // on single parts would show darker joints.
  const svg =
    line('M74 74 L210 226', dark, 46) +
    line('M206 214 L300 300', dark, 118) +
    line('M118 236 L214 280', dark, 42) +
    line('M236 152 L300 210', dark, 50) +
    line('M290 300 L1000 960', dark, 108) +
    path('M310 398 L420 274 L1120 960 L960 1060 Z', dark);
  return draw(
    1000,
    1000,
    `<filter id="soft-hand" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="5"/></filter>` +
      `<g opacity="0.5" filter="url(#soft-hand)">${svg}</g>`,
    { density: 0.5 },
  );
}

/**
 * The turn applies to the symbol alone, so the shadow stays flat on the cloth, as for the
 * croissant.
 */
const on = (name: string, size: number, turn = 0): Drawing =>
  draw(
    size * 1.2,
    size * 1.16,
    ellipse(size * 0.62, size * 1.02, size * 0.52, size * 0.12, 0x8a3c34, 0.35) +
      at(emoji(name, size, { rim: 0.9 }), size * 0.58, size * 0.54, { turn }),
  );

function cup(): Drawing {
  // The handle is drawn first and the body covers its inner half. Lines come before fills of the
  // same shape, which leaves the outer half of the line as an outline.
  const side = 'M10 44 Q10 96 40 100 H56 Q86 96 86 44 Z';
  return draw(
    116,
    116,
    ellipse(58, 100, 50, 12, 0x8a3c34, 0.35) +
      `<ellipse cx="88" cy="58" rx="17" ry="19" fill="none" stroke="#3b2438" stroke-width="17"/>` +
      `<ellipse cx="88" cy="58" rx="17" ry="19" fill="none" stroke="#fffaf2" stroke-width="9"/>` +
      line(side, ink, 9) +
      path(side, 0xf4ece6) +
      path('M64 60 Q80 60 84 52 Q82 92 56 98 Q70 84 64 60 Z', 0xd9cbc8, 0.7) +
      ellipse(48, 40, 42, 27, ink) +
      ellipse(48, 40, 37.5, 22.5, 0xffffff) +
      ellipse(48, 42, 29, 17, 0x6b3b2a) +
      ellipse(42, 38, 14, 5, 0xa4664a, 0.7),
  );
}

const steam = (): Drawing =>
  draw(60, 70, line('M18 64 q-12 -14 0 -28 t0 -28 M42 64 q-12 -14 0 -28 t0 -28', 0xffffff, 7, 0.75), {
    density: 1,
  });

function plate(): Drawing {
  const egg =
    'M44 62 Q46 34 78 38 Q104 22 126 42 Q156 44 150 74 Q150 98 122 98 Q100 112 78 100 Q40 100 44 62 Z';
  return draw(
    186,
    158,
    ellipse(96, 88, 88, 68, 0x8a3c34, 0.3) +
      ellipse(92, 74, 90, 72, ink) +
      ellipse(92, 74, 85, 67, 0xffffff) +
      ellipse(92, 78, 64, 48, 0xdff0f2) +
      line(egg, 0xe5cdb8, 5) +
      path(egg, 0xfffdf6) +
      circle(96, 68, 21, 0xd98318) +
      circle(96, 67, 18.5, 0xffb62a) +
      ellipse(89, 60, 7, 4.5, 0xfff0b0, 0.95),
  );
}

/**
 * tag is declared below but can be called here, because function declarations are hoisted. The
 * helpers held in a const, such as on and steam, must stay above. The number in a front's name is
 * its index in rarities, so a new order there gives the names other colours.
 */
export const flip = pictures('card-game', {
  ...folder('flip/', {
    table: table(),
    back: back(),
    ...Object.fromEntries(rarities.map((color, i) => [`front${i}`, front(color, i)])),
    hand: hand(),
    light: halo(0xffd257, 560, 0.85),
    teapot: on('teapot', 100),
    honey: on('honey-pot', 72),
    croissant: on('croissant', 74, -24),
    hourglass: on('hourglass-not-done', 86),
    cutlery: emoji('fork-and-knife', 92, { rim: 0.9 }),
    cup: cup(),
    steam: steam(),
    plate: plate(),
    tag: tag(),
  }),
});

/** The tag with the remaining time. */
function tag(): Drawing {
  const shape = { x: 2, y: 2, width: 76, height: 42, radius: 12 };
  const face = gradient([
    [0, teal],
    [1, tealDeep],
  ]);
  return draw(
    80,
    48,
    box({ ...shape, y: 5 }, plain(ink), 0, 0.3) +
      box(shape, plain(ink)) +
      box(shape, plain(tealLight), 3) +
      box(shape, face, 5),
    {
      slice: [18, 16, 18, 20],
    },
  );
}
