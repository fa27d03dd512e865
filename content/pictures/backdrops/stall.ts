/*
 * Draws the pieces of the merchant's stall and of the month cards, and registers them as three
 * picture sets. The screen's stall comes in separate parts (awning, counter and evening sky), some
 * with slice values that say which part may stretch, while deal paints a complete small stall with
 * clipped corners. For the month cards, pass makes the card's background and holder puts a
 * character on a stage; the same two holders serve the bought-card celebration as they are and the
 * card itself after lit has put rays behind them.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../../style.ts';
import { at, css, type Drawing, draw, folder, gradient, pictures } from '../draw/drawing.ts';
import { halo, rays } from '../draw/glow.ts';
import { feet, lookingOver } from '../draw/people.ts';
import { band, clipped, TABLET, TABLET_MARGIN } from '../draw/place.ts';
import { box, ellipse, line, path } from '../draw/shapes.ts';
import { emoji } from '../draw/symbols.ts';

const { ink, red, wood, shade } = palette;

const FLAP = 45;
const CREAM = 0xfff2dc;

/** The awning over the counter, with lanterns. */
const awning = (): Drawing => {
  // The first flap starts 15 units left of the edge, so the rounded-up count alone could end short
  // of the right edge; the extra flap closes that. Flap 1 runs from x 30 to 75, and its round end
  // reaches down to 44 + 22 = 66.
  const flaps = Array.from({ length: Math.ceil(TABLET.width / FLAP) + 1 }, (_, i) => {
    const flap = `M${i * FLAP - 15} -10 h${FLAP} v54 a${FLAP / 2} 22 0 0 1 ${-FLAP} 0 Z`;
    const color = i % 2 ? CREAM : red;
    return (
      line(flap, ink, 6) +
      path(flap, color) +
      path(`M${i * FLAP - 15} -10 h${FLAP} v26 h${-FLAP} Z`, shade, 0.22)
    );
  });
  // The cord starts at 60, above the lower end of the flaps at 66. The flaps are joined after the
  // lanterns and cover its upper end.
  const lantern = (x: number) =>
    line(`M${x} 60 v16`, ink, 4) +
    at(halo(0xff9a3d, 150, 0.6), x, 92) +
    at(emoji('red-paper-lantern', 50, { rim: 0.8 }), x, 92);
  return draw(
    TABLET.width,
    170,
    lantern(TABLET_MARGIN + 92) + lantern(TABLET_MARGIN + 660) + flaps.join(''),
    { density: 1 },
  );
};

/** The merchant's counter, with boards below it down to the lower edge. */
const counter = (): Drawing => {
  const top = 116;
  const height = 230;
  const post = (x: number) =>
    line(`M${x} -10 V${top}`, ink, 26) + line(`M${x} -10 V${top}`, darker(wood, 0.1), 16);
  // Sinks a thing slightly into the counter, whose edge is painted later and hides the overlap.
  // The money bag with size 72 has its middle at 116 - 32.4 = 83.6 and its lower edge at 119.6,
  // below top.
  const thing = (name: string, x: number, size: number) =>
    at(emoji(name, size, { rim: 0.8 }), x, top - size * 0.45);
  const joints = Array.from(
    { length: 15 },
    (_, i) => `M${TABLET.x + 40 + i * 74} ${top + 30} V${height + 10}`,
  );
  const boards = gradient([
    [0, 0x7a4a36],
    [1, 0x593a3c],
  ]);
  // Painted from back to front: posts and goods, then the boards, then the counter's edge over
  // them. The ink band from 111 to 149 shows 5 units above and below the two wood bands, which
  // fill 116 to 144. The raccoon comes last, so that it lies over the edge.
  const svg =
    [-112, 24, 726, 862].map(post).join('') +
    thing('coin', 164, 42) +
    thing('money-bag', 218, 72) +
    thing('gem-stone', 522, 62) +
    thing('wrapped-gift', 598, 74) +
    thing('potted-plant', -50, 76) +
    thing('teapot', 800, 66) +
    band(boards, top + 20, height + 4) +
    line(joints.join(' '), 0x47303a, 5, 0.7) +
    band(
      gradient([
        [0, shade, 0.5],
        [1, shade, 0],
      ]),
      top + 30,
      top + 56,
    ) +
    band({ defs: '', paint: css(ink) }, top - 5, top + 33) +
    band({ defs: '', paint: css(lighter(wood, 0.42)) }, top, top + 12) +
    band({ defs: '', paint: css(lighter(wood, 0.22)) }, top + 12, top + 28) +
    lookingOver('raccoon', 375, top + 4, 142, 0x8a8a98);
  // The coordinates above go below zero on wide screens, such as the post at -112, so the group is
  // moved right by TABLET_MARGIN. The slice leaves 230 - 216 - 6 = 8 units to stretch, a strip
  // that holds nothing but boards and their joints.
  return draw(TABLET.width, height, `<g transform="translate(${TABLET_MARGIN} 0)">${svg}</g>`, {
    density: 1,
    slice: [0, height - 14, 0, 6],
  });
};

