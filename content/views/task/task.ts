/*
 * Builds the popup of daily tasks: one scrolling list with `taskRow` as its cell.
 */
import { list, popup, TASK_ROW, taskRow, views } from '../kit/index.ts';

export const taskViews = views('ui', {
  'task/UITask': popup({ width: 736, height: 1100, title: '每日任务', content: 'root', frame: 'boarder' }, [
    list('list', { width: TASK_ROW.width, height: 1000, spacingY: 10, x: 0, y: -12 }, taskRow('temp')),
  ]),
});
