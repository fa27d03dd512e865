/*
 * Two endless effects for the town, fireflies and smoke. Both reuse one drawing and one move for
 * several parts, and `delayed` gives each part its own place in the loop, so that they don't move
 * in step.
 */
import { draw } from '../pictures/draw/drawing.ts';
import { halo } from '../pictures/draw/glow.ts';
import { ellipse } from '../pictures/draw/shapes.ts';
import { palette } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { delayed, drift, fade, grow, type Move, together } from './kit/moves.ts';

const middle = { pivot: [0, 0] } as const;

/**
 * Traces a lying figure of eight, as y swings twice while x swings once. All the sines are back at
 * their start when t is 1, so the loop has no jump. The light varies between 0.2 and 1.
 */
const hover: Move = (t) => {
  const angle = 2 * Math.PI * t;
  return { x: 46 * Math.sin(angle), y: 26 * Math.sin(2 * angle), alpha: 0.6 + 0.4 * Math.sin(2 * angle + 1) };
};

/** Covers the whole screen; its origin is the middle. */
const fireflies: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  const drawing = halo(palette.gold, 34, 1);
  for (let i = 0; i < 16; i++) {
    const name = `firefly${i}`;
    // Steps of 0.618, wrapped at 1, scatter x without clusters or randomness: i = 1 gives 720 *
    // 0.618 - 360 = 85. The heights rise evenly from -500 to 430.
    parts[name] = { drawing, x: 720 * ((i * 0.618) % 1) - 360, y: 62 * i - 500, ...middle };
    // 5 and 16 share no divisor, so the 16 fireflies get 16 different delays.
    moves[name] = delayed(((i * 5) % 16) / 16, hover);
  }
  return { width: 750, height: 1000, parts, animations: { idle: { seconds: 9, moves } } };
})();

/** Smoke that rises from its position. */
const smoke: FigurePlan = (() => {
  const drawing = draw(40, 36, ellipse(20, 18, 18, 16, 0xfff4e6, 0.85));
  const rise = together(drift(20, 90), grow(0.35, 1.3), fade(1, 0));
  // Three puffs, a third of the loop or one second apart, keep the smoke going while single puffs
  // fade.
  const puffs = [0, 1, 2];
  return {
    width: 60,
    height: 100,
    parts: Object.fromEntries(puffs.map((i) => [`puff${i}`, { drawing, ...middle }])),
    animations: {
      idle: { seconds: 3, moves: Object.fromEntries(puffs.map((i) => [`puff${i}`, delayed(i / 3, rise)])) },
    },
  };
})();

export const town = figures('ui', { 'bases/fireflies': fireflies, 'bases/smoke': smoke });
