// The chariot: damage, states that it causes, time between two attacks, and its cards. Columns and units:
// `src/config/tables/skill.ts`. Levels: `levels.ts`. The two cards that every skill has, for damage and shorter waits:
// `main-skill.ts`.

import { FlightType } from '../../../../src/config/kinds.ts';
import { activate, fireBlast, nature, raise, set, shards } from './families.ts';
import { mainSkill, oneMoreShot } from './main-skill.ts';

const STUNNED = 2;

export const chariot = mainSkill({
  row: {
    nature: nature.physical,
    id: 10230,
    bulletName: '冲锋战车',
    desc: '冲出城去，一路碾过去。会飞的，它管不着。',
    roleLevel: 1,
    attackFrequency: 280,
    extraAttackFrequecy: 40,
    attackType: 2,
    collisionType: FlightType.chariot,
    collision: 9,
    damage: 550,
    damageFrequency: 20,
    hitCounts: 100,
    hitRepel: 2,
    repelHitType: 1,
    moveSpeed: 2,
    bulletPosition: 6,
    layerLevel: 50,
    // Has no effect until the player takes the card that stuns enemies for a second
    stateFrames: 40,
    stateProbability: 250,
    stateHitType: 3,
    prefabName: 'Bullet/track',
    sound: 'bulletChariot',
    animalDieArr: [12230],
    firstHitTriggerArr: [11000],
  },
  parts: [
    {
      ...fireBlast,
      nature: nature.physical,
      id: 12230,
      bulletName: '战车碾爆',
      isActive: 0,
      damage: 900,
    },
    {
      ...shards,
      id: 11000,
      bulletName: '备胎',
      isActive: 0,
      nature: nature.physical,
      attackRange: 1000,
      damage: 900,
      hitCounts: 5,
      moveSpeed: 6,
      moreCountsType: 0,
      otherSetting: 'moveType:1_collisionWall:1_isRotation:1',
      prefabName: 'Bullet/wheel',
    },
  ],
  power: '大力出奇迹',
  haste: '油门到底',
  cards: [
    {
      title: '加宽履带',
      content: '冲锋战车：体积+25%',
      toSkill: [raise(10230, 'bulletScale', 250)],
      counts: 2,
    },
    {
      title: '头晕眼花',
      content: '战车撞人，25%概率眩晕1秒',
      toSkill: [set(10230, 'stateType', STUNNED)],
      counts: 1,
    },
    { title: '车队出动', content: '每次多派1辆战车', toSkill: [oneMoreShot(10230)], counts: 1, level: 3 },
    {
      title: '连环追尾',
      content: '被冲锋战车碾倒的敌人会爆炸',
      toSkill: [activate(12230)],
      counts: 1,
      level: 6,
    },
    {
      title: '备胎上位',
      content: '战车撞敌时，备胎再撞5个',
      toSkill: [activate(11000)],
      counts: 1,
    },
  ],
});
