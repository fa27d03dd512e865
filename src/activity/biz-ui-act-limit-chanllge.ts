import { registerController, resourceManager } from '../ui/index.ts';
import { withTasks } from './with-tasks.ts';

/**
 * The tasks of a one-day challenge, with their rewards. Both: `content/tables/activity/challenges.ts`. Each weekday
 * has its own; rewards not claimed by midnight come by mail.
 */
registerController(
  'BIZUIActLimitChanllge',
  withTasks({
    name: 'UIActLimitChallengPanel',
    load: () => resourceManager.resPrefabHome.loadUIActLimitChallengPanel(),
    layer: 1,
    activity: (_bigType, actId) => actId!,
  }),
);
