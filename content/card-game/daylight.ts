import { assetTable } from '../asset-table.ts';
import { palette } from '../style.ts';
import { morning } from './style.ts';

/** What the live game is painted with, and what stands in its place in the morning. */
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
  'ui:lived/watch': 'lived/watch',
  'ui:lived/waiting/friends': 'lived/friends',
} as const satisfies Record<string, string>;

/** By day: white headings have the rim of their band. */
export const daylight: Readonly<{ pictures: Record<string, string>; outlines: Record<number, number> }> = {
  pictures: Object.fromEntries(Object.entries(painted).map(([night, day]) => [night, `card-game:${day}`])),
  outlines: { [palette.woodDark]: morning.rim },
};

/** Code paints the live game's views with it that open in the card game. */
export const bundle = assetTable('card-game', 'json', { daylight });
