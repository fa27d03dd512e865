/*
 * Shows two rankings by damage, one of players and one of camps, each with the viewer's own entry.
 * A refresh asks for both lists; each answer redraws the screen, and `players` and `camps` build
 * their entries from what the data holds by then. Ranks are taken from the order of the lists,
 * which therefore have to arrive sorted.
 */
import { type RankedEntry, type Ranking, Ranks } from '../panels/ranks.ts';
import type { InvasionRanked } from '../rules/refuge-replies.ts';
import { APP, ifShown, registerController, shortCount } from '../toolbox/index.ts';

const [PERSONAL, CAMP] = [1, 2];

const placeOf = ({ name, score }: InvasionRanked, i: number): RankedEntry => ({
  rank: i + 1,
  name,
  score: shortCount(score),
});

/**
 * Today's damage to invading bosses: rankings of players and of camps. They start again at midnight, and give no
 * rewards.
 */
class BIZInvadeRank extends Ranks {
  protected readonly title = '拍蚊榜';

  override OnRefresh(): void {
    super.OnRefresh();
    // Both requests share this callback, so the list that comes first is drawn without waiting for
    // the other.
    const show = ifShown(() => this.Show());
    APP.DATA.SanctuaryInvade.GetRanks(PERSONAL, show);
    APP.DATA.SanctuaryInvade.GetRanks(CAMP, show);
  }

  protected players(): Ranking {
    const { id, name, head } = APP.DATA.Role;
    const all = APP.DATA.SanctuaryInvade.MyRanks;
    const places = all.map((one, i) => ({
      ...placeOf(one, i),
      head: one.head_id,
      uid: one.uid === id ? undefined : one.uid,
    }));
    // For a player who isn't in the list the index is -1, which finds nothing; the fallback then
    // gives rank 0 and a score of 0.
    const own = places[all.findIndex(({ uid }) => uid === id)];
    return [places, own ?? { rank: 0, name, head, score: '0' }];
  }

  protected camps(): Ranking {
    const { Campsite, SanctuaryInvade } = APP.DATA;
    const all = SanctuaryInvade.CampRanks;
    const places = all.map(placeOf);
    // Works like the player's own place, but the fallback also has to cover a player without a
    // camp.
    const own = places[all.findIndex(({ uid }) => uid === Campsite.GetCid())];
    return [places, own ?? { rank: 0, name: Campsite.camp?.name ?? '还没有营地', score: '0' }];
  }
}

registerController('BIZInvadeRank', BIZInvadeRank);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZInvadeRank: BIZInvadeRank;
  }
}
