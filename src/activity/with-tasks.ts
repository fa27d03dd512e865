import { TaskTarget } from '../core/enums/task-target.ts';
import { ActivityManager } from '../data/activity/activity-manager.ts';
import { inDisplayOrder } from '../data/activity/display-order.ts';
import type { ModuleTask } from '../data/activity/module-task.ts';
import { lookOf } from '../data/activity/task-look.ts';
import { TaskManager } from '../data/activity/task-manager.ts';
import {
  APP,
  at,
  type Bound,
  EventType,
  Label,
  type Parts,
  rows,
  type TaskLook,
  TaskRow,
  toast,
} from '../ui/index.ts';
import { Screen } from '../ui/view/screen.ts';
import type { UIViewBase } from '../ui/view/ui-view-base.ts';
import { View, type ViewOptions } from '../ui/view/view.ts';
import { ActivityTime } from './activity-time.ts';
import { giftLook, showPaidGifts } from './gifts.ts';

const OVER = 10756;

const PARTS = { name: Label, left_time: ActivityTime, scroll: rows({ task: at('', TaskRow) }) };

type TaskView = UIViewBase & Bound<typeof PARTS>;

/** How activities show a task, also one that is a gift for sale. */
export function activityLook(task: ModuleTask): TaskLook {
  return task.tarType === TaskTarget.Gift ? giftLook(task) : lookOf(task);
}

/** A page with an activity's name, its time and its tasks. It follows all of them, and goes when the activity is over. */
export class TaskScreen<V extends TaskView = TaskView> extends Screen<V> {
  protected actId = 0;

  constructor(
    view: View,
    private readonly options: Pick<TaskPage, 'activity' | 'choose' | 'look'>,
  ) {
    super(view);
  }

  override OnOpen(...args: number[]): void {
    this.actId = this.options.activity(...args);
    this.Listen(EventType.UPDATE_TASK_VIEW, () => this.Refresh());
    this.Listen(EventType.REFUSH_VIPTEQUAN_INFO, () => this.Refresh());
    this.Listen(EventType.Refush_Activity_Info, () => this.showActivity());
    this.Listen(EventType.OnRechargeTicketSuccess, ([products]) => showPaidGifts(products));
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

  protected get tasks(): readonly ModuleTask[] {
    return TaskManager.getInstance().getActTasksByParam(this.actId);
  }

  /** A page that shows more than its list adds it here. */
  override OnRefresh(): void {
    const { look = activityLook } = this.options;
    this.ui.scroll.show(this.choose(this.tasks), ({ task }, each) => task.Show(look(each)));
  }

  /** Those that show now, in their order. */
  protected choose(tasks: readonly ModuleTask[]): readonly ModuleTask[] {
    return (this.options.choose ?? inDisplayOrder)(tasks);
  }
}

export interface TaskPage<P extends Parts = Parts> extends Omit<ViewOptions, 'ui' | 'mask'> {
  /** Whose tasks it lists, by what it is opened with. */
  activity(...args: number[]): number;
  choose?(tasks: readonly ModuleTask[]): readonly ModuleTask[];
  look?(task: ModuleTask): TaskLook;
  /** What the view has besides "name", "left_time" and the list "scroll". */
  ui?: P;
}

/** What such a page begins with, and often all that it is: `registerController('BIZActPerfectClear', withTasks({ … }))`. */
export function withTasks<P extends Parts = Record<never, never>>({
  activity,
  choose,
  look,
  ui,
  ...options
}: TaskPage<P>): new () => TaskScreen<TaskView & Bound<P>> {
  const view = new View({ ...options, ui: { ...PARTS, ...ui } }) as unknown as View;
  return class extends TaskScreen<TaskView & Bound<P>> {
    constructor() {
      super(view, { activity, choose, look });
    }
  };
}
