/*
 * Builds the moving figures of the start screen as plans: drawn parts, and moves under the same
 * names as the parts they animate. Robot, fox and walking enemies come from `creature` and keep
 * one of its animations, while mage, bird, bats and stars bring moves of their own. `figures` then
 * groups the plans into the tables for 'load', 'login' and 'ui', and the plan of the stars is in
 * two of these.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { draw } from '../pictures/draw/drawing.ts';
import { halo } from '../pictures/draw/glow.ts';
import { circle, ellipse } from '../pictures/draw/shapes.ts';
import { emoji, silhouette } from '../pictures/draw/symbols.ts';
import { mageParts } from './heroes.ts';
import { type CreatureLook, creature } from './kit/creature.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import {
  breathe,
  delayed,
  drift,
  fade,
  float,
  grow,
  type Move,
  sequence,
  sway,
  together,
} from './kit/moves.ts';

/** Keeps only one animation, which plays all the time. */
function onlyAnimation(plan: FigurePlan, name: 'idle' | 'walk'): FigurePlan {
  // The plan must have an animation of this name. The `!` only quiets the type check, and a
  // missing one would leave an undefined entry.
  return { ...plan, animations: { [name]: plan.animations[name]! } };
}

const MAGE = 270;

/** The character of new players, with a glowing staff. */
const mage = (): FigurePlan => {
  const { body, staff, hand } = mageParts(MAGE);
  const plan = creature(body, { feet: 0x0074ba });
  // The same shares of the size as the arm in heroes.ts, here a height of 0.6 × 270 = 162 and a
  // pivot at 43.2, -54. Staff and hand share it, so they turn around the same shoulder.
  const arm = { y: MAGE * 0.6, pivot: [MAGE * 0.16, -MAGE * 0.2] } as const;
  const orb = { x: MAGE * 0.3, y: MAGE * 0.9, pivot: [0, 0] } as const;
  const lift: Move = together(float(5), sway(2));
  const parts: Record<string, PartPlan> = {
    ...plan.parts,
    staff: { drawing: staff, ...arm },
    hand: { drawing: hand, ...arm },
    glow: { drawing: halo(0x7fe9ff, 190, 0.85), ...orb },
  };
  // Staff, hand and glow all contain `float(5)`, so they rise and sink together and the light
  // stays at the top of the staff. These moves replace the animations that `creature` made.
  const moves: Record<string, Move> = {
    body: breathe(0.02),
    staff: lift,
    hand: lift,
    glow: together(float(5), (t) => ({ alpha: 0.75 + 0.25 * Math.sin(4 * Math.PI * t) })),
  };
  // A spark first grows at the orb for a tenth of its time, then rises by 110 and fades out.
  const rising = sequence([0.1, grow(0, 1)], [0.9, together(drift(0, 110), fade(1, 0))]);
  for (let i = 0; i < 4; i++) {
    // The orb is at 0.3 × 270 = 81, so the four sparks start at x 55, 95, 111 and 73. Delays of a
    // quarter loop keep them 0.7 seconds apart.
    const spark = { ...orb, x: orb.x + [-26, 14, 30, -8][i]! };
    parts[`spark${i}`] = { drawing: emoji('star', 20 + (i % 2) * 8, { rim: 0 }), ...spark };
    moves[`spark${i}`] = delayed(i / 4, rising);
  }
  return { ...plan, parts, animations: { idle: { seconds: 2.8, moves } } };
};

const partner = (name: string, size: number, look: CreatureLook): FigurePlan =>
  onlyAnimation(creature(emoji(name, size), look), 'idle');

/** The figures on the wall, on the start screen. */
export const defenders = figures('load', {
  'scene/mage': mage(),
  'scene/robot': partner('robot', 176, { feet: 0x8f8a9e }),
  'scene/fox': partner('fox', 170, { feet: 0x5b3222 }),
});

const enemy = (name: string, feet?: Color, flies = 0): FigurePlan =>
  onlyAnimation(creature({ ...emoji(name, 120), density: 1.2 }, { feet, flies }), 'walk');

const bird: FigurePlan = {
  width: 210,
  height: 210,
  parts: {
    glow: { drawing: halo(0xff9a3d, 330, 0.5), pivot: [0, 0] },
    body: { drawing: emoji('phoenix-bird', 190), pivot: [0, 0] },
  },
  animations: {
    idle: {
      seconds: 3,
      moves: {
        glow: together(float(14), breathe(0.08, 2)),
        body: together(float(14), sway(5), breathe(0.05, 3)),
      },
    },
  },
};

/** Dark bats that fly past the moon. */
const bats: FigurePlan = (() => {
  const drawing = silhouette(emoji('bat', 64, { rim: 0 }), 0x2a1d4d);
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < 4; i++) {
    // Scales are 0.5, 0.66, 0.82 and 0.98. Larger bats also float further, from 16 up to 31, which
    // makes them seem nearer.
    const scale = 0.5 + i * 0.16;
    const place = { x: [70, -30, 40, -80][i]!, y: [40, 60, -20, -10][i]! };
    parts[`bat${i}`] = { drawing, ...place, scaleX: scale, scaleY: scale, pivot: [0, 0] };
    moves[`bat${i}`] = delayed(
      i / 4,
      together(float(16 + i * 5), breathe(0.16, 4), (t) => ({ x: 46 * Math.cos(2 * Math.PI * t) })),
    );
  }
  return { width: 240, height: 160, parts, animations: { idle: { seconds: 5, moves } } };
})();

/** Twinkling stars all over the sky, each with its own rhythm. */
const stars: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  const drawing = draw(
    24,
    24,
    ellipse(12, 12, 11, 1.6, 0xffffff) + ellipse(12, 12, 1.6, 11, 0xffffff) + circle(12, 12, 3.4, 0xffffff),
  );
  for (let i = 0; i < 26; i++) {
    // Multiplying by 7 mixes the five sizes, so that neighbours in the list differ: 0.35, 0.63,
    // 0.91, 0.49, 0.77, then again from the start.
    const scale = 0.35 + ((i * 7) % 5) * 0.14;
    // Steps by the golden ratio spread the stars evenly, without lines or clusters.
    const place = { x: 940 * ((i * 0.618) % 1) - 470, y: 20 * (i - 13) };
    parts[`star${i}`] = { drawing, ...place, scaleX: scale, scaleY: scale, pivot: [0, 0] };
    // Opacity stays between 0.1 and 1. The factor of `t` is a whole number, 1 to 3, so each star
    // ends the loop as bright as it began it and doesn't jump. `i * 0.31` shifts the phases
    // against each other.
    moves[`star${i}`] = (t) => ({
      alpha: 0.55 + 0.45 * Math.sin(2 * Math.PI * (t * (1 + (i % 3)) + i * 0.31)),
    });
  }
  return { width: 940, height: 560, parts, animations: { idle: { seconds: 6, moves } } };
})();

/** Further figures of the start screen, which load with the sign-in. */
export const wilds = figures('login', {
  'scene/stars': stars,
  'scene/bats': bats,
  'scene/phoenix': bird,
  'scene/zombie': enemy('man-zombie', 0x2b3f52),
  'scene/goblin': enemy('goblin', 0xb01530),
  'scene/pumpkin': enemy('jack-o-lantern', 0x4a8f2f),
  'scene/ogre': enemy('ogre', 0x533566),
  'scene/ghost': enemy('ghost', undefined, 24),
});

/** The main screens show only the stars. */
export const sky = figures('ui', { 'home/nightSky': stars });
