// The character's shot and the super bullets, with their cards, and the card that repairs the wall. Energy for super
// bullets: `src/battle/hud/super-bullets.ts`. The character's attack: `content/tables/growth/character.ts`.

import { FlightType, SkillType } from '../../../../src/config/kinds.ts';
import { seed } from '../../seed.ts';
import { textsById } from '../../texts.ts';
import { activate, add, type Bullet, fireBlast, nature, raise, set, sparks } from './families.ts';

const SHOT = 10010;

/**
 * Super bullets replace the hero's normal shots while their energy lasts. They fly straight up. `roleLevel` unlocks
 * them one by one, so that players try each.
 */
const superBullet = {
  ...sparks('Effect/bigSpark'),
  type: SkillType.superBullet,
  isActive: 1,
  roleLevel: 1,
  collisionType: FlightType.boxShot,
  collision: 9,
  bulletPosition: 1,
  moreCountsType: 1,
  bulletCounts: 1,
  nature: nature.physical,
  otherSetting: 'lossSpeed:1000',
  layerLevel: 120,
  specialSkillMultiple: 1,
} as const;

const bullets = seed('skillTable', [
  {
    ...sparks('Effect/spark'),
    id: SHOT,
    bulletName: '普通子弹',
    desc: '弹无虚发，偶尔手抖。',
    type: SkillType.shot,
    isActive: 1,
    icon: SHOT,
    roleLevel: 1,
    attackFrequency: 30,
    collisionType: FlightType.shot,
    bulletPosition: 1,
    moveSpeed: 15,
    moreCountsType: 1,
    moreCountsValue: 6,
    bulletCounts: 1,
    nature: nature.physical,
    specialSkillMultiple: 1,
    attackTriggerCounts: 99_999,
    attackTriggerData: '20_0.35',
    prefabName: 'Bullet/roleBullet',
    sound: 'bulletShot1|bulletShot2|bulletShot3',
    soundHit: 'bulletBaseHit1|bulletBaseHit2',
  },
  {
    ...superBullet,
    id: 10020,
    bulletName: '超威弹',
    desc: '个头大，脾气更大。',
    icon: 10020,
    attackFrequency: 24,
    damage: 4000,
    moveSpeed: 12,
    hitRepel: 3,
    repelHitType: 1,
    prefabName: 'Bullet/superShell',
    sound: 'bulletSuper',
    hitTriggerArr: [12020],
  },
  {
    ...superBullet,
    id: 10030,
    bulletName: '散射弹',
    roleLevel: 3,
    desc: '一把撒出去，总有一颗爱上你。',
    icon: 10030,
    attackFrequency: 24,
    damage: 1200,
    moveSpeed: 14,
    moreCountsValue: 9,
    bulletCounts: 5,
    prefabName: 'Bullet/superSpray',
    sound: 'bulletSpray',
  },
  {
    ...superBullet,
    id: 10040,
    bulletName: '贯穿弹',
    roleLevel: 6,
    desc: '一路穿过去，越穿越小，越小越快乐。',
    icon: 10040,
    attackFrequency: 24,
    damage: 1400,
    moveSpeed: 16,
    hitCounts: 6,
    prefabName: 'Bullet/superPierce',
    sound: 'bulletPierce',
  },
  {
    ...superBullet,
    id: 10050,
    bulletName: '弹射弹',
    roleLevel: 8,
    desc: '撞了南墙也不回头，换个方向接着撞。',
    icon: 10050,
    attackFrequency: 20,
    damage: 1200,
    moveSpeed: 14,
    moreCountsValue: 30,
    bulletCounts: 3,
    hitCounts: 3,
    // Has no effect until the weapon level that slows enemies
    speedSFrames: 40,
    speedSProbability: 1000,
    speedSHitType: 1,
    otherSetting: 'lossSpeed:1500_collisionWall:1_isRotation:1',
    prefabName: 'Bullet/superBounce',
    sound: 'bulletBounce',
  },
  {
    ...fireBlast,
    id: 12020,
    bulletName: '超威弹爆炸',
    icon: 10020,
    isActive: 0,
    damage: 1500,
    nature: nature.physical,
  },
] satisfies Bullet[]);

/** A card that is never offered, as it has no weight: levels of the weapon and runes apply it. */
function gain(id: number, title: string, content: string, ...toSkill: string[]) {
  return { id, skillId: Math.floor(id / 1000), title, content, toSkill };
}

const gains = [
  gain(10010002, '子弹强化', '普通子弹伤害+5%', raise(SHOT, 'damage', 50)),
  gain(10020002, '超威爆破', '超威弹命中怪物爆炸', activate(12020)),
  gain(10020003, '超威速射', '超威弹冷却缩减50%', raise(10020, 'attackFrequency', -500)),
  gain(10030002, '天女散花', '散射弹数量+2', add(10030, 'bulletCounts', 2)),
  gain(10030003, '散射强化', '散射弹伤害+50%', raise(10030, 'damage', 500)),
  gain(10040002, '势如破竹', '贯穿弹可多穿透4个敌人', add(10040, 'hitCounts', 4)),
  gain(10040003, '贯穿强化', '贯穿弹伤害+50%', raise(10040, 'damage', 500)),
  gain(10050002, '弹到腿软', '弹射弹使敌人减速40%', set(10050, 'speedScale', 600)),
  gain(10050003, '弹射强化', '弹射弹伤害+50%', raise(10050, 'damage', 500)),
];

/** Texts for every tenth level of the weapon: the first card of each super bullet, then the second ones. */
const milestones = textsById(
  Object.fromEntries(
    [10020002, 10030002, 10040002, 10050002, 10020003, 10030003, 10040003, 10050003].map((id, i) => [
      1114001 + i,
      gains.find((card) => card.id === id)!.content,
    ]),
  ),
);

const cards = seed('skillSelectTable', [
  ...gains,
  {
    id: 10000000,
    skillId: 10000,
    title: '修复城墙',
    content: '城墙恢复30%血量',
    weight: 100,
    counts: 1,
    toSkill: ['200_0_300_2'],
    condition1: [[200, 0, 300]],
  },
]);

export const hero = [bullets, cards, milestones];
