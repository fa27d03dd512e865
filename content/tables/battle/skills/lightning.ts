/*
 * Defines four main skills of the lightning element: bolts from above, a straight beam, a beam
 * that holds on to one target, and a chain that jumps between enemies. Each hands `mainSkill` a
 * plan with its row, the rows that this triggers and its cards, and gets back the seeds for the
 * tables. Rows refer to each other by id in their trigger columns. Three of the skills carry the
 * columns for paralysis from the start, and a card completes them; the focused beam has none.
 */
import { add, beam, focus, nature, raise, set, strike, thunderBlast, wake } from './families.ts';
import { again, mainSkill } from './main-skill.ts';

/**
 * The card for the whole element turns this number into `3_damage_250_2`. It is one of the cards
 * of `thunder`, so it depends on the level of that skill, although it strengthens others too.
 */
const LIGHTNING = { nature: nature.lightning } as const;
/**
 * Value of `stateType` for paralysed. `SHOCK` leaves that column out, so its 30% chance and 40
 * frames do nothing until a card sets it: `10140_stateType_3_4`.
 */
const PARALYSED = 3;
/** Waits for the card that paralyses enemies for a second. */
const SHOCK = { stateFrames: 40, stateProbability: 300, stateHitType: 3 } as const;

/**
 * `totalAttackCounts` 2 gives the two bolts that `desc` promises. By its card, `specialSkill` 300
 * shortens the wait by 30% after a kill, from 100 frames to 70.
 */
export const thunder = mainSkill({
  row: {
    ...strike,
    ...LIGHTNING,
    ...SHOCK,
    id: 10140,
    bulletName: '落雷',
    desc: '晴天两个霹雳，专劈不讲道理的。',
    roleLevel: 1,
    attackFrequency: 100,
    totalAttackCounts: 2,
    extraAttackFrequecy: 8,
    damage: 1200,
    sound: 'bulletThunder',
    firstHitTriggerArr: [12140],
  },
  parts: [{ ...thunderBlast, ...LIGHTNING, id: 12140, bulletName: '雷爆', isActive: 0, damage: 450 }],
  power: '雷霆万钧',
  haste: '雷厉风行',
  cards: [
    { title: '祸不单行', content: '每次多落1道雷', toSkill: [again(10140)], counts: 2 },
    {
      title: '麻了',
      content: '落雷有30%概率麻痹敌人1秒',
      toSkill: [set(10140, 'stateType', PARALYSED)],
      counts: 1,
    },
    {
      title: '雷爆',
      content: '落雷会炸开，电到周围的敌人',
      toSkill: [wake(12140)],
      counts: 1,
      level: 3,
    },
    {
      title: '斩草除根',
      content: '落雷击杀敌人后，冷却缩短30%',
      toSkill: [set(10140, 'specialSkill', 300)],
      counts: 1,
      level: 6,
    },
    {
      title: '电系精通',
      content: '所有电系技能伤害+25%',
      toSkill: [raise(nature.lightning, 'damage', 250)],
      counts: 2,
      level: 10,
    },
  ],
});

/**
 * The only skill here without `parts`, so `power` raises a single row. The beam burns for 80
 * frames with a tick every 10: 8 ticks of 260 are 2080 damage. Each card for a longer beam adds 20
 * frames, or 2 ticks; with all three it burns for 140 frames and deals 3640.
 */
export const laser = mainSkill({
  row: {
    ...beam,
    ...LIGHTNING,
    ...SHOCK,
    id: 10150,
    bulletName: '激光炮',
    desc: '射出一道激光，把挡路的敌人烤个通透。',
    roleLevel: 8,
    attackFrequency: 200,
    damage: 260,
    damageFrames: 80,
    damageFrequency: 10,
    moreCountsType: 1,
    moreCountsValue: 18,
    bulletCounts: 1,
    sound: 'bulletLaser',
  },
  power: '光芒万丈',
  haste: '光阴似箭',
  cards: [
    {
      title: '粗一点',
      content: '激光宽度+30%',
      toSkill: [raise(10150, 'bulletScale', 300)],
      counts: 2,
    },
    {
      title: '久一点',
      content: '激光持续时间+0.5秒',
      toSkill: [add(10150, 'damageFrames', 20)],
      counts: 3,
    },
    {
      title: '多一点',
      content: '激光数量+1',
      toSkill: [add(10150, 'bulletCounts', 1)],
      counts: 2,
      level: 3,
    },
    {
      title: '晃瞎眼',
      content: '激光初次照到敌人时，有30%概率将其麻痹1秒',
      toSkill: [set(10150, 'stateType', PARALYSED)],
      counts: 1,
      level: 6,
    },
  ],
});

