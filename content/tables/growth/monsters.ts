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

/** Enemies in the handbook, in order. */
const HANDBOOK: [id: number, enemy: number, tab: number][] = [
  [201010, 11, minion],
  [201020, 20, minion],
  [201030, 12, minion],
  [201040, 18, minion],
  [201050, 16, minion],
  [201060, 17, minion],
  [201070, 14, minion],
  [201080, 13, minion],
  [201090, 15, minion],
  [201100, 19, minion],
  [201110, 23, minion],
  [201120, 22, minion],
  [202010, 28, minion],
  [202020, 27, elite],
  [202030, 26, elite],
  [202040, 24, elite],
  [202050, 21, elite],
  [203010, 29, boss],
  [203020, 25, boss],
  [203030, 88, boss],
];

const enemies = new Map(rowsOf('animalTable', [minions, bigEnemies]).map((enemy) => [enemy.id, enemy]));

export const handbook = HANDBOOK.map(([id, enemy, tab]) => ({
  id,
  enemy,
  tab,
  name: enemies.get(enemy)!.animalName,
}));

const monsterItems = items(
  textId,
  itemType.pet,
  HANDBOOK.map(([id, enemy, tab]) => {
    const { animalName, animalDesc, prefabName } = enemies.get(enemy)!;
    const figure = prefabName.replace('Animal/', '');
    return [id, animalName, animalDesc, 1 + 2 * tab, { showBag: 0, spinePath: [figure] }];
  }),
);

const pets = seed(
  'TablePet',
  HANDBOOK.map(([id, , tab]) => ({ id, type: 3, monsterType: tab, itemId: id })),
);

export const monsters = [monsterItems, pets, texts];
