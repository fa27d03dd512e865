import { node, type Place, sprite } from '../../../views/kit/node.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';

/** Places of the six members. The back row comes first, so that the front row is drawn over it. */
const PLACES = [
  [-150, 70],
  [0, 84],
  [150, 70],
  [-186, -10],
  [0, -34],
  [186, -10],
] as const;

/** A team's figures on an island: `crew('team', { hold: { centerX: 0, centerY: 0 } })`. For the widget `Crew`. */
export const crew = (name: string, place: Place, more: ViewNode[] = []): ViewNode =>
  node(name, { width: 620, height: 420, ...place }, [
    sprite('island', 'card-game:result/island', { y: -70 }),
    ...PLACES.map(([x, y], i) => node(`member${i}`, { width: 170, height: 158, anchorY: 0, x, y: y - 60 })),
    ...more,
  ]);
