/*
 * Describes places as a `RoomLook`: colors for wall, floor and light, and two SVG strings, `back`
 * for what belongs to the wall and `things` for what stands before it. The drawings use
 * coordinates 1200 wide, and most shapes of the wall end near y 560. The table at the end calls
 * the functions and passes the results to `roomPictures` under their names. Within a string, later
 * parts cover earlier ones.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { AssetTable } from '../asset-table.ts';
import { darker, palette } from '../style.ts';
import { block } from './draw/building.ts';
import { at, gradient, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { banner, eveningWindow, lamp, standingProp } from './draw/props.ts';
import { type RoomLook, roomPictures, stones } from './draw/room.ts';
import { circle, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const { ink, gold, red } = palette;

const hall = (): RoomLook => {
  // The shaft comes first, so that the two wider blocks cover its ends.
  const column = (x: number) =>
    block(x, 560, 70, 560, 0x8d80b8) + block(x, 560, 98, 34, 0xa89cd0) + block(x, 60, 98, 34, 0xa89cd0);
  // The carpet is three nested shapes in ink, gold and red. Each narrows towards the wall, which
  // makes it seem to run into the distance.
  return {
    wall: [0x2d3560, 0x4d5a90],
    floor: 0x6a6294,
    light: 0xffdf9a,
    ground: 'slabs',
    back:
      stones(0x4d5a90, 96) +
      eveningWindow(600, 250) +
      banner(394, 0xb13f4f, 'lion') +
      banner(806, 0xb13f4f, 'lion') +
      column(262) +
      column(938) +
      lamp(262, 300) +
      lamp(938, 300),
    things:
      path('M470 948 L540 566 H660 L730 948 Z', ink) +
      path('M480 948 L546 566 H654 L720 948 Z', gold) +
      path('M496 948 L556 566 H644 L704 948 Z', 0xb13f4f) +
      standingProp('shield', 350, 650, 104) +
      standingProp('trophy', 850, 650, 104),
  };
};

/** A stage with an open curtain. */
export const theatre = (): RoomLook => {
  const curtain = (flip: number) => {
    // Mirrors a position about the middle at 600. The upper corner at 450 becomes 750 on the
    // right, which leaves an opening of 300 between the halves.
    const x = (value: number) => (flip ? 1200 - value : value);
    const cloth = `M${x(-10)} 40 H${x(450)} Q${x(410)} 300 ${x(240)} 430 Q${x(280)} 510 ${x(270)} 580 H${x(-10)} Z`;
    // Here `at` is a position along the top and hides the imported function of that name. The
    // folds move together further down, as `at * 0.66` draws 340 in to about 224.
    const folds = [60, 130, 200, 270, 340].map((at) => `M${x(at)} 60 Q${x(at - 20)} 300 ${x(at * 0.66)} 570`);
    // The cord uses a relative curve, so it needs distances and not positions. `x(30) - x(0)` is
    // 30 on the left and -30 on the right.
    return (
      line(cloth, ink, 10) +
      path(cloth, 0xc23a4c) +
      line(folds.join(' '), darker(0xc23a4c, 0.45), 9, 0.5) +
      line(`M${x(232)} 430 q${x(30) - x(0)} 14 ${x(54) - x(0)} -6`, gold, 17)
    );
  };
  // The last bulb sits at 14 * 86 = 1204, so the row runs from edge to edge.
  const bulbs = Array.from(
    { length: 15 },
    (_, i) => at(halo(0xffe27a, 74, 0.9), i * 86, 66) + circle(i * 86, 66, 13, 0xfff3c4),
  );
  return {
    wall: [0x3a1f52, 0x6d3a86],
    floor: 0xa9683f,
    light: 0xffb8f0,
    back:
      Array.from({ length: 9 }, (_, i) =>
        at(emoji('star', 34 + (i % 3) * 14, { rim: 0 }), 330 + i * 68, 170 + ((i * 97) % 270), {
          alpha: 0.5,
        }),
      ).join('') +
      curtain(0) +
      curtain(1) +
      `<rect x="-4" y="-4" width="1208" height="96" fill="${plain(ink).paint}"/><rect x="-4" y="-4" width="1208" height="88" fill="${plain(0x8f2438).paint}"/>` +
      bulbs.join(''),
    things: standingProp('balloon', 214, 640, 120) + standingProp('wrapped-gift', 976, 650, 110),
  };
};

