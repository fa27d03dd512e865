/*
 * Lets the player leaf through limited offers in two directions: `place` selects the activity and
 * `giftPlace` one of its gifts. `OnOpen` fixes the list of activities, while the gifts are read
 * anew from the task manager on each use, so a purchase shows up with the next refresh. Events
 * redraw the whole page, and a timer redraws the buttons each second, so that an offer can end
 * while it is on screen.
 */
import {
  type ActComModule,
  ActivityManager,
  type ModuleTask,
  TaskManager,
  taskTitle,
} from '../data/index.ts';
import {
  APP,
  Button,
  cell,
  EventType,
  GetItemIcon$,
  GoodsList,
  Label,
  Node,
  onClick,
  onTapOrSwipe,
  registerController,
  resourceManager,
  Sprite,
  StateButton,
  TaskTarget,
  Toggle,
  textOf,
  withPopUp,
} from '../ui/index.ts';
import { ActivityTime } from './activity-time.ts';
import { buyGift, giftOf, priceOf, showPaidGifts, showTooFewDiamonds } from './gifts.ts';

const TAKEN = 10062;
const OVER = 10756;
const ENDED = 10791;
/** Storage key: when the player last ticked "don't show again today". */
const REFUSED_AT = 'ActLimitAutoPop';

/**
 * Pop-up of offers that end soon: a page for each activity, on which the player leafs through its gifts. What starts
 * the offers: `content/tables/activity/starters.ts`; how long they last: `activities.ts` beside it; gifts:
 * `offers.ts`. When it opens by itself: `src/home/pop-up-queue.ts`.
 */
