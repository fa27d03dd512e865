import { PetType } from '../../../src/config/kinds.ts';
import type { TableName } from '../../../src/config/tables/index.ts';
import { itemType } from '../items.ts';
import type { Rule } from '../seed.ts';

/** Tables whose rows also need a row in `TableItem`, with the type of that item. */
const GROWN: [table: 'TableEquip' | 'TableGem' | 'TableRune', type: number][] = [
  ['TableEquip', itemType.equipment],
  ['TableGem', itemType.gem],
  ['TableRune', itemType.rune],
];

const grownGoodsAreItems: Rule = (tables, at) => {
  for (const [table, type] of GROWN) {
    for (const { id } of Object.values(tables[table]))
      if (tables.TableItem[id]?.type !== type) at(table, id, 'id').wrong(`is no item of type ${type}`);
    for (const item of Object.values(tables.TableItem))
      if (item.type === type) at('TableItem', item.id, 'type').pointsAtRow(table, item.id);
  }
};

/**
 * Tables with one row per level: the column of the level, the first level, and the column that separates several
 * series in one table.
 */
const LADDERS: [table: TableName, level: string, first: number, of?: string][] = [
  ['TableWeaponIntensify', 'id', 1],
  ['TableWallIntensify', 'id', 1],
  ['TablePartnerLevelUp', 'id', 2],
  ['TableExp', 'id', 1],
  ['TableEquipIntensify', 'intensify_level', 1, 'part'],
  ['TableSkillUp', 'level', 2, 'skillId'],
  ['TableWeaponSkinUp', 'level', 1, 'skinId'],
  ['TableWallSkinUp', 'level', 1, 'skinId'],
  ['TableCoreSkinUp', 'level', 1, 'skinId'],
  ['TableMainCharacterSkinUp', 'level', 1, 'skinId'],
  ['TableArcaneSkillUp', 'level', 1, 'skillId'],
];

/** Levels have no gaps, as the client takes the next row for the next level. */
const laddersHaveNoGaps: Rule = (tables, at) => {
  for (const [table, column, first, of] of LADDERS) {
    const next = new Map<unknown, number>();
    for (const row of Object.values(tables[table]) as unknown as Record<string, number>[]) {
      const ladder = of && row[of];
      const expected = next.get(ladder) ?? first;
      if (row[column] !== expected)
        at(table, row.id!, column).wrong(`level ${expected} is missing before it`);
      next.set(ladder, row[column]! + 1);
    }
  }
};

/** Each partner has shards, which summon and upgrade it. */
const partnersHaveShards: Rule = (tables, at) => {
  for (const { id, type, spItemId } of Object.values(tables.TablePet)) {
    if (type === PetType.partner && tables.TableItem[spItemId]?.compose_effect[0] !== id)
      at('TablePet', id, 'spItemId').wrong("isn't the shard of this partner");
  }
};

/** A skin that adds a skill is shown with the icon of the first skill that its card sets. */
const skinsShowTheirSkill: Rule = (tables, at) => {
  for (const table of ['TableWallSkin', 'TableCoreSkin', 'TableMainCharacterSkin'] as const) {
    for (const { id, add_attrs } of Object.values(tables[table])) {
      const card = tables.skillSelectTable[add_attrs[0]?.[1] ?? 0];
      if (!card?.toSkill.some((effect) => effect.endsWith('_4')))
        at(table, id, 'add_attrs').wrong('has no card that sets a skill');
    }
  }
};

export const growthRules: Rule[] = [
  grownGoodsAreItems,
  laddersHaveNoGaps,
  partnersHaveShards,
  skinsShowTheirSkill,
];
