import { Act_Id, currentSteps, sortTasks } from '../../data/index.ts';
import { registerController, resourceManager } from '../../ui/index.ts';
import { withTasks } from '../with-tasks.ts';
import { payLook } from './pay-look.ts';

/**
 * Rewards for the player's total payments. Sums: `content/tables/activity/recharges.ts`. The sum never starts again.
 */
registerController(
  'BIZContinuPay',
  withTasks({
    name: 'UIActLeiji',
    load: () => resourceManager.resPrefabHome.loadUIActLeiji(),
    layer: 1,
    activity: () => Act_Id.Act_LeiJiChongZhi,
    choose: (tasks) => currentSteps(sortTasks(tasks)),
    look: payLook,
  }),
);
