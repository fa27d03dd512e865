/*
 * Shows the reward bands of `TableRankAward` for the player's current world boss stage, or an
 * empty notice if that stage has none.
 */
import {
  APP,
  at,
  BattleType,
  Node,
  PlaceAward,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  withPopUp,
} from '../../ui/index.ts';

/**
 * The rewards for the places in the world boss's ranking, which come by mail after midnight. Goods:
 * `content/tables/social/world-boss.ts`.
 */
class BIZWorldBossRankAward extends withPopUp({
  name: 'UIWorldBossRankAward',
  load: () => resourceManager.resBases.loadUIWorldBossRankAward(),
  close: 'content/boarder/btnClose',
  ui: {
    empty: Node,
    list: rows({ award: at('', PlaceAward) }),
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    // `BIZWorldBoss` enters its fight with this same stage, so the bands belong to the boss that
    // the player would fight now. Without an entry for the world boss it is undefined and matches
    // no numbered stage.
    const stage = APP.DATA.Stage.Stage.get(BattleType.WorldBoss)?.maxPassedStage;
    const bands = Object.values(ResTablesConfig.Ins.getTableByName('TableRankAward')).filter(
      ({ stageId }) => stageId === stage,
    );
    ui.empty.active = bands.length === 0;
    ui.list.show(bands, ({ award }, band) => award.Show(band));
  }
}

registerController('BIZWorldBossRankAward', BIZWorldBossRankAward);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWorldBossRankAward: BIZWorldBossRankAward;
  }
}
