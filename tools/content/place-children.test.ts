/*
 * Checks the arithmetic of `placeChildren` on small views whose positions can be worked out by
 * hand. The table of cases compares only the children's `x` and `y`, which `places` picks from the
 * result, while the last test looks at the sizes that pictures and texts get and at the row's own
 * width.
 */
import { expect, it } from 'vitest';
import { column, grid, label, node, row, sprite } from '../../content/views/kit/index.ts';
import type { ViewNode } from '../../content/views/kit/view-node.ts';
import { placeChildren } from './place-children.ts';

const sizeOf = (address: string) => (address === 'common:gem' ? { width: 60, height: 40 } : undefined);

function places(view: ViewNode): [number | undefined, number | undefined][] {
  return placeChildren(view, sizeOf).children!.map(({ x, y }) => [x, y]);
}

const box = (width: number, height: number, more = {}) => node('', { width, height, ...more });

// In the second case, padding leaves 260 by 160 of the box. The first child's centre is at -130 +
// 50 = -80 and 80 - 25 = 55, and the next line begins 50 + 10 lower, at 20.
it.each([
  [
    'side by side, in the middle',
    row('', { gap: 10 }, [box(100, 50), box(60, 20)]),
    [
      [-35, 0],
      [55, 0],
    ],
  ],
  [
    'below each other, from the upper left corner',
    column('', { width: 300, height: 200, gap: 10, across: 'left', down: 'top', padding: 20 }, [
      box(100, 50),
      box(60, 20),
    ]),
    [
      [-80, 55],
      [-100, 10],
    ],
  ],
  [
    'in lines that all begin at one edge',
    grid('', { columns: 2 }, [box(40, 40), box(40, 40), box(40, 40)]),
    [
      [-20, 20],
      [20, 20],
      [-20, -20],
    ],
  ],
  [
    'from their own anchors and that of the parent',
    row('', { width: 200, height: 100, anchorX: 0, anchorY: 1 }, [box(100, 40, { anchorX: 0, anchorY: 0 })]),
    [[50, -70]],
  ],
  [
    'by their size on the screen',
    row('', {}, [box(100, 10, { scaleX: 0.5 }), box(50, 10)]),
    [
      [-25, 0],
      [25, 0],
    ],
  ],
  [
    'except those that say their place or are held at an edge',
    row('', { width: 400, height: 10 }, [
      box(100, 10),
      box(50, 10, { x: 7 }),
      box(50, 10, { hold: { top: 0 } }),
    ]),
    [
      [0, 0],
      [7, undefined],
      [undefined, undefined],
    ],
  ],
])('places children %s', (_, view, expected) => {
  expect(places(view)).toEqual(expected);
});

it('knows how large pictures and texts are', () => {
  // Neither child states a width. The row becomes 60 + 10 + 60 = 130 wide.
  const view = row('', { gap: 10 }, [sprite('', 'common:gem'), label('', '冰霜', { fontSize: 30 })]);
  const { width, children } = placeChildren(view, sizeOf);
  expect(children!.map((child) => child.width)).toEqual([60, 60]);
  expect(width).toBe(130);
});
