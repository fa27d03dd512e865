import { label, list, popup, sprite, TASK_ROW, taskRow, views } from '../kit/index.ts';
import { activityPage, leftTime } from './page.ts';

export const activityPages = views('ui', {
  'activity/UIActLimitChallengPanel': activityPage({
    head: 'challenge',
    words: '每天一个主题，当天领奖',
  }),
  'activity/UIActWeekAndDay': activityPage({
    head: 'gift',
    words: '有免费的，也有打折的',
  }),

  'activity/UIActPerfectClear': popup(
    { width: 736, height: 1130, title: '', titleName: 'name', content: 'root' },
    [
      sprite('prize', 'ui:prize/perfect', { width: 496, height: 320, x: 0, y: 372 }),
      label('words', '城墙毫发无伤地通关，就算完美', { x: 0, y: 196 }),
      leftTime({ x: 0, y: 146 }),
      list('scroll', { width: TASK_ROW.width, height: 640, spacingY: 10, x: 0, y: -216 }, taskRow('temp')),
    ],
  ),
});
