import { EventType } from '../../core/events/event-type.ts';
import { TeamType } from '../tables/enums/cards.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  Crew,
  cardView,
  Label,
  Node,
  onClick,
  roomBelow,
  rows,
  TeamRow,
  withView,
} from '../toolbox/index.ts';

/** Lets the player choose which of his teams fights. Whoever opens it goes on with the team's id. */
export class LineUp extends withView({
  name: 'UICardLineUp',
  load: cardView('panels/UICardLineUp'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    enemy: Node,
    enemyPower: Label,
    hint: Label,
    teams: rows({ team: at('', TeamRow) }),
    crew: Crew,
    nobody: Node,
    sleeper: CardFigure,
    btnGo: Button,
    btnTeam: Button,
  },
}) {
  private chosen = 0;
  private type = 0;
  /** Told before the view is there, as a rule. */
  private hint = '';
  private isEnemyHidden = false;
  private enemyPower = 0;

  override async OnActive(...args: unknown[]): Promise<void> {
    Object.assign(this, { hint: '', isEnemyHidden: false, enemyPower: 0 });
    await super.OnActive(...args);
  }

  override OnRefresh(): void {
    const { ui, enemyPower, hint } = this;
    if (this.type) this.showTeams();
    ui.enemy.active = enemyPower > 0 && !this.isEnemyHidden;
    ui.enemyPower.text = String(enemyPower);
    ui.hint.text = hint;
  }

  protected choose(type: number, teamId: number, done: (teamId: number) => void): void {
    const { ui } = this;
    this.type = type;
    this.chosen = teamId;
    ui.sleeper.ShowFigure('sloth');
    onClick(ui.btnGo, () => done(this.chosen));
    onClick(ui.btnTeam, () => this.adjust());
    this.showTeams();
  }

  /** Who stands where in the team that fights; of other kinds of teams, who is in them. */
  private adjust(): void {
    if (this.type !== TeamType.MAIN_TEAM) APP.BIZ.Additive('BIZTeamSetting', this.type);
    else if (APP.DATA.Team.lineupCount) APP.BIZ.Additive('BIZTeamAdjust');
    else APP.BIZ.Active('BIZTeam');
  }

  private showTeams(): void {
    const { ui, type } = this;
    const { Team } = APP.DATA;
    const all = Object.values(Team.GetTeamsInfoByType(type)?.teams ?? {});
    const teams = all.filter(({ baseids }) => baseids.some(Boolean));
    if (!teams.some(({ teamid }) => teamid === this.chosen)) this.chosen = teams[0]?.teamid ?? 0;
    ui.nobody.active = !teams.length;
    ui.btnGo.node.active = teams.length > 0;
    const { crew } = ui;
    crew.node.active = teams.length > 0 && roomBelow(ui.teams, teams.length) > crew.node.height;
    crew.Show(Team.GetTeamInfo(type, this.chosen)?.baseids ?? []);
    ui.teams.show(teams, ({ node, team }, { teamid }) => {
      team.Show(type, Team.GetTeamInfo(type, teamid)!, teamid === this.chosen);
      onClick(node, () => {
        this.chosen = teamid;
        this.showTeams();
      });
    });
  }

  protected showEnemy(power: number): void {
    this.enemyPower = power;
    this.Refresh();
  }

  HideEnemyCE(): void {
    this.isEnemyHidden = true;
    this.Refresh();
  }

  /** What this fight is about. */
  SetI18n_func(text: string): void {
    this.hint = text;
    this.Refresh();
  }
}
