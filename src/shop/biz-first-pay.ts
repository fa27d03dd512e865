/*
 * Sells the first-recharge tiers and hands out their daily rewards. `type` is the id of the
 * selected tier, and `tier` finds its record, but only once it is bought. That decides between the
 * two modes: without a record the pop-up shows a price and `act` orders the product, with one it
 * shows the progress of three days and `act` claims. Tab changes and `UPDATEVIP` both end in
 * `updateView`, which redraws everything from the current data.
 */
import { C2S_ReceiveDayChargeReward } from '../codec/index.ts';
import { ActivityManager, type ChargeReward, VipManager } from '../data/index.ts';
import {
  APP,
  askOnce,
  at,
  Button,
  cell,
  DAY,
  EventType,
  eachSecond,
  ImageChange,
  ItemUnit,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  StateButton,
  TapGroup,
  textOf,
  UpdateButtonLabel,
  withPopUp,
} from '../ui/index.ts';

/**
 * Tier ids follow each other from here, so a tab's index is the id minus this number: 100002
 * belongs to tab 1.
 */
const FIRST_TIER = 100001;
const BOUGHT = 1;
/**
 * Days count from 0, the day of the purchase.
 */
const DAYS = [0, 1, 2] as const;

const TAKEN = 10062;
const TAKE = 10063;
const READY = 10764;
const ALL_TAKEN = 10765;

/** Days of a bought tier whose rewards can be claimed. */
const readyOf = ({ readyDay, rewardDay }: ChargeReward) =>
  DAYS.filter((day) => readyDay.includes(day) && !rewardDay.includes(day));

/** Whether the tier should be selected: it can be bought or claimed, or its first reward is still to come. */
const needsAttention = (tier: ChargeReward) =>
  tier.state !== BOUGHT || readyOf(tier).length > 0 || tier.rewardDay.length === 0;

/** The product that sells a tier. */
function productOf(tier: number) {
  const { Ins } = ResTablesConfig;
  // Two steps lead to the product: the tier's row names an offer, and the second entry of the
  // offer's `pay` is the product's id.
  const offer = Ins.getTableTqShopObjById(Ins.getTableFirstCZ(tier)!.czNum)!;
  return Ins.getTableVipCZByCzId(offer.pay[1])!;
}

/**
 * First-recharge offers: each tier can be bought once, and brings rewards on the day of the purchase and on the next
 * two. They wait until they are claimed. Goods: `content/tables/activity/first-recharge.ts`; prices: `products.ts`
 * beside it. When it opens by itself: `src/home/pop-up-queue.ts`.
 */
class BIZFirstPay extends withPopUp({
  name: 'UIFirstPay',
  load: () => resourceManager.resPrefabHome.loadUIFirstPay(),
  pop: 'root',
  close: 'root/closeBtn',
  ui: {
    picture: at('root/di_1', ImageChange),
    tiers: at('root/tapGroup', TapGroup),
    days: at('root/award_node_', [
      cell({
        button: at('', Button),
        award_group: rows({ ItemUnit }),
        select: at('select', Node),
        head: Node,
        tip_txt: Label,
      }),
    ]),
    get_btn: StateButton,
    timeLab: Label,
  },
}) {
  /** The selected tier. */
  private type = FIRST_TIER;

  override OnOpen(): void {
    const { tiers, days, get_btn } = this.ui;
    // Sorts a copy, as the array belongs to the manager. The order makes `find` below choose the
    // lowest tier that needs attention.
    const known = [...ActivityManager.getInstance().getFirstPayDataArr()].sort((a, b) => a.cr_id - b.cr_id);
    // Falls back to the first tier if none needs attention or none is known yet.
    this.type = known.find(needsAttention)?.cr_id ?? FIRST_TIER;
    tiers.items.forEach((tab, i) =>
      UpdateButtonLabel(tab.node, VipManager.Ins.getCZNum(productOf(FIRST_TIER + i).id)),
    );
    tiers.OnClick = (index) => {
      this.type = FIRST_TIER + index;
      this.updateView();
    };
    // The main button and the three days share one action, so it makes no difference which of them
    // is tapped.
    for (const node of [get_btn.node, ...days.map((day) => day.node)]) onClick(node, () => this.act());
    this.Listen(EventType.UPDATEVIP, this.updateView);
    // Comes last, because selecting a tab relies on the handler above to draw the view.
    tiers.SetTags(this.type - FIRST_TIER);
  }

  private get tier(): ChargeReward | undefined {
    const tier = ActivityManager.getInstance()
      .getFirstPayDataArr()
      .find(({ cr_id }) => cr_id === this.type);
    // An unbought tier counts as missing, so callers need only one check to tell buying from
    // claiming.
    return tier?.state === BOUGHT ? tier : undefined;
  }

  private updateView(): void {
    const { picture, days, get_btn, timeLab } = this.ui;
    const { tier } = this;
    const { award1, award2, award3 } = ResTablesConfig.Ins.getTableFirstCZ(this.type)!;
    const ready = tier ? readyOf(tier) : [];
    const taken = tier?.rewardDay ?? [];
    picture.ShowImage(this.type - FIRST_TIER);
    [award1, award2, award3].forEach((awards, day) => {
      const { button, award_group, select, head, tip_txt } = days[day]!;
      // The cast only satisfies the type of `ready`; `day` runs from 0 to 2.
      const [isReady, isTaken] = [ready.includes(day as 0), taken.includes(day)];
      award_group.show(awards, ({ ItemUnit }, [, id, count]) => {
        ItemUnit.ShowGoods(id, count);
        ItemUnit.SetSelect(isTaken);
        ItemUnit.ShowEffect(isReady);
      });
      select.active = isTaken;
      button.interactable = isReady;
      tip_txt.text = isTaken ? textOf(TAKEN) : isReady ? textOf(READY) : '';
      head.active = isTaken || isReady;
    });
    // True between two rewards: with day 0 claimed and day 1 not ready, the countdown takes the
    // button's place. Once all three are claimed, the button returns with its closing text.
    const isWaiting = tier !== undefined && !ready.length && taken.length < DAYS.length;
    timeLab.node.active = isWaiting;
    get_btn.node.active = !isWaiting;
    // Price, claim or finished, in this order. While waiting, the last text is set as well, but
    // the button is hidden.
    if (!tier) get_btn.Show(VipManager.Ins.getCZNum(productOf(this.type).id));
    else if (ready.length) get_btn.Show(textOf(TAKE));
    else get_btn.Show(textOf(ALL_TAKEN), false);
    eachSecond(timeLab, () => this.countDown());
  }

  /** Counts down to midnight, when the next reward is ready. */
  private countDown(): void {
    // Seconds until the next midnight, by the game's clock: at 23:59:50 this gives 10.
    const left = APP.TIME.GetTodayZeroTime() + DAY - APP.TIME.Now();
    this.ui.timeLab.text = `${APP.TIME.S2HMS(left)}后可再次领取`;
  }

  private act(): void {
    const { tier } = this;
    if (tier) {
      // Claims all ready days at once, for instance days 1 and 2 after two days away.
      askOnce(C2S_ReceiveDayChargeReward, { cr_id: this.type, day: readyOf(tier) });
    } else {
      const { id, czCost } = productOf(this.type);
      VipManager.Ins.testChongZhi(id, czCost);
    }
  }
}

registerController('BIZFirstPay', BIZFirstPay);

declare module '../core/screens.ts' {
  interface Screens {
    BIZFirstPay: BIZFirstPay;
  }
}
