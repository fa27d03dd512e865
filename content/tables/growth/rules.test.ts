/*
 * Breaks one table row at a time and expects the rules to report exactly that spot. Each case
 * pairs a complete fault message with a change, which must act on the rows that `beforeEach` has
 * just loaded. The message is looked for before and after the change, so a fault that was already
 * there can't pass for a detected one.
 */
import { beforeEach, expect, test } from 'vitest';
import { Parameter } from '../../../src/config/parameter-ids.ts';
import { checkTables } from '../../../tools/content/table-check.ts';
import { goodsRules } from '../goods/rules.ts';
import { equipOf, gemOf, item, shardOf } from '../ids.ts';
import { tableRows } from '../rows.ts';
import type { Tables } from '../seed.ts';
import { growthRules } from './rules.ts';

let tables: Tables;
beforeEach(() => {
  tables = tableRows();
});

/**
 * Joins each fault into one line, as the cases compare whole strings: a rule's changed wording
 * breaks its case.
 */
const faults = () =>
  checkTables(tables, [...goodsRules, ...growthRules]).map(
    ({ table, row, column, what }) => `${table} ${row} ${column}: ${what}`,
  );

// Changes are functions because `tables` is still unset when this list is built.
test.each<[string, () => void]>([
  [
    'TableEquipIntensify 2008 intensify_level: level 7 is missing before it',
    () => delete tables.TableEquipIntensify[2007],
  ],
  [`TableGem ${gemOf(1, 1, 1)} id: is no item of type 10`, () => delete tables.TableItem[gemOf(1, 1, 1)]],
  [
    `TableItem ${equipOf(1, 1, 1)} type: TableEquip has no ${equipOf(1, 1, 1)}`,
    () => delete tables.TableEquip[equipOf(1, 1, 1)],
  ],
  [
    "TablePet 101010 spItemId: isn't the shard of this partner",
    () => {
      // That shard's `compose_effect` starts with 101040, not 101010.
      tables.TablePet[101010]!.spItemId = shardOf(101040);
    },
  ],
  [
    `TableWallSkin ${item.wall + 1} add_attrs: has no card that sets a skill`,
    () => {
      // Only effects that end in `_4` count as setting a skill.
      tables.skillSelectTable[90002011]!.toSkill = ['30240_damage_50_2'];
    },
  ],
  [
    'TableReward 201 aid: 2 comes after 3',
    () => {
      tables.TableReward[200]!.aid = 3;
    },
  ],
  [
    'TablePvpShop 1002 poolID: another slot sells pool 101',
    () => {
      tables.TablePvpShop[1002]!.poolID = 101;
    },
  ],
  [
    `TableItem ${item.washing} id: can be received, but not spent`,
    () => {
      tables.TablePara[Parameter.GemWashingPrices]!.value = '';
    },
  ],
  [
    `TableItem ${item.coreStar} id: is needed somewhere, but can't be received`,
    () => {
      tables.TableShopPool[1405]!.randItemId = item.washing;
    },
  ],
])('reports "%s"', (fault, change) => {
  expect(faults()).not.toContain(fault);
  change();
  expect(faults()).toContain(fault);
});
