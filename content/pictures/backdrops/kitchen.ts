/*
 * Paints the canteen's kitchen, two pictures of meals on trays, and a speech bubble. The kitchen
 * is joined from back to front: the boards, the window and hanging things, the cook and the food,
 * then the counter and the shelves of the pantry. The counter has to come after the cook, because
 * it hides his lower edge. Both meals go through `tray`, which frames a picture and clips it to
 * rounded corners.
 */
import { lighter, palette } from '../../style.ts';
import { at, css, type Drawing, draw, gradient, pictures, plain } from '../draw/drawing.ts';
import { halo, rays } from '../draw/glow.ts';
import { band, clipped, screenBackground, TABLET } from '../draw/place.ts';
import { box, circle, ellipse, line, path } from '../draw/shapes.ts';
import { emoji, silhouette } from '../draw/symbols.ts';

const { ink, shade, wood, woodDark, nightDeep } = palette;

/** From behind a notch down to the lower edge of a tall phone. */
const TOP = -120;
const BOTTOM = 1700;
/**
 * Upper edge of the counter. The cook and the pots are placed from it, so they move along with it.
 */
const COUNTER = 425;

/**
 * The joints of the boards are drawn 75 apart over the gradient. The gradient darkens between 0.28
 * and 0.34 of the height, about 388 to 498, around the counter, which sets the pantry apart from
 * the room above.
 */
const boards = (): string => {
  const joints = Array.from({ length: 14 }, (_, i) => `M${TABLET.x + 24 + i * 75} ${TOP} V${BOTTOM}`);
  return (
    band(
      gradient([
        [0, 0x8f6344],
        [0.28, 0xb98a5c],
        [0.34, 0x9a6240],
        [0.6, 0x8a5438],
        [1, 0x5f3b34],
      ]),
      TOP - 4,
      BOTTOM + 4,
    ) + line(joints.join(' '), 0x5b3a30, 5, 0.45)
  );
};

/** A window with an evening sky, which shows how late it is. */
const window = (): string => {
  // The opening spans 66 to 238 and ends in a half circle around 152, 150. `grow` widens it on all
  // sides for the frame.
  const arch = (grow: number) =>
    `M${66 - grow} ${306 + grow} V150 A${86 + grow} ${86 + grow} 0 0 1 ${238 + grow} 150 V${306 + grow} Z`;
  const sky = gradient([
    [0, 0x473a86],
    [0.55, 0x9a62a0],
    [1, 0xf0a890],
  ]);
  // The hills come after the moon and the stars, and the bars after the hills. The outline is last
  // and covers the rough edges of everything inside.
  return (
    path(arch(16), woodDark) +
    path(arch(11), lighter(wood, 0.12)) +
    `${sky.defs}<path d="${arch(0)}" fill="${sky.paint}"/>` +
    circle(190, 138, 25, 0xfff3d2) +
    circle(104, 122, 2.5, 0xffffff) +
    circle(140, 96, 2, 0xffffff) +
    circle(96, 166, 2, 0xffffff) +
    path('M66 260 Q110 226 152 252 T238 244 V306 H66 Z', 0x543a78) +
    line('M152 66 V306 M66 190 H238', woodDark, 9) +
    line(arch(0), woodDark, 6)
  );
};

/**
 * The string starts at 30, just below the beam: 8 + 16 plus an ink edge of 5 is 29. It ends inside
 * the emoji, which is drawn over it, so no gap shows.
 */
const hanging = (name: string, x: number, y: number, size: number, turn = 0): string =>
  line(`M${x} 30 V${y - size * 0.3}`, ink, 4) + at(emoji(name, size, { rim: 0.8 }), x, y, { turn });

/**
 * The halo is drawn before the lantern, so the glow lies behind the paper.
 */
const lantern = (x: number): string =>
  line(`M${x} 30 V60`, ink, 4) +
  at(halo(0xffa24d, 220, 0.7), x, 84) +
  at(emoji('red-paper-lantern', 52, { rim: 0.8 }), x, 84);

