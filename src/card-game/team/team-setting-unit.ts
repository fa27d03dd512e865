/*
 * Draws one row of the team list in one of two forms: a team with its buttons, or a locked one
 * with its condition and price. The host supplies the kind of team, opens further screens and is
 * refreshed after changes, so the row keeps no data of its own.
 */
import type { SquadUnlockConfig } from '../tables/cards.ts';
import {
  APP,
  Button,
  canPay,
  confirm,
  GetItemName,
  Label,
  madeOf,
  Node,
  onClick,
  PriceButton,
  TeamRow,
  toast,
  word,
} from '../toolbox/index.ts';
import type { TeamRecord } from '../wire/records.ts';
import { renameTeam } from './rename.ts';

/** What a row needs from the screen that lists it. */
interface TeamHost {
  readonly teamtype: number;
  Additive(name: string, ...args: unknown[]): unknown;
  Refresh(): void;
}

/** A team in the list, or the next one to unlock. */
export class TeamSettingUnit extends madeOf({
  team: TeamRow,
  btnRename: Button,
  btnPrepare: Button,
  btnFill: Button,
  btnFight: Button,
  onfight: Node,
  locked: Node,
  lockedName: Label,
  tips: Label,
  btnUnlock: PriceButton,
}) {
  ShowTeam(team: TeamRecord, host: TeamHost): void {
    const { ui } = this;
    const { Team } = APP.DATA;
    const { teamtype } = host;
    const { teamid, name, baseids } = team;
    const refresh = () => host.Refresh();
    const isFighting = Team.IsTeamOnBattle(teamtype, teamid);
    // Only open places count: with 4 open, [7, 9, 0, 3] isn't full because of the 0. Equipment and
    // fighting are offered for full teams only.
    const isFull = baseids.slice(0, Team.openPlaces).every(Boolean);
    this.showLocked(false);
    ui.team.Show(teamtype, team, isFighting, (place) => {
      if (place < Team.openPlaces) host.Additive('BIZSelectLineUp', place, refresh, null, teamtype, teamid);
      else toast(word('unlock_by_level', Team.levelOf(place)));
    });
    onClick(ui.btnRename, () => renameTeam(teamtype, teamid, name, refresh));
    onClick(ui.btnPrepare, () => host.Additive('BIZTeamPrepare', teamtype, teamid));
    onClick(ui.btnFill, () => {
      // A falsy result means that there was nothing to improve, so the player gets a message
      // instead of a refresh.
      if (!Team.SetBestLineUp(refresh, teamtype, teamid)) toast(word('lineup_is_best'), 2);
    });
    onClick(ui.btnFight, () => Team.SetTeamOnBattle(teamtype, teamid, refresh));
    ui.btnPrepare.node.active = isFull;
    ui.btnFight.node.active = isFull && !isFighting;
    ui.onfight.active = isFighting;
  }

  /** Shows a locked team, with a button if it can be bought now. */
  ShowLocked(row: InstanceType<typeof SquadUnlockConfig>, host: TeamHost): void {
    const { ui } = this;
    const { ID, CostType, Cost, UnlockCondition, UnlockParam1, UnlockParam2 } = row;
    const { ConditionHelper } = APP.Helper;
    const isMet = ConditionHelper.IsConditionEnough(UnlockCondition, UnlockParam1, UnlockParam2);
    this.showLocked(true);
    ui.lockedName.text = word(row.Code);
    const price = [GetItemName(CostType), Cost] as const;
    // The price is named only once the condition is met. Until then, or if the team has no price,
    // the text gives the level from `UnlockParam1`.
    ui.tips.text =
      CostType && isMet ? word('unlock_by_cost', ...price) : word('unlock_by_level', UnlockParam1);
    ui.btnUnlock.node.active = CostType > 0 && isMet;
    ui.btnUnlock.Show({
      text: word('unlock_team'),
      price: { value: CostType, size: Cost },
      go() {
        // Stops before the confirmation if the player can't pay, so he is never asked about a
        // price beyond his means.
        if (!canPay([[CostType, Cost]])) return;
        confirm(word('unlock_by_cost_confirm', ...price), () =>
          APP.DATA.Team.C2S_UnlockTeam(host.teamtype, ID, () => host.Refresh()),
        );
      },
    });
  }

  /**
   * Both forms call this, since a row that was locked can show a team after the next refresh.
   */
  private showLocked(isLocked: boolean): void {
    this.ui.team.node.active = !isLocked;
    this.ui.locked.active = isLocked;
  }
}
