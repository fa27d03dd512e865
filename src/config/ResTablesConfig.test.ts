/*
 * Drives the one shared `ResTablesConfig` instance through stubs put on `configHost`: `load` swaps
 * in a `loadDir` that serves rows from memory, loads them and hands back the same instance. Tests
 * that ask the instance for rows therefore load their own tables first. The bag and the
 * strengthened levels are module-wide objects that the stubs read on each call, so a test can
 * change them between two questions.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { configHost } from './host.ts';
import { ResTablesConfig } from './res-tables-config.ts';
import './res-tables-config-uncalled.ts';
import { toColumns, toRows } from './table-columns.ts';

type Rows = Record<number, Record<string, unknown>>;

/** Loads tables with only the columns that the test needs. */
async function load(tables: Record<string, Rows>) {
  configHost.loadDir = async () =>
    Object.entries(tables).map(([name, rows]) => ({ name, json: { [name]: rows } }));
  await ResTablesConfig.Ins.load();
  return ResTablesConfig.Ins;
}

const bag: Record<number, number> = {};
const strengthened: Record<number, number> = {};

beforeEach(() => {
  for (const id of Object.keys(bag)) delete bag[Number(id)];
  for (const part of Object.keys(strengthened)) delete strengthened[Number(part)];
  configHost.itemCount = (id) => bag[id] ?? 0;
  // Null means that the part was not strengthened yet; the tests below count it as level 0.
  configHost.equipStren = (part) => strengthened[part] ?? null;
});

describe('tables', () => {
  test('are found by name; rows by number or text, in ascending order of id', async () => {
    // These ids tell numeric order from text order, which would put 100 first.
    const config = await load({ TableItem: { 30: { id: 30 }, 4: { id: 4 }, 100: { id: 100 } } });
    const items = config.getTableByName('TableItem');
    expect(items[30]).toBe(items['30']);
    expect(Object.values(items).map((row) => row.id)).toEqual([4, 30, 100]);
    expect(() => config.getTableVipInfo()).toThrow('TableVipInfo');
  });

  test('may come in two files, each with some rows', async () => {
    const part = (id: number) => ({ name: 'TableLanager', json: { TableLanager: { [id]: { id, tp: '' } } } });
    configHost.loadDir = async () => [part(1), part(2)];
    await ResTablesConfig.Ins.load();
    // Both files carry the same table name, so the second has to add to the first; replacing it
    // would leave only row 2.
    expect(Object.keys(ResTablesConfig.Ins.getTableByName('TableLanager'))).toEqual(['1', '2']);
  });

  test('have the same rows after they were stored by columns', () => {
    const rows = { 3: { id: 3, name: 'a', price: 0 }, 12: { id: 12, price: [1, null] } };
    // Row 12 has no name, and the strict comparison would fail if the name came back as a key with
    // undefined.
    expect(toRows(JSON.parse(JSON.stringify(toColumns(rows))))).toStrictEqual(rows);
    expect(toRows(toColumns({}))).toEqual({});
  });

  test('stay when a later load fails, and indexes follow a later load', async () => {
    const config = await load({ TableTask: { 1: { id: 1, teamId: 5 } } });
    expect(config.getTableTaskByTarType(5)).toHaveLength(1);
    configHost.loadDir = async () => Promise.reject(new Error('offline'));
    await expect(config.load()).rejects.toThrow('offline');
    // The group outlives the failed load, and a text key finds it as well as a number does.
    expect(config.getTableTaskByTarType('5')).toHaveLength(1);
    await load({ TableTask: {} });
    // The index was already built from the older rows, so the empty list shows that a successful
    // load discards it.
    expect(config.getTableTaskByTarType(5)).toEqual([]);
  });

  test('groups are shared lists, and asking for a missing one adds none', async () => {
    const config = await load({
      TableItem: { 2: { id: 2, type: 48 }, 1: { id: 1, type: 48 } },
      TableActivity: { 1: { id: 1, bigType: 3 }, 2: { id: 2, bigType: 3 } },
    });
    expect(config.getItemsByType(48).map((row) => row.id)).toEqual([1, 2]);
    expect(config.getItemsByType(48)).toBe(config.getItemsByType(48));
    // A missing type gets a fresh empty list each time, while a missing bigType below gets
    // undefined.
    expect(config.getItemsByType(0)).not.toBe(config.getItemsByType(0));
    expect(config.getTableActivityByBigType(9)).toBeUndefined();
    expect(config.getTableActivityByBigType(3)).toHaveLength(2);
  });
});

test('a reward group ends at the first greater one, and callers may sort what they get', async () => {
  const config = await load({
    TableReward: {
      1: { aid: 1 },
      2: { aid: 2, tm: 1 },
      3: { aid: 2, tm: 2 },
      4: { aid: 3 },
      5: { aid: 2, tm: 3 },
    },
    battleInfoTable: {
      1010: {
        loseAward: [
          [2, 2],
          [5, 3],
          [9, 1],
        ],
      },
    },
  });
  config.getRewardById(2).reverse();
  // If the list were shared, the reversal above would show here as 2, 1. Row 5 also has aid 2, but
  // it comes after aid 3 and isn't found.
  expect(config.getRewardById(2).map((row) => row.tm)).toEqual([1, 2]);
  expect(config.getRewardById(7)).toEqual([]);
  expect(config.getStageRewardInWave(1010, 1)).toEqual([]);
  // Wave 5 reaches the entries that begin at 2 and 5, which give groups 2 and 3; the one from 9 is
  // still ahead.
  expect(config.getStageRewardInWave(1010, 5).map((row) => row.aid)).toEqual([2, 2, 3]);
  expect(config.getStageRewardInWave(77, 5)).toEqual([]);
});

