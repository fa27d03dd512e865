/*
 * Draws the capsule machine for drawing partners, and the capsule that comes out of it. Shapes are
 * drawn with y downwards from the upper edge, while parts are placed with y upwards from the foot;
 * `up` converts between them. The machine rests in `idle` and whirls its balls in `draw`, and the
 * capsule has one animation, `roll`, with skins for three qualities. Slot, prize and flash share a
 * place by matching numbers, not by a common constant.
 */
import { lightOfQuality } from '../../src/config/quality-lights.ts';
import type { Color } from '../../src/engine/look/color.ts';
import { type Drawing, draw, gradient, plain } from '../pictures/draw/drawing.ts';
import { flash, halo } from '../pictures/draw/glow.ts';
import { box, circle, ellipse, line, path } from '../pictures/draw/shapes.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { darker, lighter, palette, qualityColor } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { grow, type Move, sway, together } from './kit/moves.ts';

const { ink, gold, red, purple } = palette;

const WIDTH = 420;
const HEIGHT = 560;
const M = WIDTH / 2;
/** Middle and radius of the machine's glass ball. */
const GLASS = { y: 180, r: 145 };

/**
 * The ink box is 4 larger on each side than the gold one over it, which leaves an outline. Half
 * the height as radius makes the ends round.
 */
const bar = (y: number, width: number, height: number): string => {
  const shape = { x: M - width / 2, y, width, height, radius: height / 2 };
  return box(shape, plain(ink), -4) + box(shape, plain(gold));
};

/**
 * Kept apart from `body` so that the balls can be placed between them. The shine on the glass is
 * drawn in `body`, as it has to lie over the balls.
 */
const glass = draw(
  WIDTH,
  HEIGHT,
  ellipse(M, 538, 196, 20, palette.shade, 0.4) +
    circle(M, GLASS.y, GLASS.r + 7, ink) +
    circle(M, GLASS.y, GLASS.r, 0xb5d3f0),
  { density: 1 },
);

/** A capsule with a partner inside. */
const ball = (color: Color): Drawing =>
  draw(
    64,
    64,
    circle(32, 32, 31, ink) +
      circle(32, 32, 27, 0xfff6e6) +
      path('M5 32 a27 27 0 0 1 54 0 Z', color) +
      line('M5 32 h54', ink, 5) +
      ellipse(23, 19, 8, 5, 0xffffff, 0.8),
    { density: 1.5 },
  );

const body = (): Drawing => {
  const shape = 'M66 300 H354 L380 516 Q380 538 356 538 H64 Q40 538 40 516 Z';
  const fill = gradient([
    [0, lighter(red, 0.22)],
    [1, darker(red, 0.2)],
  ]);
  // Its middle is at 278, 424, which is 68 to the right of the machine's middle. `prize` and
  // `flash` use that 68 and heights close to it, so they have to move with the slot.
  const slot = { x: 216, y: 362, width: 124, height: 124, radius: 30 };
  const crank = { x: 118, y: 372, width: 24, height: 104, radius: 12 };
  const svg =
    ellipse(M - 60, 92, 40, 20, 0xffffff, 0.75) +
    line('M96 110 A140 140 0 0 0 76 214', 0xffffff, 11, 0.55) +
    line(shape, ink, 11) +
    `${fill.defs}<path d="${shape}" fill="${fill.paint}"/>` +
    bar(290, 322, 34) +
    bar(28, 150, 28) +
    circle(130, 424, 52, ink) +
    circle(130, 424, 46, 0xe6dcf2) +
    box(crank, plain(ink), -4) +
    box(crank, plain(gold)) +
    box(slot, plain(ink), -5) +
    box(slot, plain(0x3a1530));
  return draw(WIDTH, HEIGHT, svg, { density: 1.2 });
};

/** Converts a distance from the drawing's upper edge into one from the machine's foot. */
const up = (y: number): number => HEIGHT - y;
/**
 * For drawings as large as the machine: their middle is 280 above its foot.
 */
const whole = { y: HEIGHT / 2 } as const;

/** Moves a ball around in the glass and back to its place. */
const toss =
  (x: number, y: number, seed: number): Move =>
  (t) => {
    // 0 at both ends of the cycle and 1 halfway. It multiplies the ball's shift and its spin, so
    // the ball leaves its place and returns to it without a jump.
    const wild = Math.sin(Math.PI * t);
    const angle = 2 * Math.PI * (3 * t + seed);
    // Subtracting the resting place makes the ball circle the glass's middle at a distance of 90
    // when `wild` is 1. With its radius of 31 it reaches 121 and stays inside the glass's 145. The
    // factor -1 turns the drawing's y into the figure's.
    return {
      x: wild * (90 * Math.cos(angle) - x),
      y: wild * (90 * Math.sin(angle) + GLASS.y - y) * -1,
      angle: 540 * t * (seed > 0.5 ? 1 : -1) * wild,
    };
  };

