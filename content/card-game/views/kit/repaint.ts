import { palette } from '../../../style.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { morning } from '../../style.ts';

/** What the views of the live game are painted with, and what stands in its place in the morning. */
const MORNING: Readonly<Record<string, string>> = {
  'common:panel/paper': 'panel/paper',
  'common:panel/wood': 'panel/paper',
  'common:panel/card': 'panel/card',
  'common:panel/well': 'panel/well',
  'common:panel/choice': 'panel/next',
  'common:panel/shelf': 'panel/shelf',
  'common:title': 'band/teal',
  'common:title-blue': 'band/blue',
  'common:tab/chosen': 'tab/chosen',
  'common:tab/on': 'btn/gold',
  'common:tab/off': 'btn/teal',
  'common:btn/yellow': 'btn/gold',
  'common:btn/green': 'btn/green',
  'common:btn/blue': 'btn/blue',
  'common:btn/red': 'btn/coral',
  'common:btn/purple': 'btn/night',
  'common:btn/grey': 'btn/grey',
  'common:btn/back': 'btn/back',
  'common:btn/close': 'btn/close',
  'common:btn/help': 'btn/help',
  'common:btn/plus': 'btn/plus',
  'common:bar/well': 'bar/well',
  'common:bar/gold': 'bar/gold',
  'common:bar/green': 'bar/green',
  'common:bar/red': 'bar/red',
  'common:bar/blue': 'bar/blue',
  'common:item/glow': 'panel/chosen',
};

/** The same view by daylight. */
export function repainted(view: ViewNode): ViewNode {
  const text = JSON.stringify(view, (key, value) => {
    if (typeof value === 'string' && value in MORNING) return `card-game:${MORNING[value]}`;
    // White headings have the rim of their band.
    return key === 'outlineColor' && value === palette.woodDark ? morning.rim : value;
  });
  return JSON.parse(text) as ViewNode;
}

/** A piece of the kit of all views, repainted. */
export const byDay =
  <Args extends unknown[]>(piece: (...args: Args) => ViewNode) =>
  (...args: Args): ViewNode =>
    repainted(piece(...args));
