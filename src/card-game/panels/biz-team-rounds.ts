import type { TeamType } from '../tables/enums/cards.ts';
import {
  APP,
  at,
  Button,
  cardView,
  copies,
  EventType,
  Guest,
  Label,
  onClick,
  RoundFace,
  registerController,
  rows,
  shortCount,
  toast,
  withView,
  word,
} from '../toolbox/index.ts';

export interface Rounds {
  /** The type of the teams that fight: see `rules/rounds.ts`. */
  type: TeamType;
  title: string;
  /** Text about how many rounds have to be won. */
  hint: string;
  /** The opponents by rounds: the player's first team fights the first one. */
  foes: readonly { name: string; cards: readonly number[]; power: number }[];
  fight(teamIds: number[]): void;
}

/** Before a fight of several rounds, shows which team fights which opponent. A tap on a place changes its card. */
class BIZTeamRounds extends withView({
  name: 'UICardRounds',
  load: cardView('panels/UICardRounds'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    title: Label,
    hint: Label,
    rounds: rows({
      number: at('number/text', Label),
      foe: Label,
      foePower: Label,
      foes: copies({ face: at('', RoundFace) }),
      ownText: Label,
      ownPower: Label,
      members: copies({ who: RoundFace }),
    }),
    guest: Guest,
    btnGo: Button,
    btnDeal: Button,
  },
}) {
  private rounds: Rounds | null = null;

  private get teamIds(): number[] {
    return this.rounds?.foes.map((_, i) => i + 1) ?? [];
  }

  private cardsOf(teamId: number): readonly number[] {
    return APP.DATA.Team.GetTeamInfo(this.rounds!.type, teamId)?.baseids ?? [0, 0, 0, 0, 0, 0];
  }

  /** Without an argument, as on the way back, the fight stays. */
  override OnOpen(opened: Rounds): void {
    const { ui } = this;
    const rounds = opened ?? this.rounds;
    this.rounds = rounds;
    ui.title.text = rounds.title;
    ui.hint.text = rounds.hint;
    onClick(ui.btnGo, () => {
      const empty = this.teamIds.find((id) => !this.cardsOf(id).some(Boolean));
      if (empty) toast(word('round_without_team', empty));
      else rounds.fight(this.teamIds);
    });
    if (!this.teamIds.some((id) => this.cardsOf(id).some(Boolean))) this.deal(rounds);
  }

  private deal({ type }: Rounds): void {
    APP.DATA.Team.SetBestRounds(type, () => this.Refresh());
  }

  override OnRefresh(): void {
    const { rounds, ui } = this;
    if (!rounds) return;
    // Bound again, so that the second half of a double tap does nothing
    onClick(ui.btnDeal, () => this.deal(rounds));
    const { Team } = APP.DATA;
    const { type, foes } = rounds;
    ui.rounds.show(foes, (row, { name, cards, power }, i) => {
      const teamId = i + 1;
      row.number.text = word('round_number', teamId);
      row.foe.text = name;
      row.foePower.text = shortCount(power);
      row.foes.show(cards.filter(Boolean), ({ face }, card) => face.Show(card));
      row.ownText.text = word('round_own_team', teamId);
      row.ownPower.text = shortCount(Team.GetTeamCE(type, teamId));
      row.members.show(this.cardsOf(teamId), ({ node, who }, card, place) => {
        const isOpen = place < Team.openPlaces;
        if (card) who.Show(card);
        else who.ShowSign(isOpen ? 'btn/plus' : 'icon/lock');
        onClick(node, () => {
          if (isOpen) this.Additive('BIZSelectLineUp', place, () => this.Refresh(), null, type, teamId);
          else toast(word('unlock_by_level', Team.levelOf(place)));
        });
      });
    });
    ui.guest.ShowBelow(ui.rounds, foes.length, this.Name);
  }
}

registerController('BIZTeamRounds', BIZTeamRounds);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTeamRounds: BIZTeamRounds;
  }
}
