/*
 * Draws the sign-in calendar in layers: a wall, a board with a bed and a month sheet, a blanket, a
 * reward frame and a torn page. Board, blanket, frame and page are cut from one coordinate space,
 * so numbers in one have to agree with those in the others. Day fields, the stamp, the ledge and
 * groups of objects have canvases of their own. Everything is collected at the end under
 * calendar/.
 */
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { box, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';
import { cloud } from '../draw/land.ts';

const { ink, teal, tealDeep, tealLight, grass } = morning;

/** The wall behind the calendar. */
function wall(): Drawing {
  // The two shafts of light below use these numbers as plain coordinates, so they have to change
  // along with the size.
  const [width, height] = [1080, 1760];
  const paper = gradient([
    [0, 0xd6ece2],
    [0.6, 0xeaf3e0],
    [1, 0xfff0cf],
  ]);
  // 27 steps of 40 fill the width of 1080, with each stripe 20 wide.
  const stripes = Array.from({ length: 27 }, (_, i) => `M${i * 40} 0 h20 V${height} h-20 Z`).join(' ');
  return draw(
    width,
    height,
    `${paper.defs}<rect width="${width}" height="${height}" fill="${paper.paint}"/>${path(stripes, 0xb9dccd, 0.35)}` +
      path('M1080 40 V420 L180 1760 H-20 Z', 0xfff3c4, 0.45) +
      path('M1080 620 V760 L430 1760 H300 Z', 0xfff3c4, 0.4),
    { density: 0.4 },
  );
}

/**
 * A rounded rectangle from 30, 184 to 720, 1046. It serves as shadow, outline and clip path, so
 * the picture inside follows a change of shape.
 */
const BOARD = 'M54 184 H696 q24 0 24 24 V1022 q0 24 -24 24 H54 q-24 0 -24 -24 V208 q0 -24 24 -24 Z';

/** The calendar: a window with a sleeper in its upper part, and the month below it. */
function board(): Drawing {
  // The last stop sits at 0.36 because the sky is visible only above the sheet: 180 + 0.36 * 880
  // is about 497, where the month begins.
  const air = gradient([
    [0, 0x8fd0ee],
    [0.26, 0xe2f4ef],
    [0.36, 0xffe6c4],
  ]);
  const sheet = gradient([
    [0, 0xfffaec],
    [1, 0xfff1d6],
  ]);
  // Nine wedges from 190, 470, one every 0.36 radians and 0.17 wide. The last ends at 3.05, just
  // under half a turn, so none points below the horizon.
  const rays = Array.from({ length: 9 }, (_, i) => {
    // The sine is subtracted because y grows downwards, which sends the rays up.
    const end = (angle: number) => `${190 + 620 * Math.cos(angle)} ${470 - 620 * Math.sin(angle)}`;
    return `M190 470 L${end(i * 0.36)} L${end(i * 0.36 + 0.17)} Z`;
  });
  // Headboard and pillow run down to y 500, and the sheet painted later from 496 hides their lower
  // ends.
  const headboard = 'M48 500 V324 q0 -30 30 -30 H294 q30 0 30 30 V500 Z';
  const pillow = 'M82 500 V360 q0 -38 38 -38 H252 q38 0 38 38 V500 Z';
  // The area is given as x, y, width and height, and leaves room for the outline and for the
  // shadow that lies 8 to the right and 12 lower.
  return cut(
    [14, 172, 722, 894],
    `<g transform="translate(8 12)">${path(BOARD, ink, 0.22)}</g>${line(BOARD, ink, 13)}` +
      `<clipPath id="calendar-board"><path d="${BOARD}"/></clipPath><g clip-path="url(#calendar-board)">` +
      `${air.defs}<rect x="20" y="180" width="710" height="880" fill="${air.paint}"/>` +
      path(rays.join(' '), 0xffffff, 0.35) +
      at(cloud(170), 96, 262) +
      path('M20 460 Q200 380 400 430 T730 400 V500 H20 Z', grass) +
      line(headboard, ink, 11) +
      path(headboard, 0xc98a54) +
      path('M60 500 V330 q0 -24 24 -24 H200 V316 H96 q-20 0 -20 20 V500 Z', 0xe0a970) +
      line(pillow, ink, 8) +
      path(pillow, 0xffffff) +
      `${sheet.defs}<rect x="20" y="496" width="710" height="570" fill="${sheet.paint}"/>` +
      `${line('M20 495 H730', ink, 7)}</g>`,
    1,
  );
}

/** The sleeper's blanket. */
function blanket(): Drawing {
  const cloth = gradient([
    [0, tealLight],
    [0.4, teal],
    [1, tealDeep],
  ]);
  // The whole cover is filled white first, and the cloth then hides it from y 428 down, so the
  // white above looks like a turned-over hem.
  const edge = 'M38 440 Q40 414 70 410 Q190 390 304 410 Q332 414 334 440 V494 H38 Z';
  return cut(
    [28, 388, 316, 110],
    line(edge, ink, 9) +
      path(edge, 0xffffff) +
      `${cloth.defs}<path d="M38 428 H334 V494 H38 Z" fill="${cloth.paint}"/>${line('M38 428 H334', ink, 5)}`,
  );
}

/** The frame behind the torn page, where the reward appears. */
function frame(): Drawing {
  const shine = gradient(
    [
      [0, 0xfff4b8],
      [0.7, 0xffd25a],
      [1, 0xffbf3c],
    ],
    'round',
  );
  // The golden opening inside spans 368 to 694 and 208 to 474, the same as the whole page, so an
  // intact page would cover it exactly.
  const shape = { x: 358, y: 198, width: 346, height: 290, radius: 16 };
  return cut(
    [350, 190, 362, 308],
    box(shape, plain(ink), -4) +
      box(shape, plain(0xcf9a68)) +
      box(shape, plain(0xf1d3a8), 5) +
      `${shine.defs}<rect x="368" y="208" width="326" height="266" fill="${shine.paint}"/>`,
  );
}

/**
 * The torn edge, from the page's right side at 694, 264 to its lower edge at 402, 474.
 */
const TEAR =
  'M694 264 L650 276 L640 300 L606 306 L590 336 L552 340 L538 372 L500 374 L486 408 L450 412 L438 444 L412 446 L402 474';

/** The torn page with its curled edge. */
function page(): Drawing {
  // This path has no starting point of its own. It continues from 402, 474, leads back to 694, 264
  // and closes there, so whatever stands before it has to end at that first point.
  const fold =
    'Q404 442 420 424 L462 396 L476 366 L516 352 L530 322 L572 312 L588 286 L628 274 Q660 262 694 264 Z';
  // Tear and fold enclose the strip of paper that curls over.
  const curl = `${TEAR} ${fold}`;
  // The white part ends at the fold, which leaves the lower right corner open for the frame
  // behind. The outline comes last and skips the missing corner.
  return cut(
    [360, 200, 344, 282],
    path(`M694 208 H368 V474 H402 ${fold}`, 0xffffff) +
      path('M368 208 H694 V260 H368 Z', 0xe64533) +
      line('M368 260 H694', 0xb02c22, 4) +
      line(curl, ink, 5) +
      path(curl, 0xead9bd) +
      line('M694 262 V208 H368 V474 H402', ink, 5),
  );
}

/**
 * A field for one day, with the fill from top to bottom. The variants differ only in colour, so
 * they stretch alike and can replace each other.
 */
const day = (fill: readonly [number, number], rim: number): Drawing => {
  const face = gradient([
    [0, fill[0]],
    [1, fill[1]],
  ]);
  const shape = { x: 2, y: 2, width: 60, height: 60, radius: 13 };
  // The last slice is 22 instead of 18 because the shadow lies 4 below the field and mustn't be
  // stretched with the middle.
  return draw(
    64,
    68,
    box({ ...shape, y: 6 }, plain(rim), 0, 0.4) + box(shape, plain(rim)) + box(shape, face, 3.5),
    { slice: [18, 18, 18, 22] },
  );
};

/** The red stamp on days with a sign-in. */
const stamp = (): Drawing =>
  draw(
    84,
    84,
    `<circle cx="42" cy="42" r="36" fill="none" stroke="#df4a35" stroke-width="5.5"/>` +
      line('M29 22 H55 V42 H29 Z M29 32 H55 M22 51 H62 M42 42 V66', 0xdf4a35, 5.5),
  );

/** The wooden ledge along the lower edge. */
const ledge = (): Drawing =>
  draw(
    64,
    44,
    path('M-4 4 H68 V44 H-4 Z', 0xcf8f5a) +
      path('M-4 4 H68 V14 H-4 Z', 0xe3ab74) +
      line('M-4 3 H68', ink, 6) +
      path('M-4 36 H68 V44 H-4 Z', 0x8f5c3a),
    { slice: [8, 16, 8, 12] },
  );

/** Objects side by side, with their feet on one line. */
const group = (
  width: number,
  height: number,
  things: readonly (readonly [string, number, number])[],
): Drawing =>
  draw(
    width,
    height,
    things.map(([name, x, size]) => at(emoji(name, size, { rim: 0.9 }), x, height - size * 0.49)).join(''),
  );

/**
 * The wall is listed with its full key, which puts it in the same folder as the rest. In the
 * groups, the numbers after a name are its centre x and its size.
 */
export const calendar = pictures('card-game', {
  ...folder('calendar/', {
    board: board(),
    blanket: blanket(),
    frame: frame(),
    page: page(),
    day: day([0xffffff, 0xfffaf0], 0xdcc29a),
    past: day([0xf3e6cf, 0xf0e0c6], 0xe0cba8),
    now: day([0xfff6c2, 0xffe58a], 0xf0962a),
    week: day([0xffe28a, 0xffd466], 0xd08a1e),
    weekPast: day([0xf1dfbd, 0xeed7ae], 0xd9a75c),
    stamp: stamp(),
    ledge: ledge(),
    first: group(140, 84, [
      ['teddy-bear', 36, 76],
      ['wrapped-gift', 100, 76],
    ]),
    shop: group(230, 100, [
      ['honey-pot', 30, 58],
      ['basket', 196, 76],
    ]),
  }),
  'calendar/wall': wall(),
});
