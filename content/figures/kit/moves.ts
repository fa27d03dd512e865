import type { Motion } from '../../../src/engine/assets/asset.ts';

/** How far a part is from its rest: places and angle are added, scales and alpha multiplied. */
export type Offset = { [K in Motion]?: number };

/** Where a part is at a moment of the animation: 0 at its start, 1 at its end. */
export type Move = (t: number) => Offset;

const wave = (t: number): number => Math.sin(2 * Math.PI * t);
/** Up and back once. */
const arc = (t: number): number => Math.sin(Math.PI * t);

/** All of them at once. */
export function together(...moves: readonly Move[]): Move {
  return (t) => {
    const sum = { x: 0, y: 0, scaleX: 1, scaleY: 1, angle: 0, alpha: 1 };
    for (const move of moves) {
      const { x = 0, y = 0, scaleX = 1, scaleY = 1, angle = 0, alpha = 1 } = move(t);
      sum.x += x;
      sum.y += y;
      sum.angle += angle;
      sum.scaleX *= scaleX;
      sum.scaleY *= scaleY;
      sum.alpha *= alpha;
    }
    return sum;
  };
}

/** One after the other, each for its share of the time. */
export function inTurn(...steps: readonly (readonly [share: number, move: Move])[]): Move {
  const all = steps.reduce((sum, [share]) => sum + share, 0);
  return (t) => {
    let from = 0;
    for (const [share, move] of steps) {
      const length = share / all;
      if (t <= from + length + 1e-9) return move(Math.min(1, (t - from) / length));
      from += length;
    }
    return steps.at(-1)![1](1);
  };
}

/** Starts later in its round: parts that move alike but not in step. */
export const late =
  (share: number, move: Move): Move =>
  (t) =>
    move((t + 1 - share) % 1);

/** Leans to one side and to the other, in degrees. */
export const sway =
  (degrees: number, times = 1): Move =>
  (t) => ({ angle: degrees * wave(t * times) });

/** Breathes: a little taller and a little thinner by turns. */
export const breathe =
  (amount: number, times = 1): Move =>
  (t) => ({ scaleY: 1 + amount * wave(t * times), scaleX: 1 - amount * 0.6 * wave(t * times) });

export const hop =
  (height: number, times = 1): Move =>
  (t) => ({ y: height * Math.abs(Math.sin(Math.PI * t * times)) });

export const float =
  (height: number, times = 1): Move =>
  (t) => ({ y: height * wave(t * times) });

/** Draws back, strikes towards (x, y) and returns. */
export const lunge =
  (x: number, y: number): Move =>
  (t) => {
    const reach =
      t < 0.35 ? -0.3 * arc(t / 0.7) : t < 0.5 ? -0.3 + 1.3 * ((t - 0.35) / 0.15) : 1 - (t - 0.5) / 0.5;
    return { x: x * reach, y: y * reach };
  };

/** Flat for a moment, then back: 0.3 is three tenths lower. */
export const squash =
  (amount: number, times = 1): Move =>
  (t) => {
    const share = amount * Math.abs(Math.sin(Math.PI * t * times));
    return { scaleY: 1 - share, scaleX: 1 + share * 0.7 };
  };

export const turn =
  (degrees: number): Move =>
  (t) => ({ angle: degrees * t });

export const grow =
  (from: number, to: number): Move =>
  (t) => {
    const scale = from + (to - from) * (1 - (1 - t) ** 2);
    return { scaleX: scale, scaleY: scale };
  };

export const fade =
  (from: number, to: number): Move =>
  (t) => ({ alpha: from + (to - from) * t });

export const drift =
  (x: number, y: number): Move =>
  (t) => ({ x: x * t, y: y * t });

/** Gone in a puff. */
export const burst = (scale = 1.6): Move => together(grow(1, scale), fade(1, 0));

/** Falls over and fades. */
export const topple = (degrees = 80): Move =>
  inTurn(
    [1, together(squash(0.25), (t) => ({ angle: -degrees * 0.12 * arc(t) }))],
    [2, (t) => ({ angle: degrees * t * t, y: 30 * arc(t) * (1 - t) })],
    [1.5, together(() => ({ angle: degrees }), fade(1, 0))],
  );

export const still: Move = () => ({});
