// Wind skills: damage, states that they cause, time between two attacks, and their cards. Columns and units:
// `src/config/tables/skill.ts`. Levels: `levels.ts`. The two cards that every skill has, for damage and shorter waits:
// `main-skill.ts`.

import { FlightType, SkillType } from '../../../../src/config/kinds.ts';
import {
  activate,
  add,
  blackHole,
  nature,
  raise,
  set,
  shards,
  shot,
  splinters,
  storm,
  windBlast,
} from './families.ts';
import { mainSkill, oneMoreShot } from './main-skill.ts';

/**
 * Where a family such as `shot` is spread as well, this comes after it, so that wind replaces any
 * nature the family brings. The mastery card among the tornado's cards raises damage by
 * `nature.wind` instead of by id, so this value decides who gets that bonus.
 */
const WIND = { nature: nature.wind } as const;

/**
 * The two parts hang on different events: 11010 on the first hit, through `firstHitTriggerArr`,
 * and 12110 on a kill, through `animalDieArr`. Both start with `isActive: 0`, and each has one
 * card that activates it. In cards, `raise` counts in thousandths, so 300 is 30%, while `add` uses
 * the column's own unit: three cards of 2 bring `hitCounts` from 3 to 9. The bleeding card sets
 * only `bloodValue`; the row already holds the timing, and 120 frames at one loss per 20 make six
 * losses, together 60% of the hit.
 */
export const whirlBlade = mainSkill({
  row: {
    ...shot,
    ...WIND,
    id: 10110,
    bulletName: '旋风镖',
    desc: '风刃转着飞，能穿3个。',
    roleLevel: 1,
    attackFrequency: 80,
    damage: 1000,
    hitCounts: 3,
    moveSpeed: 7,
    moreCountsType: 1,
    moreCountsValue: 14,
    bulletCounts: 1,
    // Has no effect until the player takes the card that makes enemies bleed: a tenth of the hit's damage, twice a
    // second for three seconds
    bloodFrames: 120,
    bloodFrequency: 20,
    bloodProbability: 1000,
    bloodHitType: 1,
    prefabName: 'Bullet/boomerang',
    sound: 'bulletWind',
    firstHitTriggerArr: [11010],
    animalDieArr: [12110],
  },
  parts: [
    {
      ...splinters,
      ...WIND,
      id: 11010,
      bulletName: '小旋风镖',
      isActive: 0,
      damage: 500,
      moveSpeed: 8,
      bulletCounts: 3,
      bulletScale: 600,
      prefabName: 'Bullet/boomerang',
    },
    { ...windBlast, ...WIND, id: 12110, bulletName: '气爆', isActive: 0, damage: 700, sound: '' },
  ],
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
      content: '中了旋风镖，流血3秒',
      toSkill: [set(10110, 'bloodValue', 100)],
      counts: 1,
      level: 6,
    },
    {
      title: '镖外有镖',
      content: '首次命中后，分出3枚小镖',
      toSkill: [activate(11010)],
      counts: 1,
    },
    {
      title: '气炸了',
      content: '被旋风镖击倒的敌人会炸出一团旋风',
      toSkill: [activate(12110)],
      counts: 1,
      level: 10,
    },
  ],
});

/** A whirlwind that moves from enemy to enemy. */
const tornadoWalk = {
  ...WIND,
  collisionType: FlightType.tornado,
  collision: 9,
  damageFrequency: 20,
  moveSpeed: 2,
  tractionSpeed: 1,
  prefabName: 'Bullet/tornado',
} as const;

/**
 * Three parts wait in `overTriggerArr` for the whirlwind to end, each with its own card; 11901 is
 * active from the start, as no card here switches it on. `storm` and `blackHole` are spread
 * without `WIND`, so those two parts keep the nature of their family, which decides whether the
 * mastery card reaches them. The slow lasts 20 frames, just the gap between two hits at
 * `damageFrequency` 20; longer slows would overlap and add up. A `speedScale` of 600 leaves 60% of
 * the speed. `after` names another card by its title, so rename both together.
 */
