import { FILL, node, type Place, panel, type ViewNode } from '../kit/index.ts';

/** What the head takes of the screen's upper end: beyond it lies the field. */
const HEAD = 142;

/** Holds the battle's view. */
export const BELOW_HEAD = { ...FILL, top: HEAD };

/** In the battle's view, for what covers all of the screen. */
export const WHOLE_SCREEN = { width: 750, height: 1334, hold: { ...FILL, top: -HEAD } };

/** More than any window shows beyond the field. */
const FAR = 3000;

/** A dark frame outside the field. It shows when the window has another shape than the one in which the battle began. */
export const surroundings: ViewNode = node('surroundings', WHOLE_SCREEN, [
  beyond('left', { width: FAR, hold: { right: '100%', top: -FAR, bottom: -FAR } }),
  beyond('right', { width: FAR, hold: { left: '100%', top: -FAR, bottom: -FAR } }),
  beyond('above', { height: FAR, hold: { bottom: '100%', left: -FAR, right: -FAR } }),
  beyond('below', { height: FAR, hold: { top: '100%', left: -FAR, right: -FAR } }),
]);

function beyond(name: string, place: Place): ViewNode {
  return panel(name, 'ui:battle/beyond', place);
}
