import { expect, test } from 'vitest';
import { FormationCompoment } from './formation.ts';

test('rows and columns have a middle, and indices out of range use the nearest one', () => {
  const field = new FormationCompoment();
  const OURS = 1;
  const at = (place: number) => field.Search(OURS, place);
  const between = (a: number, b: number) => ({
    x: (at(a).x + at(b).x) / 2,
    y: (at(a).y + at(b).y) / 2,
  });
  const { x, y } = at(4);
  expect(field.SearchTwo(OURS, 0, 1)).toBe(at(3));
  expect([field.RowCenterPos(OURS, 4), field.RowCenterPos(OURS, 1)]).toEqual([between(1, 4), between(1, 4)]);
  expect(field.RowCenter(OURS, 9)).toEqual(between(2, 5));
  expect([field.ColumnCenterPos(OURS, 5), field.ColumnCenter(OURS, 7)]).toEqual([
    { x, y },
    { x, y },
  ]);
  const left = at(0).x;
  field.Mirror();
  expect([at(0).x, at(2).x]).toEqual([-left, left]);
});
