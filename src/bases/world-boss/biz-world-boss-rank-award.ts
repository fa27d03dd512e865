import { BattleType } from '../../core/enums/game.ts';
import {
  APP,
  at,
  GoodsList,
  ImageChange,
  Label,
  Node,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  withView,
} from '../../ui/index.ts';

const PLACES = 10827;
const MEDALS = 3;

/** What the places in the world boss's ranking are paid with. */
class BIZWorldBossRankAward extends withView({
  name: 'UIWorldBossRankAward',
  load: () => resourceManager.resBases.loadUIWorldBossRankAward(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/boarder/btnClose'],
  ui: {
    empty: Node,
    list: rows({ back: at('', ImageChange), medal: ImageChange, places: Label, awards: GoodsList }),
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    const stage = APP.DATA.Stage.Stage.get(BattleType.WorldBoss)?.maxPassedStage;
    const bands = Object.values(ResTablesConfig.Ins.getTableByName('TableRankAward')).filter(
      ({ stageId }) => stageId === stage,
    );
    ui.empty.active = bands.length === 0;
    ui.list.show(bands, (row, { rankMin, rankMax, award }) => {
      const hasMedal = rankMin === rankMax && rankMin <= MEDALS;
      row.back.ShowImage(hasMedal ? 0 : 1);
      row.medal.node.active = hasMedal;
      row.medal.ShowImage(rankMin - 1);
      row.places.text = hasMedal ? '' : APP.moreLanguageMgr.getMoreStr(PLACES, [rankMin, rankMax]);
      row.awards.Show(award);
    });
  }
}

registerController('BIZWorldBossRankAward', BIZWorldBossRankAward);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWorldBossRankAward: BIZWorldBossRankAward;
  }
}
