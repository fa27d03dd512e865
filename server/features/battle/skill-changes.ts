import { SkillType } from '../../../src/config/kinds.ts';
import type { RowOf } from '../../../src/config/tables/index.ts';
import { tables } from '../../tables.ts';

type Row = RowOf<'skillTable'>;

/** Marks up to this one stand for all skills of a nature, greater ones for a row. */
const EVERY_NATURE = 6;
/** The hero's, the robot's, and what they let off. */
const OWN_TYPES: number[] = [SkillType.shot, SkillType.superBullet, SkillType.main, SkillType.released];

// How an effect changes its column
export const ADD_TO_MULTIPLIER = 2;
const ADD = 3;
/** What columns are multiplied with, in thousandths, before anything has raised it. */
const ONCE = 1000;

function rowsOf(mark: number): Row[] {
  if (mark > EVERY_NATURE) return tables.skillTable[mark] ? [tables.skillTable[mark]] : [];
  return Object.values(tables.skillTable).filter(
    ({ nature, type }) => OWN_TYPES.includes(type) && (mark === EVERY_NATURE || mark === nature),
  );
}

/** The columns that effects leave different from the skill table's, by skill. */
export function skillChanges(effects: readonly string[]): Map<number, Record<string, number>> {
  const changes = new Map<number, Record<string, number>>();
  for (const effect of effects) {
    const [mark, name = '', text, handle] = effect.split('_');
    const column = Number(handle) === ADD_TO_MULTIPLIER ? `${name}Up` : name;
    for (const row of rowsOf(Number(mark))) {
      // Clients apply no changes to them.
      if (row.type === SkillType.arcane) continue;
      const changed = changes.get(row.id) ?? {};
      const before = changed[column] ?? (row as unknown as Record<string, number>)[column] ?? ONCE;
      const isAdded = Number(handle) === ADD_TO_MULTIPLIER || Number(handle) === ADD;
      changed[column] = Number(text) + (isAdded ? before : 0);
      changes.set(row.id, changed);
    }
  }
  return changes;
}
