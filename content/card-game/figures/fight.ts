/*
 * Builds the brief effects that appear on and around fighters, such as blows, shots, auras and
 * marks of buffs. Small helpers return a drawing, a move, or a matching pair of `parts` and
 * `moves`, and the table at the end combines them into figures through `bullet`. A move is a
 * function of the time `t`, from 0 to 1, and returns the changes to its part. Parts and moves find
 * each other by key alone, so both sides of a pair must use the same names.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { bullet } from '../../figures/kit/bullet.ts';
import { type FigurePlan, figures, type PartPlan } from '../../figures/kit/figure.ts';
import {
  breathe,
  delayed,
  drift,
  fade,
  grow,
  type Move,
  sequence,
  still,
  together,
  turn,
} from '../../figures/kit/moves.ts';
import { type Drawing, draw, gradient } from '../../pictures/draw/drawing.ts';
import { flash, halo, pool, rays, ring } from '../../pictures/draw/glow.ts';
import { circle, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { morning } from '../style.ts';

// Effects of the replay. Those of skills are nearly white, because the replay tints them in the colour of the card's
// race.

const WARM = 0xfff4d6;
const GOLD = morning.gold;

/** The crescent-shaped trail of a blade. */
function crescent(): Drawing {
  // Both arcs join the same two tips, which are about 304.6 apart. The smaller radius bows deeper,
  // and the gap between the arcs is the blade. The outer radius 154 is barely more than half that
  // distance, 152.3; SVG would enlarge a smaller radius until it reaches both tips.
  const between = (outer: number, inner: number) =>
    `M18 206 A${outer} ${outer} 0 0 1 314 134 A${inner} ${inner} 0 0 0 18 206 Z`;
  const edge = between(154, 186);
  // The outline is painted first, so the fill hides its inner half. The white sliver's inner arc
  // has radius 170 and bows deeper than the blade's 186, which leaves a coloured band along the
  // hollow side.
  return draw(332, 230, line(edge, 0x12636b, 11) + path(edge, 0x8ff0e0) + path(between(155, 170), 0xffffff), {
    density: 1,
  });
}

/**
 * Opacity that rises within the first 8% of the time, stays at 1 until 65%, and sinks to 0 at the
 * end. It is 0.5 at `t` = 0.04 and again at 0.825.
 */
const brief = (t: number) => (t < 0.08 ? t / 0.08 : t > 0.65 ? (1 - t) / 0.35 : 1);
const seen: Move = (t) => ({ alpha: brief(t) });

/** Sparks that fly off to all sides. */
function sparks(
  count: number,
  reach: number,
  drawing: Drawing,
): Pick<FigurePlan, 'parts'> & { moves: Record<string, Move> } {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < count; i++) {
    // The offset of 0.3 turns the whole star, so that no spark flies exactly to the right: with 6
    // sparks, the first angle is 18° and the next is 78°.
    const angle = (2 * Math.PI * (i + 0.3)) / count;
    // Even sparks go 72% of the way, which makes two rings: for a reach of 92, they end at about
    // 66 and 92.
    const far = reach * (i % 2 ? 1 : 0.72);
    parts[`spark${i}`] = { drawing };
    const way = drift(far * Math.cos(angle), far * Math.sin(angle));
    // The drift gets an eased time, 0.75 when `t` is 0.5, and so runs ahead of shrinking, fading
    // and turning, which use plain `t`. Both times meet at 1.
    moves[`spark${i}`] = together((t) => way(1 - (1 - t) ** 2), grow(1, 0.35), fade(1, 0), turn(160));
  }
  return { parts, moves };
}

const star = emoji('star', 30, { rim: 1.6 });

/**
 * The angle goes from 80 to -90 and covers most of that early: at `t` = 0.5 it is already 80 - 170
 * * 0.875, about -69. The blade grows from 0.8 to 1.15 meanwhile.
 */
const slashMove: Move = together(
  (t) => ({ angle: 80 - 170 * (1 - (1 - t) ** 3), scaleX: 0.8 + 0.35 * t, scaleY: 0.8 + 0.35 * t }),
  seen,
);

