import { type ModuleTask, sortTasks, taskLook, taskProgress } from '../data/index.ts';
import {
  at,
  type Bound,
  EventType,
  type Parts,
  rows,
  type TaskLook,
  TaskRow,
  TaskTarget,
  type UIViewBase,
  View,
  type ViewOptions,
} from '../ui/index.ts';
import { ACTIVITY_PARTS, ActivityScreen } from './activity-screen.ts';
import { giftLook, showPaidGifts } from './gifts.ts';

const PARTS = { ...ACTIVITY_PARTS, scroll: rows({ task: at('', TaskRow) }) };

type TaskView = UIViewBase & Bound<typeof PARTS>;

/** How an activity's list shows a task. Gifts for sale are tasks, too. */
function activityLook(task: ModuleTask): TaskLook {
  const look = task.tarType === TaskTarget.Gift ? giftLook(task) : taskLook(task);
  return { ...look, count: `(${taskProgress(task).join('/')})` };
}

/** Base of a page that lists an activity's tasks. */
export class TaskScreen<V extends TaskView = TaskView> extends ActivityScreen<V> {
  constructor(
    view: View,
    private readonly options: Pick<TaskPage, 'activity' | 'choose' | 'look'>,
  ) {
    super(view, options.activity);
  }

  override OnOpen(...args: number[]): void {
    super.OnOpen(...args);
    this.Listen(EventType.OnRechargeTicketSuccess, ([products]) => showPaidGifts(products));
  }

  /** Subclasses refresh their other parts here. */
  override OnRefresh(): void {
    const { look = activityLook } = this.options;
    this.ui.scroll.show(this.choose(this.tasks), ({ task }, each) => task.Show(look(each)));
  }

  /** The tasks to list, in their order. */
  protected choose(tasks: readonly ModuleTask[]): readonly ModuleTask[] {
    return (this.options.choose ?? sortTasks)(tasks);
  }
}

export interface TaskPage<P extends Parts = Parts> extends Omit<ViewOptions, 'ui' | 'mask'> {
  /** The activity's id, from the `OnOpen` arguments. */
  activity(...args: number[]): number;
  choose?(tasks: readonly ModuleTask[]): readonly ModuleTask[];
  look?(task: ModuleTask): TaskLook;
  /** Parts of the view besides "name", "left_time" and the list "scroll". */
  ui?: P;
}

/** Creates the controller of a task page: `registerController('BIZActPerfectClear', withTasks({ … }))`. */
export function withTasks<P extends Parts = Record<never, never>>({
  activity,
  choose,
  look,
  ui,
  ...options
}: TaskPage<P>): new () => TaskScreen<TaskView & Bound<P>> {
  const view: View = new View({ ...options, ui: { ...PARTS, ...ui } });
  return class extends TaskScreen<TaskView & Bound<P>> {
    constructor() {
      super(view, { activity, choose, look });
    }
  };
}