/** The cave of a boss. */
const lair = (): RoomLook => {
  // A mountain with a slanted top. `peak(180, 190, 420, …)` stands on -30 to 390 and its ridge
  // falls from 112.8, 190 to 222, 214.
  const peak = (x: number, top: number, width: number, color: Color) =>
    path(
      `M${x - width / 2} 564 L${x - width * 0.16} ${top} L${x + width * 0.1} ${top + 24} L${x + width / 2} 564 Z`,
      color,
    );
  const lava = gradient([
    [0, 0xffc04a],
    [1, 0xe2432a],
  ]);
  // The upper bank runs to the right and the lower one back to the left. Both pass the edges of
  // the picture, so the outline doesn't show there.
  const stream =
    'M-4 600 Q160 576 330 606 T640 604 T940 606 T1204 596 V660 Q1040 640 880 668 T560 660 T250 668 T-4 650 Z';
  // From far to near: glow, outer peaks, volcano, then the darker peaks that overlap its foot.
  return {
    wall: [0x2a1530, 0xb5432f],
    floor: 0x5a3a42,
    light: 0xff7a3d,
    ground: 'earth',
    back:
      at(halo(0xff8a3d, 1000, 0.7), 600, 540) +
      peak(180, 190, 420, 0x5a2a3c) +
      peak(1010, 150, 460, 0x5a2a3c) +
      at(emoji('volcano', 330, { rim: 0.5 }), 600, 400) +
      peak(420, 330, 340, 0x40202f) +
      peak(800, 310, 360, 0x40202f),
    things:
      line(stream, ink, 12) +
      `${lava.defs}<path d="${stream}" fill="${lava.paint}"/>` +
      line('M60 622 h90 M420 634 h120 M700 622 h90 M930 634 h80', 0xfff0a8, 7, 0.8) +
      standingProp('rock', 236, 720, 150) +
      standingProp('rock', 960, 730, 170) +
      standingProp('skull', 350, 734, 70) +
      standingProp('bone', 862, 742, 66),
  };
};

const CROWD = [
  ...['panda', 'tiger-face', 'frog', 'monkey-face', 'hamster', 'bear', 'chicken', 'mouse-face'],
  ...['rabbit-face', 'koala', 'owl', 'wolf', 'cow-face', 'pig-face'],
];

/** The arena from inside, with its audience. */
const arena = (): RoomLook => {
  // Rows go from back to front, each larger and less transparent than the one before. Steps of 5
  // through 14 animals share no factor, so any 14 neighbors in a row are all different.
  const crowd = Array.from({ length: 4 }, (_, row) =>
    Array.from({ length: 19 }, (_, i) => {
      // Odd rows are shifted by half a seat. The square bends the rows: seat 9 in the middle gets
      // 0 and the outer seats 30 more. Row 1, seat 0 lies at 33, 342.
      const [x, y] = [i * 66 + (row % 2) * 33, 258 + row * 54 + ((x) => x * x * 30)((i - 9) / 9)];
      return at(emoji(CROWD[(i * 5 + row * 3) % CROWD.length]!, 50 + row * 3, { rim: 0.8 }), x, y, {
        alpha: 0.7 + row * 0.1,
      });
    }).join(''),
  );
  const flag = (x: number, color: Color) => {
    const cloth = `M${x + 4} 96 l86 22 l-86 26 Z`;
    return line(`M${x} 240 V90`, ink, 13) + line(cloth, ink, 10) + path(cloth, color);
  };
  // The flagpoles end at 240, where the stand painted after them hides their feet. The shields
  // follow the curve of the barrier: 524 in the middle, 508 at 200 and 1000.
  return {
    wall: [0x2b2a62, 0xd97a6a],
    floor: 0xd7a468,
    light: 0xffdf9a,
    ground: 'earth',
    back:
      [200, 400, 720, 920].map((x, i) => flag(x, i % 2 ? gold : red)).join('') +
      path('M-4 220 Q600 260 1204 220 V564 H-4 Z', 0x6d4468) +
      crowd.join('') +
      path('M-4 452 Q600 500 1204 452 V564 H-4 Z', ink) +
      path('M-4 460 Q600 508 1204 460 V564 H-4 Z', 0xb98254) +
      [200, 400, 600, 800, 1000]
        .map((x) => at(emoji('shield', 66, { rim: 0.8 }), x, 524 - Math.abs(x - 600) * 0.04))
        .join(''),
    things: standingProp('crossed-swords', 236, 660, 110) + standingProp('bow-and-arrow', 966, 660, 110),
  };
};

/**
 * The keys are the names under which the rooms are registered, so renaming one here renames its
 * pictures.
 */
const PLACES = { hall, theatre, lair, arena };

export const places: AssetTable[] = Object.entries(PLACES).map(([name, look]) => roomPictures(name, look()));
