// Monsters in the handbook. Rewards for the first defeat: `content/tables/activity/achievements.ts`; how strong they
// are: `content/tables/battle/enemies`.

import { bigEnemies } from '../battle/enemies/bosses.ts';
import { minions } from '../battle/enemies/minions.ts';
import { items, itemType } from '../items.ts';
import { rowsOf, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(27);

/** Tabs of the handbook. */
const minion = 1;
const elite = 2;
const boss = 3;

/**
 * Enemies in the handbook, in order. `task` is the achievement for the first defeat; players' files contain its id, so a
 * new enemy takes a new one.
 */
const HANDBOOK = [
  { id: 201010, enemy: 11, tab: minion, task: 4001 },
  { id: 201020, enemy: 20, tab: minion, task: 4002 },
  { id: 201030, enemy: 12, tab: minion, task: 4003 },
  { id: 201040, enemy: 18, tab: minion, task: 4004 },
  { id: 201050, enemy: 16, tab: minion, task: 4005 },
  { id: 201060, enemy: 17, tab: minion, task: 4006 },
  { id: 201070, enemy: 14, tab: minion, task: 4007 },
  { id: 201080, enemy: 13, tab: minion, task: 4008 },
  { id: 201090, enemy: 15, tab: minion, task: 4009 },
  { id: 201100, enemy: 19, tab: minion, task: 4010 },
  { id: 201110, enemy: 23, tab: minion, task: 4011 },
  { id: 201120, enemy: 22, tab: minion, task: 4012 },
  { id: 202010, enemy: 28, tab: minion, task: 4013 },
  { id: 202020, enemy: 27, tab: elite, task: 4014 },
  { id: 202030, enemy: 26, tab: elite, task: 4015 },
  { id: 202040, enemy: 24, tab: elite, task: 4016 },
  { id: 202050, enemy: 21, tab: elite, task: 4017 },
  { id: 203010, enemy: 29, tab: boss, task: 4018 },
  { id: 203020, enemy: 25, tab: boss, task: 4019 },
  { id: 203030, enemy: 88, tab: boss, task: 4020 },
] as const;

/** Ids of the monsters in the handbook, which are also items. */
export type MonsterId = (typeof HANDBOOK)[number]['id'];

const enemies = new Map(rowsOf('animalTable', [minions, bigEnemies]).map((enemy) => [enemy.id, enemy]));

export const handbook = HANDBOOK.map((monster) => ({
  ...monster,
  name: enemies.get(monster.enemy)!.animalName,
}));

const monsterItems = items(
  textId,
  itemType.pet,
  HANDBOOK.map(({ id, enemy, tab }) => {
    const { animalName, animalDesc, prefabName } = enemies.get(enemy)!;
    const figure = prefabName.replace('Animal/', '');
    return [id, animalName, animalDesc, 1 + 2 * tab, { showBag: 0, spinePath: [figure] }];
  }),
);

const pets = seed(
  'TablePet',
  HANDBOOK.map(({ id, tab }) => ({ id, type: 3, monsterType: tab, itemId: id })),
);

export const monsters = [monsterItems, pets, texts];
