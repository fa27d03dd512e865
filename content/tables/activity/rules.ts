import { TaskGroup } from '../../../src/core/enums/task-group.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { goods, item } from '../ids.ts';
import type { Rule } from '../seed.ts';

/** The table that a target's `key` refers to. */
const KEYS: Partial<Record<TaskTarget, string>> = {
  [TaskTarget.Spend]: 'TableItem',
  [TaskTarget.Kill]: 'TablePet',
  [TaskTarget.Draw]: 'TableDrawCard.type',
  [TaskTarget.Buy]: 'TablePvpShop.shopType',
  [TaskTarget.Gift]: 'TableActivityActGift',
};

const TASKS = [
  { table: 'TableTask', team: 'teamId', key: 'comNum2' },
  { table: 'TableActivitySevendDayAct', team: 'taskIds', key: 'tarNum' },
] as const;

/** Keys refer to existing rows, and no two different targets share a counter: a team counts by key alone. */
const targets: Rule = (tables, at) => {
  for (const { table, team, key } of TASKS) {
    const counted = new Map<string, number>();
    for (const row of Object.values(tables[table]) as unknown as Record<string, number>[]) {
      const id = row.id!;
      const target = row.tarType!;
      const things = KEYS[target as TaskTarget];
      if (things) at(table, id, key).pointsAtRow(things, row[key]!);
      if (target === TaskTarget.PassStage)
        at(table, id, 'comNum').pointsAtRow('battleInfoTable', row.comNum!);

      const counter = `${row[team]} ${row[key]}`;
      const other = counted.get(counter) ?? target;
      if (other !== target) at(table, id, key).wrong(`targets ${other} and ${target} share a counter`);
      counted.set(counter, target);
    }
  }
};

/** Each product for money is sold in exactly one place, as a second one could promise other goods. */
const products: Rule = (tables, at) => {
  const sellers = new Map<number, number>();
  const sells = (product: number) => sellers.set(product, (sellers.get(product) ?? 0) + 1);
  for (const { costType, costId } of Object.values(tables.TableActivityActGift)) {
    if (costType === goods.money) sells(costId);
  }
  for (const { pay } of Object.values(tables.TableTqShop)) if (pay[0] === goods.money) sells(pay[1]);
  for (const { czId } of Object.values(tables.TableVipYK)) sells(czId);
  for (const { id, czType } of Object.values(tables.TableVipCZ)) {
    const count = sellers.get(id) ?? 0;
    // Diamond packs need no other place: they are in the shop itself
    if (count !== (czType === 0 ? 0 : 1)) at('TableVipCZ', id, 'id').wrong(`is sold in ${count} places`);
  }
};

/**
 * A task leads to a screen that is unlocked when the task is shown: at level 1 for tasks of the first day, at the
 * task's own level for daily tasks.
 */
const openPlaces: Rule = (tables, at) => {
  const check = (table: 'TableTask' | 'TableActivitySevendDayAct', id: number, level: number) => {
    const place = tables.TableFunOpen[tables[table][id]!.gotoID];
    if (place && place.openLv > level) at(table, id, 'gotoID').wrong(`is locked until level ${place.openLv}`);
  };
  for (const { id, sysType, gap } of Object.values(tables.TableTask)) {
    if (sysType === TaskGroup.Daily) check('TableTask', id, gap[0] ?? 1);
  }
  for (const { id, combineIds, daynum } of Object.values(tables.TableActivitySevendDayAct)) {
    const isOfWeekday = (tables.TableActivity[combineIds]?.opentime ?? 0) > 0;
    if (isOfWeekday || daynum === 1) check('TableActivitySevendDayAct', id, 1);
  }
};

/**
 * A gift's discount label (`zhekou`) agrees with what the same goods cost in the diamond shops. Gifts with goods that
 * these don't sell can't be compared.
 */
const discounts: Rule = (tables, at) => {
  const prices = new Map<number, number>();
  for (const { randItemId, randItemNum, buyId, buyNum } of Object.values(tables.TableShopPool)) {
    if (buyId !== item.diamonds) continue;
    const price = buyNum / randItemNum;
    prices.set(randItemId, Math.min(price, prices.get(randItemId) ?? price));
  }
  for (const { tarType, tarNum, award } of Object.values(tables.TableActivitySevendDayAct)) {
    if (tarType !== TaskTarget.Gift || award.some(([, id]) => !prices.has(id))) continue;
    const gift = tables.TableActivityActGift[tarNum];
    if (gift?.costId !== item.diamonds || gift.zhekou === '0') continue;
    const full = award.reduce((sum, [, id, count]) => sum + count * prices.get(id)!, 0);
    const tenths = Math.round((10 * Number(gift.costNum)) / full);
    if (Number(gift.zhekou) !== 100 * tenths)
      at('TableActivityActGift', gift.id, 'zhekou').wrong(`should be ${100 * tenths}`);
  }
};

export const activityRules: Rule[] = [targets, products, openPlaces, discounts];
