// The guild's daily tasks, and chests for finished ones. They start again at midnight; rewards not claimed by then come
// by mail (`server/features/unclaimed.ts`).

import { FunctionType as Place } from '../../../src/core/enums/function-type.ts';
import { TaskGroup } from '../../../src/core/enums/task-group.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { currency, goods, item } from '../ids.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { type Award, task } from './tasks.ts';

/**
 * For the titles of the chests only; those of the tasks have fixed ids from `FIRST_TITLE` on.
 */
const { textId, texts } = textBlock(61);

const CHEST_TEAM = 5001;
const GUILD_SHOP = 13;

/**
 * Titles are matched to `TASKS` by position, so the sixth task gets 3106. Inserting or moving a
 * row gives the rows after it other titles and ids.
 */
const FIRST_TITLE = 3101;

const TASKS: [target: TaskTarget, key: number, count: number, place: Place][] = [
  [TaskTarget.Spend, item.diamonds, 100, Place.Shop],
  [TaskTarget.Spend, item.energy, 80, Place.Stage],
  [TaskTarget.MergeGems, 0, 1, Place.GemBag],
  [TaskTarget.ForgeEquip, 0, 5, Place.EquipForge],
  [TaskTarget.Draw, 2, 2, Place.Shop],
  [TaskTarget.DoubleReward, 0, 3, Place.Stage],
  [TaskTarget.Buy, GUILD_SHOP, 1, Place.GuildStore],
  [TaskTarget.DonateToGuild, 0, 1, Place.GuildDonate],
];

const AWARD: Award = [[goods.guildExperience, item.guildExperience, 10], currency(item.guildCoin, 50)];

/**
 * Each task is a team of its own, as its id is also its team: both are 3006 for the sixth.
 */
const tasks = TASKS.map(([tarType, key, comNum, gotoID], i) =>
  task(3001 + i, TaskGroup.Guild, 3001 + i, { title: FIRST_TITLE + i, tarType, key, comNum, gotoID }, AWARD),
);

/**
 * The last chest needs all eight tasks, so with one fewer in `TASKS` it would be out of reach.
 */
const CHESTS: [tasks: number, coins: number][] = [
  [3, 100],
  [5, 200],
  [8, 300],
];

/**
 * The key is the group whose finished tasks count. The chests are in another group, so they don't
 * count towards themselves.
 */
const chests = CHESTS.map(([comNum, coins], i) =>
  task(
    5001 + i,
    TaskGroup.GuildChests,
    CHEST_TEAM,
    {
      title: textId(`完成${comNum}个公会任务`),
      tarType: TaskTarget.Tasks,
      key: TaskGroup.Guild,
      comNum,
      gotoID: 0,
    },
    [currency(item.guildCoin, coins)],
  ),
);

export const guildTasks = [seed('TableTask', [...tasks, ...chests]), texts];
