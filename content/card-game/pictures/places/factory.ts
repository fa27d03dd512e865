/*
 * Draws a factory hall and the machines that are put together in it. The large parts, such as
 * roof, wall, belt, claw and machine bodies, share scene coordinates, so that a part brought by
 * the claw matches the gap beside the body. Small things like lamps, arrows and the crate have
 * their own canvases. Everything is made once at load time. One table of machines supplies the
 * colours and products for three numbered sets of pictures.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { feet } from '../../../pictures/draw/people.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { closedLids } from '../../figures/asleep.ts';
import { morning } from '../../style.ts';
import { cut } from '../draw/cut.ts';
import { cloud } from '../draw/land.ts';

const { ink, gold, tealLight } = morning;

/**
 * The hall reaches 540 to either side of x = 375, so its backgrounds also cover places left of 0.
 * Patterns that repeat across the hall are measured from LEFT.
 */
const [LEFT, RIGHT] = [-165, 915];
const WIDTH = RIGHT - LEFT;

const fill = (top: Color, bottom: Color) =>
  gradient([
    [0, top],
    [1, bottom],
  ]);

const filled = (d: string, top: Color, bottom: Color, rim = 9): string => {
  const face = fill(top, bottom);
  // A rim of 0 leaves out the outline. Otherwise the fill is painted over the inner half of the
  // line, so about half of its width stays visible.
  return `${rim ? line(d, ink, rim) : ''}${face.defs}<path d="${d}" fill="${face.paint}"/>`;
};

/** The girders below the roof. They reach the upper edge of the highest screen. */
function roof(): Drawing {
  const top = -150;
  const air = fill(0x8fd0ea, 0xfde9cf);
  // Each round adds one peak to the lower row, from 186 up to 20, and one to the upper row, from
  // 20 up to -146. The start lies 27 left of the hall, so the pattern is cut off at the sides
  // instead of ending there.
  const beams = Array.from({ length: 6 }, (_, i) => {
    const x = LEFT - 27 + i * 240;
    return `M${x} 186 L${x + 120} 20 L${x + 240} 186 M${x} 20 L${x + 120} -146 L${x + 240} 20`;
  }).join(' ');
  const rails = `M${LEFT - 4} 20 H${RIGHT + 4} M${LEFT - 4} -146 H${RIGHT + 4}`;
  // Sky and rails go 4 units beyond the cut area, which keeps their ends out of the picture.
  return cut(
    [LEFT, top, WIDTH, 186 - top],
    `${air.defs}<rect x="${LEFT - 4}" y="${top - 4}" width="${WIDTH + 8}" height="344" fill="${air.paint}"/>` +
      at(cloud(250), 70, 116) +
      at(cloud(220, 1), 700, 96) +
      at(cloud(200, 1), 350, -40) +
      line(beams, 0x4b5a6b, 17) +
      line(beams, 0x7fa9ad, 9) +
      line(rails, 0x4b5a6b, 17) +
      line(rails, 0x7fa9ad, 9),
    0.9,
  );
}

/** The brick wall and the floor. */
function hall(): Drawing {
  const wall = fill(0xe9d3b6, 0xf3e2c8);
  const floor = fill(0x8d7f86, 0x6f6170);
  // The remainders scatter the bricks, but in the same way on every run. Brick 3 lands at -165 +
  // 1191 % 1080 = -54 and 360 + 519 % 500 = 379. The lowest possible brick ends at 360 + 499 + 16
  // = 875, just above the floor at 880.
  const bricks = Array.from({ length: 26 }, (_, i) => {
    const [x, y] = [LEFT + ((i * 397) % WIDTH), 360 + ((i * 173) % 500)];
    return `M${x} ${y} h54 v16 h-54 Z`;
  });
  // The joints fan out from the wall to give depth: they are 96 apart at 880 and 230 apart at
  // 1500, and only the middle one, i = 6, stands upright.
  const tiles = Array.from(
    { length: 13 },
    (_, i) => `M${375 + (i - 6) * 96} 880 L${375 + (i - 6) * 230} 1500`,
  );
  // The distances between the rows grow from 58 to 150 towards the viewer, in keeping with the
  // fanned joints.
  const rows = [918, 976, 1056, 1160, 1290, 1440].map((y) => `M${LEFT} ${y} H${RIGHT}`);
  return cut(
    [LEFT, 340, WIDTH, 1160],
    `${wall.defs}<rect x="${LEFT - 4}" y="336" width="${WIDTH + 8}" height="544" fill="${wall.paint}"/>` +
      path(bricks.join(' '), 0xcbb08e, 0.6) +
      path('M60 340 L300 340 L560 880 L180 880 Z', 0xffffff, 0.2) +
      `${floor.defs}<rect x="${LEFT - 4}" y="880" width="${WIDTH + 8}" height="624" fill="${floor.paint}"/>` +
      line([...tiles, ...rows].join(' '), 0x564b5c, 4, 0.45) +
      line(`M${LEFT - 4} 880 H${RIGHT + 4}`, ink, 6),
    0.8,
  );
}