/** Parts that rise one after the other, in a loop. */
function rising(name: string, drawing: Drawing, xs: readonly number[], height: number) {
  // `xs` sets both the number of parts and their places. The keys must be built as they are for
  // `moves` below.
  const parts = Object.fromEntries(xs.map((x, i) => [`${name}${i}`, { drawing, x, y: 14 }]));
  // Opacity stays at 1 for two thirds of the way and reaches 0 at the top, so a part is invisible
  // when it returns to its start.
  const move: Move = (t) => ({
    y: height * t,
    alpha: Math.min(1, 3 * (1 - t)),
    scaleX: 0.7 + 0.4 * t,
    scaleY: 0.7 + 0.4 * t,
  });
  // The factor 0.37 staggers the parts by 0, 0.37, 0.74, 0.11 and 0.48 of a loop, so that
  // neighbours don't rise in step. The remainder keeps a delay below one loop.
  const moves = Object.fromEntries(xs.map((_, i) => [`${name}${i}`, delayed((i * 0.37) % 1, move)]));
  return { parts, moves };
}

function coin(face: string): FigurePlan {
  // The symbol is shifted by 13 because its SVG starts at its top left corner: 13 + 44 / 2 = 35,
  // the centre of the circles.
  const drawing = draw(
    70,
    70,
    circle(35, 35, 34, morning.ink) +
      circle(35, 35, 30, 0xffc83d) +
      circle(35, 35, 23, 0xffe28a) +
      `<g transform="translate(13 13)">${emoji(face, 44, { rim: 0.6 }).svg}</g>`,
  );
  return bullet({
    parts: { coin: { drawing } },
    seconds: 0.6,
    moves: {
      // The width follows a cosine through three half turns, so the coin is edge-on at 1/6, 1/2
      // and 5/6 of the time and shows its full face at the end. `Math.abs` prevents a mirrored
      // face, and 0.08 keeps a thin edge visible. The coin is 90 high at half time and lands at 0.
      coin: (t) => ({
        scaleX: Math.max(0.08, Math.abs(Math.cos(t * Math.PI * 3))),
        y: 90 * Math.sin(Math.PI * t),
      }),
    },
  });
}

/** A column of light on a fighter. */
function column(color: Color): Drawing {
  // The given colour shows in the middle of the light, which starts fully clear and ends in nearly
  // opaque white.
  const light = gradient([
    [0, color, 0],
    [0.35, color, 0.55],
    [1, 0xffffff, 0.85],
  ]);
  // The fill refers to the gradient in `defs`, so both must stay in the same SVG.
  return draw(120, 260, `${light.defs}<path d="M22 0 H98 L112 232 Q60 262 8 232 Z" fill="${light.paint}"/>`, {
    density: 0.6,
  });
}

/** A soap bubble around a fighter. */
const bubble = (): Drawing => {
  // The skin stays almost clear up to 78% of the gradient and gains its colour near the rim, so
  // the fighter inside remains visible.
  const skin = gradient(
    [
      [0, 0xffffff, 0],
      [0.78, 0xbfe8ff, 0.08],
      [0.97, 0x8fd4ff, 0.6],
      [1, 0xffffff, 0.85],
    ],
    'round',
  );
  return draw(
    164,
    164,
    `${skin.defs}<circle cx="82" cy="82" r="80" fill="${skin.paint}"/>` +
      line('M30 56 Q40 34 62 26', 0xffffff, 7, 0.8),
    { density: 1 },
  );
};

/** A ball of dust, or of poison in other colours. */
const ball = (size: number, rim: Color = 0xd9c9b8, color: Color = 0xfffaf2): Drawing =>
  draw(
    size,
    size,
    circle(size / 2, size / 2, size / 2 - 1, rim) + circle(size / 2 - 1, size / 2 - 2, size / 2 - 3.5, color),
    { density: 1 },
  );

/**
 * The comet points to the right: its tail becomes opaque towards the head, whose circles are
 * painted over the tail's blunt end. The head reaches x = 146 and so fits into the width of 150.
 */
