/*
 * Lists the damage rewards of one source at a time, claimable ones first, and claims them
 * together. The chosen source is kept in a field, so a refresh redraws the same tab with new
 * numbers. A claim sends one request; its reply shows the awards, records the rewards as taken and
 * then redraws.
 */
import { C2S_GuildBossAward } from '../../codec/index.ts';
import {
  bossDamage,
  bossRewards,
  claimableBossRewards,
  type DamageSource,
  GangManager,
  GUILD_DAMAGE,
  isBossRewardTaken,
  OWN_DAMAGE,
} from '../../data/index.ts';
import {
  askOnce,
  at,
  EventManager,
  EventType,
  goodsOf,
  registerController,
  resourceManager,
  rows,
  showAwards,
  TapGroup,
  TaskRow,
  type TaskState,
  textOf,
  UpdateButtonRedDot,
  withPopUp,
} from '../../ui/index.ts';

const TABS: readonly DamageSource[] = [OWN_DAMAGE, GUILD_DAMAGE];
const ORDER: readonly TaskState[] = ['claim', 'unfinished', 'done'];

/**
 * Rewards for today's damage to the guild boss, for the player's own damage and for the whole guild's. Steps:
 * `content/tables/battle/hurt-rewards.ts`. Those not claimed by midnight come by mail.
 */
class BIZGangBossReward extends withPopUp({
  name: 'UIGangBossReward',
  load: () => resourceManager.resGuild.loadUIGangBossReward(),
  pop: 'root',
  ui: { tabs: TapGroup, list: rows({ task: at('', TaskRow) }) },
}) {
  private source = OWN_DAMAGE;

  override OnOpen(): void {
    const { tabs } = this.ui;
    tabs.OnClick = (index) => {
      // Tapping the tab already shown does nothing; a redraw would scroll the list back.
      if (TABS[index] !== this.source) this.showTab(TABS[index]!);
    };
    tabs.SetShowIndex(0);
    tabs.Restart();
    // Starts on the player's own damage at each opening, in step with the tab index set above.
    // Drawing is left to `OnRefresh`.
    this.source = OWN_DAMAGE;
  }

  /** At midnight, all damage and rewards start again. */
  override OnRefresh(): void {
    this.showTab(this.source);
  }

  private showTab(doer: DamageSource): void {
    this.source = doer;
    const { tabs, list } = this.ui;
    // Updates the dots of both tabs, not just the shown one, since rewards may be waiting on the
    // other.
    TABS.forEach((each, i) => {
      UpdateButtonRedDot(tabs.items[i]!, claimableBossRewards(each).length > 0);
    });
    const damage = bossDamage(doer);
    const ready = claimableBossRewards(doer);
    const rewards = bossRewards(doer).map((reward) => {
      const state: TaskState = isBossRewardTaken(reward)
        ? 'done'
        : ready.includes(reward)
          ? 'claim'
          : 'unfinished';
      return { ...reward, state };
    });
    // `map` made a new array, so sorting leaves the source's order alone. Rewards in the same
    // state keep their order.
    rewards.sort((a, b) => ORDER.indexOf(a.state) - ORDER.indexOf(b.state));
    // The bar stops at full while the count goes on: 120000 damage for a step of 100000 gives 1
    // and `120000/100000`.
    list.show(rewards, ({ task }, { desc, hurt, award, state }) =>
      task.Show({
        title: textOf(desc),
        awards: award.map(goodsOf),
        progress: Math.min(1, damage / hurt),
        count: `${damage}/${hurt}`,
        state,
        press: () => this.claim(doer),
      }),
    );
    list.list.scrollTo(0);
  }

  /** Claims all ready rewards: the server gives the named one and all below it. */
  private claim(doer: DamageSource): void {
    // Needs at least one ready reward, as `Math.max` of none is `-Infinity`. With 1, 2 and 3
    // ready, it asks for 3 and marks all three on the reply.
    const ready = claimableBossRewards(doer).map(({ id }) => id);
    askOnce(C2S_GuildBossAward, { id: Math.max(...ready) }, ({ awards }) => {
      showAwards(awards);
      const user = GangManager.getInstance().getUserGuildInfo();
      // Comes before the event and the refresh, which both work out anew what is left to claim.
      for (const id of ready) user.getBossReward(id);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      this.Refresh();
    });
  }
}

registerController('BIZGangBossReward', BIZGangBossReward);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGangBossReward: BIZGangBossReward;
  }
}
