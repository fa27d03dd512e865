import { isOpenDay, lastOpenDay, type ModuleTask, sortTasks, tasksOfDay } from '../data/index.ts';
import { APP, EventType, registerController, resourceManager, Sprite, TapGroup, toast } from '../ui/index.ts';
import { ChestTrack } from './chest-track.ts';
import { withTasks } from './with-tasks.ts';

const FESTIVAL = 10007;
const NOT_YET = 10814;
/** The `day` of the tasks behind the chests, which count over all days. */
const ALL_DAYS = 0;

/**
 * Seven-day festival: each day unlocks its own tasks, and chests reward the total of finished ones. Its tasks:
 * `content/tables/activity/first-week.ts`. It ends a week after the account was created; rewards left then come by
 * mail.
 */
class BIZSevenDay extends withTasks({
  name: 'UIActSevenDay',
  load: () => resourceManager.resPrefabHome.loadUIActSevenDay(),
  layer: 2,
  isFull: true,
  back: ['bottom/closeBtn'],
  activity: () => FESTIVAL,
  ui: { week_group: TapGroup, track: ChestTrack },
}) {
  private day = 1;

  override OnOpen(): void {
    this.Listen(EventType.UPDATE_RED_POINT, () => this.showDays());
    super.OnOpen();
    this.ui.week_group.OnClick = (index) => this.turnTo(index + 1);
    this.ui.week_group.SetTags((this.waitingDays.at(-1) ?? lastOpenDay(this.tasks)) - 1);
  }

  override OnRefresh(): void {
    super.OnRefresh();
    this.ui.track.Show(tasksOfDay(this.tasks, ALL_DAYS));
    this.showDays();
  }

  protected override choose(): readonly ModuleTask[] {
    return sortTasks(tasksOfDay(this.tasks, this.day));
  }

  /** Open days with a reward to claim. */
  private get waitingDays(): readonly number[] {
    return APP.Helper.RedPointHelper.getActIdRedData(FESTIVAL);
  }

  private turnTo(day: number): void {
    if (day <= lastOpenDay(this.tasks)) this.day = day;
    else toast(NOT_YET, 1);
    this.ui.week_group.SetShowIndex(this.day - 1);
    this.OnRefresh();
    this.ui.scroll.list.scrollToTop();
  }

  private showDays(): void {
    const { tasks, waitingDays } = this;
    for (const [i, { node }] of this.ui.week_group.items.entries()) {
      const day = i + 1;
      node.getComponent(Sprite)!.isGrey = day > 1 && !isOpenDay(tasks, day);
      node.getChild('dayDot')!.active = waitingDays.includes(day);
    }
  }
}

registerController('BIZSevenDay', BIZSevenDay);
