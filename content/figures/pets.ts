import { at, type Drawing, draw } from '../pictures/draw/drawing.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { figures } from './kit/figure.ts';
import { pet, PET_SIZE as SIZE } from './kit/pet.ts';

/** A drawing with others on top: name, position and size. */
function joined(main: string, ...others: [string, number, number, number][]): Drawing {
  const on = others.map(([name, x, y, size]) => at(emoji(name, size), x, y));
  return draw(SIZE, SIZE, emoji(main, SIZE).svg + on.join(''));
}

/** The partner with whom everyone begins: new players needn't wait for the pictures of all others. */
export const firstPet = figures('resources', {
  'Pet/2101_Robot': pet(emoji('robot', SIZE), { feet: 0x8f8a9e }),
});

export const pets = figures('resources', {
  'Pet/2102_Lucky': pet(joined('grinning-cat', ['coin', 170, 270, 104]), { feet: 0xd9a441 }),
  'Pet/2103_Archer': pet(joined('robot', ['bow-and-arrow', 190, 262, 170]), { feet: 0x7d4533 }),
  'Pet/1001_Ninja': pet(emoji('ninja', SIZE), { feet: 0x321b41 }),
  'Pet/1002_Panda': pet(emoji('panda', SIZE), { feet: 0x3d3a4a }),
  'Pet/1003_Phoenix': pet(emoji('phoenix-bird', SIZE), { flies: 50 }),
  'Pet/1004_Owl': pet(emoji('owl', SIZE), { flies: 30 }),
  'Pet/1005_Mushroom': pet(emoji('mushroom', SIZE), { feet: 0xf3ad61 }),
});