/**
 * The first hit triggers the second ray 13030, with half the damage per tick, and the end triggers
 * the bolt 13010. The second ray lists that bolt too, so once it is active, both rays end with
 * one. Neither part sets `isActive`, so both wait for a card. The main ray deals 12 ticks of 520
 * in its 120 frames, and two cards extend it to 200 frames. Here `specialSkill` counts frames: 20
 * are the half second gained by a kill.
 */
export const focusBeam = mainSkill({
  row: {
    ...focus,
    ...LIGHTNING,
    id: 10160,
    bulletName: '聚能射线',
    desc: '盯住一个敌人连烤3秒，倒下就换下一个。首领最怕这个。',
    roleLevel: 15,
    attackFrequency: 120,
    damage: 520,
    damageFrames: 120,
    damageFrequency: 10,
    moveSpeed: 10,
    otherSetting: 'lockType:1_isSustain:1_isSoundSustain:1',
    sound: 'bulletFocus',
    firstHitTriggerArr: [13030],
    overTriggerArr: [13010],
  },
  parts: [
    {
      ...focus,
      ...LIGHTNING,
      id: 13030,
      bulletName: '分裂射线',
      type: 99,
      damage: 260,
      damageFrames: 100,
      damageFrequency: 10,
      moveSpeed: 10,
      bulletPosition: 4,
      otherSetting: 'lockType:1',
      overTriggerArr: [13010],
    },
    { ...strike, ...LIGHTNING, id: 13010, bulletName: '余波', type: 99, damage: 2500 },
  ],
  power: '目不转睛',
  haste: '眼疾手快',
  cards: [
    {
      title: '持之以恒',
      content: '聚能射线持续时间+1秒',
      toSkill: [add(10160, 'damageFrames', 40)],
      counts: 2,
    },
    {
      title: '越战越勇',
      content: '聚能射线击杀敌人后，多持续0.5秒',
      toSkill: [add(10160, 'specialSkill', 20)],
      counts: 1,
    },
    {
      title: '一心二用',
      content: '聚能射线命中后分出一道射线',
      toSkill: [wake(13030)],
      counts: 1,
      level: 3,
    },
    {
      title: '余波未平',
      content: '聚能射线结束时落下一道雷',
      toSkill: [wake(13010)],
      counts: 1,
      level: 6,
    },
  ],
});

/**
 * `bulletCounts` is the number of enemies that the chain reaches, not of shots: 3 at first, and 6
 * with all three cards. `specialSkill` is a plain switch here, set to 1 by the card that also
 * hurts enemies between two links, while in `thunder` it holds thousandths. Its meaning depends on
 * the skill, so a value cannot be copied from one to another.
 */
export const lightningChain = mainSkill({
  row: {
    ...LIGHTNING,
    ...SHOCK,
    id: 10170,
    bulletName: '闪电链',
    desc: '闪电在敌人之间跳来跳去，最多电到3个。站得近，一起麻。',
    roleLevel: 25,
    attackFrequency: 120,
    changeTargetRange: 300_000,
    collisionType: 17,
    damage: 550,
    damageFrames: 20,
    damageFrequency: 10,
    bulletCounts: 3,
    bulletPosition: 6,
    otherSetting: 'lockType:1',
    prefabName: 'Bullet/lightning',
    sound: 'bulletThunder',
    specialSkillArr: [12170],
  },
  parts: [{ ...thunderBlast, ...LIGHTNING, id: 12170, bulletName: '电火花', isActive: 0, damage: 300 }],
  power: '高压危险',
  haste: '交流电',
  cards: [
    { title: '击鼓传花', content: '闪电链多弹射1次', toSkill: [add(10170, 'bulletCounts', 1)], counts: 3 },
    {
      title: '牵线搭桥',
      content: '闪电链也会伤到连线上的敌人',
      toSkill: [set(10170, 'specialSkill', 1)],
      counts: 1,
    },
    {
      title: '电火花',
      content: '闪电链每次弹射都会炸开',
      toSkill: [wake(12170)],
      counts: 1,
      level: 3,
    },
    {
      title: '触电',
      content: '闪电链有30%概率麻痹敌人1秒',
      toSkill: [set(10170, 'stateType', PARALYSED)],
      counts: 1,
      level: 6,
    },
  ],
});
