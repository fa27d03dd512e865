/*
 * Damages one row of the tables per case and expects the activity rules to report it. Each case
 * pairs the full text of a fault with a change that causes it. The text must be absent before the
 * change and present after it, which shows that the change is the cause.
 */
import { beforeEach, expect, test } from 'vitest';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { checkTables } from '../../../tools/content/table-check.ts';
import { tableRows } from '../rows.ts';
import type { Tables } from '../seed.ts';
import { activityRules } from './rules.ts';

let tables: Tables;
beforeEach(() => {
  tables = tableRows();
});

const faults = () =>
  checkTables(tables, activityRules).map(
    ({ table, row, column, what }) => `${table} ${row} ${column}: ${what}`,
  );

test.each<[string, () => void]>([
  [
    // Team 1001 counts battles in free mode and in mutation mode
    'TableTask 2011 comNum2: targets 30 and 3 share a counter',
    () => Object.assign(tables.TableTask[2011]!, { tarType: 3, comNum2: 5 }),
  ],
  [
    'TableActivitySevendDayAct 101001 tarNum: TableActivityActGift has no 1001',
    () => delete tables.TableActivityActGift[1001],
  ],
  [
    'TableActivitySevendDayAct 100613 comNum: battleInfoTable has no 1030',
    () => delete tables.battleInfoTable[1030],
  ],
  [
    'TableTask 2002 gotoID: is locked until level 10',
    () => {
      // Without a `gap` the rule assumes level 1, which is below the 10 that the screen needs.
      tables.TableTask[2002]!.gap = [];
    },
  ],
  [
    'TableActivitySevendDayAct 100951 gotoID: is locked until level 10',
    () => {
      tables.TableActivitySevendDayAct[100951]!.gotoID = FunctionType.FreeMode;
    },
  ],
  ['TableVipCZ 1001 id: is sold in 0 places', () => delete tables.TableVipYK[1]],
  [
    'TableVipCZ 5001 id: is sold in 2 places',
    () => {
      // This also leaves product 5002 without a seller; `toContain` tolerates such further faults.
      tables.TableActivityActGift[5002]!.costId = 5001;
    },
  ],
  [
    'TableActivityActGift 1003 zhekou: should be 500',
    () => {
      // The label is 100 times the price in rounded tenths of the goods' shop price, so 500 means
      // about half.
      tables.TableActivityActGift[1003]!.zhekou = '400';
    },
  ],
])('reports "%s"', (fault, change) => {
  expect(faults()).not.toContain(fault);
  change();
  expect(faults()).toContain(fault);
});
