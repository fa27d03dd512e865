import { Act_Id, ActivityManager, taskLook } from '../data/index.ts';
import { Node, registerController, resourceManager, textOf } from '../ui/index.ts';
import { withTasks } from './with-tasks.ts';

const TITLE = 10883;
const SO_FAR = 10884;
/** An activity's `end` up to this value is a marker for "permanent", not a timestamp. */
const LAST_MARK = 10;

/** Rewards for main stages won with an undamaged wall: `content/tables/activity/perfect-clear.ts`. */
class BIZActPerfectClear extends withTasks({
  name: 'UIActPerfectClear',
  load: () => resourceManager.resAct.loadUIActPerfectClear(),
  layer: 2,
  pop: 'root',
  back: ['mask', 'root/btnClose'],
  activity: () => Act_Id.Act_PerfectClear,
  look(task) {
    const look = taskLook(task);
    const state = look.state === 'go' ? 'unfinished' : look.state;
    return { ...look, state, title: textOf(TITLE), count: `${textOf(SO_FAR)}: ${look.count}` };
  },
  ui: { time: Node },
}) {
  override OnRefresh(): void {
    super.OnRefresh();
    const end = ActivityManager.getInstance().getActInfoByActId(this.actId)?.end ?? 0;
    this.ui.time.active = end > LAST_MARK;
  }
}

registerController('BIZActPerfectClear', BIZActPerfectClear);
