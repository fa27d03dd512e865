// Ice skills: damage, how long enemies are frozen or slow, time between two attacks, and their cards. Columns and
// units: `src/config/tables/skill.ts`. Levels: `levels.ts`. The two cards that every skill has, for damage and shorter
// waits: `main-skill.ts`.

import { FlightType } from '../../../../src/config/kinds.ts';
import { activate, add, ground, iceBlast, nature, raise, set, shot, splinters } from './families.ts';
import { mainSkill } from './main-skill.ts';

/**
 * Marks each row as ice. The card for the whole element uses the same number in place of a row id:
 * `4_damage_250_2`.
 */
const ICE = { nature: nature.ice } as const;
/**
 * Value of `stateType` for frozen. Unlike burning in `fire.ts`, it stands in the rows from the
 * start, so enemies can freeze without a card, and `stateProbability` decides how often.
 */
const FROZEN = 1;

/**
 * Two effects share a hit: a slow that always applies (`speedSProbability` 1000) and leaves 600
 * thousandths of the speed for 60 frames, and a freeze of 40 frames, one second, with a chance of
 * 120 thousandths. The card for the chance uses `add`, so three of them lead from 12% to 48%;
 * `raise` with the same number would add only 12% of 120, about 14 thousandths. The explosion
 * 12120 is already listed as a trigger but stays off until its card.
 */
export const iceBolt = mainSkill({
  row: {
    ...shot,
    ...ICE,
    id: 10120,
    bulletName: '寒冰弹',
    desc: '寒冰打中，减速40%，倒霉就冻住。',
    roleLevel: 29,
    attackFrequency: 60,
    damage: 1100,
    moveSpeed: 10,
    moreCountsType: 1,
    moreCountsValue: 10,
    bulletCounts: 1,
    stateType: FROZEN,
    stateFrames: 40,
    stateProbability: 120,
    stateHitType: 1,
    speedScale: 600,
    speedSFrames: 60,
    speedSProbability: 1000,
    speedSHitType: 1,
    prefabName: 'Bullet/iceBomb',
    sound: 'bulletIce',
    firstHitTriggerArr: [12120],
  },
  parts: [{ ...iceBlast, ...ICE, id: 12120, bulletName: '冰花', isActive: 0, damage: 400 }],
  power: '冷酷到底',
  haste: '寒潮来袭',
  cards: [
    { title: '冰上加冰', content: '寒冰弹数量+1', toSkill: [add(10120, 'bulletCounts', 1)], counts: 2 },
    {
      title: '透心凉',
      content: '寒冰弹冰冻概率+12%',
      toSkill: [add(10120, 'stateProbability', 120)],
      counts: 3,
    },
    {
      title: '冰花四溅',
      content: '寒冰弹炸开，冻伤周围敌人',
      toSkill: [activate(12120)],
      counts: 1,
      level: 3,
    },
    {
      title: '穿冰引线',
      content: '寒冰弹可多穿透1个敌人',
      toSkill: [add(10120, 'hitCounts', 1)],
      counts: 2,
      level: 6,
    },
    {
      title: '冰系精通',
      content: '冰系技能：伤害+25%',
      toSkill: [raise(nature.ice, 'damage', 250)],
      counts: 2,
      level: 10,
    },
  ],
});

/**
 * `desc` repeats numbers of the row, so change them together: 400 thousandths are the 40% chance,
 * and 60 frames are the 1.5 seconds. Three cards of 20 frames each stretch the freeze to 120
 * frames, or 3 seconds. When the burst ends, it triggers the icicles and the sheet of ice, each of
 * which needs its card first. On the ice, a slow lasts 20 frames, exactly one tick, so that slows
 * do not pile up while an enemy stands on it. By its card, `specialSkill` 400 means a wait 40%
 * shorter, 120 instead of 200 frames.
 */
export const frostNova = mainSkill({
  row: {
    ...ICE,
    id: 10210,
    bulletName: '冰霜新星',
    desc: '寒气炸开，四成倒霉蛋冻住1.5秒。',
    roleLevel: 12,
    attackFrequency: 200,
    collisionType: FlightType.burst,
    collision: 9,
    damage: 1500,
    damageFrames: 30,
    bulletPosition: 3,
    layerLevel: 110,
    otherSetting: 'damageOnce:1',
    stateType: FROZEN,
    stateFrames: 60,
    stateProbability: 400,
    stateHitType: 1,
    prefabName: 'Bullet/frostNova',
    sound: 'bulletIce',
    overTriggerArr: [11200, 11600],
  },
  parts: [
    {
      ...splinters,
      ...ICE,
      id: 11200,
      bulletName: '冰刺',
      isActive: 0,
      otherSetting: '',
      damage: 600,
      moveSpeed: 8,
      bulletCounts: 5,
      prefabName: 'Bullet/icicle',
    },
    {
      ...ground,
      ...ICE,
      id: 11600,
      bulletName: '冰面',
      isActive: 0,
      damage: 120,
      damageFrames: 120,
      damageFrequency: 20,
      speedScale: 500,
      speedSFrames: 20,
      speedSProbability: 1000,
      speedSHitType: 1,
      prefabName: 'Bullet/frost',
    },
  ],
  power: '数九寒天',
  haste: '雪上加霜',
  cards: [
    {
      title: '天寒地冻',
      content: '冰霜新星：范围+25%',
      toSkill: [raise(10210, 'bulletScale', 250)],
      counts: 2,
    },
    {
      title: '冰封三尺',
      content: '多冻0.5秒',
      toSkill: [add(10210, 'stateFrames', 20)],
      counts: 3,
    },
    {
      title: '冰刺',
      content: '冰霜散去时，射出5根冰刺',
      toSkill: [activate(11200)],
      counts: 1,
      level: 3,
    },
    {
      title: '孤芳自赏',
      content: '只命中一个，冷却缩短40%',
      toSkill: [set(10210, 'specialSkill', 400)],
      counts: 1,
      level: 6,
    },
    {
      title: '小心地滑',
      content: '冰霜留冰面，踩上减速50%',
      toSkill: [activate(11600)],
      counts: 1,
      level: 10,
    },
  ],
});
