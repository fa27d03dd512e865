/*
 * Finds the timeline of a skill from its table row: the drama picks the pattern, the type picks
 * the weight, and finished timelines are kept for reuse.
 */
import { NewSkillConfig } from '../../tables/cards.ts';
import { SkillDrama, SkillType } from '../../tables/enums/fights.ts';
import type { Timeline } from './action.ts';
import { area, cure, melee, opening, type SkillKind, type SkillShape, shot } from './patterns.ts';

const PATTERNS: Readonly<Record<SkillDrama, (measure: SkillShape) => Timeline>> = {
  [SkillDrama.Melee]: melee,
  [SkillDrama.Shot]: shot,
  [SkillDrama.Area]: area,
  [SkillDrama.Cure]: cure,
};

const KINDS: Partial<Record<SkillType, SkillKind>> = {
  [SkillType.Rage]: 'rage',
  [SkillType.Combined]: 'combined',
};

const made = new Map<string, Timeline>();

/** The timeline of a skill for a number of hits. "0001" is the opening. Null for an unknown skill. */
export function timelineOf(drama: string | number, hits: number): Timeline | null {
  if (drama === '0001') return opening;
  const row = NewSkillConfig.Get(drama);
  if (!row) return null;
  const pattern = row.Drama || SkillDrama.Melee;
  const weight = KINDS[row.Type as SkillType] ?? 'plain';
  const key = `${pattern} ${weight} ${hits}`;
  // Skills with the same pattern, weight and hits share one object, so callers must not change it.
  // Three hits of a rage skill, for example, are built once per pattern.
  const timeline = made.get(key) ?? PATTERNS[pattern as SkillDrama]({ hits, weight });
  made.set(key, timeline);
  return timeline;
}
