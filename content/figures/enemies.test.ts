/*
 * Checks that, for each row of the animal table, a prefab with the path in `prefabName` exists in
 * one of the two enemy tables. Its first child must have a width, its second must start inactive,
 * and the names from `needed` must be among its children.
 */
import { expect, test } from 'vitest';
import type { NodeData } from '../../src/engine/assets/node-data.ts';
import { tableRows } from '../tables/rows.ts';
import { enemies, firstEnemies } from './enemies.ts';

const sources = [...firstEnemies.sources, ...enemies.sources];
const BOSSES = [3, 5, 13, 15];
const BOTTLE = 50;

/** Parts of an enemy's figure that the battle's code finds by name or index. */
function needed({
  id,
  animalType,
  attackRange,
}: {
  id: number;
  animalType: number;
  attackRange: number;
}): string[] {
  const parts = attackRange ? ['attackPosition'] : [];
  if (BOSSES.includes(animalType)) parts.push('bloodBar');
  return id === BOTTLE ? [...parts, 'skillIcon', 'leftCounts'] : parts;
}

test('the figure of every enemy has the nodes that the battle needs', () => {
  for (const row of Object.values(tableRows().animalTable)) {
    const view = sources.find(({ type, path }) => type === 'prefab' && path === row.prefabName);
    // A prefab that isn't found becomes an empty object, so `children[0]?.width` is undefined and
    // the first check fails, naming the path.
    const { children = [] } = (view?.source ?? {}) as NodeData;
    expect(children[0]?.width, row.prefabName).toBeGreaterThan(0);
    expect(children[1]?.active, row.prefabName).toBe(false);
    expect(
      children.map(({ name }) => name),
      row.prefabName,
    ).toEqual(expect.arrayContaining(needed(row)));
  }
});
