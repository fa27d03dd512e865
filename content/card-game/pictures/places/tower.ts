/*
 * Draws the pieces of a tower as separate pictures: rooms, an entrance, a roof, windows, sills and
 * a ladder. Small helpers return SVG strings, which the builders join in painting order and pass
 * to draw. The rooms and the roof take their canvas size from FLOOR, and the entrance reuses the
 * posts and eaves of the rooms. Outlines are wide ink strokes painted first, and the coloured
 * shape on top hides their inner part. Everything is built while the module loads.
 */
import { at, type Drawing, draw, folder, gradient, pictures } from '../../../pictures/draw/drawing.ts';
import { halo } from '../../../pictures/draw/glow.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { chest } from '../../../pictures/home.ts';
import { darker, lighter } from '../../../style.ts';
import { morning, races } from '../../style.ts';
import { cloud } from '../draw/land.ts';

const { ink, gold, grass, grassDeep } = morning;
const WOOD = 0xa8714e;
const [RED, TEAL] = [0xdb6347, 0x2f9f95];

/** Size of a floor. It begins below the beam of the floor above, and ends with its own beam. */
const FLOOR = { width: 560, height: 260 };

/**
 * The rounded corners take 10 units at each end, so width and height have to be at least 20, or
 * the outline folds back on itself.
 */
const beam = (x: number, y: number, width: number, height = 24): string => {
  const shape = `M${x + 10} ${y} H${x + width - 10} q10 0 10 10 V${y + height - 10} q0 10 -10 10 H${x + 10} q-10 0 -10 -10 V${y + 10} q0 -10 10 -10 Z`;
  const fill = gradient([
    [0, lighter(WOOD, 0.16)],
    [1, darker(WOOD, 0.2)],
  ]);
  return `${line(shape, ink, 9)}${fill.defs}<path d="${shape}" fill="${fill.paint}"/>${line(`M${x + 14} ${y + 6} H${x + width - 16}`, 0xffe0bc, 3, 0.6)}`;
};

const post = (x: number, top: number, foot: number): string =>
  line(`M${x} ${top} V${foot}`, ink, 30) +
  line(`M${x} ${top} V${foot}`, WOOD, 21) +
  line(`M${x - 5} ${top} V${foot}`, lighter(WOOD, 0.25), 5, 0.7);

function eaves(color: number): string {
  const shape = 'M64 4 H488 Q500 32 536 46 Q522 62 486 60 H66 Q30 62 16 46 Q52 32 64 4 Z';
  const fill = gradient([
    [0, lighter(color, 0.14)],
    [1, darker(color, 0.16)],
  ]);
  // The joints fan out towards the foot, because the feet are 29.6 apart and the tops 28: the
  // first goes from x 82 to 70, the last from 474 to 484.4.
  const tiles = Array.from({ length: 15 }, (_, i) => `M${82 + i * 28} 10 L${70 + i * 29.6} 55`).join(' ');
  return (
    line(shape, ink, 9) +
    `${fill.defs}<path d="${shape}" fill="${fill.paint}"/>` +
    line(tiles, darker(color, 0.36), 4, 0.55) +
    line('M72 10 H480', lighter(color, 0.5), 4, 0.6)
  );
}

/** A room with its roof, a lantern, and ropes for its sign. */
function room(color: number): Drawing {
  const wall = gradient([
    [0, 0xf3dfbd],
    [0.25, 0xfff3da],
    [1, 0xf7e3c0],
  ]);
  // The eaves reach down to y 62 and hide the tops of the posts at 50. The beam comes last and
  // covers their feet at 214.
  const svg =
    `${wall.defs}<rect x="84" y="44" width="380" height="174" fill="${wall.paint}"/>` +
    path('M408 56 L444 56 L444 214 L426 214 Z', 0xd9c19a, 0.5) +
    path('M88 186 H460 V214 H88 Z', 0xd9ac7c, 0.7) +
    line('M88 186 H460', 0xa8714e, 3, 0.7) +
    post(88, 50, 214) +
    post(460, 50, 214) +
    eaves(color) +
    line('M508 58 V72', ink, 5) +
    at(emoji('red-paper-lantern', 48, { rim: 0.9 }), 508, 92) +
    beam(34, 212, 478);
  return draw(FLOOR.width, FLOOR.height - 14, svg, { density: 1.3 });
}

