/*
 * Shows a wheel whose result comes from the server: the light only runs to a prize that is already
 * drawn. A tap sends the number of draws, the reply is kept in `won`, and `WheelLight` moves the
 * light until it calls back, is skipped, or the player leaves. Whichever comes first hands `won`
 * to `showAwards`. `isSpinning` blocks further draws and claims from the request to the end of the
 * run. Counts and prizes are read afresh from the player's record, so a refresh is enough to show
 * a change.
 */
import { C2S_AwardLuckNumAward, C2S_DrawTurnTable } from '../../codec/index.ts';
import { ActivityManager, ChatAndNotifyVo, showIfLost } from '../../data/index.ts';
import {
  APP,
  ask,
  at,
  Button,
  CURRENCIES,
  cell,
  EventType,
  ItemUnit,
  Label,
  loadTallStage,
  Node,
  NotifyType,
  onClick,
  ProgressBar,
  ResTablesConfig,
  RichText,
  registerController,
  resourceManager,
  rows,
  ShowAssets,
  ShowItemDetail,
  ShowUIActivityDesc,
  Sprite,
  showAwards,
  showTallStage,
  TimeUtil,
  textOf,
  toast,
  withView,
} from '../../ui/index.ts';
import { ActivityTime } from '../activity-time.ts';
import { steppedGoods } from '../stepped-goods.ts';
import { WheelLight } from './wheel-light.ts';

/** Id of the activity, and of its row in `TableZhuanPan`. */
const WHEEL = 10008;

const OVER = 10756;
const DRAWN = 10829;
const TIMES = 10830;
const SPINS = 10831;
/**
 * Passed to the store's screen as an argument, whereas the constants around it are ids of texts.
 */
const EXCHANGE_SHOP = 1001;
const EXCHANGE = 10828;
const BUSY = 1000223;
/** Lowest quality of other players' prizes that are listed. */
const RARE = 4;

const field = cell({ award: ItemUnit, select_img: Node });
const milestone = cell({ item: ItemUnit, Rednote: Node });

/**
 * Wheel of fortune: the server draws one of twelve prizes. One draw a day is free, from midnight on, and lapses if
 * unused; others have no limit. Milestones reward the number of draws in a week; those not claimed by its end come by
 * mail. Chances, prices and milestones: `content/tables/activity/wheel.ts`.
 */