test('the experience for a guild level is found among its costs', async () => {
  const config = await load({
    TableGang: { 1: { upUse: ['15_999998_7', '27_999994_300'] }, 2: { upUse: [] } },
  });
  expect(config.getGuildLevelUpNeedExp(1)).toBe(300);
  expect(config.getGuildLevelUpNeedExp(2)).toBeUndefined();
  expect(() => config.getGuildLevelUpNeedExp(3)).toThrow('TableGang has no row 3');
});

describe('equipment', () => {
  const step = (quality: number, level: number, cost: number[][], more = {}) => ({
    grade: 1,
    quality,
    level,
    cost,
    ...more,
  });
  const tables = {
    TablePara: { 120046: { value: '700' } },
    TableEquip: { 500: { part: 2, grade: 1 } },
    TableItem: { 500: { quality: 2, decompose: [9, 1] } },
    TableEquipQualityUp: {
      1: step(1, 0, [[3, 8, 100]]),
      2: step(2, 0, [[3, 8, 100]], { base_attr: [[0, 1, 5]] }),
      3: step(2, 1, [[3, 8, 3]]),
      4: step(3, 0, [[3, 8, 4]], {
        extra_attr: [
          [1, 20],
          [2, 30],
        ],
      }),
      5: step(3, 1, [[3, 8, 83]]),
    },
  };

  test('decomposing returns a share of the quality costs', async () => {
    const config = await load(tables);
    expect(config.getEquipDecomposeGet({ id: 500, quality: 2, level: 0 })).toEqual({ 9: 1 });
    // The step to quality 2 is where the item starts and isn't paid back. That leaves 3 + 4 = 7,
    // and 0.7 of it, 4.9, is rounded down to 4.
    expect(config.getEquipDecomposeGet({ id: 500, quality: 3, level: 0 })).toEqual({ 8: 4, 9: 1 });
    // Here 3 + 4 + 83 = 90, and 90 * 0.7 comes out slightly below 63 in floating point, so
    // rounding down gives 62.
    expect(config.getEquipDecomposeGet({ id: 500, quality: 3, level: 1 })).toEqual({ 8: 62, 9: 1 });
    expect(config.getEquipDecomposeGet(null)).toBeNull();
  });

  test('finds the current step and the next one', async () => {
    const config = await load(tables);
    const steps = config.getTableByName('TableEquipQualityUp');
    expect(config.getEquipQualityUpData({ id: 500, quality: 2, level: 1 })).toEqual([steps[3], steps[4]]);
    expect(config.getEquipQualityUpData({ id: 500, quality: 3, level: 1 })).toEqual([steps[5], null]);
    expect(config.getEquipInitAttr({ id: 500, quality: 3, level: 1 })).toEqual([[0, 1, 5]]);
    // Each entry is the attribute's id, the equipment's own value and the table's value. Attribute
    // 1 is left out because `attrs` lacks it.
    expect(config.getEquipExtraAttr({ id: 500, quality: 3, level: 0, attrs: { 2: 33 } })).toEqual([
      [2, 33, 30],
    ]);
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(config.getEquipQualityUpData({ id: 1, quality: 2, level: 1 })).toBeNull();
    expect(error).toHaveBeenCalledWith('没有找到装备: 1');
    error.mockRestore();
  });

  test('parts are strengthened in order from one bag', async () => {
    const rows: Rows = {};
    for (const part of [1, 2, 3, 4, 5, 6]) {
      for (const level of [1, 2, 3]) {
        rows[part * 10 + level] = {
          part,
          intensify_level: level,
          add_attrs: [[0, 1, level]],
          intensify_consume: [[15, 7, level]],
        };
      }
    }
    const config = await load({ TableEquipIntensify: rows });
    bag[7] = 3;
    // Levels 1 and 2 of part 0 cost 1 + 2 = 3 of item 7, which is the whole bag. The later parts
    // find everything reserved, although each could pay for its first level alone.
    expect(config.getEquipCanStrenghLevel()).toEqual({ 0: 2, 1: 0, 2: 0, 3: 0, 4: 0, 5: 0 });
    strengthened[0] = 2;
    expect(config.getEquipCanStrenghLevel()).toEqual({ 0: 1, 1: 0, 2: 0, 3: 0, 4: 0, 5: 0 });
    expect(config.getEquipNextStrenData(0)).toBe(config.getTableByName('TableEquipIntensify')[13]);
    expect(config.getEquipNextStrenData(1)?.intensify_level).toBe(1);
    // The second argument takes the place of the host's level, and 3 is the last level in the
    // table.
    expect(config.getEquipNextStrenData(0, 3)).toBeNull();
    expect(() => config.getEquipNextStrenData(6)).toThrow();
    const sums = { 0: {}, 1: {}, 2: {}, 3: {}, 4: {}, 5: {} };
    config.getEquipAddAttr({ 0: 2, 1: 0, 2: 0, 3: 0, 4: 0, 5: 3 }, sums);
    // The sums are filled in place, under "kind_id", with all levels up to the given one: 1 + 2 =
    // 3 for part 0 and 1 + 2 + 3 = 6 for part 5.
    expect(sums).toEqual({ 0: { '0_1': 3 }, 1: {}, 2: {}, 3: {}, 4: {}, 5: { '0_1': 6 } });
  });
});
