/*
 * Drives a draggable piece with simulated touches and checks what it reports and where it ends up.
 * Each test gets a fresh stage with three cells, a piece and an overlay. Both callbacks write to
 * `drops`, so one list shows their order as well as their arguments.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { touches } from '../../../engine/input/touches.ts';
import { Node } from '../../../engine/node/node.ts';
import { stage } from '../../../engine/node/scene.ts';
import { pass, resetEngine } from '../../../engine/testing.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { DragItem, DropItemContainer } from './drag.ts';

let piece: DragItem;
let overlay: Node;
let drops: string[];

function cell(x: number, width = 100): Node {
  const node = new Node('cell');
  node.setSize(width, 100);
  node.setPosition(x, 300);
  stage.addChild(node);
  return node;
}

/**
 * Three cells, of which the third covers half of the second. The piece lies in the first, slightly above its middle.
 */
beforeEach(() => {
  resetEngine();
  const cells = [cell(100), cell(300), cell(350)];
  const node = new Node('piece');
  node.setSize(60, 60);
  node.setPosition(0, 10);
  cells[0]!.addChild(node);
  overlay = new Node('overlay');
  stage.addChild(overlay);
  drops = [];
  // Needs the piece in its cell already: the constructor remembers parent and position for the way
  // back, and `Join` finds the cell through the parents.
  piece = DragItem.make(node);
  piece.Join(new DropItemContainer(cells), overlay);
  piece.OnDragBeginDrag = (from) => drops.push(`from ${from}`);
  piece.OnDragEnd = (from, to) => drops.push(`${from} to ${to}`);
});

function drag(toX: number, toY: number, end: 'end' | 'cancel' = 'end'): void {
  // The piece's centre: its cell at (100, 300) plus its own offset (0, 10). Grabbed there, it ends
  // exactly where the finger does.
  touches.start(1, 100, 310);
  touches.move(1, toX, toY);
  if (end === 'end') touches.end(1, toX, toY);
  else touches.cancel(1);
}

// The cells span x from 50 to 150, 250 to 350 and 300 to 400. So 340 lies in both the second and
// the third.
it.each([
  ['the middle of another cell', 300, 300, 2],
  ['its own cell', 110, 300, 1],
  ['the very edge of a cell', 250, 300, 2],
  ['where two overlap, in the first', 340, 300, 2],
  ['outside', 300, 500, 0],
])('reports a drop on %s', (_, x, y, target) => {
  drag(x, y);
  expect(drops).toEqual(['from 1', `1 to ${target}`]);
  expect(piece.node.parent).toBe(overlay);
  expect(piece.node.worldPosition).toEqual({ x, y });
});

it('ignores filtered cells, and treats a cancelled touch like a release', () => {
  // Filters count places from 0, reports count cells from 1. Place 1 is the second cell, so the
  // drop at 340 falls to the third.
  piece.AddFilter([1]);
  drag(340, 300, 'cancel');
  expect(drops).toEqual(['from 1', '1 to 3']);
});

it('stays in its cell while `canDrag` is false, but reports the touch', () => {
  piece.canDrag = false;
  // The piece doesn't follow the finger, so its own position still decides the target: cell 1.
  drag(300, 300);
  expect(drops).toEqual(['from 1', '1 to 1']);
});

it('can be tapped if it has a button', () => {
  const click = vi.fn();
  onClick(piece.node, click);
  touches.start(1, 100, 310);
  // About 4.5 away from the start, within the 12 that a piece with a button allows before a drag
  // begins.
  touches.end(1, 104, 312);
  expect([click.mock.calls.length, drops]).toEqual([1, []]);
  drag(300, 300);
  expect([click.mock.calls.length, drops]).toEqual([1, ['from 1', '1 to 2']]);
});

it('returns to its cell with an animation or at once', async () => {
  drag(300, 300);
  piece.MoveBack();
  await pass(0.1);
  const { x } = piece.node.worldPosition;
  expect(x > 110 && x < 290).toBe(true);
  piece.BackImmediately();
  // Longer than the whole way back, so a tween that was still running would show.
  await pass(0.3);
  expect(piece.node.worldPosition).toEqual({ x: 100, y: 310 });
  drag(300, 300);
  piece.MoveBack();
  await pass(0.3);
  expect(piece.node.worldPosition).toEqual({ x: 100, y: 310 });
});
