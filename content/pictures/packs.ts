/*
 * Composes the icons of shop products from emojis and treasure chests. An entry of the table gives
 * a strength of light and a list of pieces, and `pack` paints glow, ground shadow and pieces in
 * that order. Pieces cover those before them in the list, so their order decides what stands in
 * front.
 */
import { palette } from '../style.ts';
import { at, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { halo, rays } from './draw/glow.ts';
import { ellipse } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';
import { chest } from './home.ts';

const SIZE = 160;
const MIDDLE = SIZE / 2;

/**
 * `x` and `y` are where the piece is put on the square of 160. `size` is the wanted width for a
 * finished drawing.
 */
type Piece = readonly [thing: string | Drawing, x: number, y: number, size: number, turn?: number];

/** A pack of goods. Larger packs glow more. */
function pack(light: number, ...pieces: Piece[]): Drawing {
  // Light 0 has no glow, 1 a blue halo of strength 0.45, 2 a golden one of 0.6, and 3 a golden one
  // of 0.75 with rays behind it.
  const shine =
    (light > 2 ? at(rays(palette.gold, SIZE, 12), MIDDLE, MIDDLE, { alpha: 0.7 }) : '') +
    (light > 0
      ? at(halo(light > 1 ? palette.gold : 0x7fd0ff, SIZE, 0.3 + 0.15 * light), MIDDLE, MIDDLE)
      : '');
  // An emoji is made at the wanted size and keeps scale 1. A finished drawing is scaled by its
  // width: one 200 wide at size 124 gets 0.62.
  const things = pieces.map(([thing, x, y, size, turn = 0]) => {
    const drawing = typeof thing === 'string' ? emoji(thing, size, { rim: 1 }) : thing;
    return at(drawing, x, y, { turn, scale: typeof thing === 'string' ? 1 : size / thing.width });
  });
  return draw(SIZE, SIZE, shine + ellipse(MIDDLE, 142, 62, 10, palette.shade, 0.3) + things.join(''), {
    density: 1.5,
  });
}

/**
 * Two pieces outside, two higher up between them and one in front. For y 58 they lie at 62, 44 and
 * 64. Spread before a chest, the heap lies behind it, and after the chest in front of it.
 */
const heap = (thing: string, y: number): Piece[] => [
  [thing, 50, y + 4, 42, -20],
  [thing, 110, y + 4, 42, 20],
  [thing, 66, y - 14, 44, -8],
  [thing, 96, y - 14, 44, 10],
  [thing, 80, y + 6, 50],
];

/** Products for money, by their `icon` in the tables. Expensive ones look richer. */
export const packs = pictures(
  'resources',
  folder('Textures/ShopIcon/', {
    icon_6: pack(0, ['gem-stone', 80, 84, 106]),
    icon_30: pack(
      0,
      ['gem-stone', 48, 98, 74, -14],
      ['gem-stone', 112, 98, 74, 14],
      ['gem-stone', 80, 66, 82],
    ),
    icon_68: pack(1, ...heap('gem-stone', 58), ['basket', 80, 98, 112]),
    icon_128: pack(
      1,
      ['gem-stone', 28, 122, 40, -20],
      ...heap('gem-stone', 48),
      [chest(0xb06a3c, true), 84, 90, 124],
      ...heap('gem-stone', 72),
    ),
    icon_328: pack(
      2,
      [chest(0x4f8fd6, true), 80, 94, 136],
      ...heap('gem-stone', 66),
      ['gem-stone', 24, 124, 44, -24],
      ['gem-stone', 138, 124, 44, 24],
    ),
    icon_648: pack(
      3,
      [chest(0xb45ad6, true), 80, 96, 144],
      ...heap('gem-stone', 64),
      ['crown', 80, 30, 54],
      ['gem-stone', 22, 126, 48, -24],
      ['gem-stone', 138, 126, 48, 24],
    ),
    pic_gold_1: pack(0, ['coin', 80, 84, 104]),
    pic_gold_2: pack(1, ['money-bag', 80, 78, 118], ['coin', 34, 122, 44], ['coin', 126, 122, 44]),
    pic_gold_3: pack(
      2,
      [chest(0xb06a3c, true), 80, 94, 136],
      ...heap('coin', 66),
      ['coin', 24, 126, 42],
      ['coin', 136, 126, 42],
    ),
  }),
);
