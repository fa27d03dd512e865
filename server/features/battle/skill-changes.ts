import { SkillType } from '../../../src/config/kinds.ts';
import type { RowOf } from '../../../src/config/tables/index.ts';
import { tables } from '../../tables.ts';

type Row = RowOf<'skillTable'>;

/** An effect's mark up to this value is a nature (6: every nature); greater ones are skill ids. */
const EVERY_NATURE = 6;
/** Types of skills that effects by nature apply to: the character's, the core's, and skills that these release. */
const OWN_TYPES: number[] = [SkillType.shot, SkillType.superBullet, SkillType.main, SkillType.released];

// How an effect changes its column: the `handle` of a card
export const ADD_TO_MULTIPLIER = 2;
const ADD = 3;
/** The neutral multiplier, in thousandths. */
const NEUTRAL = 1000;

function rowsOf(mark: number): Row[] {
  if (mark > EVERY_NATURE) return tables.skillTable[mark] ? [tables.skillTable[mark]] : [];
  return Object.values(tables.skillTable).filter(
    ({ nature, type }) => OWN_TYPES.includes(type) && (mark === EVERY_NATURE || mark === nature),
  );
}

/** By skill, the columns whose values differ from the skill table after these effects. */
export function skillChanges(effects: readonly string[]): Map<number, Record<string, number>> {
  const changes = new Map<number, Record<string, number>>();
  for (const effect of effects) {
    const [mark, name = '', text, handle] = effect.split('_');
    const column = Number(handle) === ADD_TO_MULTIPLIER ? `${name}Up` : name;
    for (const row of rowsOf(Number(mark))) {
      // The client applies no changes to arcane skills.
      if (row.type === SkillType.arcane) continue;
      const changed = changes.get(row.id) ?? {};
      const before = changed[column] ?? (row as unknown as Record<string, number>)[column] ?? NEUTRAL;
      const isAdded = Number(handle) === ADD_TO_MULTIPLIER || Number(handle) === ADD;
      changed[column] = Number(text) + (isAdded ? before : 0);
      changes.set(row.id, changed);
    }
  }
  return changes;
}
