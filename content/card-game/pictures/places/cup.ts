/*
 * Draws a knockout board with its podium, connecting lines, seats, notes and decorations. Board,
 * podium and referee are cut from one set of scene coordinates, while the smaller parts have their
 * own little canvases. The connecting lines are generated from a table of sizes, once for each
 * state of a match, and join the other pictures at the end under names that already contain the
 * folder.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { halo } from '../../../pictures/draw/glow.ts';
import { lookingOver } from '../../../pictures/draw/people.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji, silhouette } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { closedLids } from '../../figures/asleep.ts';
import { morning, rarities } from '../../style.ts';
import { cut } from '../draw/cut.ts';
import { sheet } from '../draw/paper.ts';

const { ink, gold } = morning;

const CHALK = 0x8fb8a4;
/**
 * The area cut for the board, as x, y, width and height. It ends at 486 + 960 = 1446, below the
 * legs, which end at 1150 + 270 = 1420.
 */
const BOARD = [0, 486, 750, 960] as const;

/** The blackboard with all matches. Its legs reach the grass on the highest screen. */
function board(): Drawing {
  const frame = { x: 5, y: 490, width: 740, height: 690, radius: 24 };
  const green = gradient([
    [0, 0x2f8166],
    [0.5, 0x24705a],
    [1, 0x1c5a49],
  ]);
  const wood = gradient([
    [0, 0xd9a273],
    [1, 0xa96f48],
  ]);
  const leg = (x: number) =>
    box({ x, y: 1150, width: 30, height: 270, radius: 8 }, plain(ink)) +
    box({ x: x + 5, y: 1150, width: 20, height: 264, radius: 5 }, plain(0x9a6340));
  // The legs come first because they start at 1150, while the frame reaches down to 490 + 690 =
  // 1180 and has to cover their tops.
  return cut(
    BOARD,
    leg(104) +
      leg(616) +
      box(frame, plain(ink)) +
      box(frame, wood, 5) +
      box(frame, plain(ink), 16) +
      box(frame, green, 20) +
      path('M40 536 Q230 580 420 548 T712 540 V690 Q520 640 330 690 T40 660 Z', 0xffffff, 0.04) +
      path('M60 900 Q260 850 460 910 T706 880 V1010 Q500 980 300 1030 T60 1000 Z', 0xffffff, 0.04),
    1,
  );
}

/** The podium with three steps. */
function podium(): Drawing {
  const step = (x: number, y: number, width: number, color: Color) => {
    const face = gradient([
      [0, lighter(color, 0.25)],
      [1, darker(color, 0.08)],
    ]);
    // Every step reaches down to 560, whatever its top is. The cut area ends at 390 + 104 = 494,
    // so the lower ends with their round corners are never seen.
    const shape = { x, y, width, height: 560 - y, radius: 10 };
    return (
      box(shape, plain(ink)) +
      box(shape, plain(lighter(color, 0.5)), 4) +
      box({ ...shape, y: y + 4 }, face, 4)
    );
  };
  // The middle step is painted last, as it overlaps both neighbours: it spans 286 to 464, the left
  // one ends at 294 and the right one starts at 458.
  return cut(
    [160, 390, 432, 104],
    step(164, 430, 130, 0xb9bfcc) + step(458, 438, 128, 0xd59468) + step(286, 400, 178, 0xf2b93a),
    1.2,
  );
}

/** Lines from both sides of a match to its winner. `winner` is the side that is lit, or 0. */
function matchLines(gap: number, rise: number, drop: number, winner: -1 | 0 | 1): Drawing {
  // The 8 units on either side leave room for half of the widest stroke, 13. The distance between
  // the two legs is therefore exactly the gap.
  const width = gap + 16;
  const middle = width / 2;
  const leg = (x: number) => `M${x} ${rise + drop} V${rise} H${middle} V0`;
  const [left, right] = [8, width - 8];
  // With no winner this picks the right leg, but the value is then not painted. The lit leg goes
  // on top of both others, since the upright in the middle belongs to both sides.
  const won = winner < 0 ? leg(left) : leg(right);
  return draw(
    width,
    rise + drop,
    line(`${leg(left)} ${leg(right)}`, 0x174a3c, 12) +
      line(`${leg(left)} ${leg(right)}`, CHALK, 6) +
      (winner ? line(won, ink, 13) + line(won, gold, 7) : ''),
    { density: 1.2 },
  );
}

const WIRES = { eight: [80, 68, 30], four: [172, 48, 30], two: [344, 112, 0] } as const;
/**
 * The number at the end of a name is the position in the list of winners: 0 for none, 1 for left,
 * 2 for right. For eight, the canvas is 80 + 16 = 96 wide and 68 + 36 = 104 high. The extra 6 in
 * the drop keeps the lower half of the 12 wide crossbar inside the picture for two, whose own drop
 * is 0.
 */
