/*
 * Draws a house with six rooms in two rows, and the things that are laid over a room: beds,
 * blankets, bare walls and building material. The house is one picture with the wallpapers already
 * in it. The overlays are drawn in the coordinates of the first room, around its middle at x =
 * 151. One table gives both the wallpaper and the blanket of a room, so its order ties the picture
 * numbers to the places in the house.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { box, circle, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';

const { ink, gold } = morning;
const WOOD = 0xc98a54;
const TILES = 0xf0735a;

/** Colours of wallpaper and blanket in each room, row by row. */
const ROOMS: readonly (readonly [wall: Color, cloth: Color])[] = [
  [0xc4e3f3, 0x3d8fe0],
  [0xf9d0d9, 0xdf6482],
  [0xd3ebc3, 0x5aaf4c],
  [0xdccdf4, 0x8f5fd0],
  [0xfbe6b4, 0xe8982e],
  [0xc2e9e2, 0x2aa39a],
];
/** X and y of the first room, width and height of a room, and distances to the next column and row. */
const [LEFT, TOP, WIDTH, HEIGHT, ACROSS, DOWN] = [43, 350, 216, 224, 224, 232];

const fill = (top: Color, bottom: Color) =>
  gradient([
    [0, top],
    [1, bottom],
  ]);

/** A shape with an outline, lit from above. */
function solid(d: string, color: Color, rim = 9): string {
  // A gradient comes in two parts: the definition has to be put into the same markup as the shape,
  // and the paint refers to it.
  const face = fill(lighter(color, 0.18), darker(color, 0.12));
  return `${line(d, ink, rim)}${face.defs}<path d="${d}" fill="${face.paint}"/>`;
}

function wall(x: number, y: number, color: Color): string {
  const shape = { x, y, width: WIDTH, height: HEIGHT, radius: 9 };
  // The stripes end 22 above the floor, but the skirting board is 24 high. It is painted later and
  // hides their lower ends with an overlap of 2.
  const stripes = Array.from({ length: 5 }, (_, i) =>
    box({ x: x + 16 + i * 40, y, width: 20, height: HEIGHT - 22, radius: 0 }, plain(0xffffff), 0, 0.28),
  );
  return (
    box(shape, plain(ink), -3) +
    box(shape, plain(color)) +
    stripes.join('') +
    box({ x, y: y + HEIGHT - 24, width: WIDTH, height: 24, radius: 7 }, plain(0xb5794c)) +
    line(`M${x} ${y + HEIGHT - 24} h${WIDTH}`, ink, 4)
  );
}

function roof(): string {
  const shape = 'M188 148 H562 L728 332 H22 Z';
  const rows = [0.2, 0.42, 0.64, 0.86].map((share) => {
    // Half the length of a row of tiles. The roof is 187 to either side of 375 at its top and 187
    // + 166 = 353 at its bottom, and 12 keeps the row off the slanted edge.
    const half = 187 + 166 * share - 12;
    // Tiles are about 44 wide, and the step is then stretched so that a whole number fits the row.
    // At share 0.2, half is 208.2, which gives 9 tiles of about 46.3 each. The curves are
    // relative, so the repeated text continues from the end of the previous tile.
    const count = Math.round(half / 22);
    const step = (2 * half) / count;
    return `M${375 - half} ${148 + 184 * share} ${`q${step / 2} 18 ${step} 0 `.repeat(count)}`;
  });
  return solid(shape, TILES, 13) + line(rows.join(' '), darker(TILES, 0.22), 5, 0.7);
}

const frame = (x: number, what: string): string =>
  box({ x: x - 42, y: 830, width: 84, height: 72, radius: 6 }, plain(0xc9965f)) +
  box({ x: x - 32, y: 840, width: 64, height: 52, radius: 3 }, plain(0xfff3dc)) +
  at(emoji(what, 46, { rim: 0 }), x, 866, { alpha: 0.85 });

function house(): Drawing {
  const hall = fill(0xfbe6b8, 0xf0c68c);
  const door = 'M272 1128 V910 Q272 842 375 842 Q478 842 478 910 V1128 Z';
  // Rooms are numbered row by row. Index 3 gives column 0 and row 1, so that room starts at 43,
  // 350 + 232 = 582.
  const rooms = ROOMS.map(([color], i) =>
    wall(LEFT + (i % 3) * ACROSS, TOP + Math.floor(i / 3) * DOWN, color),
  );
  // The order is from back to front. The eaves come last, because their line of 24 around y = 337
  // covers the upper edge of the walls and the foot of the roof. The door gets its ink and gold
  // outlines first, so its own rim is 0.
  return cut(
    [12, 138, 726, 1000],
    box({ x: 34, y: 330, width: 682, height: 796, radius: 8 }, plain(ink), -5) +
      box({ x: 34, y: 330, width: 682, height: 796, radius: 8 }, plain(0xfbe9cc)) +
      rooms.join('') +
      `${hall.defs}<rect x="43" y="816" width="664" height="304" rx="8" fill="${hall.paint}" stroke="#3b2438" stroke-width="6"/>` +
      frame(150, 'ewe') +
      frame(600, 'crescent-moon') +
      line(door, ink, 18) +
      line(door, gold, 8) +
      solid(door, 0xa05f3c, 0) +
      line('M324 852 V1126 M375 844 V1126 M426 852 V1126', 0x6d3b28, 5, 0.7) +
      roof() +
      line('M24 337 H726', ink, 24) +
      line('M24 337 H726', 0xffcf73, 14) +
      line('M26 334 H724', 0xfff0c0, 3, 0.8),
    1.1,
  );
}

