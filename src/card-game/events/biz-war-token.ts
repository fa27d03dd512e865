import { withPanel } from '../panels/panel.ts';
import { asGained } from '../rules/goods.ts';
import { Board } from '../tables/enums/events.ts';
import { APP, registerController } from '../toolbox/index.ts';
import { type BoardLook, boardRows, takeAll } from './board-rows.ts';
import { eventRows, nextEventRow } from './event-rows.ts';
import { dayTasks, taskLists } from './task-lists.ts';

/**
 * The day's tasks, and rows that open the week's tasks, achievements and the pass. Tasks and rewards:
 * `content/card-game/tables/event-steps.ts`, `events.ts`. When each list starts again:
 * `src/card-game/rules/events/boards.ts`. Unlock level: `Tasks` in `content/card-game/tables/functions.ts`.
 */
export class BIZWarToken extends withPanel((panel) => {
  const { EventBoards } = APP.DATA;
  const points = EventBoards.steps(Board.DayPoints);
  // Lists with a reward to take come first
  const hasNone = ({ board }: BoardLook) => Number(!EventBoards.hasNews(board));
  const lists = dayTasks.toSorted((a, b) => hasNone(a) - hasNone(b));
  const now = Math.max(...points.map(({ now }) => now));
  const next = points.find(({ state }) => state !== 'over');
  return {
    title: '任务',
    line: '今日清单：一，起床',
    scene: 'todo',
    state: {
      text: `早起值${now}`,
      progress: { now, all: points.at(-1)!.needs! },
      next: next && {
        text: `到${next.needs}点送`,
        goods: asGained(next.goods),
      },
    },
    rows: [
      ...lists.flatMap((board) => boardRows(panel, board)),
      ...eventRows(taskLists),
      ...nextEventRow(taskLists),
    ],
    next: takeAll(panel, dayTasks),
  };
}) {}

registerController('BIZWarToken', BIZWarToken);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWarToken: BIZWarToken;
  }
}
