/*
 * Checks which rows a List renders, where it puts their cells and how many cells it makes. Before
 * each test, `build` puts a new list on the stage. Setting `numItems` or scrolling without a
 * duration draws at once, so expectations can follow directly, while timed scrolls need the clock
 * to run. Results are read from `rendered`, the log of render calls, and from `shown`, which works
 * from the positions of active cells.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { clock } from '../clock/clock.ts';
import { drag } from '../input/testing.ts';
import { Component } from '../node/component.ts';
import { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { clearStage, stage } from '../node/scene.ts';
import { List, ListItem } from './list.ts';

/** A list of 200 by 300 with cells of 100 by 50. */
let list: List;
/**
 * Row indices in the order of their render calls since `build`. Stays empty in tests that replace
 * the render event first.
 */
let rendered: number[];

function build(isSideways = false): void {
  const node = new Node('list');
  node.setSize(200, 300);
  const content = new Node('content');
  content.setSize(200, 300);
  node.addChild(content);
  const template = new Node('cell');
  template.setSize(100, 50);
  template.attach(new ListItem());
  content.addChild(template);
  list = node.addComponent(List);
  list.horizontal = isSideways;
  list.vertical = !isSideways;
  list.content = content;
  list.template = template;
  rendered = [];
  list.renderEvent = (_cell, index) => rendered.push(index);
  stage.addChild(node);
}

beforeEach(() => build());
afterEach(clearStage);

/** The visible rows from top to bottom, each with its distance from the top of the list. */
function shown(): [index: number, top: number][] {
  const cells = list.content!.children.filter((cell) => cell.active);
  const rows = cells.map((cell): [number, number] => {
    // The cell's top edge, taken through world space into the list's coordinates, which start at
    // its centre. The 150 below is half of the height 300, so the distances hold only for that
    // height.
    const top = list.node.toLocal(0, cell.toWorld(0, (1 - cell.anchorY) * cell.height).y).y;
    return [cell.getComponent(ListItem)!.index, 150 - top];
  });
  return rows.sort((a, b) => a[0] - b[0]);
}

it('fills the visible rows from the top, again whenever their number is set', () => {
  list.numItems = 100;
  expect(rendered).toEqual([0, 1, 2, 3, 4, 5]);
  expect(shown()).toEqual([0, 1, 2, 3, 4, 5].map((index) => [index, index * 50]));
  list.numItems = 100;
  expect(rendered).toHaveLength(12);
  list.numItems = 2;
  expect(shown()).toEqual([
    [0, 0],
    [1, 50],
  ]);
  list.numItems = 0;
  expect(shown()).toEqual([]);
});

it('scrolls through a thousand rows with few cells, and fills each row once', () => {
  list.numItems = 1000;
  // Steps of 30 are shorter than a row, so no row is skipped. An offset such as 30 shows parts of
  // seven rows, 0 to 6, hence the seven cells below.
  for (let y = 0; y < 49_700; y += 30) list.scrollToOffset(0, y);
  list.scrollToBottom();
  expect(shown()[0]).toEqual([994, 0]);
  expect(list.content!.children.length).toBe(7);
  expect(rendered).toEqual(Array.from({ length: 1000 }, (_, index) => index));
});

it('follows a finger', () => {
  list.numItems = 100;
  drag(list.node, 0, 75, 1);
  // At an offset of 75, row 0 is gone and row 1, which starts at 50, is cut by 25. The scroll then
  // goes on without the finger.
  expect(shown()[0]).toEqual([1, -25]);
  clock.run(0.2);
  expect(shown()[0]![0]).toBeGreaterThan(1);
});

it('scrolls to a row but not beyond the ends, and back if rows are removed', () => {
  list.numItems = 100;
  list.scrollTo(40);
  expect(shown()[0]).toEqual([40, 0]);
  list.scrollTo(99);
  // The largest offset is 100 * 50 - 300 = 4700, the start of row 94. With 10 rows it is 200, the
  // start of row 4.
  expect(shown()[0]).toEqual([94, 0]);
  list.scrollTo(-2);
  expect(shown()[0]).toEqual([0, 0]);
  list.scrollTo(40, 0.5);
  clock.run(0.6);
  expect(shown()[0]).toEqual([40, 0]);
  list.numItems = 10;
  expect(shown()[0]).toEqual([4, 0]);
});

it('shows the remaining rows if some are removed while it scrolls', () => {
  list.numItems = 100;
  list.scrollToBottom(0.3);
  clock.run(0.1);
  list.numItems = 2;
  clock.run(0.5);
  expect(shown()).toEqual([
    [0, 0],
    [1, 50],
  ]);
});

