/*
 * Lists players who have won a tower stage, each with a team and a button that replays the fight.
 * The loader fetches the history of the stage and then the team of each climber, and stores the
 * result in climbs, from which the rows are drawn. Both stage and climbs belong to the module, so
 * they outlast a single opening.
 */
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

/** Loads the teams of all climbers, one request after the other. */
function loadTeams(
  [next, ...others]: readonly TowerClimber[],
  then: (climbs: readonly Climb[]) => void,
  loaded: readonly Climb[] = [],
): void {
  // The list is used up, or was empty from the start; then the callback gets an empty array
  // without any request. Otherwise the results keep the order of the climbers.
  if (!next) {
    then(loaded);
    return;
  }
  APP.DATA.Tower.GetTowerOnBattle(stage, next.flag, ({ baseids }) =>
    loadTeams(others, then, [...loaded, { ...next, team: baseids }]),
  );
}

function watch({ flag, name }: Climb): void {
  // A stage that isn't in the table falls back to battle 0.
  const { BattleID = 0 } = TowerStageConfig.Get(stage) ?? {};
  const show = ifStaying(showFight);
  APP.DATA.Tower.GetTowerStageBattleInfo(stage, flag, ({ report }) =>
    show(BattleID, report, { result: 'BIZBattleResult_PK', skipRound: 0, names: [name] }),
  );
}

/**
 * The flag sets both rarity and wording: flag 1 gives rarity 3, flag 3 gives 1. Only the first two
 * cards are named.
 */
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

/** How other players have won a stage of the tower: their teams and replays. */
class BIZTowerClimbers extends withMode(
  (then) =>
    APP.DATA.Tower.GetHistoryInfo(stage, ({ climbers }) =>
      loadTeams(climbers, (all) => {
        climbs = all;
        then();
      }),
    ),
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
    // Must run before the assignment. Climbers of another stage are dropped, while reopening the
    // same stage keeps its list.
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
