/*
 * Shows one month card and lets the player buy it or claim its daily reward. What stays fixed for
 * a card is drawn once by `Show`; what depends on its state is redrawn by `RefreshShow`, also
 * after a claim. The state lives in `week_month`, under the card's `czId`, and not in this class.
 */
import {
  APP,
  at,
  copies,
  DAY,
  GetRichText,
  GoodsList,
  ImageChange,
  Label,
  Layout,
  madeOf,
  Node,
  onClick,
  ResTablesConfig,
  RichText,
  type RowOf,
  StateButton,
  showAwards,
  textOf,
  tinted,
} from '../ui/index.ts';

const YUAN = 10054;
const LASTS = 10060;
const DAYS = 10061;
const SUCCESS = 1;
export const ACTIVATED = '已激活';
/** Colour of the values in the list of privileges. */
const GAIN = 0xffe08a;

/** A month card with its privileges, duration and daily reward (`content/tables/activity/privileges.ts`). */
export class MonthCardUnit extends madeOf({
  name: at('bg/name', Label),
  red: Node,
  active: at('bg/active', ImageChange),
  tip: at('bg/active/tip', Label),
  privileges: at('bg/privileges', copies({ text: RichText })),
  price: Label,
  foot: Layout,
  guests: Node,
  daily: Node,
  goods: GoodsList,
  btnBuy: StateButton,
  time: RichText,
}) {
  private data!: RowOf<'TableVipYK'>;
  /**
   * Set by `Show` from the reward table. It decides whether an active card still needs its button.
   */
  private hasReward = false;

  Show(data: RowOf<'TableVipYK'>): void {
    this.data = data;
    const { name, privileges, price, daily, goods, btnBuy } = this.ui;
    const rewards = ResTablesConfig.Ins.getRewardById(data.dayGet);
    this.hasReward = daily.active = rewards.length > 0;
    if (this.hasReward) goods.Show(rewards.map(({ tp, tid, tm }) => [tp, tid, tm]));
    name.text = textOf(data.ykName);
    privileges.show(privilegesOf(data), ({ text }, line) => {
      text.text = line;
    });
    // If no row is found for `czId`, the currency text stands alone.
    price.text = textOf(YUAN) + (ResTablesConfig.Ins.getTableVipCZByCzId(data.czId)?.czCost ?? '');
    // The choice is made at the tap, so the same handler buys before activation and claims after
    // it.
    onClick(btnBuy.node, () => (this.isActive ? this.claim() : this.buy()));
    this.RefreshShow();
  }

  private get isActive(): boolean {
    return APP.DATA.Operation.IsMonthCardActive(this.data.czId);
  }

  RefreshShow(): void {
    const { hasReward, isActive } = this;
    const { red, active, tip, price, btnBuy, time, foot, guests } = this.ui;
    const { czId, allDay } = this.data;
    const card = APP.DATA.Operation.week_month[czId];
    // `card` is read only for an active card, which must therefore have an entry in `week_month`.
    const isWaiting = isActive && hasReward && card!.awarded;
    red.active = isWaiting;
    price.node.active = !isActive;
    active.ShowImage(isActive ? 1 : 0);
    tip.text = isActive ? ACTIVATED : '未激活';
    // An active card without a daily reward has nothing to buy or claim: the button gives way to
    // `guests`, and the foot is centred.
    btnBuy.node.active = !isActive || hasReward;
    guests.active = !btnBuy.node.active;
    foot.alignX = btnBuy.node.active ? 'left' : 'center';
    foot.updateLayout();
    if (!isActive) btnBuy.Show('点击购买');
    else btnBuy.Show(isWaiting ? '点击领取' : '已领取', isWaiting);
    // An active card shows the time left until it expires, an inactive one the full duration from
    // the table.
    time.text = isActive ? lasting((card!.expired_time - APP.TIME.Now()) / DAY) : lasting(allDay);
  }

  private buy(): void {
    APP.Helper.ShopHelper.GenerateOrder({ id: this.data.czId });
  }

  private claim(): void {
    // The request takes the card's own `id`, whereas its state is looked up by `czId`; the two
    // must not be swapped.
    APP.Helper.ShopHelper.GetMonthCardAward(this.data.id, ({ ret, awards }) => {
      if (ret !== SUCCESS) return;
      const card = APP.DATA.Operation.week_month[this.data.czId];
      // The flag is cleared here, before `RefreshShow` reads it; otherwise the button would still
      // offer the claim.
      if (card) card.awarded = false;
      showAwards(awards);
      this.RefreshShow();
    });
  }
}

/** The card's privileges, with their numbers in gold. */
export const privilegesOf = ({ desc }: RowOf<'TableVipYK'>): string[] =>
  textOf(desc)
    .split('\n')
    .map((line) => line.replace(/\+.*/, (gain) => tinted(gain, GAIN)));

/**
 * Counts whole days, rounded down: 2.7 shows 2. Below 1, and also for a time already past, a fixed
 * text replaces the number.
 */
function lasting(days: number): string {
  if (days < 1) return '即将到期';
  return textOf(LASTS) + GetRichText(Math.floor(days), '#286322', 34) + textOf(DAYS);
}
