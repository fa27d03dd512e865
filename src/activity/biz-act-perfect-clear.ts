import { Act_Id } from '../data/activity/activity-ids.ts';
import { lookOf } from '../data/activity/task-look.ts';
import { registerController, resourceManager, textOf } from '../ui/index.ts';
import { withTasks } from './with-tasks.ts';

const TITLE = 10883;
const SO_FAR = 10884;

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
    look(task) {
      const look = lookOf(task);
      const state = look.state === 'go' ? 'unfinished' : look.state;
      return { ...look, state, title: textOf(TITLE), count: `${textOf(SO_FAR)}: ${look.count}` };
    },
  }),
);
