/*
 * Goes through the states and writes a heading for each one that has skills, then a line per skill
 * with its name, id and frame count.
 */
import { type PetBulletData, RELEASING_TYPES } from '../bullets/pet-bullet-data.ts';
import type { BattleStatistics } from '../core/battle-statistics.ts';
import { MyTS } from '../core/my-ts.ts';

const STATES: Record<number, string> = { 1: '冰冻', 2: '眩晕', 3: '麻痹', 4: '点燃', 6: '减速' };

/** Logs how long each skill has kept enemies in bad states. */
export function statisticsBattleData({ states }: BattleStatistics, petBulletData: PetBulletData): void {
  for (const [state, skills] of states) {
    if (skills.size > 0) MyTS.trace(`以下为${STATES[state]}技能`);
    for (const [id, frames] of skills) {
      // The statistics hold only ids, so the name comes from the bullet table.
      const skill = petBulletData.getBulletTabelById(id, ...RELEASING_TYPES);
      if (skill) MyTS.trace(`${skill.bulletName}(id = ${id})，持续时间：${frames}`);
      else MyTS.error('找不到bulletTabel：', id);
    }
  }
}
