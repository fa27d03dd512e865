import { Act_Id } from '../data/activity/activity-ids.ts';
import { registerController, resourceManager } from '../ui/index.ts';
import { withTasks } from './with-tasks.ts';

/** For main stages won with an unhurt wall. */
registerController(
  'BIZActPerfectClear',
  withTasks({
    name: 'UIActPerfectClear',
    load: () => resourceManager.resAct.loadUIActPerfectClear(),
    layer: 2,
    pop: 'root',
    back: ['mask', 'root/btnClose'],
    activity: () => Act_Id.Act_PerfectClear,
  }),
);
