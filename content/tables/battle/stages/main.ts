// The main stages: their enemies, and the rewards for a victory, a defeat, chests and idling.

import { anyEquip, anyGem, anyOf, coins, diamonds, experience, item, mainStage } from '../../ids.ts';
import { rewardGroup } from '../../rewards.ts';
import { seed } from '../../seed.ts';
import { textBlock } from '../../texts.ts';
import { type Country, farCountries } from './far-countries.ts';
import { makeWaves, wavesOf } from './waves.ts';

const { textId, texts } = textBlock(0);

/** The first main stages, five on each map. */
const COUNTRIES: Country[] = [
  {
    map: 'meadow',
    stages: [
      { name: '迷路的小羊', cast: [31, 32, 31] },
      { name: '这次狼真的来了', cast: [11, 12, 11], vanguard: 33, size: 1.6 },
      { name: '苍蝇拍呢', cast: [11, 18, 12], vanguard: 34, size: 1.3 },
      { name: '牧场保卫战', cast: [12, 20, 18], vanguard: 33, size: 0.9 },
      { name: '大猩猩踢馆', cast: [11, 20, 12], boss: 27, size: 1.25 },
    ],
  },
  {
    map: 'swamp',
    stages: [
      { name: '听取蛙声一片', cast: [11, 13, 12], vanguard: 35, size: 0.6 },
      { name: '倒挂的邻居', cast: [13, 14, 11], vanguard: 35, size: 0.9 },
      { name: '蛛丝马迹', cast: [11, 15, 14], vanguard: 36, size: 0.8 },
      { name: '野猪林', cast: [13, 16, 15], vanguard: 37, size: 0.7 },
      { name: '别吵醒巨龙', cast: [16, 14, 15], vanguard: 37, boss: 29, size: 0.22 },
    ],
  },
  {
    map: 'forest',
    stages: [
      { name: '哥布林赶集', cast: [12, 17, 11], vanguard: 38, size: 0.48 },
      { name: '林中捉迷藏', cast: [17, 15, 13], vanguard: 38, size: 0.36 },
      { name: '野猪不拐弯', cast: [16, 18, 12], vanguard: 38, size: 0.22 },
      { name: '林子里有鬼', cast: [17, 11, 19], vanguard: 37, size: 0.2 },
      { name: '巨魔收过路费', cast: [17, 11, 16], boss: 24, size: 0.22 },
    ],
  },
  {
    map: 'beach',
    stages: [
      { name: '横行霸道', cast: [13, 12, 22], vanguard: 37, size: 0.22 },
      { name: '海鲜大餐', cast: [22, 23, 18], vanguard: 38, size: 0.24 },
      { name: '潮水退了', cast: [23, 14, 17], elite: 21, size: 0.52 },
      { name: '沙滩派对', cast: [20, 19, 22], elite: 21, size: 0.6 },
      { name: '霸王龙晒太阳', cast: [22, 23, 16], boss: 25, size: 0.36 },
    ],
  },
  {
    map: 'graveyard',
    stages: [
      { name: '万圣节加班', cast: [11, 28, 14], elite: 21, size: 0.72 },
      { name: '鬼火荧荧', cast: [28, 19, 18], elite: 24, size: 0.7 },
      { name: '骨头架子开会', cast: [11, 19, 15], elite: 21, size: 1.2 },
      { name: '墓园晚会', cast: [28, 14, 17], elite: 26, size: 0.84 },
      { name: '食人魔的菜单', cast: [17, 28, 20], boss: 26, elite: 24, size: 0.86 },
    ],
  },
  {
    map: 'volcano',
    stages: [
      { name: '热锅上的绵羊', cast: [20, 16, 18], elite: 26, size: 0.86 },
      { name: '烤串的香味', cast: [23, 28, 22], elite: 24, size: 0.98 },
      { name: '百鬼夜行', cast: [14, 19, 28], elite: 26, size: 0.94 },
      { name: '黎明之前', cast: [16, 17, 15], boss: 24, elite: 26, size: 0.74 },
      { name: '石破天惊', cast: [16, 28, 19], boss: 88, elite: 26, size: 0.42 },
    ],
  },
  ...farCountries,
];

const stages = COUNTRIES.flatMap(({ map, stages }) => stages.map((stage) => ({ map, ...stage })));

/** Id of a reward group of a main stage; `k` is one of the kinds below. */
const group = (number: number, k: number) => mainStage(number) * 10 + k;
/** Reward groups of a stage: for a win, an hour of idling, the three chests, and a defeat. */
const WIN = 0;
const IDLE = 1;
const CHEST = 2;
const DEFEAT = 5;
/** Card picks after which a defeat brings another half of the win's rewards: coins, then materials, then scrolls. */
const DEFEAT_STEPS = [3, 6, 9];
/**
 * From this stage on, the second step also brings the win's experience: weaker players, who lose more often, then catch
 * up.
 */