const comet = (): Drawing => {
  const tail = gradient(
    [
      [0, WARM, 0],
      [1, 0xffffff, 0.95],
    ],
    'right',
  );
  return draw(
    150,
    60,
    `${tail.defs}<path d="M0 30 Q80 10 120 4 V56 Q80 50 0 30 Z" fill="${tail.paint}"/>` +
      circle(118, 30, 28, morning.ink) +
      circle(118, 30, 23.5, WARM) +
      circle(111, 22, 7.5, 0xffffff),
  );
};

/**
 * These sets are built once, before the table that spreads them. They need `star` and `ball`,
 * which are constants and therefore must be defined above this point.
 */
const petals = sparks(6, 92, star);
const great = sparks(9, 170, star);
const hearts = rising('heart', emoji('green-heart', 30, { rim: 1.2 }), [-44, -16, 14, 42], 120);
const poison = rising('drop', ball(22, 0x8a4fc2, 0xc99af0), [-46, -14, 18, 48], 60);
/**
 * Used by both the charge and the rebirth. Those run 0.6 and 0.9 seconds, so the same stars rise
 * more slowly in the rebirth.
 */
const embers = rising('ember', emoji('star', 20, { rim: 1 }), [-58, -30, 2, 32, 58], 170);

/**
 * Renaming a part here requires the same new name under `moves`. Slash, impact and burst all last
 * 0.32 seconds, so a burst laid over an impact ends together with it. In the wave, the second ring
 * starts with an invisible step and thus follows the first.
 */
