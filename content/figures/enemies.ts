import type { Color } from '../../src/engine/look/color.ts';
import { boxed } from '../pictures/draw/drawing.ts';
import { emoji, recoloured } from '../pictures/draw/symbols.ts';
import { progressBar } from '../views/kit/controls.ts';
import { node, sprite } from '../views/kit/node.ts';
import { label } from '../views/kit/text.ts';
import type { ViewNode } from '../views/kit/view-node.ts';
import { type CreatureLook, creature } from './kit/creature.ts';
import { type FigurePlan, figures, figureView, footBox } from './kit/figure.ts';

/** The battle shows enemies at about half this size, the handbook at full size. */
const SIZE = 200;

interface EnemyLook extends CreatureLook {
  size?: number;
  /** Another colour, for animals that also exist as the player's partners. */
  color?: Color;
  /** The picture is a view from above with the head at the top. It is turned so that the enemy comes head first. */
  isFromAbove?: boolean;
  more?: ViewNode[];
}

/**
 * The battle's code uses the first child as the hit area and the second as the target mark, and removes those that a
 * kind doesn't need.
 */
function enemy(name: string, look: EnemyLook = {}): FigurePlan {
  const { size = SIZE, more = [], flies = 0, color, isFromAbove } = look;
  const drawing = boxed(emoji(name, size), size, size, { turn: isFromAbove ? 180 : 0 });
  const plan = creature(
    { ...(color === undefined ? drawing : recoloured(drawing, color)), density: 1.5 },
    look,
  );
  const middle = flies + size * 0.52;
  const view = (figure: string): ViewNode => ({
    ...figureView(figure, '', '', [
      node('SpriteSplash', { y: middle, width: size * 0.72, height: size * 0.8 }),
      sprite('spriteFrame', 'common:icon/target', { y: plan.height + 30, active: false }),
      node('attackPosition', { y: middle - size * 0.2 }),
      progressBar('bloodBar', { y: plan.height + 24, width: 200, height: 26, color: 'red', progress: 1 }),
      ...more,
    ]),
    ...footBox(plan),
  });
  return { ...plan, view };
}

/** Those of the first stage. In a table of their own, so that new players needn't wait for the pictures of all others. */
export const firstEnemies = figures('resources', {
  'Animal/2001_Zombie': enemy('man-zombie', { feet: 0x2b3f52 }),
  'Animal/2004_sheep': enemy('ewe'),
});

export const enemies = figures('resources', {
  'Animal/2002_Wolf': enemy('wolf', { feet: 0x8d8d95 }),
  'Animal/2003_Boar': enemy('boar', { feet: 0x6d4a3a, weight: 1.2 }),
  'Animal/2005_Bat': enemy('bat', { flies: 70 }),
  'Animal/2006_Ghost': enemy('ghost', { flies: 40 }),
  'Animal/2007_Frog': enemy('frog', { feet: 0x22b866 }),
  'Animal/2008_Goblin': enemy('goblin', { feet: 0xb01530 }),
  'Animal/2009_Lobster': enemy('lobster', { isFromAbove: true }),
  'Animal/2010_Spider': enemy('spider', { isFromAbove: true }),
  'Animal/2011_Fly': enemy('fly', { flies: 80, isFromAbove: true }),
  'Animal/2012_Pumpkin': enemy('jack-o-lantern', { feet: 0x4a8f2f }),
  'Animal/2013_Crab': enemy('crab', { isFromAbove: true }),
  'Animal/2014_Troll': enemy('troll', { feet: 0x5d7a3a, weight: 1.3 }),
  'Animal/2015_Ogre': enemy('ogre', { feet: 0x533566, weight: 1.2 }),
  'Animal/2016_Skull': enemy('skull', { feet: 0xd8d3e4 }),
  'Animal/2017_Gorilla': enemy('gorilla', { weight: 1.5, size: 280 }),
  'Animal/2018_TRex': enemy('t-rex', { weight: 1.5, size: 300 }),
  'Animal/2019_Dragon': enemy('dragon', { flies: 40, weight: 1.6, size: 320 }),
  'Animal/2020_StoneBoss': enemy('moai', { feet: 0x8f8f98, weight: 1.8, size: 320 }),
  'Animal/2021_Robot': enemy('robot', { color: 0x8c1d26, feet: 0x5d1a22, weight: 1.5, size: 300 }),
  /** Contains a skill card. The number is the hits that it still takes. */
  'Animal/2050_Bottle': enemy('jar', {
    more: [
      sprite('skillIcon', null, { y: 90, width: 84, height: 84 }),
      label('leftCounts', '', { look: 'title', y: 24 }),
    ],
  }),
});
