/*
 * Runs the goods checks on a tiny economy whose tables agree, then changes a table or two per test
 * and expects the exact messages. The stage costs stamina and drops sunbeams, and the shop takes
 * sunbeams for stamina, so both items have a source and a use. The last test works differently: it
 * searches the real source folders.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { group } from '../../content/card-game/tables/item-groups.ts';
import { withSources } from '../../content/card-game/tables/sources.ts';
import { ConditionType } from '../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../src/core/enums/game.ts';
import { checkGoods, checkReaders } from './check-goods.ts';

const thing = (ID: number, name: string) => ({ ID, name, MajorType: Major.Item });
const rows: CardRows = {
  ItemConfig: [
    thing(item.stamina, 'stamina'),
    thing(item.sunbeam, 'sunbeam'),
    thing(item.thankYouCard, 'letter'),
  ],
  ItemGroupConfig: [group(1, [[item.sunbeam, 2]], [[item.thankYouCard, 1, 0]])],
  StageConfig: [{ ID: 101, Difficulty: 1, DropGroup: 1, CostType: item.stamina, CostCnt: 6 }],
  ShopConfig: [{ ShopID: 1, name: 'shop' }],
  ShopItemConfig: [{ ID: 1, LibName: 1, ItemID: item.stamina, CostItem: [item.sunbeam] }],
};

test('required items need a source, and items that players get need a use', () => {
  expect(checkGoods(withSources(rows))).toEqual([]);
  // The stage lists the letter with a rate of 0, which is no source, so a ware that costs it can't
  // be paid for.
  const dear = [
    ...rows.ShopItemConfig!,
    { ID: 2, LibName: 1, ItemID: item.stamina, CostItem: [item.thankYouCard] },
  ];
  expect(checkGoods(withSources({ ...rows, ShopItemConfig: dear }))).toEqual([
    `Item ${item.thankYouCard} letter is needed, and nothing gives it`,
  ]);
  // With a rate of 5 the letter does drop, but nothing costs it.
  const generous = [group(1, [[item.sunbeam, 2]], [[item.thankYouCard, 1, 5]])];
  expect(checkGoods(withSources({ ...rows, ItemGroupConfig: generous }))).toEqual([
    `Item ${item.thankYouCard} letter is given, and has no use`,
  ]);
});

test('the sources shown for an item must exist and give it', () => {
  const told = withSources(rows);
  // The overrides follow `told`, so the items keep sources worked out from the old tables. The
  // shop loses its name and the stage its drops.
  expect(checkGoods({ ...told, ShopConfig: [{ ShopID: 1 }], ItemGroupConfig: [] })).toEqual([
    `Item ${item.stamina} stamina doesn't come from 1004 1 0`,
    `Item ${item.sunbeam} sunbeam doesn't come from 1 101 1`,
  ]);
});

test("tasks can't ask for more cards or stars than exist", () => {
  // One stage has 3 stars at most: asking for 2 or 3 passes, and only 4 is too many.
  const TaskAchievementConfig = [2, 3, 4].map((Param1) => ({
    TaskID: Param1,
    Condition: ConditionType.StageStarCount,
    Param1,
  }));
  expect(checkGoods(withSources({ ...rows, TaskAchievementConfig }))).toEqual([
    'Achievement 4 asks for 4, and there are 3',
  ]);
});

test('reports tables and parameters that no code reads', () => {
  // `FightTemper` in the code must not count as a use of `Temper`, since only whole words match.
  const rows = { ItemConfig: [], FurnitureConfig: [], parameters: { FightTemper: [], Temper: [] } };
  expect(checkReaders(rows as CardRows)).toEqual([
    'Table FurnitureConfig has values that nothing reads',
    'Parameter Temper has values that nothing reads',
  ]);
});