class BIZZhuanPan extends withView({
  name: 'UIActZhuanPan',
  load: () => resourceManager.resPrefabHome.loadUIActZhuanPan(),
  layer: 2,
  back: ['bottom/closeBtn'],
  ui: {
    tallStage: Sprite,
    item_: [field],
    xinyun_txt: Label,
    leiji_desc: Label,
    left_time: ActivityTime,
    progress: ProgressBar,
    award_: [milestone],
    progress_: [Label],
    jindu_: [Node],
    one: at('top/get_btn', Button),
    freeRed: Node,
    free: at('top/get_btn/Label', Node),
    paid: at('top/get_btn/noFree', Node),
    onePrice: at('top/get_btn/noFree/Label', Label),
    oneCount: at('top/get_btn/noFree/Label-001', Label),
    more: at('top/pay_btn', Button),
    morePrice: at('top/pay_btn/Label', Label),
    moreCount: at('top/pay_btn/Label-001', Label),
    exchange: Node,
    tip_btn: Node,
    quickGet: Node,
    assets: Node,
    week_group: rows({ text: at('', RichText) }),
  },
}) {
  /**
   * Made in `OnOpen`, after the check that the activity is open; before that it is unset.
   */
  private runner!: WheelLight;
  /** True from the request until the prizes are shown. */
  private isSpinning = false;
  /** Prizes to show when the light stops, or when the player leaves before. */
  private won: Parameters<typeof showAwards>[0] = [];

  protected override Prepare(): Promise<void> {
    return loadTallStage('wheel');
  }

  override OnOpen(): void {
    const { ui } = this;
    showTallStage('wheel', ui.tallStage);
    const activity = ActivityManager.getInstance().getActInfoByActId(WHEEL);
    // The rest of the screen reads `record()!`, so without a record it must not go on, even if the
    // activity is open.
    if (!activity?.checkIsOpen() || !record()) {
      toast(OVER, 2);
      this.Leave();
      return;
    }
    // Leaving in the middle of a spin doesn't reset the flag, which would block every draw after
    // the screen is opened again.
    this.isSpinning = false;
    ShowAssets(ui, ui.assets, CURRENCIES);
    ui.left_time.Show(activity, undefined, true);
    this.runner = new WheelLight(ui, ui.item_.length, (place) => this.light(place));
    this.runner.idle();
    this.showPrices();
    // At midnight, a free spin becomes available, which is one of the red points.
    this.Listen(EventType.UPDATE_RED_POINT, this.showLuck);
    // Whether the draw is free is decided at the tap, not when the screen opens, since both a draw
    // and midnight change it. A free draw costs 0 and so passes the price check with an empty
    // purse.
    onClick(ui.one, () => this.spin(isFree() ? 0 : prices()[0]!.count, isFree() ? 0 : prices()[0]!.price));
    onClick(ui.more, () => this.spin(prices()[1]!.count, prices()[1]!.price));
    onClick(ui.quickGet, () => this.runner.skip());
    onClick(ui.tip_btn, () => ShowUIActivityDesc(WHEEL));
    onClick(ui.exchange, () => this.Additive('BIZGameplayStore', EXCHANGE_SHOP, textOf(EXCHANGE)));
  }

  /**
   * If the reply is still on its way, `won` is empty here, and the reply's handler shows the
   * prizes instead.
   */
  override OnPassive(): void {
    super.OnPassive();
    // The next screen must have the focus, or the prizes would close with this one.
    TimeUtil.setTimeout(0, () => this.showPrizes());
  }

  override OnRefresh(): void {
    if (!record()) return;
    this.showFields();
    this.showLuck();
    this.showNews();
  }

  private light(place: number): void {
    for (const [i, { select_img }] of this.ui.item_.entries()) select_img.active = i === place;
  }

  /**
   * Field i shows the prize with the i-th lowest id. `spin` finds its target by the same order, so
   * the two must not differ.
   */
  private showFields(): void {
    prizes().forEach(({ value = 0, size = 0 }, i) => this.ui.item_[i]?.award.ShowGoods(value, size));
  }

  private showPrices(): void {
    const { ui } = this;
    const [one, more] = prices();
    ui.onePrice.text = String(one!.price);
    ui.oneCount.text = textOf(SPINS, one!.count);
    ui.morePrice.text = String(more!.price);
    ui.moreCount.text = textOf(SPINS, more!.count);
  }

  /**
   * Each milestone gets an equal part of the bar, however many draws it takes. With four
   * milestones, the first two at 10 and 30, 20 draws give 1/4 + (10 / 20) / 4 = 0.375; later ones
   * are clamped to 0. The numbers must rise from one milestone to the next, or the division is by
   * zero.
   */
  private showLuck(): void {
    const { ui } = this;
    const { dayDrawNum: drawn = 0, awardIds = [] } = record()!;
    const { luckValue } = table();
    ui.free.active = ui.freeRed.active = isFree();
    ui.paid.active = !isFree();
    ui.leiji_desc.text = textOf(DRAWN, drawn);
    ui.xinyun_txt.text = String(drawn * luckValue);
    let before = 0;
    let share = 0;
    for (const [i, { count, itemId, needed }] of milestones().entries()) {
      const isReached = drawn >= needed;
      // `awardIds` holds claimed milestones by the draws they need, the same number that `claim`
      // sends, and not by index.
      const isWaiting = isReached && !awardIds.includes(needed);
      const { item, Rednote } = ui.award_[i]!;
      share += Math.min(1, Math.max(0, (drawn - before) / (needed - before))) / ui.award_.length;
      before = needed;
      ui.progress_[i]!.text = needed + textOf(TIMES);
      ui.jindu_[i]!.active = isReached;
      // The tap handler keeps the `isWaiting` of this call, so a claim must be followed by a
      // refresh.
      item.Show(itemId, count, () => (isWaiting ? this.claim(needed) : ShowItemDetail(itemId, count)));
      item.SetSelect(isReached && !isWaiting);
      Rednote.active = isWaiting;
    }
    ui.progress.progress = share;
  }

  private showNews(): void {
    // A notice is listed if at least one of its entries reaches `RARE`; an entry without `parm`
    // counts as 0.
    const notices =
      record()!.notice?.filter(({ nkv = [] }) => nkv.some(({ parm = 0 }) => parm >= RARE)) ?? [];
    this.ui.week_group.show(notices, ({ text }, notice) => {
      text.text = ChatAndNotifyVo.createVo({ notice }, NotifyType.HappyMoment).getNotifyText() ?? '';
    });
  }

  /** `times`: number of draws; 0 is the free one. */
  private spin(times: number, price: number): void {
    if (this.isSpinning) return;
    // Both buttons are checked against the item of the first price, so the table must name the
    // same item for both.
    if (price > APP.DATA.ItemBag.GetCount(prices()[0]!.itemId)) {
      APP.Tips.ShowItemNotEnough();
      return;
    }
    // Set before the request, so that a second tap can't draw again while the reply is awaited.
    this.isSpinning = true;
    const showLost = showIfLost(showAwards);
    ask(
      C2S_DrawTurnTable,
      { t_tp: WHEEL, t: times },
      ({ award = [], ids = [] }) => {
        this.won = award;
        // The player has left already, and `OnPassive` found nothing to show. The view is not
        // touched any more.
        if (!this.IsActive) {
          this.showPrizes();
          return;
        }
        // The count and the free mark change at once; the other parts wait for the refresh after
        // the run.
        this.showLuck();
        this.ui.quickGet.active = true;
        // For several draws, the light stops at the first prize only, though all are shown. An
        // unknown id gives -1 and so field 0.
        const place = prizes().findIndex(({ id }) => id === ids[0]);
        // From place 3 to field 1 of twelve, the way is (1 - 3 + 12 - 1) % 12 = 9, so the light
        // takes 9 + 1 + 12 = 22 steps and ends at 25 % 12 = 1.
        this.runner.runTo(Math.max(0, place), () => {
          this.free();
          this.showPrizes();
          this.Refresh();
          this.runner.idle();
        });
      },
      (isAnswered) => {
        // After an answer, the end of the run lifts the block. Without one there is no run, so it
        // is lifted here.
        if (!isAnswered) this.free();
        showLost(isAnswered);
      },
    );
  }

  private showPrizes(): void {
    const { won } = this;
    // Emptied before showing, so that leaving after the light has stopped doesn't show the same
    // prizes twice.
    this.won = [];
    showAwards(won);
  }

  private free(): void {
    this.isSpinning = false;
    this.ui.quickGet.active = false;
  }

  private claim(needed: number): void {
    if (this.isSpinning) {
      toast(BUSY, 2);
      return;
    }
    ask(C2S_AwardLuckNumAward, { t_tp: WHEEL, t: needed }, ({ award }) => {
      this.Refresh();
      showAwards(award);
    });
  }
}

/**
 * Looked up at each call, as a kept object could be out of date after a reply. It is undefined
 * until the player has an entry for this wheel.
 */
const record = () => APP.DATA.Role.luckRickData?.turn_table?.find(({ t_tp }) => t_tp === WHEEL);
const table = () => ResTablesConfig.Ins.getTableByName('TableZhuanPan')[WHEEL]!;

const isFree = () => (record()?.drst ?? 0) <= 0;
/**
 * `toSorted` returns a copy, so the record keeps its own order.
 */
const prizes = () => (record()?.ads ?? []).toSorted((a, b) => (a.id ?? 0) - (b.id ?? 0));

/** The prices of one draw and of several. */
const prices = () =>
  steppedGoods(table().pay).map(({ step, goods: [, itemId, price] }) => ({ count: step, itemId, price }));

const milestones = () =>
  steppedGoods(table().luckReward).map(({ step, goods: [, itemId, count] }) => ({
    needed: step,
    itemId,
    count,
  }));

registerController('BIZZhuanPan', BIZZhuanPan);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZZhuanPan: BIZZhuanPan;
  }
}
