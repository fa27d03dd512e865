import { assetTable } from '../asset-table.ts';
import { palette } from '../style.ts';
import { morning } from './style.ts';

/** The live game's pictures (`common:panel/paper`) with those of the card game that replace them (`panel/paper`). */
const painted = {
  'common:panel/paper': 'panel/paper',
  'common:panel/wood': 'panel/paper',
  'common:panel/card': 'panel/card',
  'common:panel/own': 'panel/next',
  'common:panel/well': 'panel/well',
  'common:panel/choice': 'panel/next',
  'common:panel/shelf': 'panel/shelf',
  'common:panel/night': 'panel/tag',
  'common:panel/tip': 'panel/tag',
  'common:panel/cave': 'panel/tag',
  'common:panel/pill': 'panel/tag',
  'common:panel/count': 'panel/tag',
  'common:tag': 'panel/tag',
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
  'common:head': 'medal',
  'common:reward/band': 'reward/band',
  'ui:backdrops/watch': 'backdrops/watch',
  'ui:backdrops/waiting/friends': 'backdrops/friends',
} as const satisfies Record<string, string>;

/**
 * Replacements for pictures and outline colours of the live game's views. White headings get the outline of their new
 * band.
 */
export const daylight: Readonly<{ pictures: Record<string, string>; outlines: Record<number, number> }> = {
  pictures: Object.fromEntries(Object.entries(painted).map(([night, day]) => [night, `card-game:${day}`])),
  outlines: { [palette.woodDark]: morning.rim },
};

/**
 * The client loads it to adapt the live game's views that open in the card game: see
 * `src/card-game/ground/daylight.ts`.
 */
export const bundle = assetTable('card-game', 'json', { daylight });
