/*
 * Draws the looping effects that lie on an enemy while it burns, freezes or is stunned, and a few
 * related marks. `circling` and `bubble` prepare parts and moves for common shapes and hand them
 * to `affliction`, which makes the plan with its single animation, `idle`. Parts and moves are
 * matched by name, so both records have to use the same keys. Positions count from the enemy's
 * middle, with y upwards.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { Drawing } from '../pictures/draw/drawing.ts';
import { flash, halo, pool, ring } from '../pictures/draw/glow.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { palette } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { breathe, delayed, fade, float, grow, type Move, sway, together, turn } from './kit/moves.ts';

/** Status effects lie on enemies of about this size, before the battle scales both down. */
const SIZE = 200;

/**
 * `bullets.ts` has its own `ICE` and `STORM` with the same numbers. Change them together, or a
 * bullet and the effect it resembles will differ in colour.
 */
const ICE = 0x46b8ff;
const STORM = 0xa070ff;

/** A repeated animation around the enemy's middle. */
function affliction(parts: Record<string, PartPlan>, moves: Record<string, Move>, seconds = 1): FigurePlan {
  // The default pivot comes before the part's own values, so a part can replace it, as the flames
  // of `combustiono` do.
  const centred = Object.entries(parts).map(([name, part]) => [name, { pivot: [0, 0], ...part }] as const);
  return {
    width: SIZE,
    height: SIZE,
    parts: Object.fromEntries(centred),
    animations: { idle: { seconds, moves } },
  };
}

/** Copies of a drawing that circle over the enemy's head. They are smaller while they are behind it. */
function circling(drawing: Drawing, count: number): FigurePlan {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < count; i++) {
    parts[`thing${i}`] = { drawing };
    // Spreads the copies evenly over the cycle: four stars are 0, 0.25, 0.5 and 0.75 apart from
    // the first.
    moves[`thing${i}`] = delayed(i / count, (t) => {
      const [x, y] = [Math.cos(2 * Math.PI * t), Math.sin(2 * Math.PI * t)];
      // A flat ellipse, 80 to either side and 20 up or down. At its top the copy counts as behind
      // and has scale 0.75; at its bottom it has 1.25.
      return { x: SIZE * 0.4 * x, y: SIZE * 0.1 * y, scaleX: 1 - 0.25 * y, scaleY: 1 - 0.25 * y };
    });
  }
  return affliction(parts, moves, 1.2);
}

/** A bubble around the whole enemy. */
function bubble(color: Color, inside: Record<string, PartPlan> = {}): FigurePlan {
  // `halo` and `ring` come last, so a part of the same name in `inside` would be replaced.
  const parts = {
    ...inside,
    halo: { drawing: halo(color, SIZE * 1.3, 0.5) },
    ring: { drawing: ring(color, SIZE * 1.15, 0.07), alpha: 0.85 },
  };
  return affliction(parts, { halo: breathe(0.06), ring: breathe(0.03) });
}

/**
 * Five flames, delayed by 0.2 each, fill one cycle. A sixth would need a smaller step to keep its
 * own rhythm.
 */
const flames: [x: number, y: number, size: number][] = [
  [-60, -40, 74],
  [55, -50, 80],
  [0, -75, 92],
  [-25, 15, 58],
  [38, 20, 54],
];

export const afflictions = figures('resources', {
  'Affliction/frost': affliction(
    { halo: { drawing: halo(ICE, SIZE * 1.2, 0.6) }, ice: { drawing: emoji('ice', SIZE), alpha: 0.55 } },
    { halo: breathe(0.05) },
  ),
  'Affliction/vertigo': circling(emoji('star', 46), 4),
  'Affliction/paralysis': circling(emoji('high-voltage', 56), 3),
  'Affliction/combustiono': affliction(
    Object.fromEntries(
      flames.map(([x, y, size], i) => [
        `flame${i}`,
        { drawing: emoji('fire', size, { rim: 0 }), x, y, alpha: 0.9, pivot: [0, -size / 2] as const },
      ]),
    ),
    Object.fromEntries(
      flames.map((_, i) => [`flame${i}`, delayed(i * 0.2, together(breathe(0.2, 2), sway(8)))]),
    ),
  ),
  'Affliction/damageShield': bubble(palette.gold),
  'Affliction/iceShield': bubble(ICE, { ice: { drawing: emoji('snowflake', SIZE * 0.8), alpha: 0.8 } }),
  /** The battle's code rotates it. */
  'Affliction/fireWheel': affliction(
    {
      halo: { drawing: halo(0xff7a1f, SIZE * 1.4, 0.8) },
      wheel: { drawing: emoji('wheel', SIZE * 0.9) },
      ...Object.fromEntries(
        [0, 90, 180, 270].map((angle) => {
          const [cos, sin] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
          // Angle 0 is at the top and 90 at the left, 100 from the middle. The picture turns with
          // its place, so that it points outwards, and leans 40 degrees more.
          const place = { x: -SIZE * 0.5 * sin, y: SIZE * 0.5 * cos, angle: angle + 40 };
          return [`flame${angle}`, { drawing: emoji('fire', 70, { rim: 0 }), ...place }];
        }),
      ),
    },
    { halo: breathe(0.1) },
  ),

  /** For an enemy that is killed in one hit. */
  'Affliction/seckill': affliction(
    { flash: { drawing: flash(palette.red, 170, 10) }, skull: { drawing: emoji('skull', 90) } },
    { flash: together(grow(0.3, 1.2), fade(1, 0), turn(40)), skull: together(grow(0.5, 1.3), fade(1, 0.2)) },
    0.5,
  ),
  /** Marks the place where an enemy will appear. */
  'Affliction/transHold': affliction(
    {
      pool: { drawing: pool(STORM, SIZE * 1.2, SIZE * 0.5), y: -SIZE * 0.4 },
      halo: { drawing: halo(STORM, SIZE * 1.3, 0.6) },
      whirl: { drawing: emoji('cyclone', SIZE * 0.8), alpha: 0.85 },
    },
    { halo: breathe(0.08), whirl: together(turn(360), float(4)) },
  ),
});
