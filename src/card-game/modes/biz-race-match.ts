import { isDecided, winnerOf } from '../rules/race-battle.ts';
import {
  APP,
  at,
  Button,
  cardView,
  copies,
  EventType,
  Label,
  onClick,
  PriceButton,
  RoundFace,
  registerController,
  roughTime,
  shortCount,
  withPopUp,
} from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';
import { watchMatch } from './race-fight.ts';
import { ROUNDS } from './race-players.ts';

type Told = BodyOf<'cs.S2C_RaceBattleMatchMember'>;

/** A match of the final eight while it runs: both teams, and once cheering has closed the fight itself. */
class BIZRaceBattle_Match extends withPopUp({
  name: 'UIRaceMatch',
  load: cardView('modes/UIRaceMatch'),
  layer: 3,
  ui: {
    title: Label,
    hint: Label,
    sides: copies({
      name: Label,
      power: Label,
      btnCheer: PriceButton,
      members: copies({ face: at('', RoundFace) }),
    }),
    btnWatch: Button,
  },
}) {
  private id = 0;
  private told: Told | null = null;

  override OnActive(id: number): Promise<void> {
    this.id = id;
    this.told = null;
    this.Listen(EventType.OnRaceBattleEightData, ([told]) => this.take(told));
    this.Listen(EventType.OnRaceBattleEightResult, ([{ match }]) => {
      if (this.told) this.take({ ...this.told, match });
    });
    return super.OnActive(id);
  }

  private take(told: Told): void {
    if (told.match.id !== this.id) return;
    this.told = told;
    this.Show();
  }

  /** The result may have come while the link was lost. */
  override OnRefresh(): void {
    this.Show();
    APP.DATA.RaceBattle.RaceBattleMatchEightEnter(this.id);
  }

  override OnPassive(): void {
    APP.DATA.RaceBattle.RaceBattleQuit();
    super.OnPassive();
  }

  private Show(): void {
    const { ui, told } = this;
    if (!ui?.isOpen) return;
    const { RaceBattle } = APP.DATA;
    ui.title.text = ROUNDS[this.id] ?? '';
    ui.sides.show(told?.sides ?? [], (side, { uid, name, fv, cards }) => {
      const { support_id } = RaceBattle;
      side.name.text = name;
      side.power.text = shortCount(fv);
      side.members.show(cards, ({ face }, card) => face.Show(card));
      side.btnCheer.node.active = told !== null && !isDecided(told.match);
      side.btnCheer.Show({
        text: support_id === uid ? '喊过了' : '加油',
        go: support_id ? undefined : () => RaceBattle.RaceBattleSupport(uid, () => this.Show()),
      });
    });
    const isOver = told !== null && isDecided(told.match);
    const winner = isOver && told.sides.find(({ uid }) => uid === winnerOf(told.match));
    ui.hint.text = winner
      ? `${told.match.win_num}:${told.match.match_win_num}，${winner.name}还醒着`
      : `还能加油${roughTime(RaceBattle.GetRaceBattleStep())}，喊完才放比赛`;
    ui.btnWatch.node.active = isOver;
    onClick(ui.btnWatch, () => told && watchMatch(RaceBattle.race, told.match));
  }
}

registerController('BIZRaceBattle_Match', BIZRaceBattle_Match);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRaceBattle_Match: BIZRaceBattle_Match;
  }
}