class BIZActLimit extends withPopUp({
  name: 'UIActLimit',
  load: () => resourceManager.resAct.loadUIActLimit(),
  pop: 'root',
  ui: {
    root: Node,
    timeLeft: ActivityTime,
    giftName: Label,
    btnPre: Button,
    btnNext: Button,
    btnGiftPre: Button,
    btnGiftNext: Button,
    list: GoodsList,
    btnGet: StateButton,
    btnBuy: cell({ num: Label, icon: Sprite }),
    popToggle: Toggle,
  },
}) {
  private activities: ActComModule[] = [];
  private place = 0;
  private giftPlace = 0;
  /**
   * The node that opened the pop-up; it is hidden on closing if no limited activity remains.
   */
  private entry: Node | null = null;

  override OnOpen(activities: Record<number, ActComModule> = {}, entry: Node | null = null): void {
    this.activities = Object.values(activities).filter((activity) => activity.checkIsOpen());
    this.activities.sort((a, b) => a.actId - b.actId);
    this.entry = entry;
    // Leaves before the timer and the listeners are set up, because `showButtons` needs an
    // activity at `place`.
    if (!this.activities.length) {
      this.Leave();
      return;
    }
    const { UPDATE_TASK_VIEW, Refush_Activity_Info, REFUSH_VIPTEQUAN_INFO } = EventType;
    for (const event of [UPDATE_TASK_VIEW, Refush_Activity_Info, REFUSH_VIPTEQUAN_INFO]) {
      this.Listen(event, () => this.Refresh());
    }
    this.Listen(EventType.OnRechargeTicketSuccess, ([products]) => showPaidGifts(products));
    this.ui.schedule(() => this.showButtons(), 1);
    this.bind();
  }

  override OnPassive(): void {
    super.OnPassive();
    // The icon may have been destroyed while the pop-up was open, hence `isValid`.
    if (this.entry?.isValid && !ActivityManager.getInstance().checkHaveLimitAct()) this.entry.active = false;
    this.entry = null;
  }

  private bind(): void {
    const { ui } = this;
    onClick(ui.btnPre, () => this.turn(-1));
    onClick(ui.btnNext, () => this.turn(1));
    onTapOrSwipe(
      ui.root,
      () => {},
      (step) => this.turn(step),
    );
    onClick(ui.btnGiftPre, () => this.turnGift(-1));
    onClick(ui.btnGiftNext, () => this.turnGift(1));
    onClick(ui.btnBuy.node, () => {
      if (this.gift) buyGift(this.gift, showTooFewDiamonds);
    });
    const prefs = APP.PlayerPrefsManager;
    // Unticking stores 0, which is also the default, so the check for `> 0` treats both as "not
    // refused". A tick from an earlier day no longer counts.
    const refusedAt = Number.parseInt(prefs.GetString(REFUSED_AT, '0', true), 10);
    ui.popToggle.isChecked = refusedAt > 0 && APP.TIME.IsSameDay(refusedAt, APP.TIME.Now());
    onClick(ui.popToggle, () =>
      prefs.SetString(REFUSED_AT, String(ui.popToggle.isChecked ? APP.TIME.Now() : 0), true),
    );
  }

  private turn(step: number): void {
    // Beyond either end there is no activity, so the step is ignored. The gift goes back to the
    // first, as the next activity may have fewer.
    if (!this.activities[this.place + step]) return;
    this.place += step;
    this.giftPlace = 0;
    this.Refresh();
  }

  /** Wraps around at both ends. */
  private turnGift(step: number): void {
    const { length } = this.gifts;
    // Adding `length` keeps the remainder from going negative: from 0 back among 3 gifts is (0 - 1
    // + 3) % 3 = 2. Needs at least one gift; the arrows show only for two or more.
    this.giftPlace = (this.giftPlace + step + length) % length;
    this.Refresh();
  }

  /** The activity's gifts for sale, the cheapest first. */
  private get gifts(): ModuleTask[] {
    const { actId = 0 } = this.activities[this.place] ?? {};
    const tasks = TaskManager.getInstance().getServerActTaskByActid(actId)?.getTaskList() ?? [];
    // Compares bare amounts, whatever they are paid in, so a gift for ￥1 comes before one for 60
    // diamonds.
    const costOf = (task: ModuleTask) => Number(giftOf(task)?.costNum);
    return tasks.filter(({ tarType }) => tarType === TaskTarget.Gift).sort((a, b) => costOf(a) - costOf(b));
  }

  private get gift(): ModuleTask | undefined {
    return this.gifts[this.giftPlace];
  }

  override OnRefresh(): void {
    const { ui, activities, place, gift } = this;
    if (!activities.length) return;
    ui.timeLeft.Show(activities[place]!, OVER);
    ui.btnPre.node.active = place > 0;
    ui.btnNext.node.active = place < activities.length - 1;
    ui.btnGiftPre.node.active = ui.btnGiftNext.node.active = this.gifts.length > 1;
    ui.giftName.text = gift ? taskTitle(gift) : '';
    ui.list.Show(gift?.awards ?? []);
    const price = gift && giftOf(gift);
    if (price) {
      const { text, itemId } = priceOf(price);
      ui.btnBuy.num.text = text;
      // A price without an item is shown as text alone.
      ui.btnBuy.icon.node.active = itemId !== undefined;
      if (itemId) GetItemIcon$(itemId, null, ui.btnBuy.icon);
    }
    this.showButtons();
  }

  /** Shows the price button, or a grey "bought" or "ended". */
  private showButtons(): void {
    const { ui, gift } = this;
    // The end outranks a purchase: a bought gift reads "ended" once time is up. Before that,
    // `showType` 0 means for sale, and an activity without gifts shows neither button.
    const isOver = this.activities[this.place]!.end <= APP.TIME.Now();
    const canBuy = !isOver && gift?.showType === 0;
    ui.btnBuy.node.active = canBuy;
    ui.btnGet.node.active = !canBuy && (isOver || gift !== undefined);
    ui.btnGet.Show(textOf(isOver ? ENDED : TAKEN), false);
  }
}

registerController('BIZActLimit', BIZActLimit);

declare module '../core/screens.ts' {
  interface Screens {
    BIZActLimit: BIZActLimit;
  }
}