/**
 * x from the machine's middle, y from the drawing's upper edge, and colour. A ball has to rest
 * within 114 of the glass's middle to fit inside. Its index also sets where on the circle it
 * whirls and which way it spins.
 */
const BALLS = [
  [-92, 206, 0x7ed957],
  [-32, 210, purple],
  [30, 206, red],
  [92, 208, 0x5ab4f0],
  [-62, 152, red],
  [0, 156, 0x5ab4f0],
  [62, 152, gold],
  [-62, 262, gold],
  [0, 264, 0xff9ec0],
  [62, 260, 0x7ed957],
] as const;

/** The machine from which partners are drawn. Its balls whirl when the crank is turned. */
const machine: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {
    halo: { drawing: halo(0xffd6f5, 560, 0.8), y: up(GLASS.y), pivot: [0, 0] },
    glass: { drawing: glass, ...whole },
  };
  // Used in `draw` alone, so the balls lie still in `idle`.
  const balls: Record<string, Move> = {};
  BALLS.forEach(([x, y, color], i) => {
    const name = `ball${i}`;
    parts[name] = { drawing: ball(color), x, y: up(y), pivot: [0, 0] };
    balls[name] = toss(x, y, i / BALLS.length);
  });
  parts.body = { drawing: body(), ...whole };
  parts.star = { drawing: emoji('glowing-star', 84, { rim: 0.9 }), y: up(26), pivot: [0, 0] };
  parts.prize = { drawing: emoji('panda', 96, { rim: 0.9 }), x: 68, y: up(430), pivot: [0, 0] };
  parts.flash = { drawing: flash(gold, 220, 10), x: 68, y: up(426), pivot: [0, 0] };
  const hidden: Move = () => ({ alpha: 0 });
  return {
    width: WIDTH,
    height: HEIGHT,
    parts,
    animations: {
      idle: {
        seconds: 2.4,
        moves: {
          star: sway(12),
          prize: together(sway(5), (t) => ({ y: 5 * Math.sin(2 * Math.PI * t) })),
          flash: hidden,
        },
      },
      draw: {
        seconds: 0.8,
        moves: { ...balls, star: sway(24, 3), prize: hidden, flash: hidden },
      },
    },
  };
})();

const CAPSULE = 160;

/** A large capsule in the colour of a quality. */
function capsuleOf(quality: number): Drawing {
  const color = qualityColor(quality);
  // The radius leaves 7 for the ink outline, which then just touches the drawing's edge: 73 + 7 =
  // 80.
  const [m, r] = [CAPSULE / 2, CAPSULE / 2 - 7];
  // The upper half circle, left open at the right end. It is closed once by a straight line for
  // the colour, and once by a shallow curve for the darker shade above the seam.
  const cap = `M${m - r} ${m} a${r} ${r} 0 0 1 ${2 * r} 0`;
  const svg =
    circle(m, m, r + 7, ink) +
    circle(m, m, r, 0xfff6e6) +
    path(`${cap} Z`, color) +
    path(`${cap} q${-r} ${-r / 2} ${-2 * r} 0`, darker(color, 0.2), 0.5) +
    line(`M${m - r} ${m} h${2 * r}`, ink, 9) +
    ellipse(m - r * 0.36, m - r * 0.5, r * 0.26, r * 0.15, 0xffffff, 0.85);
  return draw(CAPSULE, CAPSULE, svg, { density: 1.2 });
}
const glowOf = (quality: number): Drawing => halo(lightOfQuality(quality), 480, 1);

/** Rolls out of the machine towards the player. It has a skin for each quality. */
const capsule: FigurePlan = {
  width: CAPSULE,
  height: CAPSULE,
  parts: {
    glow: { drawing: glowOf(3), pivot: [0, 0] },
    ball: { drawing: capsuleOf(3), angle: -16, pivot: [0, 0] },
  },
  isBrief: true,
  animations: {
    roll: {
      seconds: 0.3,
      moves: {
        // Both moves end in the resting pose. The glow is at half size and a quarter of its
        // strength halfway, while the ball goes from 60 over 70 to 0 and its extra angle from 200
        // over 50 to 0.
        glow: (t) => ({ alpha: t * t, scaleX: t, scaleY: t }),
        ball: together(grow(0.4, 1), (t) => ({
          y: 60 * (1 - t) + 40 * Math.sin(Math.PI * t),
          angle: 200 * (1 - t) ** 2,
        })),
      },
    },
  },
  skins: Object.fromEntries(
    [3, 4, 5].map((quality) => [quality, { glow: glowOf(quality), ball: capsuleOf(quality) }]),
  ),
};

export const draws = figures('ui', { 'draw/machine': machine, 'draw/capsule': capsule });
