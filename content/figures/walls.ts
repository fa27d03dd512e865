/*
 * Draws the walls of the battle in three states of damage and turns each wall into assets. A piece
 * function draws 250 by 108 pixels for a given damage, `looksOf` calls it once for each state and
 * adds signs, and `wall` stores the drawings together with a view that repeats them sideways.
 * Because a piece is tiled, whatever crosses its left edge has to match what crosses the right
 * one.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { type AssetTable, mixedAssetTable } from '../asset-table.ts';
import { at, type Drawing, draw, gradient, pictures, plain } from '../pictures/draw/drawing.ts';
import { box, circle, line, path } from '../pictures/draw/shapes.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { darker, lighter, palette } from '../style.ts';
import { node, sprite, views } from '../views/kit/node.ts';

const { ink } = palette;

/** Size of one piece of the wall. The pieces join without a gap. */
const WIDTH = 250;
const HEIGHT = 108;
/** Wide enough for any window. */
const LENGTH = 12 * WIDTH;

/** Parts of the wall's figure, by damage. The battle's code shows one of them. */
const LOOKS = ['intact', 'broken', 'damaged'] as const;

/** Draws a piece of the wall; `damage` is 0, 1 or 2. */
type Piece = (damage: number) => string;

/**
 * Reaches 2 pixels past both sides, so that no thin gap shows where two pieces meet.
 */
const shade = `<rect x="-2" y="${HEIGHT - 12}" width="${WIDTH + 4}" height="12" fill="#120c22" opacity="0.35"/>`;

/**
 * All steps are relative and scale with `size`, so the main line ends 1.1 sizes below its start: a
 * crack at 52, 40 of size 40 ends at y = 84.
 */
const crack = (x: number, y: number, size: number) =>
  line(
    `M${x} ${y} l${size * 0.3} ${size * 0.35} l${-size * 0.22} ${size * 0.3} l${size * 0.4} ${size * 0.45}`,
    ink,
    5,
  ) + line(`M${x + size * 0.1} ${y + size * 0.65} l${-size * 0.35} ${size * 0.25}`, ink, 3.5);

const fence: Piece = (damage) => {
  const wood = 0xb9763f;
  const planks = [0, 1, 2, 3, 4].map((i) => {
    // Damage 1 breaks the second plank, and damage 2 the fourth as well, so a broken plank stays
    // broken as the damage grows.
    const isBroken = damage > 0 && (i === 1 || (damage > 1 && i === 3));
    const x = i * 50;
    const top = isBroken ? 46 : 4 + (i % 2) * 4;
    const color = i % 2 ? wood : lighter(wood, 0.12);
    // The steps of either tip must add up to 46 sideways, as 11 + 9 + 8 + 9 + 9 do. The outline
    // then goes straight down and back to x + 2, which leaves a gap of 4 before the next plank.
    const tip = isBroken
      ? `l11 -14 l9 12 l8 -16 l9 14 l9 -8`
      : `l23 -${top > 4 ? 8 : 4} l23 ${top > 4 ? 8 : 4}`;
    const shape = `M${x + 2} ${top + 12} ${tip} V${HEIGHT - 6} H${x + 2} Z`;
    const grain = line(
      `M${x + 14} ${top + 30} v34 M${x + 32} ${top + 44} v30`,
      darker(color, 0.25),
      2.5,
      0.6,
    );
    return line(shape, ink, 7) + path(shape, color) + (isBroken ? '' : grain);
  });
  const bar = (y: number) =>
    `<rect x="-4" y="${y}" width="${WIDTH + 8}" height="15" fill="#3b2438"/><rect x="-4" y="${y + 3}" width="${WIDTH + 8}" height="9" fill="#8a5230"/>` +
    [25, 75, 125, 175, 225].map((x) => circle(x, y + 7.5, 3.4, 0xe9e2d6)).join('');
  // The upper bar lies behind the planks and shows above the broken ones; the lower bar lies in
  // front.
  return bar(34) + planks.join('') + bar(72);
};

