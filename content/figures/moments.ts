import { lightOfQuality } from '../../src/config/quality-lights.ts';
import { snip } from '../pictures/draw/confetti.ts';
import { draw } from '../pictures/draw/drawing.ts';
import { aura, halo, rays, sparkle } from '../pictures/draw/glow.ts';
import { squareLine } from '../pictures/draw/shapes.ts';
import { lighter, QUALITIES, qualityColor } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { delayed, type Move, turn } from './kit/moves.ts';

// Effects of great moments: draws, victories, new ranks. They load with the first screen that shows them.

const middle = { pivot: [0, 0] } as const;

/** Rays and a glow that turn slowly behind the hero of the moment. White, so that the node's colour decides. */
const light: FigurePlan = {
  width: 1200,
  height: 1200,
  parts: {
    glow: { drawing: { ...halo(0xffffff, 1000, 0.8), density: 0.12 }, ...middle },
    rays: { drawing: { ...rays(0xffffff, 1200, 16), density: 0.36 }, alpha: 0.75, ...middle },
  },
  animations: { idle: { seconds: 24, moves: { rays: turn(360) } } },
};

const SNIPS = 44;
const SKY = { width: 750, height: 1500 };

/** Bursts from the middle of the screen, flutters down and fades. */
const burst =
  (x: number, y: number, spin: number): Move =>
  (t) => {
    const flight = 1 - (1 - Math.min(1, t / 0.12)) ** 2;
    return {
      x: x * (flight - 1) + 12 * Math.sin(9 * t + spin),
      y: (y + SKY.height / 2) * (flight - 1) - 260 * t,
      angle: spin * t,
      alpha: t < 0.8 ? 1 : (1 - t) / 0.2,
    };
  };

/** Confetti over the whole screen, below the figure's position. */
const confetti: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < SNIPS; i++) {
    const x = SKY.width * (((i * 0.618) % 1) - 0.5);
    const y = -SKY.height * ((i + ((i * 0.37) % 0.6)) / SNIPS);
    const scale = i % 9 === 4 ? 2 : 0.9 + 0.12 * (i % 5);
    parts[`snip${i}`] = { drawing: snip(i), x, y, scaleX: scale, scaleY: scale, angle: 50 * i, ...middle };
    moves[`snip${i}`] = burst(x, y, (i % 2 ? 1 : -1) * (160 + 20 * (i % 7)));
  }
  return { ...SKY, parts, animations: { burst: { seconds: 3.2, moves } }, isBrief: true };
})();

const TILE = 112;

const frame = (quality: number) => {
  const size = TILE + 8;
  return draw(size, size, squareLine(lighter(qualityColor(quality), 0.68), size, 3, 4), { density: 1.2 });
};
const glow = (quality: number) => aura(lightOfQuality(quality), TILE, 30);

const twinkle: Move = (t) => {
  const scale = 0.7 + 0.35 * Math.sin(2 * Math.PI * t);
  return { scaleX: scale, scaleY: scale };
};

/** Shines around the cell of a precious item. It has a skin for each quality. */
const treasure: FigurePlan = {
  width: TILE,
  height: TILE,
  parts: {
    glow: { drawing: glow(5), ...middle },
    frame: { drawing: frame(5), ...middle },
    spark1: { drawing: sparkle(0xffffff, 40), x: 52, y: 52, ...middle },
    spark2: { drawing: sparkle(0xffe9a8, 28), x: -54, y: -42, ...middle },
    spark3: { drawing: sparkle(0xffe9a8, 20), x: 60, y: -24, ...middle },
  },
  animations: {
    idle: {
      seconds: 1.6,
      moves: {
        glow: (t) => ({ alpha: 0.8 + 0.2 * Math.cos(2 * Math.PI * t) }),
        spark1: twinkle,
        spark2: delayed(0.4, twinkle),
        spark3: delayed(0.7, twinkle),
      },
    },
  },
  skins: Object.fromEntries(
    QUALITIES.map((quality) => [quality, { glow: glow(quality), frame: frame(quality) }]),
  ),
};

const SPARKS = 18;

/** Sparkles that twinkle in a wide circle around the hero of the moment. */
const sparks: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < SPARKS; i++) {
    const angle = (2 * Math.PI * (i + ((i * 0.37) % 0.6))) / SPARKS;
    const distance = 250 + 100 * ((i * 0.618) % 1);
    const drawing = sparkle(i % 3 ? 0xffffff : 0xffe2a0, [50, 26, 36][i % 3]!);
    parts[`spark${i}`] = { drawing, x: distance * Math.sin(angle), y: distance * Math.cos(angle), ...middle };
    moves[`spark${i}`] = delayed((i * 0.29) % 1, twinkle);
  }
  return { width: 700, height: 700, parts, animations: { idle: { seconds: 1.8, moves } } };
})();

export const moments = figures('resources', {
  'Effect/light': light,
  'Effect/confetti': confetti,
  'Effect/treasure': treasure,
  'Effect/sparks': sparks,
});
