/*
 * Draws the two layers of the shop, a stall and a counter, once on import and exports them
 * together as pictures. Both share one width, so they line up when placed over each other.
 */
import { awning, block } from '../../pictures/draw/building.ts';
import { at, draw, folder, pictures } from '../../pictures/draw/drawing.ts';
import { ellipse, line, path } from '../../pictures/draw/shapes.ts';
import { emoji } from '../../pictures/draw/symbols.ts';
import { morning } from '../style.ts';

const { ink } = morning;
const WIDTH = 720;
const MIDDLE = WIDTH / 2;
const WOOD = 0xd9995b;
const WALL = 0xfbe3b8;

/**
 * Sets names in a row, with x as the middle of the first. A size of 46 and a foot of 124 put the
 * centres near 103, so the goods overlap the shelf at 122 slightly instead of floating.
 */
const on = (names: readonly string[], x: number, foot: number, size: number, gap: number) =>
  names.map((name, i) => at(emoji(name, size, { rim: 0.8 }), x + i * gap, foot - size * 0.46)).join('');

const board = (x: number, y: number, width: number) => block(x, y + 14, width, 14, WOOD);

/** The stall behind the counter. Its middle is free for the shopkeeper. */
function stall() {
  const posts = [34, WIDTH - 34].map((x) => block(x, 300, 26, 240, 0xb9733f)).join('');
  // Painted from back to front: wall, shelves, goods, then posts and awning over their edges.
  // Shelves centred on 140 and 580 leave 228 to 492 free.
  const svg =
    block(MIDDLE, 300, WIDTH - 70, 240, WALL) +
    [96, 190, 530, 624].map((x) => path(`M${x - 2} 70 h4 v228 h-4 Z`, 0xe9c48d, 0.6)).join('') +
    board(140, 122, 176) +
    board(140, 190, 176) +
    board(580, 122, 176) +
    board(580, 190, 176) +
    on(['baguette-bread', 'croissant', 'pretzel'], 84, 124, 46, 56) +
    on(['alarm-clock', 'honey-pot', 'jar'], 84, 192, 46, 56) +
    on(['teapot', 'glass-of-milk', 'teddy-bear'], 524, 124, 46, 56) +
    on(['package', 'light-bulb', 'basket'], 524, 192, 46, 56) +
    posts +
    awning(MIDDLE, 26, WIDTH - 20, [0xf2694d, 0xfffaf0]) +
    block(MIDDLE, 30, WIDTH - 8, 22, 0xc9503a, 10);
  return draw(WIDTH, 310, svg, { density: 1.3 });
}

/** The counter, with a pillow for the sleeping shopkeeper. The view writes his lines on its front. */
function counter() {
  // Two seams, 110 from either side, joined into one path.
  const planks = [110, 610].map((x) => `M${x} 76 V140`).join(' ');
  const svg =
    block(MIDDLE, 146, WIDTH - 24, 84, WOOD) +
    line(planks, 0xb9733f, 4, 0.7) +
    block(MIDDLE, 70, WIDTH - 2, 26, 0xf0b878, 8) +
    ellipse(MIDDLE, 46, 84, 13, ink) +
    ellipse(MIDDLE, 45, 79, 9, 0x8fd3ee) +
    at(emoji('bell', 50, { rim: 1 }), 470, 28);
  return draw(WIDTH, 152, svg, { density: 1.3 });
}

/** The stall of the shop. */
export const shop = pictures('card-game', folder('shop/', { stall: stall(), counter: counter() }));
