// Single numbers for all battles. Others are in `src/config/limits.ts` (length of a boss fight) and
// `src/battle/core/my-ts.ts` (cards per pick, bonus after losses).

import { seed } from '../seed.ts';

export const battleConfig = seed('battleConfigTable', [
  { id: 1, mark: 'isShowMask', value: '0', notes: '显示碰撞框' },
  { id: 3, mark: 'myConfigLoadOver', value: '1', notes: '死亡的敌人不再移动' },
  { id: 5, mark: 'rolePlusBulletLastFrames', value: '1000', notes: '一次大招的持续量' },
  { id: 6, mark: 'damageMin', value: '950', notes: '伤害浮动下限，千分比' },
  { id: 7, mark: 'damageMax', value: '1050', notes: '伤害浮动上限，千分比' },
  { id: 8, mark: 'lightningChainMinRange', value: '500', notes: '闪电链最近跳跃距离，千分比' },
  { id: 9, mark: 'isShowDamage', value: '0', notes: '打印每次伤害' },
  { id: 10, mark: 'minTransDistanceProbability', value: '200', notes: '传送的最短距离，千分比' },
  { id: 11, mark: 'maxMainSkillCounts', value: '5', notes: '同时生效的主动技能上限' },
]);
