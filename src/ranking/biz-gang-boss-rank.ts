import { C2S_GuildBossDamageRank, type Plain, type S2C_GuildBossDamageRank } from '../codec/index.ts';
import { RankVo } from '../data/index.ts';
import { ask, ifShown, RankType, registerController, textOf } from '../ui/index.ts';
import { DAMAGE, RankBoard } from './rank-board.ts';

const PLACES = 50;

/**
 * Ranking of the guild's members by today's damage to the guild boss. Places bring nothing; damage is rewarded
 * (`content/tables/battle/hurt-rewards.ts`).
 */
class BIZGangBossRank extends RankBoard {
  override OnOpen(): void {
    const { ui } = this;
    ui.rankType.node.active = ui.btnAward.active = ui.btnRankAward.active = false;
    ui.valueTitle.text = textOf(DAMAGE);
  }

  override OnRefresh(): void {
    this.hideRanking();
    const show = ifShown(({ rank_data, self_rank, last_damage_hp }: Plain<S2C_GuildBossDamageRank>) =>
      // Formatted like the world boss's ranking.
      this.show(
        RankVo.Create({ rank_id: RankType.WorldBoss, ranks: rank_data, self_rank, val: last_damage_hp }),
      ),
    );
    ask(C2S_GuildBossDamageRank, { num: PLACES }, show, (isAnswered) => {
      if (!isAnswered) show({});
    });
  }
}

registerController('BIZGangBossRank', BIZGangBossRank);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGangBossRank: BIZGangBossRank;
  }
}
