/*
 * Draws the parts of the capsule machines: glass, body, metal parts, capsules and the animals
 * around them. Glass, reflections, body and animals are cut from one coordinate space, while
 * smaller parts have their own canvases. Parts that keep their colour are separate from the body,
 * which is tinted later. The coloured capsule halves are made from the list of rarities and
 * numbered by their index, from capsules/half0.
 */
import { at, type Drawing, draw, folder, gradient, pictures, plain } from '../../../pictures/draw/drawing.ts';
import { lookingOver, standingDrawing } from '../../../pictures/draw/people.ts';
import { box, circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter } from '../../../style.ts';
import { morning, rarities } from '../../style.ts';
import { cut } from '../draw/cut.ts';

const { ink, gold } = morning;

/**
 * The globe is symmetrical around x 375 and flat at y 700. The body, the animals and the light
 * inside are placed by these numbers.
 */
const DOME =
  'M122 700 C40 590 66 430 168 350 C226 304 300 288 375 288 C450 288 524 304 582 350 C684 430 710 590 628 700 Z';

/**
 * The back of the globe with a warm light inside. It is cut to the same area as the reflections,
 * so both pictures line up when placed at the same spot.
 */
const glass = (): Drawing => {
  const air = gradient([
    [0, 0xcdeffc],
    [0.5, 0xe8fbff],
    [0.9, 0xa7dcea],
    [1, 0x6fb4c6],
  ]);
  const light = gradient(
    [
      [0, 0xffe88a, 0.85],
      [1, 0xffe88a, 0],
    ],
    'round',
  );
  // The inner white line is the same outline scaled around 375, 500: move there, shrink, move
  // back. The left foot at x 122 ends up at about 126.6, just inside the ink.
  return cut(
    [64, 276, 622, 434],
    `${line(DOME, ink, 13)}${air.defs}<path d="${DOME}" fill="${air.paint}"/>${light.defs}` +
      `<ellipse cx="375" cy="420" rx="210" ry="120" fill="${light.paint}"/>` +
      `<g transform="translate(375 500) scale(0.982) translate(-375 -500)">${line(DOME, 0xffffff, 5, 0.9)}</g>`,
    1.2,
  );
};

/** Reflections on the glass, in front of the capsules. */
const shine = (): Drawing =>
  cut(
    [64, 276, 622, 434],
    line('M232 334 Q270 312 318 306', 0xffffff, 11, 0.85) +
      path('M124 470 Q150 420 180 400 L172 660 Q140 640 126 600 Z', 0xffffff, 0.26) +
      path('M606 430 Q636 470 640 520 L622 640 Q606 660 592 664 Z', 0xffffff, 0.3),
    1,
  );

// The view tints white parts in the colour of each machine
const BODY = 'M112 722 H638 L660 1094 H90 Z';
/**
 * Nearly white greys let the tint set the colour and keep the shading. A coloured detail added
 * here would be tinted too, so it belongs in a picture of its own.
 */
const body = (): Drawing => {
  const face = gradient([
    [0, 0xffffff],
    [0.6, 0xe9e4e8],
    [1, 0xc9c0ca],
  ]);
  // The light on the body uses this same cut area, so both have to change together.
  return cut(
    [82, 716, 586, 386],
    `${line(BODY, 0x5a4a58, 9)}${face.defs}<path d="${BODY}" fill="${face.paint}"/>` +
      path('M118 728 H170 L160 1090 H96 Z', 0xffffff, 0.45) +
      path('M598 728 H634 L656 1090 H612 Z', 0x8a7a8c, 0.28),
    1.2,
  );
};

/** A light on the body, which isn't tinted. */
const sheen = (): Drawing =>
  cut(
    [82, 716, 586, 386],
    path('M118 730 H172 L160 1088 H97 Z', 0xffffff, 0.2) + line('M120 732 H632', 0xffffff, 4, 0.35),
    0.8,
  );

/** Colours of a machine's metal parts. */
const TRIMS = { gold: [0xffd873, 0xffc24a, 0xc98526], cream: [0xfffbf0, 0xf8ecd2, 0xcbb48c] } as const;
/**
 * Follows the keys of the table, so a new trim is accepted by plate and handle at once, but its
 * pictures still have to be listed in the export.
 */
