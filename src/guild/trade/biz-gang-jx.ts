/*
 * Lets a member donate to the guild, either for a price or free of charge, the latter possibly
 * after an advertisement. Both ways end in `donate`, which sends the request, shows the reward,
 * updates the counts in the user's guild info and refreshes. `OnRefresh` derives what is left
 * today from those counts, so they must be changed before it runs.
 */
import { C2S_ExecGuildDonation } from '../../codec/index.ts';
import { GangManager } from '../../data/index.ts';
import {
  APP,
  afterAd,
  askOnce,
  at,
  Button,
  canPay,
  copies,
  EventType,
  GetItemIcon$,
  GetItemName,
  goodsOf,
  Label,
  Node,
  needsNoAd,
  onClick,
  PrivilegeSubType,
  ResTablesConfig,
  registerController,
  resourceManager,
  Sprite,
  StateButton,
  showAwards,
  textOf,
  withPopUp,
} from '../../ui/index.ts';

const LEFT = 10785;
/**
 * The two kinds of donation, as sent in the request's `tp`.
 */
const PAID = 0;
const FREE = 1;
/**
 * In the first place of the free donation's cost, it means that an advertisement is the price.
 */
const ADVERTISEMENT = 999;

/**
 * Donations to the guild: experience for the guild, and a reward for the donor. Daily limits and price:
 * `TableGangJXBox` in `content/tables/social/guild.ts`. They start again at midnight.
 */
class BIZGangJx extends withPopUp({
  name: 'UIGangJx',
  load: () => resourceManager.resGuild.loadUIGangJx(),
  ui: {
    awards: copies({ icon: Sprite, text: Label }),
    left: Label,
    get_btn: StateButton,
    cost: at('content/buttons/get_btn/icon', Sprite),
    free_btn: Button,
    ad: Node,
  },
}) {
  private readonly box = ResTablesConfig.Ins.getTableByName('TableGangJXBox')[1]!;
  /**
   * A triple, with the item's id at index 1 and the amount at index 2.
   */
  private readonly price = goodsOf(this.box.cost[0]!);

  override OnOpen(): void {
    const { ui, box, price } = this;
    GetItemIcon$(price[1], null, ui.cost);
    ui.ad.active = goodsOf(box.freeCost[0]!)[0] === ADVERTISEMENT && !needsNoAd();
    ui.awards.show(ResTablesConfig.Ins.getRewardById(box.award), ({ icon, text }, { tid, tm }) => {
      GetItemIcon$(tid, null, icon);
      text.text = `${GetItemName(tid)}x${tm}`;
    });
    onClick(ui.get_btn.node, () => this.pay());
    // The donation is sent from the callback of `afterAd`, not by the tap itself.
    onClick(ui.free_btn, () => afterAd(() => this.donate(FREE)));
    this.Listen(EventType.UPDATEOWNGANGINFO, () => this.Refresh());
  }

  override OnRefresh(): void {
    // Paid and free donations have separate limits, and a privilege raises only the paid one. With
    // a limit of 3, 2 more by privilege and 4 donated, 1 is left.
    const { ui, box, price } = this;
    const { donate_num, free_donate_num } = GangManager.getInstance().getUserGuildInfo();
    const { AddGuildContributionCount } = PrivilegeSubType;
    const more = APP.DATA.Operation.CheckPrivilege(AddGuildContributionCount)
      ? Number(ResTablesConfig.Ins.getPrivilegeData(AddGuildContributionCount))
      : 0;
    // A month card that ended today may have allowed more than the limit.
    const left = Math.max(0, box.daily + more - donate_num);
    ui.left.text = textOf(LEFT, left);
    ui.get_btn.Show(String(price[2]), left > 0);
    ui.free_btn.node.active = free_donate_num < box.dailyFree;
  }

  private pay(): void {
    const [, itemId, count] = this.price;
    if (canPay(itemId, count)) this.donate(PAID);
  }

  private donate(kind: typeof PAID | typeof FREE): void {
    const user = GangManager.getInstance().getUserGuildInfo();
    // Taken before the request and called in the reply, so a refused donation isn't counted.
    const count = user.countOnReply(kind === FREE ? 'free_donate_num' : 'donate_num');
    askOnce(C2S_ExecGuildDonation, { tp: kind }, ({ awards, donate_num = 0 }) => {
      showAwards(awards);
      // The reply counts today's paid donations, which also corrects a count from yesterday.
      if (kind === PAID && donate_num) user.donate_num = donate_num;
      else count();
      this.Refresh();
    });
  }
}

registerController('BIZGangJx', BIZGangJx);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGangJx: BIZGangJx;
  }
}
