/*
 * Declares two main skills as plain data for `mainSkill`. A row describes the skill itself and
 * lists, by id, the parts that it sets off when an enemy dies or when its own time ends. Cards
 * then change columns of an id, or wake one of those parts. An id therefore has to agree in the
 * trigger list, the part and the card.
 */
import { add, fireBlast, nature, raise, set, wake } from './families.ts';
import { again, mainSkill } from './main-skill.ts';

/**
 * Spread after `fireBlast`, so it replaces any nature that the family brings. The card that raises
 * damage for `nature.physical` picks its targets by this value, not by id.
 */
const PHYSICAL = { nature: nature.physical } as const;
/**
 * The chariot's row has no `stateType`; one card writes this value there. The 250 beside it is in
 * thousandths, a chance of 25%, and 40 frames are one second.
 */
const STUNNED = 2;

/**
 * `animalDieArr` names the explosion 12230 from the start, but the part has `isActive: 0`, so
 * enemies just die until a card wakes it.
 */
export const chariot = mainSkill({
  row: {
    ...PHYSICAL,
    id: 10230,
    bulletName: '冲锋战车',
    desc: '战车从城下冲出，一路碾过地面上的敌人。会飞的它管不着。',
    roleLevel: 1,
    attackFrequency: 280,
    extraAttackFrequecy: 40,
    attackType: 2,
    collisionType: 23,
    collision: 9,
    damage: 700,
    damageFrequency: 20,
    hitCounts: 100,
    hitRepel: 2,
    repelHitType: 1,
    moveSpeed: 2,
    bulletPosition: 6,
    layerLevel: 50,
    // Waits for the card that stuns enemies for a second
    stateFrames: 40,
    stateProbability: 250,
    stateHitType: 3,
    prefabName: 'Bullet/track',
    sound: 'bulletChariot',
    animalDieArr: [12230],
  },
  parts: [
    {
      ...fireBlast,
      ...PHYSICAL,
      id: 12230,
      bulletName: '战车碾爆',
      isActive: 0,
      damage: 900,
    },
  ],
  power: '大力出奇迹',
  haste: '油门到底',
  cards: [
    {
      title: '加宽履带',
      content: '冲锋战车体积+25%',
      toSkill: [raise(10230, 'bulletScale', 250)],
      counts: 2,
    },
    {
      title: '头晕眼花',
      content: '被冲锋战车撞到的敌人有25%概率眩晕1秒',
      toSkill: [set(10230, 'stateType', STUNNED)],
      counts: 1,
    },
    { title: '车队出动', content: '每次多派1辆战车', toSkill: [again(10230)], counts: 1, level: 3 },
    {
      title: '车毁人亡',
      content: '被冲锋战车碾倒的敌人会爆炸',
      toSkill: [wake(12230)],
      counts: 1,
      level: 8,
    },
    {
      title: '物理精通',
      content: '所有物理技能伤害+25%',
      toSkill: [raise(nature.physical, 'damage', 250)],
      counts: 2,
      level: 14,
    },
  ],
});

/** Bounces through the field from edge to edge. */
const wheelRoll = {
  ...PHYSICAL,
  collisionType: 22,
  collision: 9,
  damageFrequency: 15,
  moveSpeed: 4,
  prefabName: 'Bullet/wheel',
} as const;

/**
 * Both wheels share `wheelRoll`, so a change of speed or hit rate there affects the small one too.
 * At 40 frames a second, 280 frames are 7 seconds; three cards of 40 frames make 400, or 10
 * seconds.
 */
export const wheel = mainSkill({
  row: {
    ...wheelRoll,
    id: 10220,
    bulletName: '飞轮',
    desc: '锯齿飞轮在战场上弹来弹去，碰上谁就跟谁急。',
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
      ...wheelRoll,
      id: 13040,
      bulletName: '小飞轮',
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
    { title: '大号齿轮', content: '飞轮体积+25%', toSkill: [raise(10220, 'bulletScale', 250)], counts: 2 },
    {
      title: '永动机',
      content: '飞轮持续时间+1秒',
      toSkill: [add(10220, 'damageFrames', 40)],
      counts: 3,
    },
    {
      title: '后继有轮',
      content: '飞轮停下后变出一个小飞轮',
      toSkill: [wake(13040)],
      counts: 1,
      level: 3,
    },
    {
      title: '开膛破肚',
      content: '飞轮有30%概率使敌人流血3秒',
      toSkill: [set(10220, 'bloodValue', 150)],
      counts: 1,
      level: 8,
    },
  ],
});