/** The pin board for the plans. */
function board(): Drawing {
  const wood = fill(0xb98053, 0x8f5d3d);
  const beam = (y: number, height: number) =>
    `<rect x="${LEFT - 4}" y="${y}" width="${WIDTH + 8}" height="${height}" fill="${wood.paint}" stroke="#3b2438" stroke-width="5"/>`;
  // Another fixed scatter. The heights stay within 200 and 323, so the dots keep clear of the two
  // beams at 180 and 328.
  const dots = Array.from({ length: 50 }, (_, i) =>
    circle(LEFT + ((i * 211) % WIDTH), 200 + ((i * 67) % 124), 3, 0xa9764a, 0.6),
  );
  // The gradient is defined once here and both beams refer to it, so the definition has to stay in
  // this same drawing.
  return cut(
    [LEFT, 176, WIDTH, 170],
    `${wood.defs}<rect x="${LEFT - 4}" y="180" width="${WIDTH + 8}" height="160" fill="#cf9a68"/>` +
      dots.join('') +
      beam(180, 13) +
      beam(328, 14),
    1,
  );
}

/** An arched window with the morning sky. */
function pane(): Drawing {
  // The radius 108 is half the width from 22 to 238, which makes the top an exact half circle. A
  // new width needs a new radius.
  const arch = 'M22 776 V480 A108 108 0 0 1 238 480 V776 Z';
  const air = fill(0x7cc8ea, 0xfff0d8);
  const bars = 'M130 374 V772 M26 500 H234 M26 630 H234';
  // Clouds and hill are wider than the window and need the clip path. The bars are painted outside
  // the clipped group, so their ends can lie on the frame.
  return cut(
    [14, 364, 232, 420],
    `${line(arch, ink, 14)}${line(arch, 0xfff0cf, 6)}${air.defs}<path d="${arch}" fill="${air.paint}"/>` +
      `<clipPath id="factory-pane"><path d="${arch}"/></clipPath><g clip-path="url(#factory-pane)">` +
      at(cloud(170), 80, 474) +
      at(cloud(150, 1), 190, 612) +
      `${path('M0 700 Q90 640 180 690 T280 680 V790 H0 Z', 0xa6dd72)}</g>` +
      line(bars, ink, 12) +
      line(bars, 0xfff0cf, 5.5),
    1.2,
  );
}

const PLAN = { x: 5, y: 12, width: 130, height: 122, radius: 9 };

