import { expect, test } from 'vitest';
import { tables as definitions } from '../../../src/config/tables/index.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { checkTables } from '../../../tools/content/table-check.ts';
import type { Tables } from '../seed.ts';
import { activityRules } from './rules.ts';

type Row = Record<string, unknown>;

/** What the rules find on a column, among rows that hold nothing else. */
function found(column: string, rows: Partial<Record<keyof typeof definitions, Row[]>>): string[] {
  const tables = Object.fromEntries(
    Object.keys(definitions).map((name) => {
      const given = rows[name as keyof typeof rows] ?? [];
      return [name, Object.fromEntries(given.map((row, i) => [row.id ?? i, { id: i, ...row }]))];
    }),
  );
  const all = checkTables(tables as unknown as Tables, activityRules);
  const cells = checkTables(tables as unknown as Tables, []);
  return all.slice(cells.length).flatMap((breach) => (breach.column === column ? breach.what : []));
}

test('two kinds of targets need two counters', () => {
  const level = { tarType: TaskTarget.Level, teamId: 5, comNum2: 0 };
  const days = { tarType: TaskTarget.Days, teamId: 5, comNum2: 0 };
  expect(found('comNum2', { TableTask: [level, level, { ...days, teamId: 6 }] })).toEqual([]);
  expect(found('comNum2', { TableTask: [level, days] })).toEqual(['targets 1 and 2 count as one']);
});

test('a gift task names its gift, a stage task its stage', () => {
  const gift = { tarType: TaskTarget.Gift, tarNum: 1001 };
  const stage = { tarType: TaskTarget.PassStage, tarNum: 0, comNum: 1010 };
  const TableActivitySevendDayAct = [gift, stage];
  expect(found('tarNum', { TableActivitySevendDayAct })).toEqual(['TableActivityActGift has no 1001']);
  expect(found('comNum', { TableActivitySevendDayAct })).toEqual(['battleInfoTable has no 1010']);
});

test('a product has one seller, a diamond pack none', () => {
  const TableVipCZ = [
    { id: 100, czType: 0 },
    { id: 1001, czType: 1 },
    { id: 2021, czType: 2 },
  ];
  const gift = { costType: 51, costId: 2021 };
  const TableVipYK = [{ czId: 1001 }];
  expect(found('id', { TableVipCZ, TableVipYK, TableActivityActGift: [gift] })).toEqual([]);
  expect(found('id', { TableVipCZ, TableVipYK, TableActivityActGift: [gift, gift] })).toEqual([
    'is sold in 2 places',
  ]);
  expect(found('id', { TableVipCZ, TableVipYK })).toEqual(['is sold in 0 places']);
});