/** Background of a month card: the sky stretches, the paper below doesn't. */
function pass(sky: readonly [Color, Color], edge: Color): Drawing {
  const [width, height, foot] = [120, 260, 128];
  const shape = { x: 4, y: 3, width: width - 8, height: height - 10, radius: 30 };
  // Lies 8 units inside shape, and its radius is 8 smaller too, so the rim keeps the same width
  // around the corners.
  const inner = { x: 12, y: 11, width: width - 24, height: height - 26, radius: 22 };
  // Upper edge of the paper: 260 - 15 - 128 = 117, which leaves 128 units down to the lower edge
  // of inner at 245. Inside this function the number hides the imported line().
  const line = height - 15 - foot;
  const paper = gradient([
    [0, 0xfffbf0],
    [1, 0xfbe6c0],
  ]);
  const back = gradient([
    [0, sky[0]],
    [1, sky[1]],
  ]);
  const rim = gradient([
    [0, lighter(edge, 0.45)],
    [1, edge],
  ]);
  // Has to follow the lower corners of inner exactly: the sides end at 223, and the arcs of radius
  // 22 finish at 245. Change both together, or the paper leaves the rim.
  const lower = `M12 ${line} H${width - 12} V${height - 37} a22 22 0 0 1 -22 22 H34 a22 22 0 0 1 -22 -22 Z`;
  return draw(
    width,
    height,
    box({ ...shape, y: 8 }, { defs: '', paint: css(shade) }, 0, 0.35) +
      box(shape, { defs: '', paint: css(ink) }) +
      box(shape, rim, 3) +
      box(inner, back) +
      `${paper.defs}<path d="${lower}" fill="${paper.paint}"/>` +
      `<rect x="12" y="${line - 3}" width="${width - 24}" height="6" fill="${css(ink)}"/>`,
    { slice: [44, 44, 44, 150] },
  );
}

/** The character on a month card, on a small stage. */
function holder(who: Drawing, stage: Color, things = ''): Drawing {
  // The front arc reaches 352 + 24 = 376. With half of the 8 units of outline it ends at 380, the
  // full height of the drawing, so a deeper drum needs a taller picture.
  const drum = 'M38 344 V352 A112 24 0 0 0 262 352 V344 Z';
  const svg =
    line(drum, ink, 8) +
    path(drum, darker(stage, 0.25)) +
    ellipse(150, 342, 116, 25, ink) +
    ellipse(150, 342, 112, 21, stage) +
    ellipse(150, 340, 58, 10, shade, 0.3) +
    things +
    feet(150, 346, 118, 0xa8742c) +
    at(who, 150, 330 - who.height / 2);
  return draw(300, 380, svg, { density: 1.25 });
}

/** The same in coloured light, for the card itself. */
const lit = (drawing: Drawing, light: Color): Drawing => ({
  ...drawing,
  width: 400,
  svg: at(rays(light, 480, 18), 150, 250, { alpha: 0.5 }) + drawing.svg,
});

const lion = draw(
  160,
  190,
  at(emoji('lion', 134, { rim: 0.8 }), 80, 118) + at(emoji('crown', 84, { rim: 0.8 }), 80, 38),
);

