import { TaskTarget } from '../core/enums/task-target.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import { inDisplayOrder } from '../data/activity/display-order.ts';
import type { ModuleTask } from '../data/activity/module-task.ts';
import { lookOf } from '../data/activity/task-look.ts';
import { TaskManager } from '../data/activity/task-manager.ts';
import { APP, at, EventType, Label, rows, type TaskLook, TaskRow, toast, withView } from '../ui/index.ts';
import type { Screen } from '../ui/view/screen.ts';
import type { ViewOptions } from '../ui/view/view.ts';
import { ActivityTime } from './activity-time.ts';
import { giftLook } from './gifts.ts';

const OVER = 10756;

export interface TaskPage extends Pick<ViewOptions, 'name' | 'load' | 'layer' | 'pop' | 'back'> {
  /** Whose tasks it lists, by what it is opened with. */
  activity(...args: number[]): number;
  /** Those that show, in their order. */
  choose?(tasks: readonly ModuleTask[]): readonly ModuleTask[];
  look?(task: ModuleTask): TaskLook;
}

/** How activities show a task, also one that is a gift for sale. */
export function activityLook(task: ModuleTask): TaskLook {
  return task.tarType === TaskTarget.Gift ? giftLook(task) : lookOf(task);
}

/**
 * What a page of an activity begins with, and often all that it is: its "name", its "left_time" and its tasks in a
 * list "scroll". It follows both, and goes when the activity is over.
 */
export function withTasks({
  activity,
  choose = inDisplayOrder,
  look = activityLook,
  ...view
}: TaskPage): new () => Screen {
  const ui = { name: Label, scroll: rows({ task: at('', TaskRow) }), left_time: ActivityTime };
  return class extends withView({ ...view, ui }) {
    private actId = 0;

    override OnOpen(...args: number[]): void {
      this.actId = activity(...args);
      this.Listen(EventType.UPDATE_TASK_VIEW, () => this.Refresh());
      this.Listen(EventType.REFUSH_VIPTEQUAN_INFO, () => this.Refresh());
      this.Listen(EventType.Refush_Activity_Info, () => this.showActivity());
      this.showActivity();
    }

    private showActivity(): void {
      const activity = ActivityManager.getInstance().getActInfoByActId(this.actId);
      if (activity?.checkIsOpen()) {
        this.ui.name.text = APP.moreLanguageMgr.getMoreStr(activity.actName()!);
        this.ui.left_time.Show(activity);
      } else {
        toast(OVER, 2);
        this.Leave();
      }
    }

    override OnRefresh(): void {
      const tasks = TaskManager.getInstance().getActTasksByParam(this.actId);
      this.ui.scroll.show(choose(tasks), ({ task }, each) => task.Show(look(each)));
    }
  };
}
