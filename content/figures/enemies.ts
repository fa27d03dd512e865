import type { Drawing } from '../pictures/draw/drawing.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { type CreatureLook, creature } from './kit/creature.ts';
import { type FigurePlan, figures } from './kit/figure.ts';

/** In the battle they are shown at about half this size, in the handbook whole. */
const SIZE = 200;

function body(name: string, size = SIZE): Drawing {
  return { ...emoji(name, size), density: 1.5 };
}

const enemy = (name: string, look?: CreatureLook, size?: number): FigurePlan =>
  creature(body(name, size), look);

export const enemies = figures('resources', {
  'Animal/2001_Zombie': enemy('man-zombie', { feet: 0x2b3f52 }),
  'Animal/2002_Wolf': enemy('wolf', { feet: 0x8d8d95 }),
  'Animal/2003_Boar': enemy('boar', { feet: 0x6d4a3a, weight: 1.2 }),
  'Animal/2004_sheep': enemy('ewe'),
  'Animal/2005_Bat': enemy('bat', { flies: 70 }),
  'Animal/2006_Ghost': enemy('ghost', { flies: 40 }),
  'Animal/2007_Frog': enemy('frog', { feet: 0x22b866 }),
  'Animal/2008_Goblin': enemy('goblin', { feet: 0xb01530 }),
  'Animal/2009_Lobster': enemy('lobster'),
  'Animal/2010_Spider': enemy('spider'),
  'Animal/2011_Fly': enemy('fly', { flies: 80 }),
  'Animal/2012_Pumpkin': enemy('jack-o-lantern', { feet: 0x4a8f2f }),
  'Animal/2013_Crab': enemy('crab'),
  'Animal/2014_Troll': enemy('troll', { feet: 0x5d7a3a, weight: 1.3 }),
  'Animal/2015_Ogre': enemy('ogre', { feet: 0x533566, weight: 1.2 }),
  'Animal/2016_Skull': enemy('skull', { feet: 0xd8d3e4 }),
  'Animal/2017_Gorilla': enemy('gorilla', { weight: 1.5 }, 280),
  'Animal/2018_TRex': enemy('t-rex', { weight: 1.5 }, 300),
  'Animal/2019_Dragon': enemy('dragon', { flies: 40, weight: 1.6 }, 320),
  'Animal/2020_StoneBoss': enemy('moai', { feet: 0x8f8f98, weight: 1.8 }, 320),
});
