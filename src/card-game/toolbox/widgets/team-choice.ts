/*
 * Fills a row of tabs, one for each team, and reports a tap on a tab by its team's id. Both public
 * methods only pick the list of teams and pass it to `show`, which draws the tabs. No choice is
 * stored here: the caller passes the current team's id each time.
 */
import type { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { Copies } from '../../../ui/view/copies.ts';
import { at, type Report } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import { APP } from '../../ground/app.ts';
import type { TeamRecord } from '../../wire/records.ts';

const PARTS = { look: at('', ImageChange), name: Label };

/** Tabs with the teams that can fight. Hidden if there is only one. */
export class TeamChoice {
  static make(node: Node, report: Report): TeamChoice {
    return new TeamChoice(new Copies(node, PARTS, report));
  }

  private constructor(private readonly tags: Copies<typeof PARTS>) {}

  ShowTeamChoose(teamType: number, teamId: number, choose: (teamId: number) => void): void {
    this.show(APP.DATA.Team.GetValidBattleTeams(teamType), teamId, choose);
  }

  private show(teams: readonly TeamRecord[], teamId: number, choose: (teamId: number) => void): void {
    // An empty list hides the tabs too.
    this.tags.node.active = teams.length > 1;
    this.tags.show(teams, ({ node, look, name }, team) => {
      const isChosen = team.teamid === teamId;
      look.ShowImage(Number(isChosen));
      name.text = team.name;
      onClick(node, () => {
        // A tap on the chosen tab does nothing. `choose` doesn't move the highlight by itself, as
        // `isChosen` is fixed when the tabs are drawn; that takes another call with the new id.
        if (!isChosen) choose(team.teamid);
      });
    });
  }

  // Not called in this client

  /** Also offers teams with empty places. */
  ShowTeamChooseIgnoreFullTeam(teamType: number, teamId: number, choose: (teamId: number) => void): void {
    // Without data for this type the list is empty, which hides the tabs.
    this.show(Object.values(APP.DATA.Team.GetTeamsInfoByType(teamType)?.teams ?? {}), teamId, choose);
  }
}
