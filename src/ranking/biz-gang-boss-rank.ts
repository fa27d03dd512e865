import type { Plain, S2C_GuildBossDamageRank } from '../codec/index.ts';
import { RankVo } from '../data/index.ts';
import { RankType, registerController, textOf } from '../ui/index.ts';
import { DAMAGE, RankBoard } from './rank-board.ts';

/**
 * Ranking of the guild's members by today's damage to the guild boss. Places bring nothing; damage is rewarded
 * (`content/tables/battle/hurt-rewards.ts`).
 */
class BIZGangBossRank extends RankBoard {
  override OnOpen({ rank_data, self_rank, last_damage_hp }: Plain<S2C_GuildBossDamageRank> = {}): void {
    const { ui } = this;
    ui.rankType.node.active = ui.btnAward.active = ui.btnRankAward.active = false;
    ui.valueTitle.text = textOf(DAMAGE);
    // Formatted like the world boss's ranking.
    const rank_id = RankType.WorldBoss;
    this.show(RankVo.Create({ rank_id, ranks: rank_data, self_rank, val: last_damage_hp }));
  }
}

registerController('BIZGangBossRank', BIZGangBossRank);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGangBossRank: BIZGangBossRank;
  }
}
