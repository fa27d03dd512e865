/*
 * Checks the order in which advice is chosen after a defeat. Each case lays some battle counters
 * over zeros, sets the game data and looks for a telling part of the text. Several cases also meet
 * the conditions of later advice, so they show which one wins.
 */
import { expect, test } from 'vitest';
import { APP } from '../../core/app.ts';
import { MyTS } from '../core/my-ts.ts';
import { adviceFor } from './advice.ts';

/**
 * With 0 picks the advice about new skills stays out, although 0 active skills are fewer than 4.
 */
const nothing = { hasHadFullEnergy: false, mainBulletUpCounts: 0, activeMainSkillCounts: 0, lostCount: 0 };
const equipment = { PetData: { CanEquipStrengh: () => true } };
const skills = { Core: { CanSkillLevelUp: () => true } };

test.each([
  ['has left energy unused', { hasHadFullEnergy: true, mainBulletUpCounts: 8 }, equipment, '超级子弹'],
  ['has learnt few skills', { mainBulletUpCounts: 8, activeMainSkillCounts: 3, lostCount: 9 }, {}, '“新”'],
  ['can pay for equipment', { lostCount: 5 }, { ...equipment, ...skills }, '“角色”'],
  ['can pay for skills alone', { lostCount: 5 }, skills, '“机甲”'],
  ['has seen few cards', { mainBulletUpCounts: 3, activeMainSkillCounts: 3 }, {}, '奖励'],
  ['has lost often', { mainBulletUpCounts: 8, activeMainSkillCounts: 5, lostCount: 5 }, {}, '越挫越勇'],
])('a player who %s gets the matching advice', (_, state, data, advice) => {
  Object.assign(MyTS, nothing, state);
  Object.assign(APP, { DATA: data });
  expect(adviceFor({ skills: new Map() }, { roleBulletTableArr: [] })).toContain(advice);
  Object.assign(MyTS, nothing);
});
