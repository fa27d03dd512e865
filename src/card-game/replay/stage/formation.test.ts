/*
 * Checks the lookup of places on a camp's board, with its clamping and mirroring, and the rule
 * that decides when fighters stand larger.
 */
import { expect, test } from 'vitest';
import { screen } from '../../../engine/platform/screen.ts';
import type { BattleReport, MemberRecord } from '../../rules/report.ts';
import { growthOf } from './figures.ts';
import { FormationCompoment } from './formation.ts';

test('rows and columns have a middle, and indices out of range use the nearest one', () => {
  const field = new FormationCompoment();
  const OURS = 1;
  const at = (place: number) => field.Search(OURS, place);
  const between = (a: number, b: number) => ({
    x: (at(a).x + at(b).x) / 2,
    y: (at(a).y + at(b).y) / 2,
  });
  // Takes only x and y, as an anchor also has `right`, which a computed middle lacks. Without
  // `ahead`, place 4 is exactly the middle of places 3 to 5.
  const { x, y } = at(4);
  expect(field.SearchTwo(OURS, 0, 1)).toBe(at(3));
  expect([field.RowCenterPos(OURS, 4), field.RowCenterPos(OURS, 1)]).toEqual([between(1, 4), between(1, 4)]);
  // Row 9 is clamped to 2, whose places are 2 and 2 + 3 = 5.
  expect(field.RowCenter(OURS, 9)).toEqual(between(2, 5));
  expect([field.ColumnCenterPos(OURS, 5), field.ColumnCenter(OURS, 7)]).toEqual([
    { x, y },
    { x, y },
  ]);
  const left = at(0).x;
  field.Mirror();
  expect([at(0).x, at(2).x]).toEqual([-left, left]);
});

test.each([
  ['three against two on a tall phone', 1624, 3, 2, true],
  ['four against two', 1624, 4, 2, false],
  ['two against four', 1624, 2, 4, false],
  ['three against two on a short phone', 1334, 3, 2, false],
])('few fighters stand larger on a tall phone: %s', (_case, height, ours, theirs, areLarge) => {
  // Must come first, as `growthOf` reads the screen's height when called. At 1624 with three
  // against two, the larger side is 3, so growth is 0.52 / 0.33, about 1.58.
  screen.resize({ width: 750, height });
  const side = (count: number) => Array.from({ length: count }, () => ({}) as MemberRecord);
  const report = { attack_members: side(ours), defense_members: side(theirs) } as BattleReport;
  expect(growthOf(report) > 1).toBe(areLarge);
  screen.resize({ width: 750, height: screen.designHeight });
});