export const fightFigures = figures('card-game', {
  'fight/slash': bullet({
    // The blade swings around the target
    parts: { blade: { drawing: crescent(), y: 70, pivot: [0, -70] } },
    seconds: 0.32,
    moves: { blade: slashMove },
  }),
  'fight/impact': bullet({
    parts: { ...petals.parts, flash: { drawing: flash(0xffa63c, 230, 10) } },
    seconds: 0.32,
    moves: { ...petals.moves, flash: together(grow(0.45, 1.15), seen, turn(24)) },
  }),
  /** Added to the impact of rage skills. */
  'fight/burst': bullet({
    parts: {
      ...great.parts,
      rays: { drawing: rays(0xfff0b0, 420, 12) },
      ring: { drawing: ring(WARM, 300) },
    },
    seconds: 0.32,
    moves: {
      ...great.moves,
      rays: together(grow(0.4, 1.2), seen, turn(20)),
      ring: together(grow(0.2, 1.25), fade(1, 0)),
    },
  }),
  'fight/shot': bullet({
    parts: { comet: { drawing: comet() } },
    seconds: 0.4,
    moves: { comet: breathe(0.12, 2) },
  }),
  'fight/wave': bullet({
    parts: {
      pool: { drawing: pool(WARM, 700, 330) },
      ring1: { drawing: ring(0xffffff, 620, 0.08), scaleY: 0.55 },
      ring2: { drawing: ring(0xffffff, 620, 0.05), scaleY: 0.55 },
    },
    seconds: 0.6,
    moves: {
      pool: together(grow(0.4, 1.05), fade(1, 0)),
      ring1: together(grow(0.1, 1.2), fade(1, 0)),
      ring2: sequence([1, () => ({ alpha: 0 })], [3, together(grow(0.1, 1.2), fade(1, 0))]),
    },
  }),
  'fight/charge': bullet({
    parts: {
      pool: { drawing: pool(WARM, 220, 84), y: 4 },
      rays: { drawing: rays(WARM, 330, 12), y: 64 },
      ...embers.parts,
    },
    seconds: 0.6,
    moves: {
      pool: breathe(0.12, 2),
      rays: together(turn(30), (t) => ({ alpha: 0.55 + 0.3 * Math.sin(2 * Math.PI * t) })),
      ...embers.moves,
    },
  }),
  'fight/hearts': bullet({
    parts: { pool: { drawing: pool(0x8df08a, 180, 64), y: 4 }, ...hearts.parts },
    seconds: 0.7,
    moves: { pool: together(grow(0.6, 1.1), fade(1, 0)), ...hearts.moves },
  }),
  'fight/rebirth': bullet({
    parts: { column: { drawing: column(0xfff0a0), y: 118 }, ...embers.parts },
    seconds: 0.9,
    moves: { column: sequence([1, fade(0, 1)], [4, still], [2, fade(1, 0)]), ...embers.moves },
  }),
  'fight/awaken': bullet({
    parts: { halo: { drawing: halo(GOLD, 260, 0.9), y: 60 }, ring: { drawing: ring(GOLD, 240), y: 60 } },
    seconds: 0.8,
    moves: { halo: seen, ring: together(grow(0.2, 1.3), fade(1, 0)) },
  }),
  'fight/puff': bullet({
    parts: Object.fromEntries(
      [-46, -18, 16, 44].map((x, i) => [
        `ball${i}`,
        {
          drawing: ball(56),
          x,
          y: 22 + (i % 2) * 30,
        },
      ]),
    ),
    seconds: 0.5,
    moves: Object.fromEntries(
      [-46, -18, 16, 44].map((x, i) => [
        `ball${i}`,
        together(drift(x * 0.9, 46 + 20 * (i % 2)), grow(0.6, 1.25), fade(1, 0)),
      ]),
    ),
  }),
  /** Dust where a fighter jumps off. */
  'fight/dust': bullet({
    parts: Object.fromEntries([-34, 0, 34].map((x, i) => [`ball${i}`, { drawing: ball(34), x, y: 4 }])),
    seconds: 0.35,
    moves: Object.fromEntries(
      [-34, 0, 34].map((x, i) => [
        `ball${i}`,
        together(drift(x * 0.8, i === 1 ? 26 : 12), grow(0.5, 1.3), fade(0.95, 0)),
      ]),
    ),
  }),
  /** Light below a fighter that is a clone. */
  'fight/clone': bullet({
    parts: {
      pool: { drawing: pool(0xffffff, 190, 74), y: 6 },
      ring: { drawing: ring(0xffffff, 150, 0.1), scaleY: 0.42, y: 6 },
    },
    seconds: 1.6,
    moves: { pool: breathe(0.1, 1), ring: together(grow(0.7, 1.25), seen) },
  }),
  /** "Zzz" that circle above a sleeping fighter. */
  'fight/DIZZY': bullet({
    parts: Object.fromEntries(
      [0, 1, 2].map((i) => [`z${i}`, { drawing: emoji('zzz', 34, { rim: 1.6 }), x: 34, y: 116 }]),
    ),
    seconds: 1.8,
    moves: Object.fromEntries(
      [0, 1, 2].map((i) => [
        `z${i}`,
        delayed(i / 3, (t: number) => ({
          x: 16 * Math.sin(5 * t) + 10 * t,
          y: 62 * t,
          scaleX: 0.5 + 0.6 * t,
          scaleY: 0.5 + 0.6 * t,
          alpha: Math.min(1, 6 * t, 3 * (1 - t)),
        })),
      ]),
    ),
  }),
  // Effects of lasting buffs. They leave the fighter's face visible
  'fight/SHIELD': bullet({
    parts: { bubble: { drawing: bubble(), y: 62 } },
    seconds: 1.6,
    moves: { bubble: breathe(0.04, 1) },
  }),
  'fight/POISON': bullet({
    parts: poison.parts,
    seconds: 1.4,
    moves: poison.moves,
  }),
  'fight/STATIC': bullet({
    parts: {
      left: { drawing: emoji('high-voltage', 26, { rim: 1 }), x: -52, y: 60 },
      right: { drawing: emoji('high-voltage', 26, { rim: 1 }), x: 50, y: 34 },
    },
    seconds: 0.9,
    moves: { left: together(seen, turn(20)), right: delayed(0.5, seen) },
  }),
  'fight/HUSH': bullet({
    parts: { sign: { drawing: emoji('shushing-face', 38, { rim: 1 }), x: 44, y: 112 } },
    seconds: 1.6,
    moves: { sign: breathe(0.06, 1) },
  }),
  'fight/COIN_FRONT': coin('rooster'),
  'fight/COIN_BACK': coin('zzz'),
});