type Trim = keyof typeof TRIMS;

/**
 * A bar with round ends that fills the given size except for a margin of 3. Plate and handle both
 * build on it.
 */
const bar = (trim: Trim, width: number, height: number): string => {
  // The order in the table is upper light, face and lower shade.
  const [top, face, foot] = TRIMS[trim];
  const fill = gradient([
    [0, top],
    [0.45, face],
    [1, foot],
  ]);
  // Half the height inside the margin, which makes the ends full half circles: 24 for a height of
  // 54.
  const radius = height / 2 - 3;
  const shape = { x: 3, y: 3, width: width - 6, height: height - 6, radius };
  // The highlight lies between the round ends. For 120 by 54 it runs from x 27 to 93, so it never
  // reaches into a curve.
  const light = {
    x: radius + 3,
    y: height * 0.2,
    width: width - 2 * radius - 6,
    height: height * 0.12,
    radius: 3,
  };
  return box(shape, plain(ink)) + box(shape, fill, 5) + box(light, plain(0xffffff), 0, 0.75);
};

/**
 * The slices of 30 are wider than the round ends, which take 27, so only the straight middle is
 * stretched.
 */
const plate = (trim: Trim): Drawing => draw(120, 54, bar(trim, 120, 54), { slice: [30, 0, 30, 0] });

const knob = (): Drawing => {
  // Twelve dots, 30 degrees apart at a distance of 92. They reach from 88.5 to 95.5 and so stay on
  // the ring between the discs of 85 and 100.
  const dots = Array.from({ length: 12 }, (_, i) => {
    const angle = (i * Math.PI) / 6;
    return circle(108 + 92 * Math.sin(angle), 108 + 92 * Math.cos(angle), 3.5, 0xb59a82);
  });
  return draw(
    216,
    222,
    circle(108, 114, 106, ink, 0.3) +
      circle(108, 108, 106, ink) +
      circle(108, 108, 100, 0xf3e6d6) +
      circle(108, 108, 85, 0xd8c4ae) +
      circle(108, 108, 81, 0xfaf1e4) +
      dots.join(''),
  );
};

/**
 * The bolt sits in the middle of the canvas, at 95, 34, in the trim's own shade and face colours.
 */
const handle = (trim: Trim): Drawing =>
  draw(
    190,
    68,
    bar(trim, 190, 68) + circle(95, 34, 20, TRIMS[trim][2]) + circle(95, 34, 15.5, TRIMS[trim][1]),
  );

const arrow = (): Drawing => {
  const d = 'M14 84 Q96 -4 196 50';
  const tip = 'M178 24 L222 66 L170 76 Z';
  // Shaft and tip get their ink first and their white afterwards. Finishing one before the other
  // would leave an ink line across the joint.
  return draw(
    236,
    100,
    line(d, ink, 22) +
      line(tip, ink, 12) +
      line(d, 0xffffff, 13) +
      path(tip, 0xffffff) +
      line(tip, 0xffffff, 4),
  );
};

const slot = (): Drawing => {
  const shape = { x: 4, y: 4, width: 106, height: 172, radius: 18 };
  // The dark foot is drawn larger than needed and clipped to the shape inset by 5, with the radius
  // reduced from 18 to 13, so it fits the cream field's lower corners.
  return draw(
    114,
    182,
    box({ ...shape, y: 9 }, plain(ink), 0, 0.3) +
      box(shape, plain(ink)) +
      box(shape, plain(0xfff3dc), 5) +
      `<clipPath id="slot-foot"><rect x="9" y="9" width="96" height="162" rx="13"/></clipPath>` +
      `<g clip-path="url(#slot-foot)"><rect x="0" y="120" width="120" height="70" fill="#0f5560"/></g>` +
      box({ x: 16, y: 88, width: 82, height: 17, radius: 8 }, plain(ink)),
  );
};

