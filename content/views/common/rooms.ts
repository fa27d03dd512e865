import { COVER, node, panel, type ViewNode } from '../kit/index.ts';

/**
 * Where something is made, grown or shown, behind a whole screen. What it is about stands in its light, with its feet
 * `STAGE` below the upper edge; the floor goes on below the rest.
 */
export function room(
  name: 'wardrobe' | 'forge' | 'yard' | 'hangar' | 'garden' | 'shrine' | 'mine',
): ViewNode {
  return node('room', COVER, [
    panel('picture', `ui:room/${name}`, { width: 1020, hold: { top: 0, bottom: 0, centerX: 0 } }),
  ]);
}

export const STAGE = 560;
