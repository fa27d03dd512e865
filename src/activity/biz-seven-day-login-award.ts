/*
 * Shows the login rewards as a row of days with details of the selected one. `OnRefresh` only
 * picks a day; the drawing happens in `show`, which the day tabs call through `OnClick`, so that
 * handler is set in `OnOpen`. A claim is sent by `take`, and the page changes when the task update
 * arrives.
 */
import { ActivityManager, type ModuleTask, TaskList, TaskManager, taskTitle } from '../data/index.ts';
import {
  at,
  cell,
  EventType,
  GoodsList,
  ImageChange,
  ItemUnit,
  Label,
  Node,
  onClick,
  registerController,
  resourceManager,
  StateButton,
  TapGroup,
  textOf,
  withView,
} from '../ui/index.ts';

const SIGN_IN_GIFTS = 10009;
const TAKEN = 10062;
const TAKE = 10800;
const DAYS_LEFT = 10894;

/**
 * Login rewards for the first seven days on which a player signs in. A missed day loses nothing, and rewards wait until
 * they are claimed. Goods: `content/tables/activity/first-week.ts`.
 */
class BIZSevenDayLoginAward extends withView({
  name: 'UIActQiRiDengLu',
  load: () => resourceManager.resPrefabHome.loadUIActQiRiDengLu(),
  layer: 2,
  pop: 'root',
  back: ['mask', 'root/closeBtn'],
  ui: {
    days: TapGroup,
    award_node_: [cell({ item: ItemUnit, mask: Node, tip_txt: Node })],
    di_1: ImageChange,
    goal: Label,
    awards: GoodsList,
    get_btn: at('root/get_btn', StateButton),
    daysLeft: Label,
  },
}) {
  override OnOpen(): void {
    this.Listen(EventType.UPDATE_TASK_VIEW, () => this.OnRefresh());
    this.ui.days.OnClick = (index) => this.show(index);
    onClick(this.ui.get_btn.node, () => this.take());
  }

  /** Also after the last one was taken, which ends the activity. */
  private get gifts(): ModuleTask[] {
    // Sorting by id makes a gift's index equal to its day's tab and award cell, which `show` and
    // `take` rely on.
    const tasks = TaskManager.getInstance().getServerActTaskByActid(SIGN_IN_GIFTS);
    return (tasks?.getTaskList(TaskList.All) ?? []).sort((a, b) => a.id - b.id);
  }

  /** Selects the first reward that can be claimed, otherwise the next one to come. */
  override OnRefresh(): void {
    // `showType` is 0 for a reward still to come, 1 for one to claim and 2 for one taken. With
    // states 2, 2, 0 nothing is claimable, so index 2 is selected; with all taken, index 0.
    const { gifts } = this;
    const withState = (state: number) => gifts.findIndex(({ showType }) => showType === state);
    const waiting = withState(1);
    this.ui.days.SetTags(Math.max(0, waiting < 0 ? withState(0) : waiting));
  }

  private show(day: number): void {
    const { ui, gifts } = this;
    for (const [i, { item, mask, tip_txt }] of ui.award_node_.entries()) {
      const gift = gifts[i];
      // Only the first award is shown in the small cell; a missing gift gives item 0 and count 0.
      const [, itemId = 0, count = 0] = gift?.awards[0] ?? [];
      item.Show(itemId, count, () => ui.days.SetTags(i));
      mask.active = gift?.showType === 2;
      tip_txt.active = gift?.showType === 1;
    }
    ui.di_1.ShowImage(day);
    const gift = gifts[day];
    if (!gift) return;
    ui.goal.text = taskTitle(gift);
    ui.awards.Show(gift.awards);
    const canTake = gift.showType === 1;
    const isLater = gift.showType === 0;
    ui.get_btn.node.active = !isLater;
    // The days left are the sign-ins needed minus those made, for example 3 - 1 = 2.
    ui.daysLeft.text = isLater ? textOf(DAYS_LEFT, gift.comNum - gift.curNum) : '';
    ui.get_btn.Show(textOf(canTake ? TAKE : TAKEN), canTake);
  }

  private take(): void {
    const gift = this.gifts[this.ui.days.selected];
    // The state is checked again on the tap, so a reward already taken is not requested twice.
    if (gift?.showType === 1) ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(gift);
  }
}

registerController('BIZSevenDayLoginAward', BIZSevenDayLoginAward);
