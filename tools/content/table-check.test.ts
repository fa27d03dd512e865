/*
 * Tries the check of single columns with one good and one bad value each. `breachOf` puts the
 * value into a row of otherwise nearly empty tables, runs the whole check and keeps the errors of
 * that one cell.
 */
import { expect, test } from 'vitest';
import type { Tables } from '../../content/tables/seed.ts';
import { tables as definitions } from '../../src/config/tables/index.ts';
import { checkTables } from './table-check.ts';

/** The error in a column's value, checked against tables with one item, one text and one skill. */
function breachOf(table: keyof typeof definitions, column: string, value: unknown): string[] {
  // Every defined table must be there, if only empty, because the check goes through all of them.
  const tables = Object.fromEntries(Object.keys(definitions).map((name) => [name, {}]));
  tables.TableItem = { 5: { id: 5 } };
  tables.TableLanager = { 6: { id: 6 } };
  tables.skillTable = { 10010: { id: 10010 } };
  // The spread keeps the rows from above, so a case about `TableItem` still has item 5.
  tables[table] = { ...tables[table], 1: { id: 1, [column]: value } };
  // The other columns of row 1 and the empty tables cause errors of their own, which the filter
  // drops. An asset exists here unless its name contains "missing".
  return checkTables(tables as unknown as Tables, [], (_kind, name) => !name.includes('missing'))
    .filter((breach) => breach.table === table && breach.row === 1 && breach.column === column)
    .map((breach) => breach.what);
}

test.each([
  ['TableWallIntensify', 'intensify_consume', [[3, 5, 1]], [[3, 7, 1]], 'TableItem has no 7'],
  ['TableWallIntensify', 'desc', 6, 7, 'TableLanager has no 7'],
  ['TableActivity', 'name', '6', 6, '6 is not a text'],
  ['TableHurtReward', 'award', ['3_5_1'], ['3_5'], '"3_5" has 2 parts in place of 3'],
  ['TableGangJXBox', 'freeCost', ['999_0_0'], ['15_0_0'], 'TableItem has no 0'],
  ['TableZhuanPan', 'pay', ['5_3_5_1'], ['5_3_8_1'], 'TableItem has no 8'],
  ['battleInfoTable', 'map', 'meadow', 'missing', 'no picture Textures/Chapter/BattleScene/missing'],
  ['battleInfoTable', 'firstPassAward', [], [3, 5], '[3,5] is not a list of 3'],
  ['battleAnimalTable', 'animals', undefined, '31', '"31" names no enemies'],
  ['skillSelectTable', 'toSkill', ['10010_damage_50_2'], ['10010_damge_50_2'], 'changes a column'],
  ['skillTable', 'otherSetting', 'isBomb:1_moveType:2', 'isBom:1', '"isBom" is no bullet setting'],
  ['TableGuide', 'operation', "Click&&NotFocus('BIZBag')", 'Click(', 'is not a condition'],
  ['TableItem', 'part', undefined, 3, 'may not set'],
] as const)('%s.%s', (table, column, good, bad, what) => {
  // Cases with `undefined` as their good value test only the bad one.
  if (good !== undefined) expect(breachOf(table, column, good)).toEqual([]);
  expect(breachOf(table, column, bad).join()).toContain(what);
});
