import { SkillType } from '../../../../src/config/kinds.ts';
import { seed } from '../../seed.ts';
import { beam, nature, shot, strike, thunderBlast } from './families.ts';

/**
 * Skills that the player fires by a button (`attackFrequency` is so long that they never fire by themselves). The
 * button is ready again when as many bullets have ended as the skill has attacks: one.
 */
const arcaneSkill = { type: SkillType.arcane, isActive: 1, attackFrequency: 99_999 } as const;

export const arcane = [
  seed('skillTable', [
    {
      ...arcaneSkill,
      ...shot,
      id: 20100,
      bulletName: '万箭齐发',
      desc: '城头万箭齐发，每支箭可穿透5个敌人。',
      icon: 20100,
      damage: 2500,
      hitCounts: 5,
      moveSpeed: 10,
      moreCountsType: 4,
      bulletCounts: 11,
      bulletPosition: 4,
      nature: nature.physical,
      prefabName: 'Bullet/arrow',
      sound: 'bulletThrow',
    },
    {
      ...arcaneSkill,
      ...strike,
      id: 20140,
      bulletName: '天罚',
      desc: '天降神雷，重创一个敌人，将其麻痹3秒，还会炸伤周围的敌人。',
      icon: 20140,
      damage: 30_000,
      stateType: 3,
      stateFrames: 120,
      stateProbability: 1000,
      stateHitType: 1,
      bulletScale: 2000,
      nature: nature.lightning,
      sound: 'bulletThunder',
      firstHitTriggerArr: [22140],
    },
    {
      ...thunderBlast,
      id: 22140,
      bulletName: '天罚余威',
      icon: 20140,
      damage: 5000,
      bulletScale: 1500,
      nature: nature.lightning,
    },
    {
      ...arcaneSkill,
      ...beam,
      id: 20150,
      bulletName: '极寒吐息',
      desc: '喷出一道极寒吐息，持续4秒，喷到的敌人冻住2秒。',
      icon: 20150,
      damage: 900,
      damageFrames: 160,
      damageFrequency: 10,
      bulletScale: 1500,
      stateType: 1,
      stateFrames: 80,
      stateProbability: 1000,
      stateHitType: 3,
      nature: nature.ice,
      sound: 'bulletIce',
    },
  ]),
];
