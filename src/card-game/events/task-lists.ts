/*
 * Describes the task boards as data: which boards each list has, and the texts that go with them.
 * The day's boards are a bare array, while each longer list also carries `opensWith`, a line and a
 * scene. Points quoted in texts come from the rules' constants, so they follow a change there.
 * `satisfies` checks the lists against `EventLook` but keeps their exact keys.
 */
import { POINTS_OF_A_PAGE, POINTS_OF_A_TASK } from '../rules/events/boards.ts';
import { Board } from '../tables/enums/events.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { GetMilitaryName, ItemIDEnum } from '../toolbox/index.ts';
import type { BoardLook } from './board-rows.ts';
import type { EventLook } from './events.ts';

/** The day's tasks, and the rewards for their points. */
export const dayTasks: readonly BoardLook[] = [
  { board: Board.DailyTasks, texts: ['划掉一条，舒服一天', '顺手就做了', '做完可以再躺下'] },
  { board: Board.DayPoints, texts: [`划掉一条，多${POINTS_OF_A_TASK}点`], maxRows: 2 },
];

/** Longer lists: the week's tasks, achievements, and the month's pass. */
export const taskLists = {
  weekTasks: {
    opensWith: FunctionType.WeekTasks,
    line: '周一写的，周日做的',
    scene: 'week',
    boards: [{ board: Board.WeekTasks, texts: ['一周一次，不急', '周三开始也来得及'] }],
  },
  deeds: {
    opensWith: FunctionType.Achievement,
    line: '连续赖床不算',
    scene: 'deeds',
    boards: [{ board: Board.Achievements, texts: ['值得说给邻居听', '奖状贴在冰箱上'] }],
  },
  pass: {
    opensWith: FunctionType.BattlePass,
    line: '每月一本，写满为止',
    scene: 'handbook',
    purse: [ItemIDEnum.Ticket, ItemIDEnum.Gem],
    boards: [
      { board: Board.PassOffer, name: () => '精装版手册', texts: ['买了就有精装版，页页加料'] },
      {
        board: Board.PassVipOffer,
        name: () => '烫金版手册',
        texts: [],
        // The text names the rank one above `vip`: for 3 it shows the name of rank 4. It depends
        // on the argument, so `texts` holds no fixed line.
        describe: (vip) => `军衔到${GetMilitaryName(vip + 1)}就能买`,
      },
      { board: Board.PassPages, name: () => '代写一页', texts: [`多${POINTS_OF_A_PAGE}点，字迹不太像`] },
      { board: Board.Pass, texts: ['早起值攒出来的', '又翻过一页'], maxRows: 6 },
      { board: Board.PassPaid, texts: ['精装版才有这一格', '纸都厚一点'], maxRows: 6 },
      { board: Board.PassVip, texts: ['烫金的这一格，闪一下', '别在太阳底下翻'], maxRows: 6 },
    ],
  },
} satisfies Record<string, EventLook>;
