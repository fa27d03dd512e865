/*
 * Checks `HudWorkerQueue` with two places, of which only the first has several labels.
 */
import { expect, test } from 'vitest';
import { HudWorkerQueue } from './label-stack.ts';

test('labels of one fighter are stacked, and a free spot is used again', () => {
  const queue = new HudWorkerQueue();
  const place = {};
  const [first, second] = [queue.Record(place, 40), queue.Record(place, 80)];
  expect([first.from, second.from, queue.Record(place, 40).from, queue.Record({}, 40).from]).toEqual([
    0, 40, 120, 0,
  ]);
  queue.Cancel(place, first);
  // The freed gap from 0 to 40 is too small for 80, which goes on top at 160.
  expect([queue.Record(place, 80).from, queue.Record(place, 40).from]).toEqual([160, 0]);
});
