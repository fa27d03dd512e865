import { component } from '../../../views/kit/component.ts';
import { autoplayClip } from '../../../views/kit/index.ts';
import { COVER, node, SAFE, screen, sprite } from '../../../views/kit/node.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';

/** From the screen's sides to its panels. */
export const SIDE_MARGIN = 28;

export interface SkyOptions {
  /** Where the sun stands, from the middle of the upper edge; null for a sky without one. */
  sun?: readonly [x: number, fromTop: number] | null;
  /** Stands or flies before it, behind the rest. */
  objects?: ViewNode[];
  /** In place of the morning's air and its clouds. */
  background?: string;
}

const cloud = (name: string, kind: 1 | 2 | 3, centerX: number, top: number): ViewNode =>
  sprite(name, `card-game:sky/cloud${kind}`, { hold: { centerX, top }, opacity: 235 });

/** The morning behind a whole screen: its middle stays in that of any screen. */
export function sky({ sun = [210, 170], objects = [], background }: SkyOptions = {}): ViewNode {
  const light = sun
    ? [
        sprite('rays', 'card-game:sky/rays', { hold: { centerX: sun[0], top: sun[1] - 750 }, opacity: 150 }),
        sprite('sun', 'card-game:sky/sun', { hold: { centerX: sun[0], top: sun[1] - 210 } }),
      ]
    : [];
  return node('sky', { ...COVER, with: [autoplayClip('card-game:sky/drift')] }, [
    sprite('air', background ?? 'card-game:sky/air', { hold: { centerX: 0, centerY: 0 } }),
    ...light,
    ...(background ? [] : [cloud('cloud1', 1, -280, 60), cloud('cloud2', 2, 320, 96)]),
    ...objects,
  ]);
}

/** A whole screen under the sky. What it holds keeps clear of notches. */
export function morningScreen(children: ViewNode[], look: SkyOptions = {}): ViewNode {
  // It may lie over another one.
  return screen([sky(look), node('content', SAFE, children)], { with: [component('TouchBlocker')] });
}
