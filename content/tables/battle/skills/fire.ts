// Fire skills: damage, burning, time between two attacks, and their cards. Columns and units:
// `src/config/tables/skill.ts`. Levels: `levels.ts`. The two cards that every skill has, for damage and shorter waits:
// `main-skill.ts`.

import { FlightType, SkillType } from '../../../../src/config/kinds.ts';
import {
  ALL_BLASTS,
  activate,
  add,
  fireBlast,
  flame,
  ground,
  lob,
  nature,
  raise,
  set,
  shot,
  splinters,
} from './families.ts';
import { mainSkill, oneMoreShot } from './main-skill.ts';

/**
 * Goes after the family spread in each row here that lacks an element; `flame` already brings its
 * own. The number also stands in place of a row id in the card for the whole element:
 * `raise(nature.fire, 'damage', 250)` gives `2_damage_250_2`.
 */
const FIRE = { nature: nature.fire } as const;
/**
 * Has no effect until the player takes the card that sets enemies on fire: a fifth of the hit's damage, twice a
 * second for three seconds.
 */
const TINDER = {
  combustionoValue: 200,
  stateFrames: 120,
  stateFrequency: 20,
  stateProbability: 1000,
  stateHitType: 1,
} as const;
/**
 * Value of `stateType` for burning. `TINDER` fills the other state columns but leaves this one
 * out, so a row that spreads it sets nothing on fire until a card writes the value: `set(12130,
 * 'stateType', BURNING)` gives `12130_stateType_4_4`, where the first 4 is the state and the last
 * one means "set".
 */
const BURNING = 4;
/** Fireballs from one flame to the next. */
const FLAME_EVERY = 5;

/**
 * The first hit triggers the explosion 12130, which is active from the start, and the sparks
 * 11100, which wait for their card. The flame 10240 has no `isActive`, as `flame` does not include
 * `released`, so it needs its card too. That flame lasts 120 frames with a tick every 10: 12 ticks
 * of 420, over the 3 seconds that the card promises. Card ids follow the order of the list, from
 * 10130004 for the first to 10130009 for the last, so a card inserted in between shifts all later
 * ids. Three `haste` cards cut the wait from 80 frames to 44, 12 each time.
 */
export const fireball = mainSkill({
  row: {
    ...shot,
    ...FIRE,
    id: 10130,
    bulletName: '火球术',
    desc: '掷出火球，一炸一片，看戏的也炸。',
    roleLevel: 1,
    attackFrequency: 80,
    damage: 1000,
    moveSpeed: 10,
    moreCountsType: 1,
    moreCountsValue: 12,
    bulletCounts: 1,
    prefabName: 'Bullet/fireball',
    sound: 'bulletFire',
    firstHitTriggerArr: [12130, 11100],
    attackTriggerCounts: FLAME_EVERY,
    attackTriggerArr: [10240],
  },
  parts: [
    { ...fireBlast, ...FIRE, ...TINDER, id: 12130, bulletName: '火球爆炸', damage: 500 },
    {
      ...splinters,
      ...FIRE,
      id: 11100,
      bulletName: '爆炸火花',
      isActive: 0,
      damage: 500,
      moveSpeed: 8,
      bulletCounts: 3,
      bulletScale: 500,
      prefabName: 'Bullet/fireball',
    },
    {
      ...flame,
      id: 10240,
      bulletName: '喷火器',
      type: SkillType.released,
      // The length of the flame
      attackRange: 750,
      bulletScale: 1600,
      bulletPosition: 4,
      damage: 420,
      damageFrames: 120,
      otherSetting: '',
    },
  ],
  power: '炉火纯青',
  haste: '唇枪舌焰',
  cards: [
    { title: '双响炮', content: '火球数量+1', toSkill: [add(10130, 'bulletCounts', 1)], counts: 2 },
    {
      title: '大爆炸',
      content: '火球爆炸：范围+30%，已有爆炸：伤害+20%',
      toSkill: [raise(12130, 'bulletScale', 300), raise(ALL_BLASTS, 'damage', 200)],
      counts: 2,
    },
    {
      title: '爆炸火花',
      content: '火球炸完后，蹦出3个小的',
      toSkill: [activate(11100)],
      counts: 1,
      level: 3,
    },
    {
      title: '引火烧身',
      content: '火球会引火，灼烧3秒',
      toSkill: [set(12130, 'stateType', BURNING)],
      counts: 1,
      level: 6,
    },
    {
      title: '火系精通',
      content: '火系技能：伤害+25%',
      toSkill: [raise(nature.fire, 'damage', 250)],
      counts: 2,
      level: 10,
    },
    {
      title: '火冒三丈',
      content: '每掷5次火球，喷火3秒',
      toSkill: [activate(10240), set(10130, 'attackTriggerCounts', FLAME_EVERY)],
      counts: 1,
      level: 15,
    },
  ],
});

/**
 * When the bottle lands, `overTriggerArr` starts the explosion and the burning ground together.
 * Both get `isActive: 1` from their family, so they work without a card. The ground lasts 120
 * frames and ticks every 20, about 6 ticks of 220; each card for a longer fire adds 40 frames,
 * which is one second or 2 more ticks. `speedSFrames` equals `damageFrequency`, and the two must
 * change together: a longer slow would overlap with the one from the next tick. The card sets
 * `speedScale` to 650 thousandths, which is the 35% in its text.
 */
