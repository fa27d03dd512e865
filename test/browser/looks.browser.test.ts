/*
 * Opens the page of `looks.ts` once per renderer, and compares single pixels with expected
 * colours. Each entry names a grid cell and a distance from its centre, which together give a
 * point in the page. All points are read in one go, and the misses are gathered into one list, so
 * a failure shows everything that is wrong with a renderer.
 */
import { expect, test } from 'vitest';
import { open } from './page.ts';
import { colorsAt } from './pixels.ts';

/**
 * Must equal the background that `looks.ts` passes to `startBrowser`.
 */
const BACK = '405060';

/** An expected colour. `at`: distance from the centre of a cell in the page's grid. */
type Look = [what: string, column: number, row: number, at: [x: number, y: number], color: string];
/**
 * Offsets count downwards, as in CSS. The tinted colour is a product per channel: 3070e0 times
 * ff8080 gives 30, 70 * 80 / ff = 38 and e0 * 80 / ff = 70, so 303870.
 */
const looks: Look[] = [
  ['a picture', 0, 0, [0, 0], 'ffe070'],
  ['its edge', 0, 0, [0, -42], 'e08020'],
  ['a tinted one', 1, 0, [0, 8], '303870'],
  ['a grey one', 2, 0, [0, 8], '6a6a6a'],
  ['a turned one', 3, 0, [-15, 22], '3070e0'],
  ['a faded one', 5, 0, [0, 8], '3a5d92'],
  ['a bar up to its share', 0, 1, [15, 0], 'ffe070'],
  ['a bar beyond it', 0, 1, [25, 0], BACK],
  ['a column up to its share', 1, 1, [0, -15], 'ffe070'],
  ['a column beyond it', 1, 1, [0, -25], BACK],
  ['a round share', 2, 1, [-10, 10], 'ffe070'],
  ['beyond a round share', 2, 1, [-10, -10], BACK],
  ['a stretched panel', 3, 1, [0, 0], '205080'],
  ['its border, as wide as ever', 3, 1, [-51, 0], 'a0d0ff'],
  ['a plain box', 0, 2, [0, 0], '80ff80'],
  ['inside a box mask', 2, 2, [0, -28], '3070e0'],
  ['outside a box mask', 2, 2, [0, -32], BACK],
  ['inside a round mask', 3, 2, [0, -28], '3070e0'],
  ['outside a round mask', 3, 2, [-36, -26], BACK],
  ['the last child on top', 0, 4, [-12, 0], 'ffe070'],
  ['a child below its neighbours', 0, 4, [-4, -5], 'e08020'],
  ['a picture in a text', 1, 4, [0, 0], 'ffe070'],
  ['a part of a figure', 2, 4, [0, -30], 'ffe070'],
  ['the border of a panel that is hardly higher than its corners', 4, 4, [-51, 0], 'a0d0ff'],
  ['the upper edge of a low panel that has borders at its sides alone', 5, 4, [0, -13], 'e08020'],
  ['a part in another skin', 2, 4, [-30, 3], '3070e0'],
];
/** The canvas renderer can only darken colours. */
const withRed: Look[] = [...looks, ['a blue part of a red figure', 3, 4, [-30, 3], 'ac2d5a']];

/** Blended colours differ slightly between machines. */
function isNear(color: string, other: string): boolean {
  // Compares red, green and blue separately: 3a and 3e still match, 3a and 3f don't.
  return [0, 2, 4].every((at) => {
    const [a, b] = [color, other].map((text) => Number.parseInt(text.slice(at, at + 2), 16));
    return Math.abs(a! - b!) <= 4;
  });
}

test.each([
  ['webgl', withRed],
  ['canvas', looks],
])('everything is drawn correctly with %s', async (renderer, looks) => {
  const page = await open(`test/browser/looks.ts&renderer=${renderer}`);
  // These steps repeat the grid of `place` in `looks.ts`, and must change with it. Column 3 in row
  // 1 has its centre at 75 + 360 = 435 and 84 + 150 = 234.
  const points = looks.map(([, column, row, [x, y]]) => [75 + 120 * column + x, 84 + 150 * row + y] as const);
  const colors = await colorsAt(page, points);
  const wrong = looks.flatMap(([what, , , , color], i) =>
    isNear(color, colors[i]!) ? [] : [`${what}: ${colors[i]} instead of ${color}`],
  );
  expect(wrong).toEqual([]);
});
