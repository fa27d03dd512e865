import { TaskKind } from '../data/index.ts';
import { registerController, TaskGroup } from '../ui/index.ts';
import { TaskBoard } from './task-board.ts';

/**
 * The daily tasks: `content/tables/activity/daily-tasks.ts`. They reset at midnight; rewards not claimed by then come
 * by mail.
 */
class BIZMission extends TaskBoard {
  protected readonly kind = TaskKind.Daily;
  protected readonly sysType = TaskGroup.Daily;
}

registerController('BIZMission', BIZMission);

declare module '../core/screens.ts' {
  interface Screens {
    BIZMission: BIZMission;
  }
}
