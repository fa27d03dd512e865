// Elite enemies and bosses. They walk and attack like all others (`src/battle/enemies/walk.ts`), but can't be
// teleported or killed at once, and most shooters prefer them (`src/battle/referee/targets.ts`). World bosses and guild
// bosses stay until the time is up. Columns and units: `src/config/tables/battle.ts`.

import { seed } from '../../seed.ts';
import { nature } from '../skills/families.ts';
import { type Enemy, FLIES, weakTo } from './minions.ts';

const elite = {
  animalType: 3,
  energy: 80,
  animalScale: 800,
  attackFrame: 100,
  damageFrame: 20,
  hitFrame: 20,
} as const;

/**
 * Shoots from the upper field, which it reaches quickly. Its hits are rare and heavy, as the wall's armour would
 * absorb light ones.
 */
const spitter = {
  ...elite,
  attackRange: 800,
  blood: 1500,
  damage: 50,
  speedY: 2200,
  attackFrame: 110,
  animalScale: 700,
} as const;

/** Weaker than a spitter: the many enemies of later stages are hard enough for casual players. */
const thrower = { ...spitter, blood: 800, damage: 40 } as const;

const boss = { ...elite, animalType: 5, energy: 250, animalScale: 900, attackFrame: 120 } as const;

/** A boss that stays until the time is up. The reward depends on the damage done to it, which `reduceDamage` lowers. */
const timedBoss = {
  ...boss,
  animalType: 15,
  blood: 1_000_000_000,
  energy: 0,
  // Fast, as it starts above the upper edge
  speedY: 900,
  // Immune to burning and bleeding, which can take a share of the enemy's life
  resistCombustiono: 1,
  resistBleed: 1,
  resistFrost: 1,
  resistVertigo: 1,
  resistParalysis: 1,
  resistModerate: 1,
  resistRepel: 1,
  resistTraction: 1,
} as const;

const elites: Enemy[] = [
  {
    ...elite,
    id: 33,
    animalName: '头狼',
    animalDesc: '狼群跟着它跑，它跟着羊味儿跑。怕雷声。',
    blood: 2000,
    damage: 40,
    speedY: 1900,
    animalScale: 750,
    attackFrame: 60,
    fearNature: weakTo(nature.lightning),
    prefabName: 'Animal/2002_Wolf',
  },
  {
    ...elite,
    id: 34,
    animalName: '苍蝇王',
    animalDesc: '个头比苍蝇拍还大，嗡得人脑仁疼。怕火。',
    positionType: FLIES,
    blood: 1400,
    damage: 35,
    speedX: '1200_1_9999',
    speedY: 1700,
    attackFrame: 60,
    fearNature: weakTo(nature.fire),
    prefabName: 'Animal/2011_Fly',
  },
  {
    ...spitter,
    id: 35,
    animalName: '蛙王',
    animalDesc: '隔着大半个战场朝城墙吐石子，一吐一个准。一冻就僵。',
    fearNature: weakTo(nature.ice),
    prefabName: 'Animal/2007_Frog',
    attackPrefab: 'AnimalAttack/rock',
  },
  {
    ...spitter,
    id: 36,
    animalName: '蜘蛛女王',
    animalDesc: '影子还没见着，丝已经糊了一墙。怕火。',
    fearNature: weakTo(nature.fire),
    prefabName: 'Animal/2010_Spider',
    attackPrefab: 'AnimalAttack/2010_Spider',
  },
  {
    ...thrower,
    id: 37,
    animalName: '鬼火大王',
    animalDesc: '一手一团鬼火，扔完还要鞠个躬。怕电。',
    positionType: FLIES,
    fearNature: weakTo(nature.lightning),
    resistBleed: 1,
    prefabName: 'Animal/2006_Ghost',
    attackPrefab: 'AnimalAttack/fire',
  },
  {
    ...thrower,
    id: 38,
    animalName: '哥布林头目',
    animalDesc: '自己不冲锋，站在后面扔石头，还要喊口号。怕风。',
    fearNature: weakTo(nature.wind),
    prefabName: 'Animal/2008_Goblin',
    attackPrefab: 'AnimalAttack/rock',
  },
  {
    ...elite,
    id: 21,
    animalName: '骷髅将军',
    animalDesc: '没有肉可以烧，也没有血可以流。怕硬物砸。',
    blood: 900,
    damage: 25,
    speedY: 560,
    fearNature: weakTo(nature.physical),
    resistCombustiono: 1,
    resistBleed: 1,
    prefabName: 'Animal/2016_Skull',
  },
  {
    ...elite,
    id: 24,
    animalName: '巨魔',
    animalDesc: '皮糙肉厚，慢慢走，不着急。火能让它着急。',
    blood: 800,
    damage: 30,
    armor: 4,
    speedY: 420,
    attackFrame: 120,
    fearNature: weakTo(nature.fire),
    resistVertigo: 1,
    prefabName: 'Animal/2014_Troll',
  },
  {
    ...elite,
    id: 26,
    animalName: '食人魔',
    animalDesc: '左右横跳的大块头，冻不住，麻得住。',
    blood: 1100,
    damage: 30,
    speedX: '500_1_9999',
    speedY: 500,
    fearNature: weakTo(nature.lightning),
    resistFrost: 1,
    prefabName: 'Animal/2015_Ogre',
  },
  {
    ...elite,
    id: 27,
    animalName: '大猩猩',
    animalDesc: '捶着胸口冲过来，推不动也拉不走。',
    blood: 900,
    damage: 40,
    speedY: 620,
    fearNature: weakTo(nature.ice),
    resistRepel: 1,
    resistTraction: 1,
    prefabName: 'Animal/2017_Gorilla',
  },
];

