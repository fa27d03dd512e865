import { Act_Id, currentSteps, sortTasks } from '../data/index.ts';
import { registerController, resourceManager } from '../ui/index.ts';
import { giftLook } from './gifts.ts';
import { withTasks } from './with-tasks.ts';

/** Gifts of the day (0) or of the week (1). One may follow upon another. */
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
