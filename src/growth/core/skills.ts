import { APP, ResTablesConfig, type RowOf } from '../../ui/index.ts';

export type CoreSkill = RowOf<'skillTable'>;

const OF_THE_CORE = 3;

/** Those that open first come first. */
export function coreSkills(): CoreSkill[] {
  return Object.values(ResTablesConfig.Ins.getTableByName('skillTable'))
    .filter(({ type }) => type === OF_THE_CORE)
    .sort((a, b) => a.roleLevel - b.roleLevel);
}

/** All levels above the first, in order. */
export function levelsOf(skillId: number): RowOf<'TableSkillUp'>[] {
  return Object.values(ResTablesConfig.Ins.getTableByName('TableSkillUp')).filter(
    (row) => row.skillId === skillId,
  );
}

/** None at the highest one. */
export const nextLevelOf = (skillId: number) =>
  ResTablesConfig.Ins.getSkillUpData(skillId, APP.DATA.Core.GetSkillLevel(skillId));
