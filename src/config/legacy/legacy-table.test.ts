/*
 * Checks look-ups in tables made by `legacyTable`, before and after `fill`, with cells left out
 * and with two tables side by side.
 */
import { expect, test } from 'vitest';
import { legacyTable } from './legacy-table.ts';

test('an empty table finds nothing, a missing first key gives null and a missing last one nothing', () => {
  class Stages extends legacyTable(2, 'Stage Difficulty Boxes[] Name:text') {}
  expect(Stages.Get(1, 1)).toBeUndefined();
  expect(Stages.rows()).toEqual([]);
  Stages.fill([
    { Stage: 1, Difficulty: 2, Boxes: [7] },
    { Stage: 1, Difficulty: 3, Name: 'last' },
  ]);
  // The text '2' finds the row filed under the number 2, because object keys are strings.
  expect(Stages.Get(1, '2')).toEqual({ Stage: 1, Difficulty: 2, Boxes: [7], Name: '' });
  expect(Stages.Get(9, 2)).toBeNull();
  expect(Stages.Get(1, 9)).toBeUndefined();
  expect(Stages.rows().map((row) => row.Name)).toEqual(['', 'last']);
});

test('each table has rows of its own', () => {
  class One extends legacyTable(1, 'ID') {}
  class Other extends legacyTable(1, 'ID') {}
  One.fill([{ ID: 1 }]);
  // `fill` sets `data` on `One` alone.
  expect(Other.Get(1)).toBeUndefined();
});
