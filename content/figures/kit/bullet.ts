import { node } from '../../views/kit/node.ts';
import { type AnimationPlan, type FigurePlan, figureView, type PartPlan } from './figure.ts';
import type { Move } from './moves.ts';

export interface BulletPlan {
  /** What it hits, from the bullet's own point: its middle and its size. Left out where the target is fixed. */
  hits?: { x?: number; y?: number; width: number; height: number };
  parts: Record<string, PartPlan>;
  /** Of its only animation, which repeats while it flies. */
  seconds?: number;
  moves?: Record<string, Move>;
  /** Animations that code plays by name, in place of that one. */
  animations?: Record<string, AnimationPlan>;
  /** Shown where a beam touches its target. */
  touch?: string;
}

/** A bullet flies to the right; code turns it. Its view holds the node "effect" with the box "collision". */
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