const chute = (): Drawing => {
  // The legs move out by grow on each side and the radius grows by the same, so the top stays a
  // half circle: 0 gives a width of 122 and a radius of 61, -12 gives 98 and 49. The replacement
  // hits every 61 in the string, so a coordinate with these digits can't be used.
  const arch = (grow: number) =>
    `M${14 - grow} 156 V84 A61 61 0 0 1 ${136 + grow} 84 V156 Z`.replace(/61/g, String(61 + grow));
  // The fill comes after the strokes and hides their inner halves, leaving 3 of gold and 4 of ink
  // outside.
  return draw(
    150,
    164,
    line(arch(0), ink, 14) + line(arch(0), gold, 6) + path(arch(0), 0x4a1b2c) + path(arch(-12), 0x2f0f1d),
  );
};

/**
 * Capsule and coloured half share this canvas, so the half fits when laid over the capsule.
 */
const BALL = 120;
/** A capsule: its clear upper half, and the whole outline. */
const ball = (): Drawing =>
  draw(
    BALL,
    BALL,
    circle(60, 60, 58, ink) + circle(60, 60, 53.5, 0xf7fbff) + circle(60, 60, 53.5, 0xcfe6f0, 0.35),
  );
const half = (color: number): Drawing => {
  const fill = gradient([
    [0, lighter(color, 0.3)],
    [1, darker(color, 0.12)],
  ]);
  // The arc's radius of 53.5 is that of the clear disc in the capsule, so the colour reaches its
  // ink ring without covering it.
  const d = 'M6.5 58 Q60 80 113 48 A53.5 53.5 0 0 1 6.5 58 Z';
  // The upper highlight lies on the clear part, above the coloured half, and belongs to this
  // picture nevertheless.
  return draw(
    BALL,
    BALL,
    `${fill.defs}<path d="${d}" fill="${fill.paint}"/>${line('M8 58 Q60 80 112 48', lighter(color, 0.7), 4)}` +
      ellipse(42, 24, 17, 7, 0xffffff, 0.95) +
      ellipse(40, 96, 12, 5, 0xffffff, 0.3),
  );
};

const poster = (): Drawing => {
  // The height leaves room for the shadow, which is 4 lower and ends at y 116 of 118.
  const shape = { x: 4, y: 4, width: 158, height: 108, radius: 12 };
  return draw(
    166,
    118,
    box({ ...shape, y: 8 }, plain(ink), 0, 0.3) +
      box(shape, plain(ink)) +
      box(shape, plain(gold), 4) +
      box(shape, plain(0xfff8e4), 9),
  );
};

/**
 * The area is centred on x 375 and ends at y 295, just below the top of the globe at 288, so the
 * animal appears to look over it.
 */
const animal = (who: string, fur: number): Drawing =>
  cut([295, 160, 160, 135], lookingOver(who, 375, 274, 132, fur), 1.5);

/** All machines share these pictures: the view tints the white parts. */
export const capsules = pictures('card-game', {
  ...folder('capsules/', {
    glass: glass(),
    shine: shine(),
    body: body(),
    sheen: sheen(),
    'plate-gold': plate('gold'),
    'plate-cream': plate('cream'),
    knob: knob(),
    'handle-gold': handle('gold'),
    'handle-cream': handle('cream'),
    sparkle: emoji('sparkles', 54, { rim: 0.9 }),
    arrow: arrow(),
    slot: slot(),
    chute: chute(),
    ball: ball(),
    poster: poster(),
    panda: animal('panda', 0x3c3a4c),
    rabbit: animal('rabbit-face', 0xd9d4dd),
    koala: animal('koala', 0x8b8590),
    raccoon: animal('raccoon', 0x6c6570),
    bear: animal('bear', 0x8a5a44),
    penguin: standingDrawing('penguin', 118, 0xf59b2c),
    hamster: standingDrawing('hamster', 104, 0xd98a4a),
    flowers: draw(
      120,
      60,
      at(emoji('tulip', 46, { rim: 0.6 }), 24, 32) + at(emoji('sunflower', 56, { rim: 0.6 }), 90, 30),
    ),
  }),
  ...folder('capsules/half', Object.fromEntries(rarities.map((color, i) => [i, half(color)]))),
});
