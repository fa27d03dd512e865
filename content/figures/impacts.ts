/*
 * Builds the effects for hits, breaks and super bullets out of small drawings and moves. Every
 * figure here goes through `bullet`, which gives it one animation, "idle", that starts by itself.
 * `scatter` and `debris` number their parts and enter each move under the name of its part,
 * because `figures` throws for a move without a part. The order in which parts are added is also
 * the drawing order, from back to front. The finished plans end up in two tables for the same
 * bundle, `impacts` and `strikes`.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { type Drawing, draw } from '../pictures/draw/drawing.ts';
import { flash, halo, pool, rays, ring } from '../pictures/draw/glow.ts';
import { circle, line, path } from '../pictures/draw/shapes.ts';
import { emoji, sign } from '../pictures/draw/symbols.ts';
import { darker, lighter, palette } from '../style.ts';
import { bullet } from './kit/bullet.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { breathe, delayed, drift, fade, grow, type Move, together, turn } from './kit/moves.ts';

const WOOD = 0xb9763f;
const GLASS = 0xbfe9ff;
const RAGE = 0xff6a2e;

export const cloud = (size: number, color: Color = 0xfff8ea): Drawing => {
  // Middle and radius of each ball, as shares of the size. The narrowest margin is 0.36 - 0.29 =
  // 0.07 of the size, so from a size of about 29 the rim of 2 still fits into the picture.
  const blobs = [
    [0.36, 0.6, 0.29],
    [0.64, 0.62, 0.27],
    [0.5, 0.38, 0.3],
  ] as const;
  // All dark balls come first and all light ones on top, so the rim shows only around the whole
  // cloud and not where balls overlap. At size 50 the first ball has a radius of 14.5: 16.5 for
  // the dark one, 13.5 for the light one.
  const ball = (more: number, paint: Color) =>
    blobs.map(([x, y, r]) => circle(x * size, y * size, r * size + more, paint)).join('');
  return draw(size, size, ball(2, darker(color, 0.35)) + ball(-1, color), { density: 1.2 });
};

/** A splinter of a broken thing. */
const chip = (color: Color, size: number): Drawing => {
  // The corners stay 4 away from the edges, which leaves room for the ink line. At size 30 they
  // are (4, 9), (18, 4), (26, 16.5) and (12, 26).
  const shape = `M4 ${size * 0.3} L${size * 0.6} 4 L${size - 4} ${size * 0.55} L${size * 0.4} ${size - 4} Z`;
  return draw(size, size, line(shape, palette.ink, 5) + path(shape, color), { density: 1.2 });
};

/** A part that flies up to a height and falls down beside its start. */
const toss =
  (x: number, height: number): Move =>
  (t) => ({ x: x * t, y: 4 * height * t * (1 - t) - 30 * t * t, alpha: t < 0.7 ? 1 : (1 - t) / 0.3 });

/**
 * Moves keep no state and depend on `t` alone, so this one can serve many parts.
 */
const vanish = together(grow(0.5, 1.1), fade(1, 0));

interface Scatter {
  drawing: Drawing;
  /**
   * `figures` lists a picture for each piece, even though they share one drawing, so a higher
   * count also means more pictures.
   */
  count: number;
  /** How far the parts fly. */
  reach: number;
}

/** Parts that fly apart in all directions and fade. `more` is drawn below them. */
function scatter(
  seconds: number,
  { drawing, count, reach }: Scatter,
  more: Record<string, [part: PartPlan, move: Move]>,
): FigurePlan {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  // These go in before the pieces, which puts them behind. A part named like a piece, such as
  // "piece0", would be replaced in the loop below.
  for (const [name, [part, move]] of Object.entries(more)) {
    parts[name] = part;
    moves[name] = move;
  }
  for (let i = 0; i < count; i++) {
    // The 0.4 turns the whole star, so that pieces don't fly exactly along the axes: four of them
    // leave at 36, 126, 216 and 306 degrees.
    const angle = (2 * Math.PI * (i + 0.4)) / count;
    parts[`piece${i}`] = { drawing };
    const way = drift(reach * Math.cos(angle), reach * Math.sin(angle));
    // The pieces start fast and slow down: half-way through the time they have covered 1 - 0.5² =
    // 0.75 of the reach, 33 of 44. They spin around their middle because `bullet` sets that pivot;
    // around the lower edge, the turn would bend their path.
    moves[`piece${i}`] = together((t) => way(1 - (1 - t) ** 2), grow(0.9, 0.3), fade(1, 0), turn(90));
  }
  return bullet({ parts, moves, seconds });
}

/** Parts that fly up along a width, out of a row of dust clouds. */
function debris(seconds: number, pieces: Drawing, count: number, width: number, height: number): FigurePlan {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < count; i++) {
    // Runs evenly from -1 at the left to 1 at the right: -1, 0, 1 for three pieces. A single piece
    // stands in the middle, as the formula would divide 0 by 0.
    const side = count === 1 ? 0 : (2 * i) / (count - 1) - 1;
    const x = (side * width) / 2;
    parts[`dust${i}`] = { drawing: cloud(52), x, y: -10, scaleX: 1.2 };
    // The outer clouds drift outwards, the middle one only rises.
    moves[`dust${i}`] = together(drift(side * 26, 22), vanish);
    parts[`piece${i}`] = { drawing: pieces, x: x * 0.8 };
    // Heights repeat in threes: 130, 97.5 and 65 for a height of 130. Neighbours spin in opposite
    // directions, so the row doesn't move as one.
    moves[`piece${i}`] = together(toss(side * 70, height * (1 - 0.25 * (i % 3))), turn(i % 2 ? 260 : -200));
  }
  return bullet({ parts, moves, seconds });
}

