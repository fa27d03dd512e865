import { autoplayClip } from '../../../views/kit/clips.ts';
import { component } from '../../../views/kit/component.ts';
import { COVER, node, SAFE, screen, sprite } from '../../../views/kit/node.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';

/** Distance of panels from the screen's sides. */
export const SIDE_MARGIN = 28;

export interface SkyOptions {
  /** The sun's x from the middle, and its distance from the upper edge; null for none. */
  sun?: readonly [x: number, fromTop: number] | null;
  /** Gives the sun a sleeping face, `nap`, as it oversleeps for most of the story. */
  isNapping?: true;
  /** Scenery in front of the sun, behind the screen's content. */
  objects?: ViewNode[];
  /** A picture that replaces the sky and its clouds. */
  background?: string;
}

const cloud = (name: string, kind: 1 | 2 | 3, centerX: number, top: number): ViewNode =>
  sprite(name, `card-game:sky/cloud${kind}`, { hold: { centerX, top }, opacity: 235 });

/** The sky behind a whole screen. Its middle stays in the middle of every screen size: `sky({ sun: [-210, 170] })`. */
export function sky({ sun = [210, 170], isNapping, objects = [], background }: SkyOptions = {}): ViewNode {
  const face = sprite('nap', 'card-game:sky/nap', { y: 4 }, [
    sprite('zzz', 'card-game:icon/zzz', { x: 30, y: 96 }),
  ]);
  const light = sun
    ? [
        sprite('rays', 'card-game:sky/rays', { hold: { centerX: sun[0], top: sun[1] - 750 }, opacity: 150 }),
        sprite(
          'sun',
          'card-game:sky/sun',
          { hold: { centerX: sun[0], top: sun[1] - 210 } },
          isNapping ? [face] : [],
        ),
      ]
    : [];
  return node('sky', { ...COVER, with: [autoplayClip('card-game:sky/drift')] }, [
    sprite('air', background ?? 'card-game:sky/air', { hold: { centerX: 0, centerY: 0 } }),
    ...light,
    ...(background ? [] : [cloud('cloud1', 1, -280, 60), cloud('cloud2', 2, 320, 96)]),
    ...objects,
  ]);
}

/**
 * A screen under the sky: `morningScreen([ribbon('title', '卡牌'), bottomBar()])`. Its children keep clear of notches.
 */
export function morningScreen(children: ViewNode[], options: SkyOptions = {}): ViewNode {
  // Touches must not reach a screen below
  return screen([sky(options), node('content', SAFE, children)], { with: [component('TouchBlocker')] });
}