/** A plan on blue paper with a pin. */
function plan(paper: Color, rim: Color, glow = false): Drawing {
  // Inside this callback, the name at is a number and hides the imported helper. The value 36
  // gives a level line at 42 and an upright one at 36.
  const grid = [36, 66, 96].map((at) => `M10 ${at + 6} H130 M${at} 16 V130`).join(' ');
  // The canvas is sized for the chosen plan: its glow grows the sheet by 5 on each side, from 5 to
  // 0 and from 135 to 140. The chosen plan also sets its paper further in, which leaves a wider
  // gold rim.
  return draw(
    140,
    142,
    (glow ? box(PLAN, plain(gold), -5, 0.5) : '') +
      box({ ...PLAN, y: 17 }, plain(ink), 0, 0.35) +
      box(PLAN, plain(ink)) +
      box(PLAN, plain(rim), 4) +
      box(PLAN, fill(lighter(paper, 0.12), darker(paper, 0.1)), glow ? 10 : 8) +
      line(grid, 0xffffff, 2, 0.25) +
      box({ x: 13, y: 96, width: 114, height: 30, radius: 6 }, plain(0x17375e), 0, 0.7) +
      circle(70, 13, 9, ink) +
      circle(70, 12, 6.5, 0xf2594d) +
      circle(68, 10, 2, 0xffffff, 0.8),
  );
}

/** The part of a machine that is already built. All have the same shape. */
function body(color: Color): Drawing {
  // The straight right side at 468 is where the missing part joins, just left of the gap and the
  // piece.
  const shape = 'M246 772 V650 Q246 582 318 582 H468 V772 Z';
  const gear = emoji('sun', 82, { rim: 0 });
  return cut(
    [238, 572, 238, 206],
    filled(shape, lighter(color, 0.28), darker(color, 0.1), 11) +
      path('M268 748 V664 Q270 610 330 604 L322 626 Q292 632 292 668 V748 Z', 0xffffff, 0.42) +
      circle(358, 692, 50, ink) +
      circle(358, 692, 45, 0xfff2cf) +
      at(gear, 358, 692) +
      circle(358, 692, 21, 0xffcf3f),
    1.4,
  );
}

/** The missing part of a machine, which the crane brings. */
function piece(color: Color): Drawing {
  // This is nearly the outline of the gap, 150 higher: 436 + 150 = 586 at the top and 618 + 150 =
  // 768 at the bottom. Keep the two shapes in step, or the piece no longer fits when it is
  // lowered.
  const shape = 'M474 436 H540 Q594 436 594 494 V618 H474 Z';
  return cut(
    [466, 428, 136, 198],
    filled(shape, lighter(color, 0.3), darker(color, 0.1), 11) +
      path('M486 448 H536 Q562 448 574 464 L486 464 Z', 0xffffff, 0.35) +
      circle(534, 520, 27, ink) +
      circle(534, 520, 21, 0xfff6e2) +
      line('M534 522 L543 508', ink, 6),
    1.4,
  );
}

/** The gap for the missing part. */
function gap(): Drawing {
  const shape = 'M472 586 H536 Q590 586 590 644 V768 H472 Z';
  const dashed = (d: string) =>
    `<path d="${d}" fill="none" stroke="#2f74c8" stroke-width="6" stroke-dasharray="15 10" stroke-linecap="round"/>`;
  // The first curve bends upwards, and each following t mirrors the bend before it. The three
  // bends of 27 make a wave from 484 to 565.
  const wires = [668, 708, 748].map((y) => `M484 ${y} q13 -20 27 0 t27 0 t27 0`).join(' ');
  const plugs = [652, 704, 756].map((y) => {
    const plug = { x: 456, y: y - 13, width: 28, height: 26, radius: 7 };
    return box(plug, plain(ink)) + box(plug, plain(0xd3dbe3), 4.5);
  });
  // The plugs are painted last and cover the left ends of the wires, which start at their edge,
  // 456 + 28 = 484.
  return cut(
    [450, 578, 200, 198],
    path(shape, 0xffffff, 0.5) +
      dashed(shape) +
      dashed('M594 656 H614 V640 H642 V690 H614 V676 H594') +
      line(wires, ink, 12) +
      line(wires, 0xff9a3c, 6.5) +
      plugs.join(''),
    1.3,
  );
}

