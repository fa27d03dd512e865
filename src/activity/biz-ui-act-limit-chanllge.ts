import { registerController, resourceManager } from '../ui/index.ts';
import { withTasks } from './with-tasks.ts';

/** What one day's activity asks for, and its gift. */
registerController(
  'BIZUIActLimitChanllge',
  withTasks({
    name: 'UIActLimitChallengPanel',
    load: () => resourceManager.resPrefabHome.loadUIActLimitChallengPanel(),
    layer: 1,
    activity: (_bigType, actId) => actId!,
  }),
);
