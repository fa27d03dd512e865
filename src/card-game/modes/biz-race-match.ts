/*
 * Shows one match and follows it while the screen is open. `OnActive` stores the id and starts
 * listening, and `OnRefresh` asks the server for the match. The details come in by event through
 * `setDetails`, which checks the id, keeps them and redraws with `Show`. `Show` can run at any
 * time, with or without details.
 */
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

type MatchDetails = BodyOf<'cs.S2C_RaceBattleMatchMember'>;

/**
 * A running match of the final eight: both teams, and buttons to cheer. The fight can be watched when it is decided.
 * Cheering is free, for one player in each round; its reward: `SUPPORT_REWARD` in
 * `server/card-game/modes/race-battle.ts`.
 */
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
  private details: MatchDetails | null = null;

  override OnActive(id: number): Promise<void> {
    this.id = id;
    // Otherwise the teams of the match shown before could appear under the new title.
    this.details = null;
    // Both listeners are set before `super.OnActive`, so an event that comes during opening isn't
    // missed.
    this.Listen(EventType.OnRaceBattleEightData, ([details]) => this.setDetails(details));
    this.Listen(EventType.OnRaceBattleEightResult, ([{ match }]) => {
      // The result brings the match without its teams, so it is merged into the details at hand.
      // Before these have arrived it is ignored.
      if (this.details) this.setDetails({ ...this.details, match });
    });
    return super.OnActive(id);
  }

  private setDetails(details: MatchDetails): void {
    // Events may concern another match; letting one in would mix its teams with this title.
    if (details.match.id !== this.id) return;
    this.details = details;
    this.Show();
  }

  /** The result may have arrived while the connection was lost. */
  override OnRefresh(): void {
    // Draws what is known at once, then asks again; the answer redraws the screen.
    this.Show();
    APP.DATA.RaceBattle.RaceBattleMatchEightEnter(this.id);
  }

  override OnPassive(): void {
    APP.DATA.RaceBattle.RaceBattleQuit();
    super.OnPassive();
  }

  private Show(): void {
    const { ui, details } = this;
    // Events and replies can come before the view is loaded or after it is closed.
    if (!ui?.isOpen) return;
    const { RaceBattle } = APP.DATA;
    ui.title.text = ROUNDS[this.id] ?? '';
    ui.sides.show(details?.sides ?? [], (side, { uid, name, fv, cards }) => {
      const { support_id } = RaceBattle;
      side.name.text = name;
      side.power.text = shortCount(fv);
      side.members.show(cards, ({ face }, card) => face.Show(card));
      side.btnCheer.node.active = details !== null && !isDecided(details.match);
      // After a cheer neither side has a `go`, and only the chosen side's text changes.
      side.btnCheer.Show({
        text: support_id === uid ? '喊过了' : '加油',
        go: support_id ? undefined : () => RaceBattle.RaceBattleSupport(uid, () => this.Show()),
      });
    });
    // While the details are missing, the match counts as running: no replay button, and the hint
    // shows the time left.
    const isOver = details !== null && isDecided(details.match);
    const winner = isOver && details.sides.find(({ uid }) => uid === winnerOf(details.match));
    ui.hint.text = winner
      ? `${details.match.win_num}:${details.match.match_win_num}，${winner.name}还醒着`
      : `还能加油${roughTime(RaceBattle.GetRaceBattleStep())}，喊完才放比赛`;
    ui.btnWatch.node.active = isOver;
    onClick(ui.btnWatch, () => details && watchMatch(RaceBattle.race, details.match));
  }
}

registerController('BIZRaceBattle_Match', BIZRaceBattle_Match);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRaceBattle_Match: BIZRaceBattle_Match;
  }
}
