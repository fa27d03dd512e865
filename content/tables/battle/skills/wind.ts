import { add, nature, raise, set, shot, storm, wake } from './families.ts';
import { again, mainSkill } from './main-skill.ts';

const WIND = { nature: nature.wind } as const;

export const whirlBlade = mainSkill({
  row: {
    ...shot,
    ...WIND,
    id: 10110,
    bulletName: '旋风镖',
    desc: '掷出旋转的风刃，可以贯穿3个敌人。',
    roleLevel: 1,
    attackFrequency: 80,
    damage: 1000,
    hitCounts: 3,
    moveSpeed: 7,
    moreCountsType: 1,
    moreCountsValue: 14,
    bulletCounts: 1,
    // Waits for the card that makes enemies bleed: a tenth of the hit, twice a second for three seconds
    bloodFrames: 120,
    bloodFrequency: 20,
    bloodProbability: 1000,
    bloodHitType: 1,
    prefabName: 'Bullet/boomerang',
    sound: 'bulletWind',
  },
  power: '锋芒毕露',
  haste: '风驰电掣',
  cards: [
    { title: '一箭多雕', content: '旋风镖可多穿透2个敌人', toSkill: [add(10110, 'hitCounts', 2)], counts: 3 },
    { title: '左右开弓', content: '旋风镖数量+1', toSkill: [add(10110, 'bulletCounts', 1)], counts: 2 },
    {
      title: '大风车',
      content: '旋风镖变大，伤害+30%',
      toSkill: [raise(10110, 'bulletScale', 400), raise(10110, 'damage', 300)],
      counts: 1,
      level: 3,
    },
    {
      title: '千疮百孔',
      content: '旋风镖使敌人流血3秒',
      toSkill: [set(10110, 'bloodValue', 100)],
      counts: 1,
      level: 6,
    },
  ],
});

/** A whirlwind that wanders from enemy to enemy. */
const tornadoWalk = {
  ...WIND,
  collisionType: 18,
  collision: 9,
  damageFrequency: 20,
  moveSpeed: 2,
  tractionSpeed: 1,
  prefabName: 'Bullet/tornado',
} as const;

export const tornado = mainSkill({
  row: {
    ...tornadoWalk,
    id: 10180,
    bulletName: '龙卷风',
    desc: '龙卷风追着敌人跑，还把他们卷到一起。',
    roleLevel: 20,
    attackFrequency: 400,
    extraAttackFrequecy: 20,
    damage: 550,
    damageFrames: 240,
    // Waits for the card that slows enemies; no longer than a tick, or slows would add up
    speedSFrames: 20,
    speedSProbability: 1000,
    speedSHitType: 1,
    sound: 'bulletWind',
    specialSkillArr: [11901],
    overTriggerArr: [10260],
  },
  parts: [
    // Let off by a rune, after a number of hits
    {
      ...tornadoWalk,
      id: 11901,
      bulletName: '小龙卷',
      type: 99,
      isActive: 1,
      damage: 250,
      damageFrames: 120,
      bulletScale: 600,
      bulletPosition: 4,
    },
    {
      ...storm,
      id: 10260,
      bulletName: '台风',
      type: 99,
      otherSetting: '',
      damage: 320,
      damageFrames: 120,
    },
  ],
  power: '呼风唤雨',
  haste: '一阵妖风',
  cards: [
    {
      title: '风起云涌',
      content: '龙卷风范围+25%',
      toSkill: [raise(10180, 'bulletScale', 250)],
      counts: 2,
    },
    {
      title: '风声不止',
      content: '龙卷风持续时间+1秒',
      toSkill: [add(10180, 'damageFrames', 40)],
      counts: 3,
    },
    { title: '风月同天', content: '每次多刮1阵龙卷风', toSkill: [again(10180)], counts: 1, level: 3 },
    {
      title: '逆风而行',
      content: '龙卷风中的敌人减速40%',
      toSkill: [set(10180, 'speedScale', 600)],
      counts: 1,
      level: 6,
    },
    {
      title: '风系精通',
      content: '所有风系技能伤害+25%',
      toSkill: [raise(nature.wind, 'damage', 250)],
      counts: 2,
      level: 10,
    },
    {
      title: '台风过境',
      content: '龙卷风停下后变成台风，再刮3秒',
      toSkill: [wake(10260)],
      counts: 1,
      level: 15,
    },
  ],
});

/** Bounces through the field from edge to edge. */
const sawing = {
  ...WIND,
  collisionType: 22,
  collision: 9,
  damageFrequency: 15,
  moveSpeed: 4,
  prefabName: 'Bullet/wheel',
} as const;

export const saw = mainSkill({
  row: {
    ...sawing,
    id: 10220,
    bulletName: '回旋锯',
    desc: '锯片在战场上弹来弹去，碰上谁就跟谁急。',
    roleLevel: 35,
    attackFrequency: 400,
    damage: 650,
    damageFrames: 280,
    // Waits for the card that makes enemies bleed
    bloodFrames: 120,
    bloodFrequency: 20,
    bloodProbability: 300,
    bloodHitType: 1,
    sound: 'bulletWheel',
    overTriggerArr: [13040],
  },
  parts: [
    {
      ...sawing,
      id: 13040,
      bulletName: '小锯片',
      type: 99,
      damage: 500,
      damageFrames: 160,
      bulletScale: 700,
      bulletPosition: 4,
    },
  ],
  power: '磨刀霍霍',
  haste: '停不下来',
  cards: [
    { title: '大号锯片', content: '回旋锯体积+25%', toSkill: [raise(10220, 'bulletScale', 250)], counts: 2 },
    {
      title: '永动机',
      content: '回旋锯持续时间+1秒',
      toSkill: [add(10220, 'damageFrames', 40)],
      counts: 3,
    },
    {
      title: '后继有轮',
      content: '回旋锯停下后变出一把小锯片',
      toSkill: [wake(13040)],
      counts: 1,
      level: 3,
    },
    {
      title: '血流不止',
      content: '回旋锯有30%概率使敌人流血3秒',
      toSkill: [set(10220, 'bloodValue', 150)],
      counts: 1,
      level: 6,
    },
  ],
});
