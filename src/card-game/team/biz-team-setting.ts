import { TeamType } from '../tables/enums/cards.ts';
import {
  APP,
  at,
  cardView,
  fitRows,
  registerController,
  rows,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import { teamsToShow } from './team-list.ts';
import { TeamSettingUnit } from './team-setting-unit.ts';

/** Teams that fit without scrolling. */
const ROWS = 3;

/**
 * Lists the player's teams: change their cards and names, and choose the one that fights. Levels and prices:
 * `content/card-game/tables/teams.ts`. New names are free.
 */
class BIZTeamSetting extends withPopUp({
  name: 'UITeamSetting',
  load: cardView('teams/UITeamSetting'),
  ui: { loop: rows({ unit: at('', TeamSettingUnit) }) },
}) {
  teamtype: number = TeamType.MAIN_TEAM;

  override OnOpen(teamtype: number = TeamType.MAIN_TEAM): void {
    this.teamtype = teamtype;
    const { NetworkHelper } = APP.Helper;
    NetworkHelper.Once(NetworkHelper.DataEnum.entryTeamSetting, () => toast(word('teams_guide'), 4));
  }

  override OnRefresh(): void {
    const [teams, next] = teamsToShow(this.teamtype);
    const entries = [...teams, ...(next ? [next] : [])];
    fitRows(this.ui.loop, entries.length, ROWS);
    this.ui.loop.show(entries, ({ unit }, entry) => {
      if ('teamid' in entry) unit.ShowTeam(entry, this);
      else unit.ShowLocked(entry, this);
    });
  }
}

registerController('BIZTeamSetting', BIZTeamSetting);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTeamSetting: BIZTeamSetting;
  }
}