it('scrolls a head with its rows', () => {
  const head = new Node('head');
  head.setSize(200, 120);
  list.content!.parent!.addChild(head);
  list.head = head;
  const headTop = () => 150 - list.node.toLocal(0, head.toWorld(0, head.height / 2).y).y;
  list.numItems = 0;
  expect([headTop(), list.content!.height]).toEqual([0, 120]);
  list.numItems = 20;
  expect([headTop(), shown()[0], shown().length]).toEqual([0, [0, 120], 4]);
  list.scrollTo(3);
  expect([headTop(), shown()[0]]).toEqual([-270, [3, 0]]);
  // Row 0 starts at 120, below the head, but scrolling to it goes to offset 0 to keep the head in
  // view.
  list.scrollTo(0);
  expect(headTop()).toBe(0);
});

it('places cells side by side, centred', () => {
  list.columns = 2;
  list.spacingX = 10;
  list.spacingY = 20;
  list.numItems = 5;
  // Columns are 100 + 10 apart, so the centres lie 55 to each side. Lines start at 0, 70 and 140,
  // with cell centres 25 further down. The fifth cell stays in the left column.
  const places = list.content!.children.map((cell) => [cell.x, list.offsetY - cell.y]);
  expect(places).toEqual([
    [-55, 25],
    [55, 25],
    [-55, 95],
    [55, 95],
    [-55, 165],
  ]);
  expect(list.content!.height).toBe(190);
});

it('places cells from the left if it scrolls sideways', () => {
  build(true);
  list.numItems = 10;
  list.scrollTo(3);
  expect([rendered, list.content!.width]).toEqual([[0, 1, 3, 4], 1000]);
  const cells = list.content!.children;
  // The cell released last is reused first: the second cell takes row 3 and the first takes row 4,
  // so the one on the right is listed first.
  expect(cells.map((cell) => list.node.toLocal(cell.worldPosition.x, cell.worldPosition.y))).toEqual([
    { x: 50, y: 0 },
    { x: -50, y: 0 },
  ]);
});

describe('rows of different height', () => {
  // Heights repeat as 20, 60, 100, which makes 180 for three rows. Until a row is measured, the
  // template's 50 counts.
  const heightOf = (index: number) => 20 + (index % 3) * 40;

  beforeEach(() => {
    list.renderEvent = (cell, index) => {
      cell.height = heightOf(index);
    };
  });

  it('move the rows below them', () => {
    list.numItems = 100;
    expect(shown().slice(0, 4)).toEqual([
      [0, 0],
      [1, 20],
      [2, 80],
      [3, 180],
    ]);
  });

  it('show the last one completely at the bottom', () => {
    list.numItems = 99;
    list.scrollToBottom();
    expect(shown().at(-1)).toEqual([98, 200]);
  });

  it('keep visible rows in place when higher ones appear above them', () => {
    list.numItems = 99;
    list.scrollToBottom();
    for (let step = 0; step < 40; step++) {
      const before = new Map(shown());
      // Rows that enter above differ from the expected 50, and the list corrects its offset by the
      // difference. Each step must therefore start from the current `offsetY`, not from a value
      // computed in advance.
      list.scrollToOffset(0, list.offsetY - 15);
      const ways = shown().flatMap(([index, top]) => (before.has(index) ? [top - before.get(index)!] : []));
      expect(new Set(ways)).toEqual(new Set([15]));
    }
  });

  it('are at their exact positions once measured', () => {
    list.numItems = 100;
    list.calcCustomSize(100);
    list.numItems = 100;
    expect(list.content!.height).toBe(33 * 180 + 20);
    list.scrollToBottom();
    expect(shown().at(-1)).toEqual([99, 280]);
    list.scrollTo(7);
    expect(shown()[0]).toEqual([7, 0]);
  });
});

it('works before its first frame, and shows more rows in a taller window', () => {
  list.node.removeFromParent();
  list.node.active = false;
  list.numItems = 100;
  list.scrollTo(10);
  expect(shown()[0]).toEqual([10, 0]);
  list.node.active = true;
  stage.addChild(list.node);
  list.node.height = 500;
  clock.step(0.02);
  // Compares indices alone, since `shown` measures distances for a height of 300.
  expect(shown().map(([index]) => index)).toEqual([10, 11, 12, 13, 14, 15, 16, 17, 18, 19]);
});

it('calls a render method named in a view file', () => {
  class View extends Component {
    readonly calls: unknown[] = [];
    scrollerHandler1(cell: Node, index: number): void {
      this.calls.push([cell.name, index]);
    }
  }
  registerComponent('View', View);
  const view = list.node.addComponent(View);
  list.renderEvent = { target: list.node, component: 'View', method: 'scrollerHandler1' };
  list.numItems = 1;
  expect(view.calls).toEqual([['cell', 0]]);
});