const holders = {
  value: holder(
    emoji('cat-face', 134, { rim: 0.8 }),
    0x8fe3ee,
    at(emoji('gem-stone', 76, { rim: 0.8 }), 46, 300) + at(emoji('high-voltage', 64, { rim: 0.8 }), 252, 296),
  ),
  privilege: holder(lion, 0xffd97a),
};

/** The stall from close up, with room for a single offer. */
const deal = (): Drawing => {
  const [width, height, top] = [640, 340, 224];
  // Lies 3 units inside the picture, since half of the outline's 6 units falls outside the path.
  // The outline is added after clipping; otherwise its outer half would be cut off.
  const corners = `M26 3 H${width - 26} Q${width - 3} 3 ${width - 3} 26 V${height - 26} Q${width - 3} ${height - 3} ${width - 26} ${height - 3} H26 Q3 ${height - 3} 3 ${height - 26} V26 Q3 3 26 3 Z`;
  const sky = gradient([
    [0, 0x3a2a6a],
    [0.6, 0xa8627c],
    [1, 0xf0a878],
  ]);
  const joints = Array.from({ length: 9 }, (_, i) => `M${40 + i * 70} ${top + 30} V${height}`);
  // Fifteen flaps are enough here because the width is fixed: the last runs from 615 to 660, past
  // the edge at 640.
  const flaps = Array.from({ length: 15 }, (_, i) => {
    const flap = `M${i * FLAP - 15} -10 h${FLAP} v42 a${FLAP / 2} 20 0 0 1 ${-FLAP} 0 Z`;
    return line(flap, ink, 6) + path(flap, i % 2 ? CREAM : red);
  });
  const svg =
    `${sky.defs}<rect width="${width}" height="${height}" fill="${sky.paint}"/>` +
    at(rays(0xffe6a8, 560, 16), 400, 140, { alpha: 0.6 }) +
    at(emoji('red-paper-lantern', 46, { rim: 0.8 }), 590, 84) +
    at(emoji('red-paper-lantern', 46, { rim: 0.8 }), 46, 84) +
    flaps.join('') +
    path(`M0 ${top + 20} H${width} V${height} H0 Z`, 0x6e4234) +
    line(joints.join(' '), 0x47303a, 5, 0.7) +
    path(`M0 ${top - 5} H${width} V${top + 33} H0 Z`, ink) +
    path(`M0 ${top} H${width} V${top + 28} H0 Z`, lighter(wood, 0.22)) +
    path(`M0 ${top} H${width} V${top + 12} H0 Z`, lighter(wood, 0.42)) +
    lookingOver('raccoon', 160, top + 4, 150, 0x8a8a98);
  return draw(width, height, clipped(corners, svg) + line(corners, ink, 6), { density: 1.25 });
};

/** Guests on the card's paper, with space for a line of text between them. */
const guests = draw(
  660,
  104,
  [
    ['party-popper', 48, 76],
    ['tiger-face', 140, 94],
    ['monkey-face', 520, 94],
    ['confetti-ball', 612, 76],
  ]
    .map(([name, x, size]) => at(emoji(String(name), Number(size), { rim: 0.8 }), Number(x), 52))
    .join(''),
  { density: 1.25 },
);

export const stall = pictures('ui', {
  ...folder('backdrops/', {
    awning: awning(),
    counter: counter(),
    /** The evening sky behind the stall. */
    dusk: draw(
      16,
      120,
      band(
        gradient([
          [0, 0x3a2a6a],
          [0.6, 0xa8627c],
          [1, 0xf0a878],
        ]),
        -4,
        124,
      ),
      { density: 0.5, slice: [4, 0, 4, 0] },
    ),
    'pass/value': pass([0x1f5a6a, 0x3aa3b8], 0x4fc0d6),
    'pass/privilege': pass([0x6a2f35, 0xd0843a], 0xe8b33a),
    'pass/guests': guests,
    'holder/value': lit(holders.value, 0xbff4ff),
    'holder/privilege': lit(holders.privilege, 0xffe6a8),
  }),
});

export const guildDeal = pictures('ui', { 'backdrops/deal': deal() });

/** For the celebration of a bought card. */
export const boughtCards = pictures('ui', folder('month-card/', holders));