/** The entrance below the first floor, with a ladder. */
function hall(): Drawing {
  const lawn = gradient([
    [0, grass],
    [1, grassDeep],
  ]);
  const hill = 'M-4 220 Q270 172 540 190 T1084 212 V404 H-4 Z';
  const gate = 'M214 214 V138 a60 60 0 0 1 120 0 V214 Z';
  // The group is moved 201 to the right so that the posts and eaves can keep the numbers they have
  // in a room: the middle of the eaves goes from x 276 to 477.
  return draw(
    1080,
    400,
    `${lawn.defs}<path d="${hill}" fill="${lawn.paint}"/>${line('M-4 220 Q270 172 540 190 T1084 212', grassDeep, 5)}` +
      ellipse(476, 232, 290, 26, 0x4b6b35, 0.35) +
      `<g transform="translate(201 0)">${path('M84 44 H464 V222 H84 Z', 0xf3e0bf)}${path('M88 186 H460 V222 H88 Z', 0xb8ab9c)}` +
      line('M88 186 H460', ink, 4, 0.5) +
      post(88, 50, 222) +
      post(460, 50, 222) +
      eaves(TEAL) +
      line(gate, ink, 14) +
      path(gate, 0x7a4632) +
      line('M274 80 V212', ink, 4) +
      circle(288, 158, 5, gold) +
      '</g>' +
      at(emoji('tulip', 46, { rim: 0.8 }), 200, 246) +
      at(emoji('evergreen-tree', 120, { rim: 0.8 }), 836, 160) +
      at(emoji('potted-plant', 64, { rim: 0.8 }), 716, 216),
    { density: 1.1 },
  );
}

/** The roof above the last floor. */
function top(): Drawing {
  const roof = 'M250 96 Q274 40 280 10 Q286 40 310 96 L470 200 Q500 226 536 236 H24 Q60 226 90 200 Z';
  const fill = gradient([
    [0, lighter(RED, 0.16)],
    [1, darker(RED, 0.14)],
  ]);
  // A row widens by 1.5 on each side per unit below y 96, slightly less than the roof's own slope
  // of 160 / 104, so its ends stay inside the edge. At y 192 it runs from 106 to 454, where the
  // roof ends near 458.
  const rows = [128, 160, 192].map((y) => `M${250 - (y - 96) * 1.5} ${y} H${310 + (y - 96) * 1.5}`).join(' ');
  return draw(
    FLOOR.width,
    FLOOR.height - 14,
    `${line(roof, ink, 10)}${fill.defs}<path d="${roof}" fill="${fill.paint}"/>${line(rows, darker(RED, 0.36), 4, 0.55)}` +
      circle(280, 14, 12, ink) +
      circle(280, 14, 8, gold),
    { density: 1.2 },
  );
}

/**
 * The sides rise straight and close with a half circle of radius width / 2, so height must be at
 * least that much. With arch(64, 114, 108, 104) the shape spans x 10 to 118, starts to curve at y
 * 64 and peaks at 10.
 */
const arch = (x: number, foot: number, width: number, height: number): string =>
  `M${x - width / 2} ${foot} V${foot - height + width / 2} a${width / 2} ${width / 2} 0 0 1 ${width} 0 V${foot} Z`;

/** A window. Its sill is a picture of its own, drawn in front of the figure that looks out. */
function pane(width: number, height: number, colors: readonly [number, number], frame = 0xb98560): Drawing {
  const shape = arch(width / 2 + 10, height + 10, width, height);
  const fill = gradient([
    [0, colors[0]],
    [1, colors[1]],
  ]);
  return draw(
    width + 20,
    height + 12,
    line(shape, ink, 18) +
      line(shape, frame, 10) +
      `${fill.defs}<path d="${shape}" fill="${fill.paint}"/>` +
      line(`M${width / 2 + 10} 12 V${height + 8} M14 ${height * 0.6} H${width + 6}`, frame, 5, 0.9),
  );
}

