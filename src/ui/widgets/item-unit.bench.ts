import { equipOf, gemOf, runeOf } from '../../../content/tables/ids.ts';
import type { BenchRow } from '../../../tools/bench/row.ts';
import { clock } from '../../engine/clock/clock.ts';
import { List } from '../../engine/controls/list.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';
import { ShowItem } from '../toolbox/cells.ts';
import { at } from '../view/parts.ts';
import { rows } from '../view/rows.ts';
import { ItemUnit } from './item-unit.ts';

const ITEMS = Array.from({ length: 1000 }, (_, i) =>
  [equipOf, gemOf, runeOf][i % 3]!(1, 1 + (i % 5), 1 + (i % 7)),
);
const COLUMNS = 5;
const FRAMES = 600;
/** Milliseconds for a new row in each frame, as when a list is scrolled very fast: 3 % of a frame. */
const LIMIT = 0.5;

/** Measures how long it takes to create the cells of a bag, and to reuse them while scrolling. */
export default async function bench(): Promise<BenchRow[]> {
  const { log } = console;
  // Hides the messages of the game's start.
  console.log = () => {};
  await startGame();
  console.log = log;
  const made = await opening();
  const { milliseconds, cells } = await scrolling();
  return [
    {
      name: `${made.cells} new item cells`,
      value: `${made.milliseconds.toFixed(1)} ms`,
      pass: made.cells === 100,
    },
    {
      name: `a frame in which ${COLUMNS} item cells are used again`,
      value: `${milliseconds.toFixed(3)} ms (at most ${LIMIT})`,
      pass: milliseconds <= LIMIT && cells >= COLUMNS * FRAMES,
    },
  ];
}

interface Measured {
  milliseconds: number;
  /** Cells that were drawn in that time. */
  cells: number;
}

async function opening(): Promise<Measured> {
  const parent = new Node();
  stage.addChild(parent);
  const open = () => {
    for (const id of ITEMS.slice(0, 100)) ShowItem(parent, id, 3, () => {});
  };
  open();
  await pass(0.1);
  const { length } = parent.children;
  const before = performance.now();
  open();
  const milliseconds = performance.now() - before;
  const cells = parent.children.length - length;
  parent.destroy();
  await pass(0.1);
  return { milliseconds, cells };
}

async function scrolling(): Promise<Measured> {
  const node = new Node('list');
  node.setSize(700, 1000);
  const content = new Node('content');
  content.width = 700;
  node.addChild(content);
  const list = node.addComponent(List);
  const parent = new Node();
  Object.assign(list, { content, columns: COLUMNS, template: ShowItem(parent, ITEMS[0]!).node });
  stage.addChild(node);
  const goods = rows({ item: at('', ItemUnit) }).make(node, console.error);
  let cells = 0;
  goods.show(ITEMS, ({ item }, id, i) => {
    item.Show(id, i, () => {});
    cells++;
  });
  await pass(0.1);
  cells = 0;
  let spent = 0;
  for (let frame = 0; frame < FRAMES; frame++) {
    const before = performance.now();
    list.scrollToOffset(0, (frame % 190) * 112);
    clock.step(1 / 60);
    spent += performance.now() - before;
    // Lets promises continue, as a browser does between two frames.
    if (frame % 10 === 0) await pass(0);
  }
  return { milliseconds: spent / FRAMES, cells };
}