export const fireBottle = mainSkill({
  row: {
    ...FIRE,
    id: 10200,
    bulletName: '燃烧瓶',
    desc: '甩出烈酒，炸成火海。谁踩谁知道。',
    roleLevel: 32,
    attackFrequency: 160,
    extraAttackFrequecy: 12,
    collisionType: FlightType.shell,
    collision: 0,
    damage: 900,
    moveSpeed: 5,
    prefabName: 'Bullet/fireBottle',
    sound: 'bulletThrow',
    overTriggerArr: [12200, 11300],
  },
  parts: [
    { ...fireBlast, ...FIRE, id: 12200, bulletName: '燃烧瓶爆炸', damage: 900 },
    {
      ...ground,
      ...FIRE,
      id: 11300,
      bulletName: '火海',
      damage: 220,
      damageFrames: 120,
      damageFrequency: 20,
      // Has no effect until the player takes the card that slows enemies. It lasts no longer than a tick, as slows
      // add up
      speedSFrames: 20,
      speedSProbability: 1000,
      speedSHitType: 1,
      prefabName: 'Bullet/flames',
    },
  ],
  power: '陈年老酒',
  haste: '酒过三巡',
  cards: [
    {
      title: '火势蔓延',
      content: '火海：范围+30%',
      toSkill: [raise(11300, 'bulletScale', 300)],
      counts: 2,
    },
    {
      title: '添油加醋',
      content: '火海多烧1秒',
      toSkill: [add(11300, 'damageFrames', 40)],
      counts: 3,
    },
    { title: '连干两瓶', content: '每次多扔1瓶', toSkill: [oneMoreShot(10200)], counts: 1, level: 3 },
    {
      title: '烫脚',
      content: '踩进火海，减速35%',
      toSkill: [set(11300, 'speedScale', 650)],
      counts: 1,
      level: 6,
    },
  ],
});

/**
 * The dragon's breath 12250 is the hub: when it ends it triggers the embers and both kinds of
 * eggs, which stay inactive until their cards. Eggs have damage 0 from `lob`, so `power` and the
 * skill's levels skip them and raise the explosion 12154 that they share. `isActive: 0` must
 * follow the family spread, as `released` sets it to 1. The title in `after` has to match the
 * other card's title exactly: `mainSkill` looks it up and turns it into the condition `[102,
 * 10250008, 1]`. Without a match, the condition would point to the `haste` card 10250003.
 */
export const fireDragon = mainSkill({
  row: {
    ...FIRE,
    id: 10250,
    bulletName: '火龙',
    desc: '破土而出，直冲云霄，一路喷火。',
    roleLevel: 1,
    attackFrequency: 320,
    extraAttackFrequecy: 40,
    collisionType: FlightType.fireDragon,
    collision: 9,
    damage: 2000,
    moveSpeed: 6,
    moreCountsType: 9,
    bulletCounts: 5,
    bulletPosition: 6,
    otherSetting: 'lockType:2_damageOnce:1',
    prefabName: 'Bullet/fireDragon',
    sound: 'bulletDragon',
    specialSkillArr: [12250, 12251],
  },
  parts: [
    {
      ...fireBlast,
      ...FIRE,
      ...TINDER,
      id: 12250,
      bulletName: '龙息',
      damage: 2000,
      bulletScale: 1300,
      overTriggerArr: [11301, 11500, 11501],
    },
    {
      ...lob,
      ...FIRE,
      id: 11500,
      bulletName: '龙蛋',
      isActive: 0,
      prefabName: 'Bullet/dragonEgg',
      overTriggerArr: [12154],
    },
    {
      ...lob,
      ...FIRE,
      id: 11501,
      bulletName: '小龙蛋',
      isActive: 0,
      totalAttackCounts: 2,
      bulletScale: 600,
      prefabName: 'Bullet/dragonEgg',
      overTriggerArr: [12154],
    },
    { ...fireBlast, ...FIRE, id: 12154, bulletName: '龙蛋爆炸', damage: 1200 },
    { ...fireBlast, ...FIRE, id: 12251, bulletName: '龙焰', damage: 500 },
    {
      ...ground,
      ...FIRE,
      id: 11301,
      bulletName: '余烬',
      isActive: 0,
      damage: 250,
      damageFrames: 160,
      damageFrequency: 20,
      prefabName: 'Bullet/flames',
    },
  ],
  power: '龙颜大怒',
  haste: '龙行天下',
  cards: [
    {
      title: '龙焰不绝',
      content: '火龙沿途多喷2团火焰',
      toSkill: [add(10250, 'bulletCounts', 2)],
      counts: 2,
    },
    { title: '双龙出海', content: '每次多1条龙', toSkill: [oneMoreShot(10250)], counts: 1, level: 3 },
    {
      title: '余烬未熄',
      content: '龙息落地，燃烧4秒',
      toSkill: [activate(11301)],
      counts: 1,
      level: 6,
    },
    {
      title: '焦头烂额',
      content: '龙息点火，灼烧3秒',
      toSkill: [set(12250, 'stateType', BURNING)],
      counts: 1,
      level: 10,
    },
    {
      title: '龙蛋上门',
      content: '火龙丢颗蛋，落地就炸',
      toSkill: [activate(11500)],
      counts: 1,
    },
    {
      title: '一窝龙蛋',
      content: '火龙路过时，再丢2颗小蛋',
      toSkill: [activate(11501)],
      counts: 1,
      level: 15,
      after: ['龙蛋上门', 1],
    },
  ],
});