/** Three dark windows, for floors that aren't reached yet. */
const closed = (): Drawing =>
  draw(
    300,
    104,
    [0, 1, 2].map((i) => at(pane(60, 78, [0x4e79ab, 0x7fa9cd], 0x9a6b50), 50 + i * 100, 50)).join(''),
  );

function lit(): Drawing {
  const shape = arch(116, 146, 204, 138);
  const fill = gradient([
    [0, 0xffd659],
    [0.7, 0xffe79a],
    [1, 0xffd04a],
  ]);
  return draw(
    232,
    156,
    `${line(shape, ink, 16)}${line(shape, 0xffb733, 8)}${fill.defs}<path d="${shape}" fill="${fill.paint}"/>`,
  );
}

/**
 * The width is that of the whole canvas of the matching window: 128 for the pane of 108 with its
 * margin of 20, and 232 for the lit one.
 */
const sill = (width: number, color: number): Drawing =>
  draw(
    width,
    26,
    line(`M13 13 H${width - 13}`, ink, 24) +
      line(`M13 13 H${width - 13}`, color, 15) +
      line(`M14 9 H${width - 16}`, 0xffffff, 3, 0.5),
  );

function ladder(): Drawing {
  const rails = 'M24 10 L12 252 M92 10 L84 252';
  // Both ends move left with each rung, by 1.4 and by 1, to follow the leaning rails; the last
  // rung runs from 12.2 to 85 at y 235. The rails are painted later and cover the ends.
  const rungs = Array.from({ length: 8 }, (_, i) => `M${22 - i * 1.4} ${32 + i * 29} H${92 - i}`).join(' ');
  return draw(
    106,
    262,
    line(rungs, ink, 15) + line(rungs, 0xb97c48, 7) + line(rails, ink, 20) + line(rails, 0xb97c48, 11),
    { density: 1.3 },
  );
}

/** A small tower for its medal. */
function small(color: number): Drawing {
  const floors = [0, 1, 2].map((i) => {
    // From the bottom up, width and foot are 52 and 76, 41 and 55, 30 and 34. Wall and roof are 24
    // high together but a step is only 21, so each upper wall stands 3 units over the roof below
    // and is painted over it.
    const [width, y] = [52 - i * 11, 76 - i * 21];
    const roof = `M${54 - width / 2 - 4} ${y - 12} L${54 - width / 2 + 7} ${y - 24} H${54 + width / 2 - 7} L${54 + width / 2 + 4} ${y - 12} Z`;
    const wall = `M${54 - width / 2 + 7} ${y - 12} H${54 + width / 2 - 7} V${y} H${54 - width / 2 + 7} Z`;
    return (
      line(wall, ink, 6) +
      path(wall, 0xfff3da) +
      path(`M50 ${y - 9} h8 v9 h-8 Z`, gold) +
      line(roof, ink, 6) +
      path(roof, color)
    );
  });
  return draw(
    108,
    112,
    circle(54, 59, 51, ink, 0.25) +
      circle(54, 54, 51, ink) +
      circle(54, 54, 46, gold) +
      circle(54, 54, 40, lighter(color, 0.72)) +
      `<g transform="translate(0 6)">${floors.join('')}</g>`,
  );
}

/**
 * In the small towers key 0 is RED and the entries of races follow from 1, so their keys depend on
 * the order in races.
 */
export const tower = pictures('card-game', {
  ...folder('tower/', {
    room1: room(RED),
    room2: room(TEAL),
    hall: hall(),
    top: top(),
    closed: closed(),
    pane: pane(108, 104, [0x5aa9d8, 0xa9dcef]),
    lit: lit(),
    sill: sill(128, WOOD),
    sillLit: sill(232, gold),
    ladder: ladder(),
    chest: chest(0xa552d6, false),
    open: chest(0xa552d6, true),
    swords: emoji('crossed-swords', 66),
    glow: halo(0xffd65a, 420, 0.75),
    ropes: draw(60, 50, line('M8 2 V48 M52 2 V48', ink, 5)),
    /** Clouds over the upper floors. */
    cloud1: cloud(470, 0),
    cloud2: cloud(430, 1),
  }),
  ...folder('tower/small', Object.fromEntries([RED, ...races].map((color, i) => [i, small(color)]))),
});