/** Base and lid of all machines. */
const foot = (): Drawing => {
  // The radius is half the height, so both ends are fully round. The width is 24 more than body
  // and piece together, which span 246 to 594.
  const shape = { x: 5, y: 4, width: 372, height: 36, radius: 18 };
  return draw(
    382,
    56,
    ellipse(192, 46, 176, 9, ink, 0.4) +
      box(shape, plain(ink)) +
      box(shape, fill(0xf4f8fb, 0xa9b2c0), 5.5) +
      box({ x: 24, y: 12, width: 320, height: 6, radius: 3 }, plain(0xffffff), 0, 0.8),
    { density: 1.4 },
  );
};
const lip = (): Drawing => {
  const shape = { x: 3, y: 3, width: 138, height: 24, radius: 12 };
  return draw(144, 30, box(shape, plain(ink)) + box(shape, fill(0xf4f8fb, 0xa9b2c0), 5));
};

const claw = (): Drawing => {
  // The tips end at 454 and 460, below the top of the piece at 436, so the claw seems to hold it
  // from both sides.
  const arms = 'M500 392 L486 418 L494 454 M556 392 L570 418 L562 460 M506 390 H550';
  return cut(
    [470, 130, 116, 346],
    line('M528 130 V380', ink, 14) +
      line('M528 130 V380', 0xc3ccd8, 6) +
      line(arms, ink, 21) +
      line(arms, gold, 11) +
      circle(528, 386, 20, ink) +
      circle(528, 386, 14.5, 0xffdf8a),
    1.2,
  );
};

/** The conveyor belt with its legs. */
function belt(): Drawing {
  const legs = [-110, 70, 330, 590].map((x) => {
    const leg = { x: x - 15, y: 874, width: 32, height: 100, radius: 5 };
    return box(leg, plain(ink)) + box(leg, plain(0x5f7285), 5);
  });
  // The arc joins 786 and 878 with a radius of 46, half their distance, and so forms the round end
  // of the belt. The left end lies 20 beyond the hall and is cut off.
  const shape = `M${LEFT - 20} 786 H602 A46 46 0 0 1 602 878 H${LEFT - 20} Z`;
  const marks = Array.from({ length: 16 }, (_, i) => `M${LEFT + 10 + i * 48} 816 l17 -24`).join(' ');
  const lamps = Array.from({ length: 20 }, (_, i) => {
    const x = 24 + i * 27.2;
    return circle(x, 846, 10, ink) + circle(x, 846, 6.5, 0x46566a);
  });
  // The legs start at 874, a little above the lower edge of the belt, and are painted first so
  // that the belt covers their tops.
  return cut(
    [LEFT, 780, 822, 200],
    legs.join('') +
      filled(shape, 0x4d5a6e, 0x394557, 9) +
      line(marks, 0x73839a, 5, 0.7) +
      line(`M${LEFT} 822 H590`, ink, 5) +
      lamps.join('') +
      circle(602, 833, 32, ink) +
      circle(602, 833, 26, gold) +
      circle(602, 833, 11, ink) +
      circle(602, 833, 6, 0xfff2cf),
    1.2,
  );
}

const lamp = (): Drawing => {
  // The third number of a stop is its opacity. It falls to 0 at the edge of the circle, so the
  // light fades out without a visible border.
  const light = gradient(
    [
      [0, 0xfff3a8, 0.95],
      [0.45, 0xffd84a, 0.5],
      [1, 0xffd84a, 0],
    ],
    'round',
  );
  return draw(
    44,
    44,
    `${light.defs}<circle cx="22" cy="22" r="22" fill="${light.paint}"/>${circle(22, 22, 9, ink)}${circle(22, 22, 7, 0xffe98a)}`,
  );
};

const wrench = (): Drawing =>
  draw(
    100,
    170,
    at(emoji('wrench', 150, { rim: 1 }), 54, 78, { turn: 62 }) +
      circle(28, 116, 25, ink) +
      circle(28, 116, 20, 0xffc83d),
    { density: 1.4 },
  );

const arrow = (): Drawing => {
  const [d, tip] = ['M12 14 Q54 20 56 78', 'M34 74 H80 L57 112 Z'];
  // Both ink lines come before anything white. That way no dark line crosses the place where the
  // shaft enters the tip.
  return draw(
    90,
    122,
    line(d, ink, 21) +
      line(tip, ink, 12) +
      line(d, 0xffffff, 12) +
      path(tip, 0xffffff) +
      line(tip, 0xffffff, 4),
    { density: 1.4 },
  );
};

