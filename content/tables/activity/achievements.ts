// Achievements: defeating each monster of the handbook for the first time, and every fifth level of the weapon. They
// never start again, and rewards wait until they are claimed.

import { TaskGroup } from '../../../src/core/enums/task-group.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { handbook } from '../growth/monsters.ts';
import { diamonds, goods, runeOf } from '../ids.ts';
import { levels, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { task } from './tasks.ts';

const { textId, texts } = textBlock(60);

const HANDBOOK_TEAM = 4001;
const WEAPON_TEAM = 6001;

/** Diamonds for the first defeat of a monster, by its tab in the handbook. */
const REWARDS: Record<number, number> = { 1: 20, 2: 50, 3: 100 };

/** One achievement for each monster: defeat it once. */
const monsters = handbook.map(({ id, tab, name, task: achievement }) =>
  task(
    achievement,
    TaskGroup.Handbook,
    HANDBOOK_TEAM,
    { title: textId(`击败${name}`), tarType: TaskTarget.Kill, key: id, comNum: 1, gotoID: 0 },
    [diamonds(REWARDS[tab]!)],
  ),
);

const FIRST_WEAPON_TITLE = 3201;

/** Achievements for every fifth level of the weapon, which unlocks a rune slot. The reward is a rune for that slot. */
const weapon = levels(1, 10, (slot) =>
  task(
    6000 + slot,
    TaskGroup.Weapon,
    WEAPON_TEAM,
    {
      title: FIRST_WEAPON_TITLE + slot - 1,
      tarType: TaskTarget.WeaponLevel,
      key: 0,
      comNum: 5 * slot,
      gotoID: 0,
    },
    [[goods.rune, runeOf(1, slot, 1), 1]],
  ),
);

export const achievements = [seed('TableTask', [...monsters, ...weapon]), texts];
