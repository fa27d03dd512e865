/*
 * Checks how pop-ups and lists take their size at run time. Each test builds a view with the kit's
 * functions, passes it through `placeChildren` and `instantiate`, runs it as a scene, and reads
 * sizes only after awaiting `pass`, since layout follows a change with the next pass. The engine's
 * state is shared, so it is reset before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { instantiate } from '../../../src/engine/assets/instantiate.ts';
import { List } from '../../../src/engine/controls/list.ts';
import { runScene } from '../../../src/engine/node/scene.ts';
import { pass, resetEngine } from '../../../src/engine/testing.ts';
import '../../../src/ui/components.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { component } from './component.ts';
import { list } from './controls.ts';
import { popup } from './frames.ts';
import { node } from './node.ts';

beforeEach(() => resetEngine());

it('fits a pop-up without a height to its children, with the title at the upper edge', async () => {
  const cell = node('cell', { width: 100, height: 50 });
  const view = popup({ width: 600, title: '成长', gap: 10 }, [
    node('words', { width: 100, height: 40 }),
    list('rows', { width: 500, height: 50 }, cell),
  ]);
  const root = instantiate(placeChildren({ ...view, name: 'UIGrowth' }, () => ({ width: 76, height: 76 })));
  runScene(root);
  await pass(0);
  const content = root.getChild('content')!;
  const close = content.getChild('btnClose')!;
  // The height is 40 + 50 for the children, 10 for the gap and 2 * 56 for the padding; the held
  // title and button add nothing. The button is 76 high and reaches 14 over the edge, so its
  // centre lies 38 - 14 = 24 below it.
  expect([content.height, close.y]).toEqual([212, 212 / 2 - 24]);

  // The game makes the list higher: the panel follows.
  const rows = content.getChild('rows')!.getComponent(List)!;
  rows.node.height = 150;
  rows.numItems = 9;
  await pass(0.1);
  expect([content.height, close.y]).toEqual([312, 312 / 2 - 24]);
  expect(rows.content!.children.filter((each) => each.active)).toHaveLength(3);
});

it('ends a panel with the rows of its list, up to the height in the view, and keeps its upper edge', async () => {
  const size = { width: 500, height: 200, with: [component('HugRows')] };
  const rows = list('rows', size, node('cell', { width: 100, height: 50 }));
  const view = popup({ width: 600, top: 160, close: null }, [rows]);
  const root = instantiate(placeChildren({ ...view, name: 'UIGrowth' }, () => ({ width: 76, height: 76 })));
  runScene(root);
  const content = root.getChild('content')!;
  const items = content.getChild('rows')!.getComponent(List)!;
  // Nine rows would need 450, so the view's 200 caps them. Going back to three shows that the list
  // also shrinks.
  for (const [count, height] of [
    [1, 50],
    [9, 200],
    [3, 150],
  ] as const) {
    items.numItems = count;
    await pass(0);
    // The third value is the panel's upper edge, worked out from its anchor, and has to stay at
    // `top` for each height.
    expect([items.node.height, content.height, content.y + (1 - content.anchorY) * content.height]).toEqual([
      height,
      height + 112,
      160,
    ]);
    expect(items.content!.children.filter((each) => each.active)).toHaveLength(height / 50);
  }
});

// Eight chips need 8 * 92 + 7 * 12 = 820. The phone leaves only 750 - 2 * 14 = 722; the tablet has
// room for all.
it.each([
  ['phone', 750, 3, 300, 722],
  ['tablet', 1000, 4, 300, 820],
])('fills a %s with columns, and centres a short row', async (_, width, columns, short, long) => {
  const ware = node('ware', { width: 226, height: 300 });
  const chip = node('chip', { width: 92, height: 70 });
  const root = instantiate(
    placeChildren(
      node('UIShop', { width, height: 1334 }, [
        list(
          'wares',
          {
            width: 722,
            height: 600,
            columns: 3,
            spacingX: 10,
            hold: { left: 14, right: 14 },
            with: [component('FitColumns')],
          },
          ware,
        ),
        list(
          'chips',
          {
            width: 722,
            height: 70,
            spacingX: 12,
            horizontal: true,
            vertical: false,
            hold: { centerX: 0 },
            with: [component('HugWidth', { margin: 14 })],
          },
          chip,
        ),
      ]),
      () => ({ width: 76, height: 76 }),
    ),
  );
  runScene(root);
  const [wares, chips] = ['wares', 'chips'].map((name) => root.getChild(name)!.getComponent(List)!);
  wares!.numItems = 8;
  await pass(0);
  // Four wares need 4 * 226 + 3 * 10 = 934, which fits the tablet's 972 but not the phone's 722.
  expect(wares!.columns).toBe(columns);
  for (const [count, expected] of [
    [8, long],
    [3, short],
    [8, long],
  ] as const) {
    chips!.numItems = count;
    await pass(0.1);
    expect([chips!.node.width, chips!.node.x]).toEqual([expected, 0]);
    const visible = chips!.content!.children.filter((each) => each.active).length;
    // A chip and its gap take 104, and a partly visible chip counts: 722 / 104 gives 7.
    expect(visible).toBe(Math.min(count, Math.ceil(expected / 104)));
  }
});