const wires = Object.entries(WIRES).flatMap(([name, [gap, rise, drop]]) =>
  ([0, -1, 1] as const).map(
    (winner, i) => [`cup/${name}${i}`, matchLines(gap, rise, drop + 6, winner)] as const,
  ),
);

const TILE = 120;
function seat(color: Color, rim: Color, over = ''): Drawing {
  const face = gradient([
    [0, lighter(color, 0.35)],
    [1, color],
  ]);
  // The middle of the tile is 4 + 56 = 60 and 3 + 56 = 59, which is where a sign passed as the
  // overlay should be centred. The shadow, 4 lower, ends at 119 and still fits the canvas of 120.
  const shape = { x: 4, y: 3, width: 112, height: 112, radius: 24 };
  return draw(
    TILE,
    TILE,
    box({ ...shape, y: 7 }, plain(ink), 0, 0.4) +
      box(shape, plain(ink)) +
      box(shape, plain(rim), 5) +
      box(shape, face, 11) +
      over,
    { density: 1.5 },
  );
}

const note = (fill: readonly [Color, Color], edge: Color): Drawing =>
  sheet({ rim: ink, rimWidth: 4, line: edge, lineWidth: 2.5, fill, radius: 12, shadow: 5 });

/** The sleepy referee, who looks over the board. */
function referee(): Drawing {
  const size = 104;
  // The lids repeat the position 655, 490 given to the koala below and scale with the same size.
  // Move both together, or the lids leave the eyes.
  const shut = `<g transform="translate(${655 - size / 2} ${490 - size * 0.88}) scale(${size / 33.6}) translate(0.8 0.8)">${closedLids('koala')}</g>`;
  return cut([590, 384, 130, 134], lookingOver('koala', 655, 490, size, 0x8b8590) + shut, 1.4);
}

function bunting(): Drawing {
  const colors = [0xe8362f, 0xffb62a, 0x2ea79f, 0xfffaf2, 0x3d9df0, 0xf2694d];
  // The height on the string at a share t of its length across. It is the same quadratic curve as
  // the path painted below, with the heights 12, 64 and 6, so both must change together. As the
  // control point lies halfway across, x is simply 216 * t.
  const point = (t: number): [number, number] => [
    216 * t,
    (1 - t) ** 2 * 12 + 2 * t * (1 - t) * 64 + t * t * 6,
  ];
  const flags = colors.map((color, i) => {
    // Each flag takes the middle 70 percent of its sixth of the string. The first one runs from t
    // = 0.025 to about 0.142, so from x = 5.4 to 30.6.
    const [x, y] = point((i + 0.15) / 6);
    const [toX, toY] = point((i + 0.85) / 6);
    const flag = `M${x} ${y} L${toX} ${toY} L${(x + toX) / 2} ${(y + toY) / 2 + 30} Z`;
    return line(flag, ink, 6) + path(flag, color);
  });
  return draw(
    220,
    84,
    `<g transform="translate(2 4)">${line('M0 12 Q108 64 216 6', ink, 5)}${flags.join('')}</g>`,
  );
}

const cream = [0xfff6df, 0xf3dcb4] as const;

export const cup = pictures('card-game', {
  ...folder('cup/', {
    board: board(),
    podium: podium(),
    light: halo(0xffe27a, 460, 0.9),
    bed: draw(
      150,
      140,
      ellipse(75, 124, 70, 11, 0x8a5a1c, 0.4) + at(emoji('bed', 146, { rim: 0.8 }), 75, 62),
    ),
    crown: emoji('crown', 60, { rim: 1 }),
    trophy: draw(
      110,
      110,
      ellipse(55, 100, 48, 8, 0x4b6b35, 0.3) + at(emoji('trophy', 100, { rim: 0.8 }), 55, 51),
    ),
    referee: referee(),
    bunting: bunting(),
    alive: seat(rarities[1], lighter(rarities[1], 0.5)),
    out: seat(0x7c8a86, 0xa9b4b0),
    own: seat(rarities[2], gold),
    unknown: seat(
      0xffd27a,
      0xfff0c4,
      at(silhouette(emoji('white-question-mark', 62, { rim: 2 }), 0xffffff), 60, 59),
    ),
    versus: emoji('crossed-swords', 80, { rim: 1 }),
    'note-alive': note(cream, 0xd9a06a),
    'note-out': note([0xb5aca6, 0x958c88], 0x857c78),
    'note-own': note([0xffe08a, 0xffc23a], 0xfff4c0),
    pin: draw(
      24,
      24,
      circle(12, 12, 10, ink) + circle(12, 11, 7, 0xe8362f) + circle(10, 9, 2.5, 0xffffff, 0.8),
    ),
  }),
  ...Object.fromEntries(wires),
});
