/*
 * Gives activity pages their common life cycle. `OnOpen` turns its arguments into an activity id,
 * then listens for changes and draws the heading; each later change of the activity's information
 * runs the same check again and may close the page.
 */
import { ActivityManager, type ModuleTask, TaskManager } from '../data/index.ts';
import {
  type Bound,
  EventType,
  Label,
  Screen,
  textOf,
  toast,
  type UIViewBase,
  type View,
} from '../ui/index.ts';
import { ActivityTime } from './activity-time.ts';

const OVER = 10756;

export const ACTIVITY_PARTS = { name: Label, left_time: ActivityTime };

export type ActivityView = UIViewBase & Bound<typeof ACTIVITY_PARTS>;

/**
 * Base of an activity's page: shows its name and time left, refreshes with its tasks, and closes when the activity
 * ends.
 */
export class ActivityScreen<V extends ActivityView = ActivityView> extends Screen<V> {
  protected actId = 0;

  /**
   * `activity` picks the id out of the `OnOpen` arguments, since pages receive them differently.
   */
  constructor(
    view: View,
    private readonly activity: (...args: number[]) => number,
  ) {
    super(view);
  }

  override OnOpen(...args: number[]): void {
    this.actId = this.activity(...args);
    this.Listen(EventType.UPDATE_TASK_VIEW, () => this.Refresh());
    this.Listen(EventType.REFUSH_VIPTEQUAN_INFO, () => this.Refresh());
    this.Listen(EventType.Refush_Activity_Info, () => this.showActivity());
    this.showActivity();
  }

  private showActivity(): void {
    const activity = ActivityManager.getInstance().getActInfoByActId(this.actId);
    // An activity that is no longer known counts as closed, just like one that has ended.
    if (activity?.checkIsOpen()) {
      this.ui.name.text = textOf(activity.actName()!);
      this.ui.left_time.Show(activity);
    } else {
      toast(OVER, 2);
      this.Leave();
    }
  }

  protected get tasks(): readonly ModuleTask[] {
    return TaskManager.getInstance().getActTasksByParam(this.actId);
  }
}
