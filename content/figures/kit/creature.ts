/*
 * Turns one drawing into an enemy with a shadow, optional feet and four animations. The look
 * decides between three kinds: on feet, flying or hopping, and `gait` picks the walk to match.
 * Sizes and distances follow from the height of the drawing, so creatures of different sizes move
 * alike. `pet` builds on the result and reuses its idle, walk and height.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { type Drawing, draw } from '../../pictures/draw/drawing.ts';
import { ellipse } from '../../pictures/draw/shapes.ts';
import { darker, palette } from '../../style.ts';
import type { AnimationPlan, FigurePlan, PartPlan } from './figure.ts';
import {
  breathe,
  delayed,
  fade,
  float,
  hop,
  lunge,
  type Move,
  sequence,
  squash,
  still,
  sway,
  together,
  topple,
} from './moves.ts';

export interface CreatureLook {
  /** Colour of its feet. Without it, the creature hops. */
  feet?: Color;
  /** Height above its shadow, for flying creatures. */
  flies?: number;
  /** Heavy creatures (above 1) move more slowly, and less. */
  weight?: number;
}

/**
 * An enemy with the animations of the battle: it idles, walks, attacks the wall below it, and dies.
 *
 *     creature(emoji('goat', 200), { feet: 0x5b3222 })
 */
export function creature(body: Drawing, look: CreatureLook = {}): FigurePlan {
  const { feet, flies = 0, weight = 1 } = look;
  const size = body.height;
  // Compared with undefined because 0 is a valid colour, black. Feet win over `flies` here: a body
  // 200 high is lifted by 20.
  const lift = feet === undefined ? flies : size * 0.1;
  const parts: Record<string, PartPlan> = { shadow: groundShadow(size * (flies ? 0.5 : 0.82)) };
  if (feet !== undefined) {
    const drawing = foot(darker(feet, 0.1), size * 0.3);
    parts.left = { drawing, x: -size * 0.19, y: size * 0.09 };
    parts.right = { drawing, x: size * 0.19, y: size * 0.09 };
  }
  // Added last, so it covers the tops of the feet. Without a pivot of its own it scales and tilts
  // around its lower edge, which therefore stays in place while it breathes.
  parts.body = { drawing: body, y: size / 2 + lift };

  // Weight stretches only idle and walk; attack and death take equally long for all.
  const animations: Record<string, AnimationPlan> = {
    idle: {
      seconds: 1.2 * weight,
      moves: { body: flies ? together(float(size * 0.05), breathe(0.03)) : breathe(0.035) },
    },
    walk: { seconds: 0.7 * weight, moves: { body: gait(size, look) } },
    atk1: { seconds: 0.6, moves: { body: together(lunge(0, -size * 0.28), squash(0.12)) } },
    dead: { seconds: 0.7, moves: { body: topple(), shadow: fade(1, 0) } },
  };
  if (feet !== undefined) {
    // One foot hops in the first half while the other rests, then they swap. The body hops twice
    // in that time, once for each step.
    const stride = sequence([1, hop(size * 0.09)], [1, still]);
    Object.assign(animations.walk!.moves, { left: stride, right: delayed(0.5, stride) });
    Object.assign(animations.dead!.moves, { left: fade(1, 0), right: fade(1, 0) });
  }
  return { width: size * 0.8, height: size + lift, parts, animations };
}

function gait(size: number, { feet, flies, weight = 1 }: CreatureLook): Move {
  if (feet !== undefined) return together(hop(size * 0.05, 2), sway(6 / weight));
  if (flies) return together(float(size * 0.07), sway(5));
  // Weight is a divisor, so it must be above 0. At size 200 the hop is 28 high, and 14 at weight
  // 2.
  return together(hop((size * 0.14) / weight, 2), squash(0.07 / weight, 2), sway(4 / weight));
}

function groundShadow(width: number): PartPlan {
  const height = width * 0.3;
  const svg =
    ellipse(width / 2, height / 2, width / 2, height / 2, palette.shade, 0.16) +
    ellipse(width / 2, height / 2, width * 0.42, height * 0.4, palette.shade, 0.2);
  return { drawing: draw(width, height, svg, { density: 1 }), y: 4, pivot: [0, 0] };
}

function foot(color: Color, size: number): Drawing {
  // The coloured ellipse is 5 smaller on each radius, which leaves an ink rim.
  const svg =
    ellipse(size / 2, size * 0.34, size / 2, size * 0.34, palette.ink) +
    ellipse(size / 2, size * 0.32, size / 2 - 5, size * 0.34 - 5, color) +
    ellipse(size * 0.42, size * 0.24, size * 0.2, size * 0.09, 0xffffff, 0.35);
  return draw(size, size * 0.7, svg, { density: 1.5 });
}
