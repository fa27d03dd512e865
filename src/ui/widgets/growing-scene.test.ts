/*
 * Checks how a screen shares the extra height of a tall phone between its scene and its list. With
 * few rows the hero and the list move down; with many rows the list keeps the room. `open` builds
 * a small view with a room, a hero and a list, and each case sets a number of rows and measures
 * the result. The screen's size outlives a test, so it is restored after each one.
 */
import { afterEach, expect, it } from 'vitest';
import { growingScene, STAGE } from '../../../content/views/common/rooms.ts';
import { COVER, list, node, SAFE, screen as view } from '../../../content/views/kit/index.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { List } from '../../engine/controls/list.ts';
import { Node } from '../../engine/node/node.ts';
import { runScene } from '../../engine/node/scene.ts';
import { screen } from '../../engine/platform/screen.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import '../components.ts';

const LIST = 900;
const ROW = 100;

function open(): Node {
  resetEngine();
  const size = { width: 700, height: 300, hold: { top: LIST, bottom: 100 } };
  const rows = list('list', size, node('row', { width: 700, height: ROW }));
  const hero = node('hero', { width: 2, height: 0, hold: { top: STAGE } });
  const data = view(
    [node('room', { ...COVER, anchorY: 1 }), node('content', SAFE, [hero, node('down', COVER, [rows])])],
    { with: [growingScene(['down/list'], ['hero', 'down'], ['hero'])] },
  );
  const scene = new Node('scene');
  scene.setSize(screen.width, screen.height);
  runScene(scene);
  const root = instantiate(placeChildren({ ...data, name: 'UIForge' }, () => ({ width: 1, height: 1 })));
  scene.addChild(root);
  return root;
}

afterEach(() => screen.resize({ width: 750, height: 1334 }));

// `moved`: how far the hero stands below its place on a short phone.
it.each([
  { phone: 'short', height: 1334, rows: 1, moved: 0 },
  { phone: 'tall', height: 1634, rows: 1, moved: 390 },
  { phone: 'tall', height: 1634, rows: 3, moved: 334 },
  { phone: 'tall', height: 1634, rows: 20, moved: 0 },
])('gives the scene what $rows rows leave on a $phone phone', async ({ height, rows, moved }) => {
  // Has to precede `open`, which takes the size of the scene from the screen.
  screen.resize({ width: 750, height });
  const root = open();
  const items = root.find('content/down/list')!.getComponent(List)!;
  const hero = root.find('content/hero')!;
  const room = root.find('room')!;
  // The count first goes through 20 and 2, so the layout must follow it both up and down, and may
  // not depend on earlier counts.
  for (const count of [20, 2, rows]) {
    items.numItems = count;
    await pass(0);
  }
  // The list loses what the scene gains. On the tall phone 1634 - 900 - 100 leaves 634: three rows
  // need 300, so the hero moves by 334. One row would free 534, but the move ends at 390 and the
  // list keeps 244.
  expect(items.node.height).toBeCloseTo(height - LIST - 100 - moved);
  // No more cells are active than fit: of 20 rows in a height of 634, seven are.
  expect(items.content!.children.filter(({ active }) => active)).toHaveLength(
    Math.min(rows, Math.ceil(items.node.height / ROW)),
  );
  // The hero still stands on the room's floor.
  expect(root.worldPosition.y + height / 2 - hero.worldPosition.y).toBeCloseTo(STAGE + moved);
  // The room's origin is its top edge, so this point lies `STAGE` below it, and has to move down
  // together with the hero.
  expect(room.toWorld(0, -STAGE).y).toBeCloseTo(hero.worldPosition.y);
});
