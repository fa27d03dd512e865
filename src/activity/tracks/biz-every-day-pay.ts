import { Act_Id, ActivityManager, currentSteps, type ModuleTask, sortTasks } from '../../data/index.ts';
import { APP, DAY, registerController, resourceManager, TapGroup, type TaskLook } from '../../ui/index.ts';
import { ChestTrack } from '../chest-track.ts';
import { withTasks } from '../with-tasks.ts';
import { payLook } from './pay-look.ts';

const ACTIVITY = Act_Id.Act_MeiRiChongZhi;

/** By tab: `sysType` of the tasks for single days, and of the chests for paying on several days. */
const PLANS = [
  { days: 8002004, chests: 8002011 },
  { days: 8002005, chests: 8002012 },
];

/** Whether the task's day has passed without the payment. */
function isMissed(task: ModuleTask): boolean {
  const [[, day] = [0, 0]] = task.getCondition();
  const { start = 0 } = ActivityManager.getInstance().getActInfoByActId(ACTIVITY) ?? {};
  // `getActivityOpenDay` still names the ended day at midnight itself, when the page refreshes.
  return task.showType === 0 && start > 0 && APP.TIME.Now() >= start + day * DAY;
}

const look = (task: ModuleTask): TaskLook => ({
  ...payLook(task),
  ...(isMissed(task) && { state: 'unfinished' }),
});

/**
 * Rewards for paying enough on each day of the activity's week. The second tab asks for more than the first. Sums:
 * `content/tables/activity/recharges.ts`. Missed days can't be made up for; then a new week begins.
 */
class BIZEveryDayPay extends withTasks({
  name: 'UIActMeiri',
  load: () => resourceManager.resPrefabHome.loadUIActMeiri(),
  layer: 1,
  activity: () => ACTIVITY,
  look,
  ui: { tapRoot: TapGroup, track: ChestTrack },
}) {
  private plan = PLANS[0]!;

  override OnOpen(): void {
    super.OnOpen();
    this.ui.tapRoot.OnClick = (index) => {
      this.plan = PLANS[index]!;
      this.OnRefresh();
      this.ui.scroll.list.scrollToTop();
    };
    this.ui.tapRoot.SetTags(0);
  }

  override OnRefresh(): void {
    super.OnRefresh();
    this.ui.track.Show(this.tasksOf(this.plan.chests));
    for (const [i, { days }] of PLANS.entries()) {
      this.ui.tapRoot.items[i]!.node.getChild('red')!.active = this.tasksOf(days).some(
        ({ isWaiting }) => isWaiting,
      );
    }
  }

  protected override choose(): readonly ModuleTask[] {
    const days = currentSteps(sortTasks(this.tasksOf(this.plan.days)));
    return [...days.filter((task) => !isMissed(task)), ...days.filter(isMissed)];
  }

  private tasksOf(sysType: number): readonly ModuleTask[] {
    return this.tasks.filter((task) => task.sysType === sysType);
  }
}

registerController('BIZEveryDayPay', BIZEveryDayPay);
