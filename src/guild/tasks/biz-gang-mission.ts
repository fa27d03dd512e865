import { sortTasks, TaskKind, TaskList, TaskManager, taskLook } from '../../data/index.ts';
import {
  at,
  EventType,
  Label,
  ProgressBar,
  registerController,
  resourceManager,
  rows,
  TaskGroup,
  TaskRow,
  TaskTarget,
  withPopUp,
} from '../../ui/index.ts';
import { GuildChest, shareOf } from './chests.ts';

const tasksOf = (sysType: TaskGroup, target = 0) =>
  TaskManager.getInstance().getDailyTasksByParam(TaskKind.Daily, TaskList.All, sysType, target);

/**
 * The guild's daily tasks, and chests for the number of finished ones: `content/tables/activity/guild-tasks.ts`. They
 * reset at midnight; rewards not claimed by then come by mail. Who has left the guild by then loses them.
 */
class BIZGangMission extends withPopUp({
  name: 'UIGangMission',
  load: () => resourceManager.resGuild.loadUIGangMission(),
  ui: {
    box_: [GuildChest],
    done: at('content/track/progress', ProgressBar),
    count: at('content/track/count', Label),
    list: rows({ task: at('', TaskRow) }),
  },
}) {
  override OnOpen(): void {
    this.Listen(EventType.UPDATE_TASK_VIEW, () => this.Refresh());
  }

  override OnRefresh(): void {
    const { ui } = this;
    const chests = tasksOf(TaskGroup.GuildChests, TaskTarget.Tasks)
      .filter(({ comNum2 }) => comNum2 === TaskGroup.Guild)
      .sort((a, b) => a.comNum - b.comNum);
    // The tasks haven't arrived from the server yet.
    if (!chests[0]) return;
    const { curNum } = chests[0];
    ui.box_.forEach((box, i) => {
      if (chests[i]) box.Show(chests[i]);
    });
    ui.count.text = String(curNum);
    ui.done.progress = shareOf(
      curNum,
      chests.map(({ comNum }) => comNum),
    );
    ui.list.show(sortTasks(tasksOf(TaskGroup.Guild)), ({ task }, each) => task.Show(taskLook(each)));
  }
}

registerController('BIZGangMission', BIZGangMission);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGangMission: BIZGangMission;
  }
}
