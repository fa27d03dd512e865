import { node, type Place, sprite } from '../../../views/kit/node.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';

/**
 * A sleeping figure in the free room below a short list: `guest({ hold: { centerX: 0, bottom: 160 } })`. For the
 * widget `Guest`, which chooses the figure and its size, and hides it if there is no room.
 */
export const guest = (place: Place): ViewNode =>
  node('guest', { width: 420, height: 250, anchorY: 0, active: false, ...place }, [
    sprite('island', 'card-game:result/island', { width: 400, height: 174, y: 89 }),
    node('figure', { width: 190, height: 160, anchorY: 0, y: 111 }),
    sprite('zzz', 'card-game:icon/zzz', { width: 62, height: 62, x: 104, y: 237 }),
  ]);