/** A board from wall to wall. */
const plank = (y: number, height: number, color = 0xc08a58): string =>
  band(plain(ink), y - 5, y + height + 5) +
  band(plain(color), y, y + height) +
  band(plain(lighter(color, 0.3)), y, y + height * 0.35) +
  band(
    gradient([
      [0, shade, 0.45],
      [1, shade, 0],
    ]),
    y + height + 5,
    y + height + 34,
  );

/**
 * `foot` is where the thing stands. Its middle is 0.46 of its size higher, so the emoji sinks in
 * slightly: a pot of 110 on 425 has its middle at 374.4 and its lower edge at 429.4.
 */
const on = (name: string, x: number, foot: number, size: number): string =>
  ellipse(x, foot + 2, size * 0.46, 7, shade, 0.35) +
  at(emoji(name, size, { rim: 0.8 }), x, foot - size * 0.46);

/**
 * The board is drawn first and the things stand 4 above its upper edge, in front of it: on the
 * shelf at 1004 they stand at 1000.
 */
const shelf = (y: number, things: readonly (readonly [name: string, x: number, size: number])[]): string =>
  plank(y, 18) + things.map(([name, x, size]) => on(name, x, y - 4, size)).join('');

/**
 * The second half, `t`, mirrors the bend of the first, which makes an S. It ends `height` above
 * the foot: 322 and 58 give 264.
 */
const steam = (x: number, foot: number, height: number): string =>
  line(`M${x} ${foot} q-14 ${-height * 0.25} 0 ${-height * 0.5} t0 ${-height * 0.5}`, 0xffffff, 8, 0.6);

const cook = (): string => {
  const cook = emoji('cook', 252, { rim: 0.7 });
  // The cook's middle is at 425 - 122 = 303 and his size is 252, so he reaches down to 429, where
  // the counter covers him.
  return at(halo(0xffe2a8, 520, 0.5), 320, 300) + at(cook, 322, COUNTER - 122);
};

const SMALL = { width: 350, height: 286 };
/**
 * Height of the strip for the text within the field of a tray.
 */
const STRIP = 78;
const frame = { x: 4, y: 3, width: SMALL.width - 8, height: SMALL.height - 10, radius: 30 };
/**
 * Lies 12 inside the frame on all sides.
 */
const field = { x: 16, y: 15, width: SMALL.width - 32, height: SMALL.height - 34, radius: 20 };
/**
 * Rounded rectangle as path data, clockwise from the upper left, since `clipped` takes a path. The
 * radius must not exceed half the width or height, or the straight sides would turn back on
 * themselves.
 */
const round = (x: number, y: number, width: number, height: number, r: number) =>
  `M${x + r} ${y} h${width - 2 * r} a${r} ${r} 0 0 1 ${r} ${r} v${height - 2 * r} a${r} ${r} 0 0 1 ${-r} ${r} h${2 * r - width} a${r} ${r} 0 0 1 ${-r} ${-r} v${2 * r - height} a${r} ${r} 0 0 1 ${r} ${-r} Z`;

/** A meal on a tray: `seen` is the picture, `strip` the colour behind the text below it. */
function tray(seen: string, strip: string): Drawing {
  // Where picture and strip meet: 15 + 252 - 78 = 189. Within this function the name hides the
  // imported `line`.
  const line = field.y + field.height - STRIP;
  // Taller than needed by 20, so that it runs past the field's lower edge at 267; the clip cuts
  // off the rest.
  const lower = `<rect x="0" y="${line}" width="${SMALL.width}" height="${STRIP + 20}" fill="${strip}"/>`;
  return draw(
    SMALL.width,
    SMALL.height,
    box({ ...frame, y: 9 }, plain(shade), 0, 0.4) +
      box(frame, plain(ink)) +
      box(
        frame,
        gradient([
          [0, 0xd9a878],
          [1, 0xb07a4a],
        ]),
        3.5,
      ) +
      box(field, plain(ink), -4) +
      clipped(
        round(field.x, field.y, field.width, field.height, field.radius),
        `${seen}${lower}<rect x="0" y="${line - 4}" width="${SMALL.width}" height="6" fill="${css(ink)}"/>`,
      ),
    { density: 1.25 },
  );
}

