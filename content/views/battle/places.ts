import { FILL, node, type Place, panel, type ViewNode } from '../kit/index.ts';

/** Height of the bar at the upper edge. The field begins below it. */
const HEAD = 142;

/** For `hold`: the area of the battle's view. */
export const BELOW_HEAD = { ...FILL, top: HEAD };

/** Place of a node inside the battle's view that covers the whole screen. */
export const WHOLE_SCREEN = { width: 750, height: 1334, hold: { ...FILL, top: -HEAD } };

/** More than any window shows outside the field. */
const FAR = 3000;

/** A dark frame around the field, visible when the window's shape has changed since the battle began. */
export const surroundings: ViewNode = node('surroundings', WHOLE_SCREEN, [
  beyond('left', { width: FAR, hold: { right: '100%', top: -FAR, bottom: -FAR } }),
  beyond('right', { width: FAR, hold: { left: '100%', top: -FAR, bottom: -FAR } }),
  beyond('above', { height: FAR, hold: { bottom: '100%', left: -FAR, right: -FAR } }),
  beyond('below', { height: FAR, hold: { top: '100%', left: -FAR, right: -FAR } }),
]);

function beyond(name: string, place: Place): ViewNode {
  return panel(name, 'ui:battle/beyond', place);
}
