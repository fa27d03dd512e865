import type { ViewNode } from '../../../views/kit/view-node.ts';
import { daylight } from '../../daylight.ts';

const { pictures, outlines } = daylight;

/** The same view by daylight. */
export function toDayTheme(view: ViewNode): ViewNode {
  const text = JSON.stringify(view, (key, value) => {
    if (typeof value === 'string') return pictures[value] ?? value;
    return key === 'outlineColor' ? (outlines[value] ?? value) : value;
  });
  return JSON.parse(text) as ViewNode;
}

/** A piece of the kit of all views, repainted. */
export const withDayTheme =
  <Args extends unknown[]>(piece: (...args: Args) => ViewNode) =>
  (...args: Args): ViewNode =>
    toDayTheme(piece(...args));
