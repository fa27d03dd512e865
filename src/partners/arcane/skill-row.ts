/*
 * Finds the battle skill behind an arcane skill and shows its name, text and icon, for the lists
 * and pop-ups of the arcane screens.
 */
import { GetSkillIcon$, Label, ResTablesConfig, type RowOf, Sprite } from '../../ui/index.ts';

export type ArcaneSkill = RowOf<'TableArcaneSkill'>;

/** The battle skill of an arcane skill. */
export function skillOf({ add_attrs }: ArcaneSkill): RowOf<'skillTable'> | undefined {
  // The second value of the first entry leads to a row of `skillSelectTable`, whose `skillId`
  // leads to the battle skill. A gap on the way becomes id 0.
  const [, card = 0] = add_attrs[0] ?? [];
  const { skillId = 0 } = ResTablesConfig.Ins.getTableByName('skillSelectTable')[card] ?? {};
  return ResTablesConfig.Ins.getTableByName('skillTable')[skillId];
}

/** Parts of a row that describes an arcane skill. */
export const SKILL_ROW = { icon: Sprite, skillName: Label, desc: Label };

export function showSkill(row: { icon: Sprite; skillName: Label; desc: Label }, arcane: ArcaneSkill): void {
  const skill = skillOf(arcane);
  row.skillName.text = skill?.bulletName ?? '';
  row.desc.text = skill?.desc ?? '';
  showIcon(row.icon, arcane);
}

export function showIcon(icon: Sprite, arcane?: ArcaneSkill): void {
  const skill = arcane && skillOf(arcane);
  if (skill) GetSkillIcon$(skill.id, icon);
  else icon.picture = null;
}
