import { inDisplayOrder } from '../data/activity/display-order.ts';
import type { ModuleTask } from '../data/activity/module-task.ts';
import { APP, EventType, registerController, resourceManager, Sprite, TapGroup, toast } from '../ui/index.ts';
import { ChestTrack } from './chest-track.ts';
import { withTasks } from './with-tasks.ts';

const FESTIVAL = 10007;
const NOT_YET = 10814;
/** The day of the chests. */
const ALL_DAYS = 0;

/** Tasks for seven days, each of which opens with its first one, and chests for all that was done. */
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
    this.ui.week_group.SetTags((this.waitingDays.at(-1) ?? this.lastOpenDay) - 1);
  }

  override OnRefresh(): void {
    super.OnRefresh();
    this.ui.track.Show(this.tasksOf(ALL_DAYS));
    this.showDays();
  }

  protected override choose(): readonly ModuleTask[] {
    return inDisplayOrder(this.tasksOf(this.day));
  }

  private tasksOf(day: number): readonly ModuleTask[] {
    return this.tasks.filter((task) => task.getDayNum() === day);
  }

  private isOpenDay(day: number): boolean {
    return this.tasksOf(day).toSorted((a, b) => a.id - b.id)[0]?.isFinish ?? false;
  }

  private get lastOpenDay(): number {
    return [7, 6, 5, 4, 3, 2].find((day) => this.isOpenDay(day)) ?? 1;
  }

  /** Open days on which something can be taken. */
  private get waitingDays(): readonly number[] {
    return APP.Helper.RedPointHelper.getActIdRedData(FESTIVAL);
  }

  private turnTo(day: number): void {
    if (day <= this.lastOpenDay) this.day = day;
    else toast(NOT_YET, 1);
    this.ui.week_group.SetShowIndex(this.day - 1);
    this.OnRefresh();
    this.ui.scroll.list.scrollToTop();
  }

  private showDays(): void {
    const { waitingDays, lastOpenDay } = this;
    for (const [i, { node }] of this.ui.week_group.items.entries()) {
      const day = i + 1;
      node.getComponent(Sprite)!.isGrey = day > 1 && !this.isOpenDay(day);
      node.getChild('dayDot')!.active = day <= lastOpenDay && waitingDays.includes(day);
    }
  }
}

registerController('BIZSevenDay', BIZSevenDay);
