/*
 * Joins the monster rows of `TablePet` with the kill achievements by monster id, and draws the
 * tabs' dots and the open tab's list from the result. Opening resets the tab and sets up the
 * handlers; each refresh reads tasks and monsters again, so the open tab is the only state kept in
 * a field. Claiming just sends a request: the view changes when `UPDATE_TASK_VIEW` triggers the
 * next refresh.
 */
import { ActivityManager, type ModuleTask, TaskKind, TaskList, TaskManager } from '../../data/index.ts';
import {
  at,
  EventType,
  GetItemName,
  GetMonsterSpine,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  type RowOf,
  registerController,
  resourceManager,
  rows,
  TapGroup,
  TaskGroup,
  toast,
  withView,
} from '../../ui/index.ts';

const MONSTER = 3;
const NOTHING = 10695;

type Monster = RowOf<'TablePet'>;

/**
 * Monster handbook: all monsters by kind, with a reward for killing each one for the first time. It waits until it is
 * claimed. Goods: `content/tables/activity/achievements.ts`.
 */
class BIZMonsterIllust extends withView({
  name: 'UIMonsterIllust',
  load: () => resourceManager.resBases.loadMonsterIllust(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnClose'],
  ui: {
    tabs: at('content/tapRoot', TapGroup),
    redDots: at('content/tapRoot', { make: (bar) => bar.children.map((tab) => tab.find('redDot')!) }),
    list: rows({ red: Node, mask: Node, spine: Node, monsterName: Label }),
    btnGetAll: Node,
  },
}) {
  /** The open tab, from 0. The monsters' kinds count from 1. */
  private tab = 0;

  override OnOpen(): void {
    const { tabs, btnGetAll } = this.ui;
    this.tab = 0;
    tabs.SetShowIndex(0);
    tabs.Restart();
    tabs.OnClick = (index) => {
      // A tap on the open tab changes nothing, so the list keeps its scroll position.
      if (index === this.tab) return;
      this.tab = index;
      this.Refresh();
      this.ui.list.list.scrollToTop();
    };
    onClick(btnGetAll, () => this.claimAll());
    this.Listen(EventType.UPDATE_TASK_VIEW, () => this.Refresh());
  }

  override OnRefresh(): void {
    const tasks = killTasks();
    const monsters = Object.values(ResTablesConfig.Ins.getTableByName('TablePet')).filter(
      ({ type }) => type === MONSTER,
    );
    // The dots cover every kind, not only the open tab. The dot at index 0 belongs to
    // `monsterType` 1, and a monster without a task lights none.
    this.ui.redDots.forEach((dot, i) => {
      dot.active = monsters.some(({ id, monsterType }) => monsterType === i + 1 && tasks.get(id)?.isWaiting);
    });
    const shown = monsters.filter(({ monsterType }) => monsterType === this.tab + 1);
    this.ui.list.show(shown, (row, monster) => this.showMonster(row, monster, tasks.get(monster.id)));
  }

  private showMonster(
    row: { node: Node; red: Node; mask: Node; spine: Node; monsterName: Label },
    { id }: Monster,
    task?: ModuleTask,
  ): void {
    // A monster without a task counts as not killed: it stays masked and has no red dot.
    row.mask.active = !task?.isFinish;
    row.red.active = task?.isWaiting ?? false;
    row.monsterName.text = GetItemName(id);
    // The first child's name tells which monster the row shows. The spine is built again only if
    // that name differs from the id; the old one goes first, or two would overlap.
    if (row.spine.children[0]?.name !== String(id)) {
      row.spine.destroyAllChildren();
      GetMonsterSpine(id, row.spine);
    }
    onClick(row.node, () => {
      // While a reward waits, a tap claims it; the details open on a tap only when none is
      // waiting.
      if (task?.isWaiting) ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task);
      else this.Additive('BIZMonsterDetail', id);
    });
  }

  private claimAll(): void {
    // Takes in all kinds, whichever tab is open. With nothing waiting, a toast replaces the
    // request.
    const waiting = [...killTasks().values()].filter(({ isWaiting }) => isWaiting);
    if (!waiting.length) {
      toast(NOTHING, 1);
      return;
    }
    const achs = waiting.map(({ id, sysType, tarType }) => ({ id, ach_task: sysType, type: tarType }));
    ActivityManager.getInstance().send_ID_C2S_OneKeyGetAchTaskAward(achs);
  }
}

/** The kill achievements by monster id. */
function killTasks(): Map<number | undefined, ModuleTask> {
  const tasks = TaskManager.getInstance().getDailyTasksByParam(
    TaskKind.Achievements,
    TaskList.All,
    TaskGroup.Handbook,
  );
  // If two tasks name the same monster, the later one replaces the earlier one here.
  return new Map(tasks.map((task) => [task.comNum2, task]));
}

registerController('BIZMonsterIllust', BIZMonsterIllust);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMonsterIllust: BIZMonsterIllust;
  }
}
