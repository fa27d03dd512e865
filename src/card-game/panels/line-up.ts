import { EventType } from '../../core/events/event-type.ts';
import { Widget } from '../../engine/layout/widget.ts';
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
  rows,
  TeamRow,
  withView,
} from '../toolbox/index.ts';

/** Heights that the shelf and the title take from the room for the teams. */
const TOP_MARGIN = 210;
const BOTTOM_MARGIN = 150;
/** Height of the enemies' island. It is smaller, as it is further away. */
const ENEMIES_HEIGHT = 300;
/** Empty height above the enemies' island, whose node is scaled down. */
const ENEMIES_MARGIN = 58;

/** Chooses the team for a fight. Subclasses pass a callback that receives the team's id. */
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
    enemies: Crew,
    crew: Crew,
    near: at('content/crew', Widget),
    far: at('content/enemies', Widget),
    nobody: Node,
    sleeper: CardFigure,
    btnGo: Button,
    goText: at('content/shelf/btnGo/label', Label),
    btnTeam: Button,
  },
}) {
  private chosen = 0;
  private type = 0;
  /** What to show. It is usually set before the view is loaded. */
  private hint = '';
  private isEnemyHidden = false;
  private enemyPower = 0;
  private enemies: readonly number[] = [];

  override async OnActive(...args: unknown[]): Promise<void> {
    // On the way back the fight stays
    if (args.length) Object.assign(this, { hint: '', isEnemyHidden: false, enemyPower: 0, enemies: [] });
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
    onClick(ui.btnGo, () => (ui.nobody.active ? this.editTeam() : done(this.chosen)));
    onClick(ui.btnTeam, () => this.editTeam());
    this.showTeams();
  }

  /** Opens the screen that changes the chosen team: places for the main team, members for other types. */
  private editTeam(): void {
    if (this.type !== TeamType.MAIN_TEAM) APP.BIZ.Additive('BIZTeamSetting', this.type);
    else if (APP.DATA.Team.lineupCount) APP.BIZ.Additive('BIZTeamAdjust');
    else APP.BIZ.Active('BIZTeam');
  }

  private showTeams(): void {
    const { ui, type } = this;
    const { CardSkins, Team } = APP.DATA;
    const all = Object.values(Team.GetTeamsInfoByType(type)?.teams ?? {});
    const teams = all.filter(({ baseids }) => baseids.some(Boolean));
    if (!teams.some(({ teamid }) => teamid === this.chosen)) this.chosen = teams[0]?.teamid ?? 0;
    ui.nobody.active = !teams.length;
    ui.goText.text = teams.length ? '出发' : '先叫醒几个';
    ui.btnTeam.node.active = teams.length > 0;
    const crew = Team.GetTeamInfo(type, this.chosen)?.baseids ?? [];
    ui.crew.Show(crew.map((card) => CardSkins.GetCardSkin(card)));
    this.arrange(teams.length);
    ui.teams.show(teams, ({ node, team }, { teamid }) => {
      team.Show(type, Team.GetTeamInfo(type, teamid)!, teamid === this.chosen);
      onClick(node, () => {
        this.chosen = teamid;
        this.showTeams();
      });
    });
  }

  /** Places the list of teams at the bottom, the chosen team above it, and the enemies at the top if there is room. */
  private arrange(count: number): void {
    const { teams, crew, enemies, near, far } = this.ui;
    const { list, rowHeight } = teams;
    const room = list.node.parent!.height - TOP_MARGIN - BOTTOM_MARGIN;
    list.node.height = Math.min(room, count * rowHeight);
    const above = room - list.node.height;
    crew.node.active = count > 0 && above > crew.node.height;
    enemies.node.active = this.enemies.length > 0 && above > crew.node.height + ENEMIES_HEIGHT;
    const free = above - crew.node.height - (enemies.node.active ? ENEMIES_HEIGHT : 0);
    near.bottom = BOTTOM_MARGIN + list.node.height + free / 3;
    near.updateAlignment();
    far.top = TOP_MARGIN - ENEMIES_MARGIN + free / 3;
    far.updateAlignment();
  }

  protected showEnemy(power: number, enemies: readonly number[] = []): void {
    this.enemyPower = power;
    this.enemies = enemies;
    this.ui.enemies.Show(enemies);
    this.Refresh();
  }

  HideEnemyCE(): void {
    this.isEnemyHidden = true;
    this.Refresh();
  }

  /** Sets the text about the fight above the teams. */
  SetI18n_func(text: string): void {
    this.hint = text;
    this.Refresh();
  }
}
