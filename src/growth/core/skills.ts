import { APP, ResTablesConfig, type RowOf } from '../../ui/index.ts';

export type CoreSkill = RowOf<'skillTable'>;

const OF_THE_CORE = 3;

/** The core's skills in the order in which the player's level unlocks them. */
export function coreSkills(): CoreSkill[] {
  return Object.values(ResTablesConfig.Ins.getTableByName('skillTable'))
    .filter(({ type }) => type === OF_THE_CORE)
    .sort((a, b) => a.roleLevel - b.roleLevel);
}

/** The table rows of a skill's levels, from the second on. */
export function levelsOf(skillId: number): RowOf<'TableSkillUp'>[] {
  return Object.values(ResTablesConfig.Ins.getTableByName('TableSkillUp')).filter(
    (row) => row.skillId === skillId,
  );
}

/** The next level's row; missing at the highest level. */
export const nextLevelOf = (skillId: number) =>
  ResTablesConfig.Ins.getSkillUpData(skillId, APP.DATA.Core.GetSkillLevel(skillId));