const bento = emoji('bento-box', 186, { rim: 0.7 });
const warm = gradient([
  [0, 0xffd98a],
  [1, 0xf5a858],
]);
const pale = gradient([
  [0, 0xfffbf0],
  [1, 0xfdebcb],
]);
const dark = gradient([
  [0, 0x3a2b52],
  [1, 0x54406a],
]);
/**
 * Fills a whole tray. A gradient's `paint` refers to its `defs`, so both are written together.
 */
const whole = (fill: ReturnType<typeof gradient>) =>
  `${fill.defs}<rect width="${SMALL.width}" height="${SMALL.height}" fill="${fill.paint}"/>`;

/** The canteen's kitchen, with a pantry below the counter. */
export const kitchen = pictures('ui', {
  'backdrops/kitchen': screenBackground(
    TOP,
    BOTTOM,
    boards() +
      plank(8, 16, 0x9a6a44) +
      window() +
      lantern(42) +
      lantern(512) +
      hanging('garlic', 292, 68, 56) +
      hanging('hot-pepper', 350, 72, 52) +
      hanging('garlic', 598, 72, 56) +
      hanging('cooking', 684, 88, 86) +
      cook() +
      on('pot-of-food', 150, COUNTER, 110) +
      steam(128, 322, 58) +
      steam(170, 318, 64) +
      on('steaming-bowl', 517, COUNTER, 80) +
      on('shallow-pan-of-food', 628, COUNTER, 78) +
      plank(COUNTER, 32, 0xb5794a) +
      shelf(1004, [
        ['amphora', 62, 112],
        ['bread', 168, 100],
        ['honey-pot', 272, 90],
        ['jar', 352, 88],
        ['teapot', 462, 96],
        ['cheese-wedge', 575, 90],
        ['potted-plant', 684, 104],
        ['wine-glass', -60, 90],
        ['canned-food', 810, 80],
      ]) +
      shelf(1196, [
        ['bucket', 74, 108],
        ['wood', 196, 104],
        ['cat', 392, 118],
        ['rat', 530, 66],
        ['basket', 668, 122],
        ['package', -62, 96],
        ['pineapple', 812, 100],
      ]) +
      shelf(1388, [
        ['pineapple', 70, 110],
        ['watermelon', 186, 100],
        ['egg', 290, 62],
        ['canned-food', 374, 80],
        ['carrot', 480, 84],
        ['ear-of-corn', 578, 92],
        ['glass-of-milk', 676, 92],
      ]),
  ),
  'backdrops/meal': tray(
    whole(warm) +
      at(rays(0xfff3c4, 460, 16), SMALL.width / 2, 120, { alpha: 0.7 }) +
      ellipse(SMALL.width / 2, 168, 110, 16, shade, 0.3) +
      at(bento, SMALL.width / 2, 112) +
      steam(126, 54, 44) +
      steam(176, 50, 44) +
      steam(224, 54, 44),
    css(0xfff3da),
  ),
  /** The next meal, which isn't ready yet. */
  'backdrops/meal-next': tray(
    whole(dark) +
      at(silhouette(emoji('bento-box', 170, { rim: 0 }), 0x705a88), SMALL.width / 2, 114) +
      at(emoji('alarm-clock', 92, { rim: 0.9 }), 182, 90, { turn: 8 }),
    css(nightDeep),
  ),
  'backdrops/speech': draw(
    110,
    100,
    line('M32 46 L8 58 L34 68', woodDark, 10) +
      box({ x: 28, y: 6, width: 76, height: 84, radius: 24 }, plain(woodDark)) +
      box({ x: 28, y: 6, width: 76, height: 84, radius: 24 }, plain(0xffffff), 5) +
      box({ x: 28, y: 6, width: 76, height: 84, radius: 24 }, pale, 8) +
      path('M37 47 L12 58 L37 67 Z', 0xfff6e2),
    { slice: [58, 72, 30, 26] },
  ),
});