export const tornado = mainSkill({
  row: {
    ...tornadoWalk,
    id: 10180,
    bulletName: '龙卷风',
    desc: '追着敌人跑，卷成一团。',
    roleLevel: 20,
    attackFrequency: 400,
    extraAttackFrequecy: 20,
    damage: 550,
    damageFrames: 240,
    // Has no effect until the player takes the card that slows enemies. It lasts no longer than a tick, as slows add
    // up
    speedSFrames: 20,
    speedSProbability: 1000,
    speedSHitType: 1,
    sound: 'bulletWind',
    specialSkillArr: [11901],
    overTriggerArr: [10260, 11900, 11903],
  },
  parts: [
    // Triggered by a rune, after a number of hits
    {
      ...tornadoWalk,
      id: 11901,
      bulletName: '小龙卷',
      type: SkillType.released,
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
      type: SkillType.released,
      otherSetting: '',
      damage: 320,
      damageFrames: 120,
    },
    {
      ...shards,
      ...WIND,
      id: 11900,
      bulletName: '风刃',
      isActive: 0,
      damage: 900,
      hitCounts: 2,
      moveSpeed: 8,
      bulletCounts: 6,
      prefabName: 'Bullet/windBlade',
    },
    { ...blackHole, id: 11903, bulletName: '风眼', isActive: 0 },
  ],
  power: '呼风唤雨',
  haste: '一阵妖风',
  cards: [
    {
      title: '风起云涌',
      content: '龙卷风：范围+25%',
      toSkill: [raise(10180, 'bulletScale', 250)],
      counts: 2,
    },
    {
      title: '风声不止',
      content: '风多刮1秒',
      toSkill: [add(10180, 'damageFrames', 40)],
      counts: 3,
    },
    { title: '风月同天', content: '每次多刮1阵', toSkill: [oneMoreShot(10180)], counts: 1, level: 3 },
    {
      title: '逆风而行',
      content: '卷进风里的，减速40%',
      toSkill: [set(10180, 'speedScale', 600)],
      counts: 1,
      level: 6,
    },
    {
      title: '风系精通',
      content: '风系技能：伤害+25%',
      toSkill: [raise(nature.wind, 'damage', 250)],
      counts: 2,
      level: 10,
    },
    {
      title: '台风过境',
      content: '龙卷风停后，变台风刮3秒',
      toSkill: [activate(10260)],
      counts: 1,
      level: 15,
    },
    {
      title: '风刃四散',
      content: '龙卷风停后，甩出6道风刃',
      toSkill: [activate(11900)],
      counts: 1,
      level: 20,
    },
    {
      title: '风眼',
      content: '龙卷风停后，风眼吸拢敌人',
      toSkill: [activate(11903)],
      counts: 1,
      level: 25,
      after: ['风声不止', 2],
    },
  ],
});

/** A saw blade that bounces off the edges of the field. */
const sawing = {
  ...WIND,
  collisionType: FlightType.wheel,
  collision: 9,
  damageFrequency: 15,
  moveSpeed: 4,
  prefabName: 'Bullet/saw',
} as const;

/**
 * The saw and its small copy share `sawing`, so flight and hit rate stay equal, while the copy has
 * its own damage, 70% of the size and 160 frames instead of 280: 4 seconds against 7. The copy
 * hangs on the end of the saw, the teeth 11902 on a kill. The bleeding card writes 150 to
 * `bloodValue`, which is 15% of the hit for each loss; six losses in 120 frames make 90%. The
 * chance of 30% is already in the row, as `bloodProbability` 300.
 */
export const saw = mainSkill({
  row: {
    ...sawing,
    id: 10220,
    bulletName: '回旋锯',
    desc: '锯片到处弹，碰上谁，跟谁急。',
    roleLevel: 35,
    attackFrequency: 400,
    damage: 650,
    damageFrames: 280,
    // Has no effect until the player takes the card that makes enemies bleed
    bloodFrames: 120,
    bloodFrequency: 20,
    bloodProbability: 300,
    bloodHitType: 1,
    sound: 'bulletWheel',
    overTriggerArr: [13040],
    animalDieArr: [11902],
  },
  parts: [
    {
      ...sawing,
      id: 13040,
      bulletName: '小锯片',
      type: SkillType.released,
      damage: 500,
      damageFrames: 160,
      bulletScale: 700,
      bulletPosition: 4,
    },
    {
      ...shards,
      ...WIND,
      id: 11902,
      bulletName: '锯齿',
      isActive: 0,
      damage: 600,
      moveSpeed: 9,
      bulletCounts: 3,
      prefabName: 'Bullet/dart',
    },
  ],
  power: '磨刀霍霍',
  haste: '停不下来',
  cards: [
    {
      title: '大号锯片',
      content: '回旋锯：体积+25%',
      toSkill: [raise(10220, 'bulletScale', 250)],
      counts: 2,
    },
    {
      title: '永动机',
      content: '锯片多转1秒',
      toSkill: [add(10220, 'damageFrames', 40)],
      counts: 3,
    },
    {
      title: '后继有轮',
      content: '回旋锯停后，变出小锯片',
      toSkill: [activate(13040)],
      counts: 1,
      level: 3,
    },
    {
      title: '血流不止',
      content: '锯到肉了，30%概率流血3秒',
      toSkill: [set(10220, 'bloodValue', 150)],
      counts: 1,
      level: 6,
    },
    {
      title: '崩掉大牙',
      content: '锯倒一个，崩出3颗锯齿',
      toSkill: [activate(11902)],
      counts: 1,
      level: 10,
    },
  ],
});
