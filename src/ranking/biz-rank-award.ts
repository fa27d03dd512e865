import type { RowOf } from '../config/tables/index.ts';
import {
  APP,
  type Bound,
  cell,
  GoodsList,
  ImageChange,
  Label,
  Node,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  withView,
} from '../ui/index.ts';

const PLACES = 10827;
const MEDALS = 3;
const AWARD = { rank: ImageChange, rankText: Label, award: GoodsList };

/** What the arena's places are paid with at the end of a season. */
class BIZRankAward extends withView({
  name: 'UIRankAward',
  load: () => resourceManager.resArena.loadUIRankAward(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/boarder/btnClose'],
  ui: { list: rows(AWARD), selfRank: cell(AWARD), unranked: Node },
}) {
  override OnOpen(): void {
    const { ui } = this;
    const awards = Object.values(ResTablesConfig.Ins.getTableByName('TableArenaRankAward'));
    ui.list.show(awards, showAward);
    const place = APP.DATA.Arena.Info?.rankId ?? 0;
    const own = awards.find(({ rankMin, rankMax }) => rankMin <= place && place <= rankMax);
    ui.unranked.active = !own;
    ui.selfRank.node.active = own !== undefined;
    if (own) showAward(ui.selfRank, own);
  }
}

function showAward(
  { rank, rankText, award }: Bound<typeof AWARD>,
  { rankMin, rankMax, award: goods }: RowOf<'TableArenaRankAward'>,
): void {
  const hasMedal = rankMin === rankMax && rankMin <= MEDALS;
  rank.node.active = hasMedal;
  if (hasMedal) rank.ShowImage(rankMin - 1);
  rankText.text = hasMedal ? '' : APP.moreLanguageMgr.getMoreStr(PLACES, [rankMin, rankMax]);
  award.Show(goods);
}

registerController('BIZRankAward', BIZRankAward);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRankAward: BIZRankAward;
  }
}
