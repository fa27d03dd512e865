import type { Motion } from '../../../src/engine/assets/asset.ts';

/** How a part differs from its position at rest. Positions and angles are added, scales and alpha multiplied. */
export type Offset = { [K in Motion]?: number };

/** Offset of a part during an animation, with `t` from 0 to 1. */
export type Move = (t: number) => Offset;

const wave = (t: number): number => Math.sin(2 * Math.PI * t);
/** From 0 to 1 and back. */
const arc = (t: number): number => Math.sin(Math.PI * t);

/** Combines movements that happen at the same time: `together(grow(0.3, 1), fade(1, 0))`. */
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

/** Movements one after the other, each with its share of the time: `sequence([1, sway(5)], [2, breathe(0.03)])`. */
export function sequence(...steps: readonly (readonly [share: number, move: Move])[]): Move {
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

/** Shifts a repeated movement by a share of its duration, so that similar parts don't move in step. */
export const delayed =
  (share: number, move: Move): Move =>
  (t) =>
    move((t + 1 - share) % 1);

/** Rotates to one side and the other. */
export const sway =
  (degrees: number, times = 1): Move =>
  (t) => ({ angle: degrees * wave(t * times) });

/** Grows a little taller and thinner, and back. */
export const breathe =
  (amount: number, times = 1): Move =>
  (t) => ({ scaleY: 1 + amount * wave(t * times), scaleX: 1 - amount * 0.6 * wave(t * times) });

export const hop =
  (height: number, times = 1): Move =>
  (t) => ({ y: height * Math.abs(Math.sin(Math.PI * t * times)) });

export const float =
  (height: number, times = 1): Move =>
  (t) => ({ y: height * wave(t * times) });

/** Moves back a little, hits towards (x, y) and returns. */
export const lunge =
  (x: number, y: number): Move =>
  (t) => {
    const reach =
      t < 0.35 ? -0.3 * arc(t / 0.7) : t < 0.5 ? -0.3 + 1.3 * ((t - 0.35) / 0.15) : 1 - (t - 0.5) / 0.5;
    return { x: x * reach, y: y * reach };
  };

/** Flattens and returns: `squash(0.3)` makes the part three tenths lower. */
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

/** Falls over and fades. */
export const topple = (degrees = 80): Move =>
  sequence(
    [1, together(squash(0.25), (t) => ({ angle: -degrees * 0.12 * arc(t) }))],
    [2, (t) => ({ angle: degrees * t * t, y: 30 * arc(t) * (1 - t) })],
    [1.5, together(() => ({ angle: degrees }), fade(1, 0))],
  );

export const still: Move = () => ({});
