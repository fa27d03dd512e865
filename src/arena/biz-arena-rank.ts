import type { ArenaTeamInfo } from '../data/index.ts';
import { registerController, resourceManager, TopPlayer, withView } from '../ui/index.ts';

/** Greets a new player in the arena with its three best players. */
class BIZArenaRank extends withView({
  name: 'UIArenaRank',
  load: () => resourceManager.resArena.loadUIArenaRank(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content'],
  ui: { roleDisplay: [TopPlayer] },
}) {
  override OnOpen(ranks: readonly ArenaTeamInfo[] = []): void {
    this.ui.roleDisplay.forEach((top, i) => {
      // The figures cover the panel: a tap on them closes it, too.
      top.Show(ranks[i] && { ...ranks[i], press: () => this.Leave() });
    });
  }
}

registerController('BIZArenaRank', BIZArenaRank);

declare module '../core/screens.ts' {
  interface Screens {
    BIZArenaRank: BIZArenaRank;
  }
}
