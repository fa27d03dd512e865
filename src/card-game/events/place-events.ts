/*
 * Registers three places under `event`, ordered 1 to 3. Each `hasNews` is a function, so the
 * boards are checked anew whenever it is called.
 */
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { signBoards } from './biz-seven-days.ts';
import { events, hasNews, openEvents } from './events.ts';
import { dayTasks, taskLists } from './task-lists.ts';

registerPlace({
  screen: 'BIZSevenDays',
  name: '签到',
  picture: 'place/daily',
  at: 'event',
  order: 1,
  hasNews: () => hasNews({ boards: signBoards }),
});
registerPlace({
  screen: 'BIZOperation',
  name: '活动',
  picture: 'place/events',
  at: 'event',
  order: 2,
  opensWith: FunctionType.Gashapon,
  hasNews: () => openEvents(events).some(hasNews),
});
registerPlace({
  screen: 'BIZWarToken',
  name: '任务',
  picture: 'place/tasks',
  at: 'event',
  order: 3,
  opensWith: FunctionType.Tasks,
  // `dayTasks` is a bare list of boards, so it is wrapped to look like an event; `taskLists` first
  // passes through `openEvents`.
  hasNews: () => hasNews({ boards: dayTasks }) || openEvents(taskLists).some(hasNews),
});