/** A bed with its pillow, below the sleeper. */
const bed = (): Drawing => {
  const board = 'M60 552 V432 q0 -28 28 -28 H214 q28 0 28 28 V552 Z';
  const pillow = 'M82 500 V440 q0 -26 26 -26 H194 q26 0 26 26 V500 Z';
  return cut([50, 396, 202, 164], solid(board, WOOD) + line(pillow, ink, 8) + path(pillow, 0xffffff));
};

/**
 * One piece of markup for both kinds of blanket. It is painted after the cloth and hides the lower
 * edge at 548.
 */
const foot = solid('M58 548 H244 q8 0 8 8 V562 q0 8 -8 8 H58 q-8 0 -8 -8 V556 q0 -8 8 -8 Z', WOOD, 8);

/** A blanket up to the sleeper's chin. */
const blanket = (color: Color): Drawing => {
  const edge = 'M66 548 V506 Q68 488 86 488 H216 Q234 488 236 506 V548 Z';
  // The cloth starts at 508, 20 below the top of the white sheet, which therefore shows as a
  // turned-down strip.
  const cloth = fill(lighter(color, 0.12), darker(color, 0.12));
  return cut(
    [42, 480, 218, 96],
    `${line(edge, ink, 9)}${path(edge, 0xffffff)}${cloth.defs}<path d="M66 508 H236 V548 H66 Z" fill="${cloth.paint}"/>${line('M66 508 H236', ink, 4)}${foot}`,
  );
};

/** A folded-back blanket, for a free bed. */
const thrown = (color: Color): Drawing => {
  const edge = 'M66 548 V494 L236 470 V548 Z';
  const cloth = fill(lighter(color, 0.12), darker(color, 0.12));
  // The area starts 20 higher than that of the closed blanket, since the sheet rises to 470 on the
  // right. Both areas end at 576, so the beds keep the same foot.
  return cut(
    [42, 460, 218, 116],
    `${line(edge, ink, 9)}${path(edge, 0xffffff)}${cloth.defs}<path d="M66 514 L236 490 V548 H66 Z" fill="${cloth.paint}"/>${line('M66 514 L236 490', ink, 4)}${foot}`,
  );
};

/**
 * The 5 extra units on each side hold the ink rim, which reaches past the wall.
 */
const bare = (color: Color): Drawing =>
  cut([LEFT - 5, TOP - 5, WIDTH + 10, HEIGHT + 10], wall(LEFT, TOP, color), 1);

/** Boards and tools, for the next room that can be built. */
const plan = (): Drawing => {
  const board = (y: number, tilt: number) =>
    `<g transform="rotate(${tilt} 140 ${y})">${solid(`M70 ${y - 8} H214 V${y + 8} H70 Z`, 0xdca36c, 7)}</g>`;
  return cut(
    [48, 380, 214, 194],
    `<path d="M66 552 V424 H236 V552 Z" fill="#ffffff" fill-opacity="0.3" stroke="#4a7fa8" stroke-width="6" stroke-dasharray="18 12"/>` +
      board(544, -2) +
      board(526, 3) +
      at(emoji('hammer', 84, { rim: 0.9 }), 206, 424),
  );
};

const nailed = (): Drawing => {
  // Both planks turn around 151, 462, the middle of the first room: 43 + 216 / 2 and 350 + 224 /
  // 2. Equal and opposite tilts make a cross.
  const plank = (tilt: number) =>
    `<g transform="rotate(${tilt} 151 462)">${solid('M34 442 H268 V482 H34 Z', 0xc08a5e, 8)}${circle(52, 462, 5, ink)}${circle(250, 462, 5, ink)}</g>`;
  return cut([30, 380, 242, 164], plank(24) + plank(-24), 1.2);
};

/**
 * The numbered sets start at 1, so number 4 has the colours of the first room in the lower row.
 */
export const dorm = pictures('card-game', {
  ...folder('dorm/', {
    house: house(),
    bed: bed(),
    /** Walls of rooms that aren't built yet: the next one, and later ones. */
    bare: bare(0xe3d5c0),
    dark: bare(0x8a7c80),
    plan: plan(),
    nailed: nailed(),
    alarm: emoji('alarm-clock', 62, { rim: 1 }),
    key: emoji('key', 66, { rim: 0.9 }),
    chains: draw(260, 80, line('M14 4 V76 M246 4 V76', ink, 11) + line('M14 4 V76 M246 4 V76', 0xd3d6de, 5)),
    star: emoji('star', 44, { rim: 1.4 }),
  }),
  ...folder('dorm/blanket', Object.fromEntries(ROOMS.map(([, color], i) => [i + 1, blanket(color)]))),
  ...folder('dorm/thrown', Object.fromEntries(ROOMS.map(([, color], i) => [i + 1, thrown(color)]))),
});
