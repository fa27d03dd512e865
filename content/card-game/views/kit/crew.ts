import { node, type Place, sprite } from '../../../views/kit/node.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';

/** Back row first: who stands in front hides those behind. */
const PLACES = [
  [-150, 70],
  [0, 84],
  [150, 70],
  [-186, -10],
  [0, -34],
  [186, -10],
] as const;

/** A team on an island of its own. For code's `Crew`. */
export const crew = (name: string, place: Place, more: ViewNode[] = []): ViewNode =>
  node(name, { width: 620, height: 420, ...place }, [
    sprite('island', 'card-game:result/island', { y: -70 }),
    ...PLACES.map(([x, y], i) => node(`member${i}`, { width: 170, height: 158, anchorY: 0, x, y: y - 60 })),
    ...more,
  ]);
