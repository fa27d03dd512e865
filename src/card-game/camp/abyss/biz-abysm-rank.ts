/*
 * Turns the loaded ranking record into the two lists of the `Ranks` screen. Each list travels with
 * a separate entry for the player or the camp, who may be missing from it. Without a record, the
 * lists are empty until a refresh has loaded one and shown the screen again.
 */
import { type RankedEntry, type Ranking, Ranks } from '../../panels/ranks.ts';
import { depthOf, RANKED_PLAYERS } from '../../rules/abyss.ts';
import { APP, ifShown, registerController, shortCount, word } from '../../toolbox/index.ts';

/** This week's abyss rankings: players by score, camps by depth. They start again each Monday, and give no rewards. */
class BIZAbysmRank extends Ranks {
  protected readonly title = '谁下得最深';

  override OnRefresh(): void {
    super.OnRefresh();
    // The screen below has loaded the rankings, but the record drops them at midnight
    if (!APP.DATA.Abysm.RankData) APP.DATA.Abysm.GetAbysmRankData(ifShown(() => this.Show()));
  }

  protected players(): Ranking {
    const { RankData } = APP.DATA.Abysm;
    // `id` finds the player's own row below, which gets no `uid`.
    const { name, head, id } = APP.DATA.Role;
    const all = (RankData?.rank.mems ?? []).map(
      ({ uid, name, head_id, score }, i): RankedEntry => ({
        rank: i + 1,
        name,
        score: shortCount(score),
        head: head_id,
        uid: uid === id ? undefined : uid,
      }),
    );
    // A rank beyond `RANKED_PLAYERS` becomes 0, the same value as without a record.
    const { selfrank = 0, score = 0 } = RankData ?? {};
    return [all, { rank: selfrank > RANKED_PLAYERS ? 0 : selfrank, name, head, score: shortCount(score) }];
  }

  protected camps(): Ranking {
    const { Abysm, Campsite } = APP.DATA;
    const all = (Abysm.RankData?.rank.camps ?? []).map(({ cid, name, score }, i) => ({
      cid,
      rank: i + 1,
      name,
      score: word('abysm_1', ...depthOf(score)),
    }));
    // A camp outside the list still shows its depth, taken from the loaded boss state, with rank
    // 0.
    const { stage = 1, layer = 1 } = Abysm.AbysmNotifyBoss?.monster ?? {};
    const own = all.find(({ cid }) => cid === Campsite.GetCid());
    return [all, own ?? { rank: 0, name: Campsite.camp?.name ?? '', score: word('abysm_1', stage, layer) }];
  }
}

registerController('BIZAbysmRank', BIZAbysmRank);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmRank: BIZAbysmRank;
  }
}
