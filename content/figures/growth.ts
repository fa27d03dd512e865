/*
 * Builds two effects from glows, stars and arrows: a burst of 0.9 seconds and a glow that loops
 * every 2.4 seconds. Both fill a table of parts and a table of moves under the same names, with
 * loops for the repeated arrows and sparks. `figures` makes prefabs of the two plans.
 */
import { type Drawing, draw, gradient } from '../pictures/draw/drawing.ts';
import { flash, halo, ring } from '../pictures/draw/glow.ts';
import { line } from '../pictures/draw/shapes.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { palette } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { delayed, drift, fade, grow, type Move, sequence, still, together, turn } from './kit/moves.ts';

/**
 * Lets a part grow and turn around its own centre.
 */
const middle = { pivot: [0, 0] } as const;

const column: Drawing = (() => {
  const light = gradient([
    [0, 0xffffff, 0],
    [0.6, 0xffe27a, 0.7],
    [0.85, 0xffffff, 0.85],
    [1, 0xffffff, 0],
  ]);
  return draw(150, 320, `${light.defs}<path d="M10 0 H140 L120 320 H30 Z" fill="${light.paint}"/>`, {
    density: 0.75,
  });
})();

const rise = 'M30 62 V16 M10 36 L30 14 L50 36';
/**
 * The same stroke twice: the wide one in ink remains visible as an outline around the narrow green
 * one.
 */
const arrow = draw(60, 76, line(rise, palette.ink, 20) + line(rise, 0x8be25c, 11));

const ARROWS = 5;
const SPARKS = 8;

/** Plays after an upgrade: light shoots up, arrows and stars fly. */
const better: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {
    column: { drawing: column, y: 110, pivot: [0, -160] },
    halo: { drawing: halo(0xfff0a8, 360, 1), ...middle },
    ring: { drawing: ring(0xffe27a, 240), ...middle },
    flash: { drawing: flash(palette.gold, 190), ...middle },
  };
  // The column reaches its full width after a fifth of the time and meanwhile narrows slowly:
  // `scaleX` is 0.92 at t = 0.2 and 0.6 at the end. The flash is over after 40% and must then stay
  // hidden.
  const moves: Record<string, Move> = {
    column: together(
      (t) => ({ scaleX: Math.min(1, t * 5) * (1 - t * 0.4) }),
      sequence([0.4, still], [0.6, fade(1, 0)]),
    ),
    halo: together(grow(0.4, 1.3), fade(1, 0)),
    ring: together(grow(0.2, 1.7), fade(1, 0)),
    flash: sequence([0.4, together(grow(0.2, 1.15), turn(50), fade(1, 0))], [0.6, () => ({ alpha: 0 })]),
  };
  for (let i = 0; i < ARROWS; i++) {
    // Runs from -2 to 2, which spreads the arrows from x -88 to 88. Odd ones are larger, start 20
    // lower and fly 50 further.
    const side = i - (ARROWS - 1) / 2;
    const name = `arrow${i}`;
    const scale = 0.62 + 0.16 * (i % 2);
    parts[name] = {
      drawing: arrow,
      x: side * 44,
      y: -50 - 20 * (i % 2),
      scaleX: scale,
      scaleY: scale,
      ...middle,
    };
    moves[name] = together(
      drift(0, 190 + 50 * (i % 2)),
      sequence([0.15, fade(0, 1)], [0.45, still], [0.4, fade(1, 0)]),
    );
  }
  for (let i = 0; i < SPARKS; i++) {
    // Measured from the upright, as x uses the sine. The half step puts the first spark at 22.5°,
    // so none flies straight up or sideways.
    const angle = (2 * Math.PI * (i + 0.5)) / SPARKS;
    const name = `spark${i}`;
    parts[name] = { drawing: emoji('star', 30 + (i % 3) * 6, { rim: 1 }), ...middle };
    moves[name] = together(
      drift(170 * Math.sin(angle), 150 * Math.cos(angle)),
      turn(160),
      grow(1.1, 0.3),
      fade(1, 0),
    );
  }
  return { width: 300, height: 320, isBrief: true, parts, animations: { idle: { seconds: 0.9, moves } } };
})();

/** Glows and sparkles permanently, around something that is ready. */
const ready: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {
    halo: { drawing: halo(palette.gold, 300, 0.7), ...middle },
  };
  const moves: Record<string, Move> = {
    // One full sine wave between 0.4 and 1, so the loop has no visible seam.
    halo: (t) => ({ alpha: 0.7 + 0.3 * Math.sin(2 * Math.PI * t) }),
  };
  const rising = together(drift(0, 150), sequence([0.2, fade(0, 1)], [0.8, fade(1, 0)]), grow(1, 0.5));
  for (let i = 0; i < 6; i++) {
    const name = `spark${i}`;
    parts[name] = {
      drawing: emoji('star', 18 + (i % 2) * 8, { rim: 0 }),
      x: (i - 2.5) * 38,
      y: -70,
      ...middle,
    };
    // The factor 5 gives each star a different sixth of the loop, in the order 0, 5, 4, 3, 2, 1. A
    // new one therefore rises every 0.4 seconds.
    moves[name] = delayed(((i * 5) % 6) / 6, rising);
  }
  return { width: 300, height: 300, parts, animations: { idle: { seconds: 2.4, moves } } };
})();

export const growth = figures('resources', { 'Effect/10007': better, 'Effect/ready': ready });
