import { expect, test } from 'vitest';
import { MyTS } from '../core/my-ts.ts';
import { adviceFor } from './advice.ts';

const nothing = { hasHadFullEnergy: false, mainBulletUpCounts: 0, activeMainSkillCounts: 0, lostCount: 0 };

test.each([
  ['has left energy unused', { hasHadFullEnergy: true, mainBulletUpCounts: 8 }, '超级子弹'],
  ['has learnt few skills', { mainBulletUpCounts: 8, activeMainSkillCounts: 3, lostCount: 9 }, '“新”'],
  ['has seen few cards', { mainBulletUpCounts: 3, activeMainSkillCounts: 3 }, '升升级'],
  ['has lost often', { mainBulletUpCounts: 8, activeMainSkillCounts: 5, lostCount: 5 }, '越挫越勇'],
])('a player who %s hears of that', (_, state, advice) => {
  Object.assign(MyTS, nothing, state);
  expect(adviceFor({ skills: new Map() }, { roleBulletTableArr: [] })).toContain(advice);
  Object.assign(MyTS, nothing);
});
