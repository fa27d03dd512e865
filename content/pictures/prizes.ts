/*
 * Composes large pictures of prizes: one main thing in the middle, smaller ones at its feet, and
 * rays, halo and stars around them. `prize` does the composing, while `big` and `staff` supply the
 * main thing from an emoji or a hero's weapon. The table of prizes is built when the module loads,
 * and its entries are then turned into one asset table each.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { AssetTable } from '../asset-table.ts';
import { staffs } from '../figures/heroes.ts';
import { darker, palette } from '../style.ts';
import { at, boxed, type Drawing, draw, gradient, pictures } from './draw/drawing.ts';
import { halo, rays } from './draw/glow.ts';
import { ellipse } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const WIDTH = 620;
const HEIGHT = 400;
const X = WIDTH / 2;

/**
 * `foot` is the lower edge, so that things of different sizes can stand on one floor. A key of
 * size 80 with foot 350 is centered at 310.
 */
type Small = readonly [thing: string, x: number, foot: number, size: number];

/** Prizes in front of a light that fades out on all sides, so that they fit on any panel. */
function prize(light: Color, thing: Drawing, ...others: Small[]): Drawing {
  // Position and size of the stars. They keep to the sides, clear of the main thing in the middle.
  const sparks = [
    [130, 90, 40],
    [496, 70, 48],
    [84, 214, 28],
    [548, 196, 32],
  ] as const;
  const floor = gradient([
    [0, 0xfff6d8],
    [1, light],
  ]);
  // The rays, 620 large, shrink to about 391 in height, which fits into 400 around y 196. The
  // darker ellipse lies 10 below the floor and shows as its edge, like a low pedestal. Small
  // things come last and stand in front of the main one.
  const svg =
    at(rays(light, 620, 16), X, 196, { alpha: 0.85, scale: 0.63, scaleX: 1 }) +
    at(halo(0xfff3c4, 380, 1), X, 194) +
    ellipse(X, 352, 214, 40, darker(light, 0.45)) +
    `${floor.defs}<ellipse cx="${X}" cy="342" rx="214" ry="38" fill="${floor.paint}"/>` +
    ellipse(X, 342, 168, 26, 0xffffff, 0.45) +
    sparks.map(([x, y, size]) => at(emoji('star', size, { rim: 1 }), x, y)).join('') +
    at(thing, X, 196) +
    others.map(([name, x, foot, size]) => at(emoji(name, size, { rim: 0.9 }), x, foot - size / 2)).join('');
  return draw(WIDTH, HEIGHT, svg, { density: 1 });
}

const big = (name: string, size = 250): Drawing => emoji(name, size, { rim: 0.7 });

/**
 * The type of `name` lets the compiler reject a staff that the heroes' figures don't have. Turn
 * and offsets fit a long staff into an area of 260 by 300.
 */
const staff = (name: keyof typeof staffs): Drawing =>
  boxed(staffs[name], 260, 300, { scale: 0.92, turn: 32, x: -100, y: -36 });

/**
 * The key becomes part of the picture's name: `firstPay/1` is registered as `prize/firstPay/1`.
 * The type accepts any text as a key, so the compiler won't notice a misspelled one.
 */
const PRIZES: Record<string, Drawing> = {
  /** For the first payment, by tier: its most valuable prize and two others. */
  'firstPay/1': prize(
    palette.gold,
    staff('4002_Star'),
    ['key', 172, 350, 80],
    ['wrapped-gift', 450, 354, 92],
  ),
  'firstPay/2': prize(0x7fd0ff, big('grinning-cat'), ['robot', 170, 354, 96], ['money-bag', 452, 354, 92]),
  'firstPay/3': prize(
    0xd79aff,
    big('woman-astronaut', 270),
    ['scroll', 168, 352, 84],
    ['rocket', 456, 352, 100],
  ),
  /** For the first seven days. */
  'sevenDay/1': prize(palette.gold, big('key', 220), ['coin', 182, 352, 76], ['coin', 438, 352, 76]),
  'sevenDay/2': prize(
    0x9de07a,
    big('package', 236),
    ['crossed-swords', 180, 352, 84],
    ['high-voltage', 444, 352, 84],
  ),
  'sevenDay/3': prize(0x7fd0ff, big('old-key', 224), ['gem-stone', 180, 350, 80], ['coin', 440, 352, 76]),
  'sevenDay/4': prize(
    0xffb27a,
    big('scroll', 232),
    ['magic-wand', 178, 350, 84],
    ['high-voltage', 446, 352, 84],
  ),
  'sevenDay/5': prize(
    0xff9ec0,
    big('admission-tickets', 236),
    ['teddy-bear', 176, 354, 92],
    ['coin', 440, 352, 76],
  ),
  'sevenDay/6': prize(
    0xd79aff,
    big('wrapped-gift', 240),
    ['crystal-ball', 178, 352, 84],
    ['high-voltage', 446, 352, 84],
  ),
  'sevenDay/7': prize(palette.gold, big('owl', 262), ['gem-stone', 176, 352, 86], ['trophy', 448, 354, 90]),
  /** For passing stages without damage to the wall. */
  perfect: prize(palette.gold, big('trophy', 250), ['glowing-star', 178, 352, 84], ['shield', 444, 352, 84]),
};

/** Each has a page of its own, as screens show one at a time. */
export const prizes: AssetTable[] = Object.entries(PRIZES).map(([name, drawing]) =>
  pictures('ui', { [`prize/${name}`]: drawing }),
);