const FIRST_LESSON = 13;

/** Each fifth stage brings more diamonds: to everybody once one player of the server has passed it, and in its chest. */
const isMilestone = (number: number) => number % 5 === 0;
/** Small, as newcomers of an old server find the rewards of many stages waiting. */
const FIRST_PASS = diamonds(50);

const infos = seed(
  'battleInfoTable',
  stages.map(({ name, map }, i) => {
    const number = i + 1;
    return {
      id: mainStage(number),
      levId: number,
      nextId: number < stages.length ? mainStage(number + 1) : 0,
      battleType: 1,
      functionId: 1,
      levName: String(textId(name)),
      icon: map,
      map,
      award: group(number, WIN),
      autoBattleAward: group(number, IDLE),
      boxAward: [0, 1, 2].map((k) => group(number, CHEST + k)),
      loseAward: DEFEAT_STEPS.map((picks, k) => [picks, group(number, DEFEAT + k)] as [number, number]),
      firstPassAward: isMilestone(number) ? FIRST_PASS : [],
    };
  }),
);

const rewards = stages.flatMap((_, i) => {
  const number = i + 1;
  const purse = 300 + 60 * number;
  const learned = experience(45 + 5 * number);
  const materials = 6 + number;
  // Random scrolls, divided among all skills that the player has unlocked
  const scrolls = 42 + 4 * number;
  const quality = 1 + Math.floor(number / 10);
  return [
    rewardGroup(group(number, WIN), [
      coins(purse),
      learned,
      anyOf(item.anyPartMaterial, materials),
      anyOf(item.anyScroll, scrolls),
      anyOf(number % 2 ? anyGem(quality) : anyEquip(quality), 1),
    ]),
    rewardGroup(group(number, IDLE), [
      coins(purse / 2),
      anyOf(item.anyPartMaterial, Math.ceil(materials / 4)),
    ]),
    rewardGroup(group(number, CHEST), [
      diamonds(isMilestone(number) ? 20 * number - 30 : 20),
      anyOf(item.anyScroll, 50),
    ]),
    rewardGroup(group(number, CHEST + 1), [diamonds(30), anyOf(anyGem(quality + 1), 1)]),
    rewardGroup(group(number, CHEST + 2), [diamonds(50), anyOf(anyEquip(quality + 1), 1)]),
    ...[
      [coins(purse / 2)],
      [anyOf(item.anyPartMaterial, Math.ceil(materials / 2)), ...(number < FIRST_LESSON ? [] : [learned])],
      [anyOf(item.anyScroll, Math.ceil(scrolls / 2))],
    ].map((goods, k) => rewardGroup(group(number, DEFEAT + k), goods)),
  ];
});

/** The first stage is easy: few enemies, and card picks in quick succession. */
const firstSteps = wavesOf(
  mainStage(1),
  1,
  [
    '31:3:0,0.8,-0.6,0.6',
    '31:2_32:1',
    '31:2_32:2',
    '31:4:0,0.5,-0.6,0.6',
    '31:2_32:2',
    '32:3:0,1,0.6,-0.6',
    '31:5:0,0.8,-0.8,0.8_32:1',
    '32:4',
    '31:3_32:3:0,1,-0.8,0.8',
    '31:4_32:3',
  ].map((animals) => ({ animals })),
  { period: 240, window: 80 },
);

/** Factor for the number of enemies in a stage with a boss. */
const ESCORT = 0.78;

/** Number of waves of a stage. */
const wavesAt = (number: number) => 10 + Math.floor(number / 5);

/**
 * After each of these stages, difficulty grows by one main stage more per stage: players reach them with days of growth
 * in between. From stage 30 on, an hour a day brings about two stages.
 */
const STEEPER = [28, 30, 30, 30, 30, 30, 30];
const hardnessOf = (number: number) =>
  STEEPER.reduce((hardness, from) => hardness + Math.max(0, number - from), number);

const marches = stages.slice(1).flatMap((stage, i) => {
  const number = i + 2;
  const plan = { size: stage.boss ? ESCORT : 1, ...stage, waves: wavesAt(number) };
  return wavesOf(mainStage(number), hardnessOf(number), makeWaves(plan, number));
});

export const mainStages = [infos, seed('battleAnimalTable', [...firstSteps, ...marches]), ...rewards, texts];