/** Two rows of blocks with a coping on top. */
function blocks(colors: readonly [Color, Color], coping: Color, icing: boolean): Piece {
  return (damage) => {
    // Four blocks of 62.5 fill the width of 250, and the upper row is shifted by half a block. The
    // block that sticks out on the right at 218.75 continues on the next piece as the one at
    // -31.25, in the same colour.
    const rows = [0, 1].map((row) =>
      [-1, 0, 1, 2, 3].map((i) => {
        const x = i * 62.5 + (row ? 0 : 31.25);
        // Adding 4 keeps the index from going negative: i = -1 in row 0 gives 3 % 2 = 1, whereas
        // -1 % 2 is -1 in JavaScript and would find no colour.
        const color = colors[(i + row + 4) % 2]!;
        const shape = { x: x + 2, y: 32 + row * 36, width: 58.5, height: 33, radius: icing ? 12 : 5 };
        const fill = gradient([
          [0, lighter(color, 0.3)],
          [1, darker(color, 0.12)],
        ]);
        return box(shape, plain(ink), -2) + box(shape, fill, 1);
      }),
    );
    const top = icing
      ? `M-4 8 H254 V34 C246 52 232 52 226 38 C218 58 200 56 194 38 C186 50 172 50 166 38 C158 60 138 58 130 38 C122 50 108 50 102 38 C94 58 74 56 68 38 C60 50 46 50 40 38 C32 56 12 54 -4 34 Z`
      : `M-4 10 H254 V34 H-4 Z`;
    const cap = line(top, ink, 6) + path(top, coping) + line('M-2 16 H252', lighter(coping, 0.6), 5, 0.7);
    // Cracks add up: damage 2 keeps those of damage 1, so the wall never seems to heal.
    const cracks = [
      ...(damage > 0 ? [crack(52, 40, 40), crack(182, 30, 46)] : []),
      ...(damage > 1
        ? [crack(110, 24, 62), crack(222, 52, 38), path('M80 8 l18 26 l16 -12 l14 16 l10 -30 Z', ink)]
        : []),
    ];
    return rows.flat().join('') + cap + cracks.join('');
  };
}

type Thing = readonly [name: string, x: number, y: number, size: number];

/**
 * The index in LOOKS is the damage, so 'broken' is 1 and 'damaged' is the worst, 2. Signs such as
 * wheels are left out at 2.
 */
function looksOf(piece: Piece, ...things: readonly Thing[]): readonly Drawing[] {
  const on = things.map(([thing, x, y, size]) => at(emoji(thing, size), x, y)).join('');
  return LOOKS.map((_, damage) => draw(WIDTH, HEIGHT, shade + piece(damage) + (damage < 2 ? on : '')));
}

/** Drawings of each wall, from intact to badly damaged. */
export const wallLooks = {
  '1901_Fence': looksOf(fence),
  '1902_Windmill': looksOf(
    blocks([0xf2d9a8, 0xe3bd82], 0xd9593f, false),
    ['wheel', 62, 64, 78],
    ['tulip', 188, 66, 50],
  ),
  '1903_Iron': looksOf(
    blocks([0x8d97ad, 0x737d96], 0x5c6680, false),
    ['gear', 62, 66, 52],
    ['gear', 188, 62, 58],
  ),
};

/**
 * `drawings` needs one entry for each of LOOKS, in the same order. The view holds all the looks at
 * the same place, and their sprites refer to the pictures by the path built here, so both have to
 * use the same folder.
 */
function wall(name: string, drawings: readonly Drawing[]): AssetTable {
  const folder = `Wall/${name}/`;
  const parts = LOOKS.map((look, i) => [folder + look, drawings[i]!] as const);
  const shown = LOOKS.map((look) =>
    sprite(`enclosure-${look}`, `resources:${folder}${look}`, {
      mode: 'tiled',
      width: LENGTH,
      height: HEIGHT,
      // The height at which the battle lets the wall rest after a hit
      y: 230,
    }),
  );
  const view = views('resources', { [`Wall/${name}`]: node('', {}, shown) });
  return mixedAssetTable('resources', [
    ...pictures('resources', Object.fromEntries(parts)).sources,
    ...view.sources,
  ]);
}

/**
 * The keys of `wallLooks` become asset paths, such as `Wall/1901_Fence/intact`; renaming a key
 * moves the assets.
 */
export const walls = Object.entries(wallLooks).map(([name, drawings]) => wall(name, drawings));
