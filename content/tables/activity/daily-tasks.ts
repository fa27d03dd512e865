// Daily tasks and their rewards. They start again at midnight (`server/features/tasks.ts`).

import { BattleType } from '../../../src/core/enums/game.ts';
import { TaskGroup } from '../../../src/core/enums/task-group.ts';
import { anyOf, coins, diamonds, item, things } from '../ids.ts';
import { seed } from '../seed.ts';
import { textsById } from '../texts.ts';
import { goals } from './goals.ts';
import { task } from './tasks.ts';

/** Tasks of this team share the counter of battles. */
const BATTLES = 1001;

/**
 * Replaces the title that `goals.fight` makes for task 2002, so `title` has to stand after the
 * spread there. As this id is fixed, `textsById` below has to supply its text.
 */
const FREE_MODE_TITLE = 3001;

/**
 * The third argument is the team. Tasks 2002 and 2011 both use `BATTLES`, while each of the others
 * has a team of its own.
 */
const tasks = [
  task(2001, TaskGroup.Daily, 1003, goals.spendEnergy(50), [diamonds(30)]),
  task(
    2002,
    TaskGroup.Daily,
    BATTLES,
    { ...goals.fight(BattleType.FreeMode, 1), title: FREE_MODE_TITLE },
    [things(item.weaponWood, 2)],
    {
      gap: [10, 100],
    },
  ),
  task(2004, TaskGroup.Daily, 1004, goals.sweep(2), [coins(500)]),
  task(2005, TaskGroup.Daily, 1005, goals.forge(3), [anyOf(item.anyPartMaterial, 15)]),
  task(2006, TaskGroup.Daily, 1006, goals.mergeGems(1), [things(item.gemTicket, 1)]),
  task(2007, TaskGroup.Daily, 1007, goals.openGemChests(1), [diamonds(20)]),
  task(2008, TaskGroup.Daily, 1008, goals.eat(2), [diamonds(20)]),
  task(2009, TaskGroup.Daily, 1009, goals.raiseSkills(1), [anyOf(item.anyScroll, 50)]),
  task(2010, TaskGroup.Daily, 1010, goals.fight(BattleType.Main, 3), [diamonds(20), coins(1000)]),
  task(2011, TaskGroup.Daily, BATTLES, goals.fight(BattleType.Mutation, 1), [things(item.crystal, 5)], {
    gap: [20, 100],
  }),
];

/**
 * Only the fixed title needs a text here. The other titles come from `goals`, and their texts are
 * exported as `goalTexts` in `goals.ts`.
 */
export const dailyTasks = [seed('TableTask', tasks), textsById({ [FREE_MODE_TITLE]: '挑战1次自由模式' })];