const bosses: Enemy[] = [
  {
    ...boss,
    id: 25,
    animalName: '霸王龙',
    animalDesc: '手短脾气大，一口能咬掉半块城砖。怕冷。',
    blood: 1500,
    damage: 60,
    armor: 5,
    speedY: 420,
    fearNature: weakTo(nature.ice),
    resistRepel: 1,
    resistTraction: 1,
    prefabName: 'Animal/2018_TRex',
  },
  {
    ...boss,
    id: 29,
    animalName: '喷火巨龙',
    animalDesc: '悬在半空喷火球，自己当然不怕火。风和冰才让它头疼。',
    positionType: FLIES,
    attackRange: 300,
    blood: 1250,
    damage: 50,
    speedX: '400_1_9999',
    speedY: 420,
    fearNature: `${weakTo(nature.wind)}_${weakTo(nature.ice)}`,
    resistNature: String(nature.fire),
    resistCombustiono: 1,
    resistRepel: 1,
    prefabName: 'Animal/2019_Dragon',
    attackPrefab: 'AnimalAttack/fire',
  },
  {
    ...boss,
    id: 88,
    animalName: '石头怪',
    animalDesc: '一整块石头成了精，控制技能对它全是挠痒痒。',
    blood: 1600,
    damage: 70,
    armor: 20,
    speedY: 340,
    fearNature: weakTo(nature.lightning),
    resistFrost: 1,
    resistVertigo: 1,
    resistParalysis: 1,
    resistModerate: 1,
    resistBleed: 1,
    resistRepel: 1,
    resistTraction: 1,
    prefabName: 'Animal/2020_StoneBoss',
  },
  {
    ...timedBoss,
    id: 101,
    animalName: '石头怪首领',
    animalDesc: '五分钟内能打掉它多少，全凭本事。',
    damage: 11,
    reduceDamage: 500,
    animalScale: 1100,
    prefabName: 'Animal/2020_StoneBoss',
  },
  {
    ...timedBoss,
    id: 102,
    animalName: '机器人首领',
    animalDesc: '铁甲厚得很，得全公会一起拆。怕电。',
    damage: 11,
    // Hurt rewards need 10,000 to 200,000 points of damage
    reduceDamage: 4,
    fearNature: weakTo(nature.lightning),
    animalScale: 1100,
    prefabName: 'Animal/2021_Robot',
  },
];

export const bigEnemies = seed('animalTable', [...elites, ...bosses]);