/** The crate for the goods of a finished machine. */
function crate(): Drawing {
  const shape = { x: 5, y: 4, width: 246, height: 92, radius: 8 };
  const side = (x: number) => box({ x, y: 10, width: 27, height: 80, radius: 3 }, plain(0x8a5a3a));
  // The seam between the boards is painted before the two side posts, which cover its ends.
  return draw(
    256,
    108,
    ellipse(128, 98, 126, 9, ink, 0.4) +
      box(shape, plain(ink)) +
      box(shape, fill(0xc58c5e, 0xa26b45), 5.5) +
      line('M12 49 H244', 0x7a4c30, 4, 0.8) +
      side(11) +
      side(218),
    { density: 1.4 },
  );
}

/** The cable that an animal has bitten through. */
function cable(): Drawing {
  const d = 'M72 884 C34 960 -2 1060 58 1106 C110 1140 150 1118 204 1096';
  const sparks = 'M216 1090 l24 -14 M220 1100 h26 M214 1108 l20 18';
  // The cable starts at 884, just under the belt, which ends at 878. The sparks sit past its loose
  // end at 204, 1096.
  return cut([8, 876, 248, 256], line(d, ink, 19) + line(d, tealLight, 10) + line(sparks, 0xffe27a, 5), 1.3);
}

/** An animal asleep on a coil of rope, for times without incidents. */
const nap = (): Drawing =>
  draw(
    300,
    170,
    ellipse(150, 152, 140, 14, ink, 0.35) +
      at(emoji('toolbox', 104, { rim: 0.8 }), 226, 102) +
      feet(84, 158, 120, 0xd98a4a) +
      at(emoji('hamster', 128, { rim: 0.8 }), 84, 84) +
      `<g transform="translate(20 20) scale(${128 / 33.6}) translate(0.8 0.8)">${closedLids('hamster')}</g>` +
      at(emoji('zzz', 44, { rim: 1.2 }), 152, 28),
    { density: 1.4 },
  );

/**
 * Size and colour of the feet are the same as in the nap picture, so the animal looks alike in
 * both.
 */
const standing = (): Drawing =>
  draw(140, 50, ellipse(70, 36, 68, 12, ink, 0.4) + feet(70, 44, 120, 0xd98a4a), { density: 1.4 });

/** Colour and product of each machine, in the order of the plans. */
const MACHINES = [
  [0xf2664f, 'bread'],
  [0xf2b13a, 'egg'],
  [0x4f9be0, 'bed'],
  [0x9a68d8, 'alarm-clock'],
  [0xf08a3c, 'sun'],
] as const;

/**
 * Calls the given function for each machine and numbers the results from 1, so number 2 is the
 * yellow machine with the egg. Bodies and pieces use only the colour, and the products use only
 * the name. Reordering the table would change what each number shows.
 */
const byMachine = (make: (color: Color, thing: string) => Drawing) =>
  Object.fromEntries(MACHINES.map(([color, thing], i) => [i + 1, make(color, thing)]));

export const factory = pictures('card-game', {
  ...folder('factory/', {
    roof: roof(),
    hall: hall(),
    board: board(),
    pane: pane(),
    plan: plan(0x3b86d8, 0xe6f2fb),
    chosen: plan(0x3b86d8, gold, true),
    locked: plan(0x71818c, 0xd3dbe0),
    lock: emoji('locked', 46, { rim: 1.2 }),
    gap: gap(),
    foot: foot(),
    lip: lip(),
    claw: claw(),
    belt: belt(),
    lamp: lamp(),
    worker: { ...emoji('construction-worker', 262, { rim: 0.7 }), density: 1.4 },
    wrench: wrench(),
    arrow: arrow(),
    crate: crate(),
    cable: cable(),
    nap: nap(),
    standing: standing(),
  }),
  ...folder('factory/machine', byMachine(body)),
  ...folder('factory/piece', byMachine(piece)),
  ...folder(
    'factory/thing',
    byMachine((_, thing) => ({ ...emoji(thing, 116, { rim: 0.8 }), density: 1.4 })),
  ),
});
