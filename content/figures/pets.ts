import { at, type Drawing, draw } from '../pictures/draw/drawing.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { node } from '../views/kit/node.ts';
import { type CreatureLook, creature } from './kit/creature.ts';
import { type FigurePlan, figures, figureView, standing } from './kit/figure.ts';
import { lunge, squash, together } from './kit/moves.ts';

/** In the battle they are shown at about a third of this size. */
const SIZE = 340;

/** It stands below its enemies: it shoots up and is pushed back. */
const kick = together(lunge(0, SIZE * 0.14), squash(0.1));

/** What fights beside the character. Code finds where its shots leave it, and its middle. */
function pet(drawing: Drawing, look: CreatureLook): FigurePlan {
  const plan = creature({ ...drawing, density: 1.25 }, look);
  const { idle, walk } = plan.animations;
  return {
    ...plan,
    animations: { idle: idle!, walk: walk!, atk1: { seconds: 0.45, moves: { body: kick } } },
    view: (figure) => ({
      ...figureView(figure, '', '', [
        node('attackPosition', { x: 0, y: plan.height * 0.9 }),
        node('cenerPoint', { x: 0, y: plan.height / 2 }),
      ]),
      ...standing(plan),
    }),
  };
}

/** One picture with others on it: name, place and size. */
function joined(main: string, ...others: [string, number, number, number][]): Drawing {
  const on = others.map(([name, x, y, size]) => at(emoji(name, size), x, y));
  return draw(SIZE, SIZE, emoji(main, SIZE).svg + on.join(''));
}

export const pets = figures('resources', {
  'Pet/2101_Robot': pet(emoji('robot', SIZE), { feet: 0x8f8a9e }),
  'Pet/2102_Lucky': pet(joined('grinning-cat', ['coin', 170, 270, 104]), { feet: 0xd9a441 }),
  'Pet/2103_Archer': pet(joined('robot', ['bow-and-arrow', 190, 262, 170]), { feet: 0x7d4533 }),
  'Pet/1001_Ninja': pet(emoji('ninja', SIZE), { feet: 0x321b41 }),
  'Pet/1002_Panda': pet(emoji('panda', SIZE), { feet: 0x3d3a4a }),
  'Pet/1003_Phoenix': pet(emoji('phoenix-bird', SIZE), { flies: 50 }),
  'Pet/1004_Owl': pet(emoji('owl', SIZE), { flies: 30 }),
  'Pet/1005_Mushroom': pet(emoji('mushroom', SIZE), { feet: 0xf3ad61 }),
  'Pet/1006_Fox': pet(emoji('fox', SIZE), { feet: 0x5b3222 }),
});
