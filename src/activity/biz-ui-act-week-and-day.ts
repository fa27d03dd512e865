import { Act_Id, currentSteps, sortTasks } from '../data/index.ts';
import { registerController, resourceManager } from '../ui/index.ts';
import { giftLook } from './gifts.ts';
import { withTasks } from './with-tasks.ts';

/**
 * Daily gifts (argument 0) or weekly gifts (1). Of gifts that unlock one another, only the current one shows. Prices
 * and limits: `content/tables/activity/day-and-week-gifts.ts`. Limits start again at midnight, for weekly gifts every
 * seventh one since the account was created.
 */
registerController(
  'BIZUIActWeekAndDay',
  withTasks({
    name: 'UIActWeekAndDay',
    load: () => resourceManager.resPrefabHome.loadUIActWeekAndDay(),
    layer: 1,
    activity: (week) => (week ? Act_Id.Act_WeekGift : Act_Id.Act_DayGift),
    choose: (tasks) => currentSteps(sortTasks(tasks)),
    look: giftLook,
  }),
);
