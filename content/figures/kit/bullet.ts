import { node } from '../../views/kit/node.ts';
import { type AnimationPlan, type FigurePlan, figureView, type PartPlan } from './figure.ts';
import type { Move } from './moves.ts';

export interface BulletPlan {
  /** Middle and size of the hit area, relative to the bullet's position. Omitted for bullets with a fixed target. */
  hits?: { x?: number; y?: number; width: number; height: number };
  parts: Record<string, PartPlan>;
  /** Duration of the only animation, which repeats while the bullet flies. */
  seconds?: number;
  moves?: Record<string, Move>;
  /** Animations that the battle's code plays by name, instead of that one. */
  animations?: Record<string, AnimationPlan>;
  /** Address of the figure shown where a beam touches its target. */
  touch?: string;
}

/**
 * A bullet, drawn as if it flies to the right; the battle's code rotates it. Its view has a node "effect" with the hit
 * area "collision".
 *
 *     bullet({ hits: { width: 60, height: 40 }, parts: { ball: { drawing: halo(palette.gold, 60) } } })
 */
export function bullet(plan: BulletPlan): FigurePlan {
  const { hits, seconds = 0.6, moves = {}, animations, touch } = plan;
  const parts = Object.fromEntries(
    Object.entries(plan.parts).map(([name, part]) => [name, { pivot: [0, 0] as const, ...part }]),
  );
  const box = hits ? [node('collision', { x: 0, y: 0, ...hits })] : [];
  return {
    width: hits?.width ?? 100,
    height: hits?.height ?? 100,
    parts,
    animations: animations ?? { idle: { seconds, moves } },
    view: (figure) =>
      node('', {}, [
        figureView(figure, 'effect', animations ? '' : 'idle', box),
        ...(touch ? [figureView(touch, 'bomb', 'idle')] : []),
      ]),
  };
}
