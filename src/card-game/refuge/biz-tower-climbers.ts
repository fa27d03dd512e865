import { showFight } from '../data/modes/show-fight.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { PanelRow } from '../panels/panel.ts';
import type { TowerClimber } from '../rules/refuge-replies.ts';
import { TowerStageConfig } from '../tables/modes.ts';
import { APP, faceOf, ifStaying, plainName, registerController, word } from '../toolbox/index.ts';

interface Climb extends TowerClimber {
  team: readonly number[];
}

let stage = 0;
let climbs: readonly Climb[] = [];

/** One after the other: each is asked whom he took along. */
function learn([next, ...others]: readonly TowerClimber[], then: () => void): void {
  if (!next) {
    then();
    return;
  }
  APP.DATA.Tower.GetTowerOnBattle(stage, next.flag, ({ baseids }) => {
    climbs = [...climbs, { ...next, team: baseids }];
    learn(others, then);
  });
}

function watch({ flag, name }: Climb): void {
  const { BattleID = 0 } = TowerStageConfig.Get(stage) ?? {};
  const show = ifStaying(showFight);
  APP.DATA.Tower.GetTowerStageBattleInfo(stage, flag, ({ report }) =>
    show(BattleID, report, { result: 'BIZBattleResult_PK', skipRound: 0, names: [name] }),
  );
}

const climbRow = (climb: Climb): PanelRow => {
  const { flag, name, level, team } = climb;
  return {
    picture: faceOf(team[0] ?? 0),
    rarity: 4 - flag,
    name: word(`tower_climber_${flag}`, name),
    text: word('tower_climbed', level, team.slice(0, 2).map(plainName).join('、')),
    action: { text: word('tower_watch'), tone: 'teal', go: () => watch(climb) },
  };
};

/** How others have got up to a stage: with whom, how grown, and how it went. */
class BIZTowerClimbers extends withMode(
  (then) =>
    APP.DATA.Tower.GetHistoryInfo(stage, ({ climbers }) => {
      climbs = [];
      learn(climbers, then);
    }),
  () => ({
    title: word('tower_climbers'),
    line: word('tower_climbers_line'),
    scene: 'tower',
    state: {
      text: word('tower_stage_name', TowerStageConfig.Get(stage)?.StageID ?? 0),
      hint: word(climbs.length ? 'tower_climbers_hint' : 'tower_nobody'),
      picture: 'item/running-shoe',
    },
    rows: climbs.map(climbRow),
  }),
) {
  override OnOpen(id = stage): void {
    if (id !== stage) climbs = [];
    stage = id;
  }
}

registerController('BIZTowerClimbers', BIZTowerClimbers);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTowerClimbers: BIZTowerClimbers;
  }
}
