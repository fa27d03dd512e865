/*
 * Draws a list of tasks that a subclass selects through `kind` and `sysType`. Each refresh fetches
 * and sorts the tasks anew, so no list is kept between refreshes.
 */
import { sortTasks, type TaskKind, TaskList, TaskManager, taskLook } from '../data/index.ts';
import {
  at,
  EventType,
  Label,
  resourceManager,
  rows,
  type TaskGroup,
  TaskRow,
  withPopUp,
} from '../ui/index.ts';

/** Pop-up that lists tasks outside of activities, such as daily tasks and achievements. */
export abstract class TaskBoard extends withPopUp({
  name: 'UITask',
  load: () => resourceManager.resPrefabHome.loadUITask(),
  pop: 'root',
  close: 'root/boarder/btnClose',
  ui: { title: at('root/boarder/title', Label), list: rows({ task: at('', TaskRow) }) },
}) {
  protected abstract readonly kind: TaskKind;
  protected abstract readonly sysType: TaskGroup;

  /**
   * A subclass that overrides this must call `super.OnOpen()`, or the list no longer follows task
   * updates.
   */
  override OnOpen(): void {
    this.Listen(EventType.UPDATE_TASK_VIEW, () => this.Refresh());
  }

  override OnRefresh(): void {
    const tasks = TaskManager.getInstance().getDailyTasksByParam(this.kind, TaskList.All, this.sysType);
    this.ui.list.show(sortTasks(tasks), ({ task }, each) => task.Show(taskLook(each)));
  }
}
