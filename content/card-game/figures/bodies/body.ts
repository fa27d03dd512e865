import type { AnimationPlan, FigurePlan, PartPlan } from '../../../figures/kit/figure.ts';
import {
  breathe,
  delayed,
  fade,
  float,
  hop,
  lunge,
  type Move,
  sequence,
  still,
  sway,
  together,
} from '../../../figures/kit/moves.ts';
import { draw } from '../../../pictures/draw/drawing.ts';
import { ellipse } from '../../../pictures/draw/shapes.ts';
import { FOOT, MIDDLE, type Point } from './kit.ts';

const shadow: PartPlan = {
  drawing: draw(270, 52, ellipse(135, 26, 134, 25, 0x5b4a2e, 0.3), { density: 1 }),
  y: 6,
  pivot: [0, 0],
};

/** A blow: lifts a part by `back` degrees, strikes until `forth` degrees on the other side, and returns. */
export const strike = (back = 20, forth = 60): Move =>
  sequence(
    [0.4, (t) => ({ angle: back * Math.sin((t * Math.PI) / 2) })],
    [0.14, (t) => ({ angle: back - (back + forth) * t })],
    [0.46, (t) => ({ angle: -forth * (1 - t) ** 2 })],
  );

/** Draws a part back, then pushes it to (x, y), where it is larger by `size`, and returns. */
export const thrust = (x: number, y = 0, size = 1): Move => {
  const at = (share: number) => {
    const scale = 1 + (size - 1) * Math.max(0, share);
    return { x: x * share, y: y * share, scaleX: scale, scaleY: scale };
  };
  return sequence(
    [0.4, (t) => at(-0.2 * Math.sin((t * Math.PI) / 2))],
    [0.14, (t) => at(1.2 * t - 0.2)],
    [0.46, (t) => at((1 - t) ** 2)],
  );
};

/** Movements of parts at rest. Others sway a little. */
const AT_REST: Readonly<Record<string, Move>> = {
  trunk: breathe(0.012),
  head: together(sway(1.6), float(3)),
  tail: sway(6),
};
const swaying = together(sway(2.4), float(2));

const ON_PEOPLE = [
  [292, 452],
  [452, 452],
] as const;

/** How far from the middle a part's own middle is if it lies beside the head, not below the life bar. */
const BESIDE = 90;

const fromFoot = ([x, y]: Point): Point => [x - MIDDLE, FOOT - y];

/** Makes a part tip over together with all others, around the figure's foot. */
function tip({ x = 0, y = 0, pivot: [pivotX, pivotY] = [0, 0] }: PartPlan, degrees: number): Move {
  const [across, up] = [x + pivotX, y + pivotY];
  return (t) => {
    const share = Math.min(1, t / 0.65) ** 2;
    const radians = (share * degrees * Math.PI) / 180;
    const [cos, sin] = [Math.cos(radians), Math.sin(radians)];
    return {
      angle: degrees * share,
      x: across * cos - up * sin - across,
      y: across * sin + up * cos - up + 50 * share,
      alpha: Math.min(1, 4 * (1 - t)),
    };
  };
}

interface Manner {
  /** Both ends of a sleep mask on the figure's eyes, on the sheet. */
  eyes?: readonly [left: Point, right: Point];
  /** 1 strikes to the right, -1 to the left. */
  side?: 1 | -1;
  /** How far it falls over, in degrees. */
  falls?: number;
}

/**
 * A card's figure, with the animations of fights. `strikes` has the parts that hit in an attack:
 *
 *     body({ feet: feet(0x6b4130), trunk: trunk(0x1d8c88), head, bread }, { bread: strike() })
 */
export function body(
  parts: Readonly<Record<string, PartPlan>>,
  strikes: Readonly<Record<string, Move>>,
  { eyes = ON_PEOPLE, side = 1, falls = 82 }: Manner = {},
): FigurePlan {
  const upper = Object.keys(parts).filter((name) => name !== 'feet');
  const all = (move: (name: string, place: number) => Move, names = upper): Record<string, Move> =>
    Object.fromEntries(names.map((name, i) => [name, move(name, i)]));
  const steps: Record<string, Move> = parts.feet ? { feet: sequence([1, hop(10)], [1, still]) } : {};
  const animations: Record<string, AnimationPlan> = {
    idle: { seconds: 2.4, moves: all((name, i) => AT_REST[name] ?? delayed((i % 4) / 10, swaying)) },
    walk: { seconds: 0.7, moves: { ...all(() => hop(14, 2)), ...steps } },
    atk1: { seconds: 0.7, moves: all((name) => together(lunge(26 * side, 6), strikes[name] ?? still)) },
    dead: {
      seconds: 0.9,
      moves: { ...all((name) => tip(parts[name]!, side * falls), Object.keys(parts)), shadow: fade(1, 0) },
    },
  };
  const top = Math.max(
    ...Object.values(parts)
      .filter(({ x = 0 }) => Math.abs(x) < BESIDE)
      .map(({ y = 0, drawing }) => y + drawing.height / 2),
  );
  return {
    width: 400,
    height: 480,
    parts: { shadow, ...parts },
    animations,
    // Fights use `front`, `weapon` and `top`, awakenings the ends of the sleep mask
    points: {
      front: [side, 0],
      weapon: [160 * side, 200],
      top: [0, top],
      eye1: fromFoot(eyes[0]),
      eye2: fromFoot(eyes[1]),
    },
  };
}
