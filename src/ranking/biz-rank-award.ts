/*
 * Lists the rewards for all ranges of places, and shows the player's own range apart, or a note
 * node if no range covers his place.
 */
import {
  APP,
  at,
  Node,
  PlaceAward,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  withPopUp,
} from '../ui/index.ts';

/**
 * The rewards for the arena's places, which come by mail after a season (`Parameter.ArenaSeasonDays`). Goods:
 * `content/tables/social/arena.ts`.
 */
class BIZRankAward extends withPopUp({
  name: 'UIRankAward',
  load: () => resourceManager.resArena.loadUIRankAward(),
  close: 'content/boarder/btnClose',
  ui: { list: rows({ award: at('', PlaceAward) }), selfRank: PlaceAward, unranked: Node },
}) {
  override OnOpen(): void {
    const { ui } = this;
    const awards = Object.values(ResTablesConfig.Ins.getTableByName('TableArenaRankAward'));
    ui.list.show(awards, ({ award }, row) => award.Show(row));
    // Without arena data the place is 0, which lies below any range that starts at 1.
    const place = APP.DATA.Arena.Info?.rankId ?? 0;
    // Both ends belong to the range: one from 4 to 10 covers place 4 as well as place 10.
    const own = awards.find(({ rankMin, rankMax }) => rankMin <= place && place <= rankMax);
    ui.unranked.active = !own;
    ui.selfRank.node.active = own !== undefined;
    if (own) ui.selfRank.Show(own);
  }
}

registerController('BIZRankAward', BIZRankAward);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRankAward: BIZRankAward;
  }
}
