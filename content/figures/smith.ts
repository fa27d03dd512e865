/*
 * Builds a smith from three drawings: a worker without his torch, a separate arm with a hammer,
 * and the sparks of a hit. The arm is a part of its own so that it can rotate at the shoulder
 * while the body breathes. The moves of the arm and the sparks run over the same 16 shares of one
 * loop, so a change to the timing of one needs the same change in the other.
 */
import { at, type Drawing, draw, gradient, plain } from '../pictures/draw/drawing.ts';
import { flash } from '../pictures/draw/glow.ts';
import { feet } from '../pictures/draw/people.ts';
import { box, ellipse, line, path } from '../pictures/draw/shapes.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { lighter, palette } from '../style.ts';
import { figures, type PartPlan } from './kit/figure.ts';
import { breathe, fade, grow, sequence, still, together } from './kit/moves.ts';

const { ink, shade } = palette;
const SIZE = 250;
const LEATHER = 0x8b5230;
/** Shapes of the torch and the hand in the drawing. */
const TORCH = [14, 15, 16, 17, 18, 19];

const body = (() => {
  const worker = emoji('factory-worker', SIZE, { rim: 0.8, without: TORCH });
  // Recolours the emoji by its exact colour codes; a code that doesn't occur is skipped without an
  // error. The first new colour equals LEATHER, so that the clothes match the sleeve of the
  // separate arm.
  const svg = worker.svg.replaceAll('#0084ce', '#8b5230').replaceAll('#0074ba', '#774428');
  const [x, foot] = [SIZE / 2, SIZE * 1.06];
  return draw(
    SIZE,
    SIZE * 1.08,
    ellipse(x, foot - 5, SIZE * 0.46, SIZE * 0.04, shade, 0.35) + feet(x, foot, SIZE * 0.86, 0x5b3222) + svg,
    { density: 1.25 },
  );
})();

/** The arm with the hammer, from the shoulder at the lower left. */
const arm: Drawing = (() => {
  const steel = gradient([
    [0, 0xc9c5dc],
    [0.45, 0x9d97b6],
    [1, 0x6f6a8c],
  ]);
  const sleeve = 'M40 306 Q104 318 112 246';
  const handle = 'M96 262 L166 70';
  const head = 'M-78 -30 Q-78 -36 -72 -36 H50 L78 -14 V14 L50 36 H-72 Q-78 36 -78 30 Z';
  const fist = { x: 82, y: 208, width: 58, height: 56, radius: 18 };
  const fingers = 'M92 222 h30 M90 236 h30 M92 250 h28';
  // Later shapes cover earlier ones: the fist closes over the handle, and the fingers lie on the
  // fist. An ink line below a narrower coloured one leaves the outline, for example (60 - 50) / 2
  // = 5 on both sides of the sleeve.
  const svg =
    line(handle, ink, 30) +
    line(handle, LEATHER, 19) +
    line(handle, lighter(LEATHER, 0.35), 5, 0.8) +
    `<g transform="translate(172 58) rotate(22)">${line(head, ink, 10)}${steel.defs}<path d="${head}" fill="${steel.paint}"/>${line('M-64 -24 H44', 0xffffff, 6, 0.7)}${line('M50 -32 V32', ink, 4, 0.35)}</g>` +
    line(sleeve, ink, 60) +
    line(sleeve, LEATHER, 50) +
    box(fist, plain(ink), -5) +
    box(fist, plain(0xffc83d)) +
    line(fingers, 0xe0992a, 4);
  return draw(270, 374, `<g transform="translate(0 24)">${svg}</g>`, { density: 1.25 });
})();

const sparks: Drawing = (() => {
  const size = 190;
  const middle = size / 2;
  // Degrees count clockwise from straight up, hence sine for x and minus cosine for y. Uneven
  // angles and two starting distances, 66 and 74, keep the chips from looking regular.
  const chips = [10, 62, 118, 160, 214, 262, 318].map((turn, i) => {
    const from = 66 + (i % 2) * 8;
    return `M${middle + from * Math.sin((turn * Math.PI) / 180)} ${middle - from * Math.cos((turn * Math.PI) / 180)} l${18 * Math.sin((turn * Math.PI) / 180)} ${-18 * Math.cos((turn * Math.PI) / 180)}`;
  });
  const points = Array.from({ length: 18 }, (_, i) => {
    // Odd points are the notches at 30. Even points are tips at 58 or 52, as `i % 4` is 0 or 2 for
    // them.
    const r = i % 2 ? 30 : 58 - (i % 4) * 3;
    const angle = (Math.PI * i) / 9;
    return `${(middle + r * Math.sin(angle)).toFixed(1)} ${(middle - r * Math.cos(angle)).toFixed(1)}`;
  });
  const star = `M${points.join(' L')} Z`;
  return draw(
    size,
    size,
    line(chips.join(' '), ink, 15) +
      line(chips.join(' '), 0xffc83d, 8) +
      line(star, ink, 9) +
      path(star, 0xffb02e) +
      at(flash(0xffe27a, 96, 9), middle, middle),
    { density: 1.25 },
  );
})();

const RAISED = 34;
/**
 * The hammer stays raised for a while, so that the workpiece is visible. The shares are sixteenths, as an animation
 * has 16 keyframes.
 */
const swing = sequence(
  [6, () => ({ angle: RAISED })],
  [1, (t) => ({ angle: RAISED * (1 - t) })],
  [3, still],
  [6, (t) => ({ angle: RAISED * Math.sin((t * Math.PI) / 2) })],
);
const unseen = () => ({ alpha: 0 });
/**
 * Shares must add up to 16 as in `swing`. Both wait for 6, then the sparks appear in the one share
 * in which the hammer falls: 2.4 s / 16 = 0.15 s. Each growth starts at the size where the last
 * one ended, so nothing jumps.
 */
const hit = sequence(
  [6, unseen],
  [1, fade(0, 1)],
  [2, grow(1, 1.1)],
  [2, together(grow(1.1, 1.3), fade(1, 0))],
  [5, unseen],
);

/**
 * Pivots count from the middle of a drawing, with y upwards. The arm's sleeve starts at 40, 306 +
 * 24 = 330 in a drawing of 270 by 374, which gives 40 - 135 = -95 and 187 - 330 = -143. Moving the
 * sleeve or resizing the drawing needs a new pivot.
 */
const parts: Record<string, PartPlan> = {
  body: { drawing: body, y: SIZE * 0.5 },
  sparks: { drawing: sparks, x: 236, y: 262, pivot: [0, 0] },
  arm: { drawing: arm, x: 142, y: 206, pivot: [-95, -143] },
};

/** Hammers all the time. The hammer hits on his right, at the height of his cap. */
export const smith = figures('ui', {
  'backdrops/smith': {
    width: SIZE,
    height: SIZE,
    parts,
    animations: { idle: { seconds: 2.4, moves: { body: breathe(0.012), arm: swing, sparks: hit } } },
  },
});
