/*
 * Shows the guild's offer of the day, and takes a member first through bargaining, then through
 * buying. One button serves both steps: `showButton` chooses its look and `act` its effect, each
 * by whether the member has bargained. `OnRefresh` redraws everything whenever the purchase data
 * changes, and starts the countdown only if none is running or the time is up. `isOver` keeps
 * track of that, and `end` closes the offer when time runs out or there is no offer.
 */
import { C2S_BuyTeamBuyItem, C2S_CutTeamBuyPrice } from '../../codec/index.ts';
import { GangManager, secondsUntilClosing } from '../../data/index.ts';
import {
  APP,
  askOnce,
  at,
  audioManager,
  Button,
  canPay,
  confirm,
  EventManager,
  EventType,
  GetItemIcon$,
  GoodsList,
  goodsOf,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  RichText,
  registerController,
  resourceManager,
  rows,
  Sprite,
  showAwards,
  textOf,
  toast,
  withPopUp,
} from '../../ui/index.ts';
import { countDown } from '../countdown.ts';

const BARGAINED = 10788;
const SURE = 10789;
const BARGAIN = 10790;
const OVER = 10791;
const MEMBERS = 10792;
const ENDS = 10793;

/** Height of a row with its gap, and the rows that fit without scrolling. */
const ROW_HEIGHT = 76;
const VISIBLE_ROWS = 6;

/**
 * Group buying: one offer a day for the whole guild, until midnight. Each member lowers the price once by bargaining,
 * and may then buy the offer once. Hours: `Parameter.GroupBuyingHours`; what a bargain takes off:
 * `server/features/guild/buying.ts`.
 */
class BIZGangTuanGou extends withPopUp({
  name: 'UIGangTg',
  load: () => resourceManager.resGuild.loadUIGangTuanGou(),
  ui: {
    time: RichText,
    goods: GoodsList,
    currency: Sprite,
    before: Label,
    now: Label,
    members: Label,
    records: rows({ name: Label, action: Label, price: Label }),
    btn: Button,
    bargain: Label,
    buy: Node,
    buyIcon: at('content/btn/buy/icon', Sprite),
    buyPrice: at('content/btn/buy/num', Label),
    red: Node,
  },
}) {
  private readonly guild = GangManager.getInstance();
  /**
   * True while no countdown runs. It starts as true so that the first refresh with an offer starts
   * one.
   */
  private isOver = true;

  override OnOpen(): void {
    onClick(this.ui.btn, () => this.act());
    // Cleared on opening, because `showButton` reads the mark's old state to notice that the
    // player has just bargained.
    this.ui.red.active = false;
    this.isOver = true;
    this.Listen(EventType.OnGuildBuyInfoChange, () => this.Refresh());
  }

  private startTime(): void {
    this.isOver = false;
    countDown(
      this.ui.time,
      timeLeft(),
      (clock) => textOf(ENDS, clock),
      () => this.end(),
    );
  }

  /**
   * Also runs when there is no offer, where a countdown from an earlier refresh may still be
   * going. Unless that is stopped, it would overwrite the closing text.
   */
  private end(): void {
    this.isOver = true;
    this.ui.time.unscheduleAllCallbacks();
    this.ui.time.text = textOf(OVER);
    this.ui.btn.node.active = false;
  }

  /**
   * Undefined if the table has no row for the item. Without a deal it looks up id 0, so callers
   * check both the deal and the offer.
   */
  private get offer() {
    const id = this.guild.getGuildBuyInfo()?.itemId ?? 0;
    return ResTablesConfig.Ins.getTableByName('TableGangTuanGouGoods')[id];
  }

  override OnRefresh(): void {
    const { ui, guild, offer } = this;
    const deal = guild.getGuildBuyInfo();
    // Returns before `showButton`, so the button hidden by `end` stays hidden.
    if (!deal || !offer) {
      ui.goods.Show([]);
      this.end();
      return;
    }
    const [, currency, first] = goodsOf(offer.priceOrigin[0]!);
    ui.goods.Show(offer.goods.map(goodsOf));
    GetItemIcon$(currency, null, ui.currency);
    ui.before.text = String(first);
    // The original price appears only once bargaining has changed it; until then both would be the
    // same.
    ui.before.node.active = deal.price !== first;
    ui.now.text = String(deal.price);
    ui.members.text = textOf(MEMBERS, deal.counter);
    // Sorts the deal's own array in place. The lowest price comes last, which is where the list is
    // scrolled to below.
    const records = deal.records.sort((a, b) => b.price - a.price);
    ui.records.show(records, (row, { name, price }) => {
      row.name.text = name;
      row.action.text = textOf(BARGAIN);
      row.price.text = String(price);
    });
    // A member's bargain doesn't restart the countdown.
    if (this.isOver || timeLeft() === 0) this.startTime();
    const { list } = ui.records;
    list.node.active = records.length > 0;
    // The list grows with its rows up to six: 4 records make 304 high, and 9 make 456 and scroll.
    list.node.height = Math.min(records.length, VISIBLE_ROWS) * ROW_HEIGHT;
    list.scrollToBottom();
    // Comes after the countdown's start, which may end at once and hide the button. `showButton`
    // checks the time itself and doesn't bring it back.
    this.showButton(currency, deal.price);
  }

  private showButton(currency: number, price: number): void {
    const { ui, guild } = this;
    const hasBargained = guild.getSelfBargained();
    ui.btn.node.active = !guild.getSelfGroupPurchased() && timeLeft() > 0;
    ui.bargain.node.active = !hasBargained;
    ui.buy.active = hasBargained;
    GetItemIcon$(currency, null, ui.buyIcon);
    ui.buyPrice.text = String(price);
    // True only on the first refresh after the player's own bargain, as the next line clears the
    // mark. Other red points are thus checked once, not on each refresh.
    if (ui.red.active && hasBargained) EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    ui.red.active = !hasBargained;
  }

  private act(): void {
    const { guild, offer } = this;
    const deal = guild.getGuildBuyInfo();
    if (!deal || !offer) return;
    if (!guild.getSelfBargained()) {
      // The reply brings only the message and the sound. The new price and button appear with
      // `OnGuildBuyInfoChange`.
      askOnce(C2S_CutTeamBuyPrice, {}, () => {
        toast(BARGAINED, 1);
        audioManager.playEffect('sound_change');
      });
      return;
    }
    const [, currency] = goodsOf(offer.priceOrigin[0]!);
    // Checks the money before asking, so the question comes up only for a price the player can
    // pay.
    if (canPay(currency, deal.price)) confirm(SURE, () => this.buy());
  }

  private buy(): void {
    // The request carries no price, so what is charged is not taken from this screen.
    askOnce(C2S_BuyTeamBuyItem, {}, ({ awards }) => showAwards(awards));
  }
}

/** Seconds until group buying closes, counted from the start of the current minute. */
function timeLeft(): number {
  // At 21:58:40 the time is counted from 21:58:00, which makes it 40 seconds longer than what
  // really remains. A result of 0 means closed to the callers.
  const now = APP.TIME.Date();
  now.setSeconds(0);
  return secondsUntilClosing(GangManager.getInstance().buyingHours, now);
}

registerController('BIZGangTuanGou', BIZGangTuanGou);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGangTuanGou: BIZGangTuanGou;
  }
}
