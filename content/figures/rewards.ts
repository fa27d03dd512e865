/*
 * Two effects for rewards: a slow loop of rays behind a title, and a burst of 0.6 seconds in which
 * snips and stars fly out from the middle. The burst fills `parts` and `moves` side by side under
 * the same names, because an animation finds a part by its name.
 */
import { snip } from '../pictures/draw/confetti.ts';
import { halo, rays, ring } from '../pictures/draw/glow.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { palette } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { fade, grow, type Move, together, turn } from './kit/moves.ts';

const middle = { pivot: [0, 0] } as const;

/** Light that rotates slowly behind a title. */
const shine: FigurePlan = {
  width: 640,
  height: 640,
  parts: {
    glow: { drawing: halo(palette.gold, 560, 0.75), ...middle },
    rays: { drawing: rays(palette.gold, 640, 14), alpha: 0.7, ...middle },
  },
  animations: { idle: { seconds: 14, moves: { rays: turn(360) } } },
};

const SNIPS = 22;

/** Flies up, and falls while it rotates. */
const toss =
  (x: number, height: number, spin: number): Move =>
  (t) => ({
    x: x * (1 - (1 - t) ** 2),
    y: height * (1 - (1 - 1.6 * t) ** 2) - 60 * t,
    angle: spin * t,
    alpha: t < 0.7 ? 1 : (1 - t) / 0.3,
  });

/** Plays behind the title of received rewards: a flash and confetti. */
const gain: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {
    halo: { drawing: halo(0xfff3c4, 520, 1), ...middle },
    ring: { drawing: ring(0xffffff, 300), scaleY: 0.5, ...middle },
  };
  const moves: Record<string, Move> = {
    halo: together(grow(0.3, 1.4), fade(1, 0)),
    ring: together(grow(0.2, 2), fade(1, 0)),
  };
  for (let i = 0; i < SNIPS; i++) {
    // Runs evenly from -1 for the first snip to 1 for the last: i = 21 gives 42 / 21 - 1 = 1.
    // SNIPS must stay above 1, since 1 would divide by zero.
    const side = (2 * i) / (SNIPS - 1) - 1;
    const name = `snip${i}`;
    parts[name] = { drawing: i % 5 === 2 ? emoji('star', 30, { rim: 1 }) : snip(i), ...middle };
    // Neighbours get different heights, from 110 to 270, and odd and even snips spin in opposite
    // directions.
    moves[name] = toss(side * 380, 110 + 40 * ((i * 7) % 5), 300 * (i % 2 ? 1 : -1) + 80 * side);
  }
  return {
    width: 600,
    height: 300,
    parts,
    animations: { VFX_UI_Congratulation_Gain: { seconds: 0.6, moves } },
  };
})();

export const rewards = figures('resources', { 'Effect/gain': gain, 'Effect/shine': shine });
