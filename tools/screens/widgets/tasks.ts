/*
 * Registers a tab that lists every task of a table, each with made-up progress, so that rows in
 * different states stand next to each other.
 */
import { ResTablesConfig } from '../../../src/config/res-tables-config.ts';
import { ModuleTask } from '../../../src/data/activity/module-task.ts';
import { taskLook } from '../../../src/data/activity/task-look.ts';
import { registerController } from '../../../src/ui/controller/registry.ts';
import { at } from '../../../src/ui/view/parts.ts';
import { rows } from '../../../src/ui/view/rows.ts';
import { withView } from '../../../src/ui/view/screen.ts';
import { TaskRow } from '../../../src/ui/widgets/task-row.ts';
import { loadWidgets } from './load.ts';

class BIZWidgetTasks extends withView({
  name: 'UIWidgetTasks',
  load: loadWidgets,
  layer: 1,
  ui: { tasks: rows({ task: at('', TaskRow) }) },
}) {
  override OnOpen(): void {
    const tasks = Object.values(ResTablesConfig.Ins.getTableByName('TableActivitySevendDayAct'));
    // Progress repeats after three rows (`comNum`, 0, 1) and the flag after four, so twelve rows
    // go through all combinations: row 0 has `comNum` and true, row 3 `comNum` and false.
    this.ui.tasks.show(tasks, ({ task }, row, i) =>
      task.Show(taskLook(new ModuleTask(row, [row.comNum, 0, 1][i % 3]!, i % 4 === 0))),
    );
  }
}

registerController('BIZWidgetTasks', BIZWidgetTasks);
