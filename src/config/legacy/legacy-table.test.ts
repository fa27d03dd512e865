import { expect, test } from 'vitest';
import { legacyTable } from './legacy-table.ts';

test('an empty table finds nothing, a missing first key gives null and a missing last one nothing', () => {
  const stages = legacyTable('StageConfig', 2, ['Stage', 'Difficulty']);
  expect(stages.Get(1, 1)).toBeUndefined();
  const row = new stages();
  stages.data = { 1: { 2: row } };
  expect(stages.Get(1, '2')).toBe(row);
  expect(stages.Get(9, 2)).toBeNull();
  expect(stages.Get(1, 9)).toBeUndefined();
});
