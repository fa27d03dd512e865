import type { ViewNode } from '../../../views/kit/view-node.ts';
import { daylight } from '../../daylight.ts';

const { pictures, outlines } = daylight;

/** Replaces the live game's pictures and outline colours in a view by those of the card game. */
function toDayTheme(view: ViewNode): ViewNode {
  const text = JSON.stringify(view, (key, value) => {
    if (typeof value === 'string') return pictures[value] ?? value;
    return key === 'outlineColor' ? (outlines[value] ?? value) : value;
  });
  return JSON.parse(text) as ViewNode;
}

/** Makes a function of the live game's kit return parts in the card game's look: `withDayTheme(kit.popup)`. */
export const withDayTheme =
  <Args extends unknown[]>(part: (...args: Args) => ViewNode) =>
  (...args: Args): ViewNode =>
    toDayTheme(part(...args));