/**
 * `strike` derives the lighter ring and the darker colour of the sign from these, so one number
 * changes the whole effect.
 */
export const superColors = { shell: 0xff5a3c, spray: 0xff7de6, pierce: 0x46c8ff, bounce: 0xffc22e } as const;

/** Plays over the whole field when a super bullet starts: light in its colour, and its sign in the middle. */
const strike = (color: Color, name: string): FigurePlan =>
  bullet({
    parts: {
      halo: { drawing: halo(color, 1100, 1) },
      rays: { drawing: rays(color, 900, 14) },
      ring: { drawing: ring(lighter(color, 0.3), 700, 0.08) },
      flash: { drawing: flash(color, 320, 12), y: 40 },
      sign: { drawing: sign(name, 170, 0xffffff, darker(color, 0.4)), y: 60 },
    },
    seconds: 0.7,
    moves: {
      halo: together(grow(0.5, 1.3), fade(1, 0)),
      rays: together(grow(0.3, 1.2), fade(0.8, 0), turn(30)),
      ring: together(grow(0.05, 1.4), fade(1, 0)),
      flash: together(grow(0.3, 1.2), fade(1, 0), turn(25)),
      sign: together(grow(0.4, 1.3), drift(0, 190), (t) => ({ alpha: Math.min(1, 2.5 * (1 - t)) })),
    },
  });

/** Effects that play once where something hits, dies or breaks. */
export const impacts = figures('resources', {
  'Effect/spark': scatter(
    0.2,
    { drawing: flash(palette.gold, 22, 4), count: 4, reach: 44 },
    { flash: [{ drawing: flash(0xffd76a, 84, 6) }, together(grow(0.4, 1.1), fade(1, 0), turn(30))] },
  ),
  'Effect/bigSpark': scatter(
    0.3,
    { drawing: flash(0xffa14a, 34, 4), count: 6, reach: 96 },
    {
      ring: [{ drawing: ring(0xffe2a8, 190) }, together(grow(0.2, 1.1), fade(1, 0))],
      flash: [{ drawing: flash(0xff8a3c, 150, 8) }, together(grow(0.5, 1.1), fade(1, 0), turn(40))],
    },
  ),

  'Effect/puff': scatter(
    0.4,
    { drawing: cloud(50), count: 5, reach: 52 },
    { ring: [{ drawing: ring(0xffffff, 130), scaleY: 0.8 }, together(grow(0.2, 1.1), fade(0.9, 0))] },
  ),
  'Effect/bang': scatter(
    0.8,
    { drawing: cloud(110), count: 8, reach: 210 },
    {
      halo: [{ drawing: halo(0xfff3c4, 620, 1) }, together(grow(0.4, 1.1), fade(1, 0))],
      ring: [{ drawing: ring(palette.gold, 460) }, together(grow(0.1, 1.2), fade(1, 0))],
      flash: [{ drawing: flash(0xff8a3c, 300, 10) }, together(grow(0.5, 1.2), fade(1, 0), turn(30))],
    },
  ),
  'Effect/glass': scatter(
    0.45,
    { drawing: chip(GLASS, 30), count: 7, reach: 90 },
    { halo: [{ drawing: halo(0x7fd4ff, 190) }, vanish] },
  ),

  'Effect/dust': debris(0.4, chip(WOOD, 18), 3, 60, 46),
  'Effect/crumble': debris(0.75, chip(lighter(WOOD, 0.15), 34), 9, 640, 130),

  /** Burns below the character while a super bullet is active. */
  'Effect/rage': bullet({
    parts: {
      pool: { drawing: pool(RAGE, 190, 70) },
      halo: { drawing: halo(RAGE, 230, 0.8), y: 56 },
      ...Object.fromEntries(
        [-62, -24, 26, 60].map((x, i) => [
          `flame${i}`,
          { drawing: emoji('fire', 40, { rim: 0 }), x, y: 20, pivot: [0, -20] as const },
        ]),
      ),
    },
    seconds: 0.8,
    moves: {
      halo: breathe(0.1, 2),
      ...Object.fromEntries(
        [0, 1, 2, 3].map((i) => [
          `flame${i}`,
          delayed(i * 0.27, (t) => ({ y: 90 * t, alpha: Math.min(1, 3 * (1 - t)), scaleX: 1 - 0.5 * t })),
        ]),
      ),
    },
  }),
});

/** They fill the whole field. In a table of their own, so that battles needn't wait for their large pictures. */
export const strikes = figures('resources', {
  'Effect/superShell': strike(superColors.shell, 'burning-meteor'),
  'Effect/superSpray': strike(superColors.spray, 'arrow-cluster'),
  'Effect/superPierce': strike(superColors.pierce, 'supersonic-arrow'),
  'Effect/superBounce': strike(superColors.bounce, 'bouncing-spring'),
});
