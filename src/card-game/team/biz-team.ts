/*
 * Shows the main team's field, where cards are dragged between spots and tapped to be selected,
 * and leads on to the screens that grow, swap or rename. `OnRefresh` redraws everything from
 * `APP.DATA.Team`. `curIndex` then decides between two states: with a selected card, the page
 * below and the shelf buttons concern that card; without one, the bonds are listed and the buttons
 * concern the whole team. A spot is a location on the field and a place is an index into `lineup`;
 * `formation` holds for each spot its place, counted from 1. A drag is drawn at once through
 * `plan`, before the reply comes. The variant for the time before a fight replaces the shelf.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import type { Card } from '../data/cards/card.ts';
import { canImproveAt, isLit } from '../data/red-points/red-points.ts';
import { CARD_PAGES, type CardPage } from '../panels/card-pages.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import {
  APP,
  at,
  Button,
  cardView,
  DropItemContainer,
  EventManager,
  EventType,
  Label,
  Node,
  onClick,
  PairRow,
  Plan,
  PowerMeter,
  registerController,
  rows,
  TeamChoice,
  toast,
  withView,
  word,
} from '../toolbox/index.ts';
import { type Bond, bondsOf } from './bonds.ts';
import { renameTeam } from './rename.ts';
import { TeamPlace } from './team-place.ts';

const { MAIN_TEAM } = TeamType;
/**
 * `lineup[-1]` is undefined, so `chosen` gives no card for this value without a check of its own.
 */
const NOBODY = -1;
/** The page below the field, with the selected card's summary. */
const PAGE: string = 'BIZTapCardInfo';
/**
 * Spots are numbered row by row, so the remainder gives the column: spot 4 is in column 4 % 3 = 1.
 */
const COLUMNS = 3;
/** The card home has the pages of this screen's other tabs. */
const PAGES_OF_TABS = [0, CARD_PAGES.equipment, CARD_PAGES.arms];

/**
 * The main team: drag cards to move them on the field, tap one to select it. Levels that open the places:
 * `TeamPosUnlockLevels` in `content/card-game/tables/parameters.ts`.
 */
export class BIZTeam extends withView({
  name: 'UITeam',
  load: cardView('teams/UITeam'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    ribbon: Button,
    pencil: Node,
    teamName: Label,
    power: PowerMeter,
    place: [TeamPlace],
    heart: [Node],
    bonds: rows({ bond: at('', PairRow) }),
    nobody: at('content/below/nobody', Node),
    RootDetailInfo: Node,
    overlay: Node,
    btnMain: Button,
    mainText: at('content/shelf/btnMain/label', Label),
    btnSide: Button,
    sideText: at('content/shelf/btnSide/label', Label),
    sideDot: Node,
    adjust: Node,
    lineupCount: Label,
    teams: TeamChoice,
  },
}) {
  /** The selected place. A place keeps its card when this moves on the field. */
  private curIndex = NOBODY;
  /**
   * Opened with the first selection and then only refilled. It has to be null after closing, or
   * the next selection would fill a closed page.
   */
  private page: CardPage | null = null;
  private plan = new Plan<readonly number[]>();
  /** The team that was arranged last. */
  private teamId = 0;
  /** Set by the opener: called when the player leaves. */
  onFallBack: (() => void) | null = null;

  /** `tab` 1 and 2 lead on to the selected card's equipment or arms. */
  override async OnActive(place?: number, tab = 0): Promise<void> {
    // The player can leave during this wait, hence the check of `IsActive` below. Tab 0 maps to
    // page 0 and an unknown tab to undefined, so both stay on this screen.
    await super.OnActive(place, tab);
    const page = PAGES_OF_TABS[tab];
    if (!page || !this.IsActive || !this.chosen) return;
    this.openCard(this.chosen, page);
    // The player hasn't chosen this screen, so the way back doesn't lead here
    const { RecordArray } = APP.BIZ;
    // Without the `includes` check, a missing entry would give `splice(-1, 1)`, which removes the
    // last recorded screen instead.
    if (RecordArray.includes(this)) RecordArray.splice(RecordArray.indexOf(this), 1);
  }

  override OnOpen(place?: number, tab = 0): void {
    const { ui } = this;
    this.page = null;
    // Place 0 is valid, so this needs `??`: only a missing place keeps the former selection.
    this.curIndex = place ?? this.curIndex;
    // The order of these nodes gives the numbers that `OnDragEnd` receives, so it must match the
    // spots of `formation`.
    const cells = new DropItemContainer(ui.place.map(({ node }) => node));
    for (const { piece } of ui.place) {
      piece.Join(cells, ui.overlay);
      piece.OnDragEnd = (from, to) => this.OnDragEnd(from, to);
    }
    onClick(ui.ribbon, () => this.rename());
    const { NetworkHelper } = APP.Helper;
    // A missing `AwakeGuideLevel` counts as infinity, which no level reaches, so the hint stays
    // away. It is also skipped when a tab leads straight on to another screen.
    if (
      !tab &&
      APP.DATA.Player.level >= (SystemConfig.Get('AwakeGuideLevel')?.[0] ?? Number.POSITIVE_INFINITY)
    )
      NetworkHelper.Once(NetworkHelper.DataEnum.entry_team, () => toast(word('team_guide'), 4));
    this.showShelf();
  }

  /**
   * Clears the selection, so that opening again without a place starts with no card selected. The
   * opener's callback comes last, after this screen's own leaving has been started.
   */
  override Leave(): void {
    const { onFallBack } = this;
    this.curIndex = NOBODY;
    super.Leave();
    onFallBack?.();
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { Team } = APP.DATA;
    ui.teamName.text = Team.teamName;
    ui.power.Show(this, Team.GetCE());
    this.showPlaces();
    this.showChosen();
    this.showShelf();
  }

  // --- The field

  /** For each spot of the field the place that stands on it. */
  private get formation(): readonly number[] {
    const { Team } = APP.DATA;
    const teamId = Team.GetTeamOnBattle(MAIN_TEAM);
    // A plan holds for one team only. When another team takes the field, a fresh one keeps the
    // former team's arrangement from being laid over the new formation.
    if (teamId !== this.teamId) Object.assign(this, { teamId, plan: new Plan() });
    return this.plan.over(Team.formations);
  }

  private showPlaces(): void {
    const { formation } = this;
    const { Team } = APP.DATA;
    const { lineup, openPlaces } = Team;
    for (const [spot, cell] of this.ui.place.entries()) {
      // `formation` counts places from 1, `lineup` from 0: a 4 means place 3, which is open once
      // `openPlaces` is at least 4.
      const place = formation[spot]! - 1;
      const isOpen = place < openPlaces;
      cell.piece.canDrag = isOpen;
      const isChosen = place === this.curIndex && lineup[place] !== undefined;
      const state = {
        isOpen,
        isChosen,
        hasNews: canImproveAt(place) || isLit(Type.LineupGirl_CanChangeBetter, place),
      };
      // The tap is bound to the place, not the spot, so the cells must be shown again after each
      // move. Otherwise a tap would select the card that stood here before.
      cell.Show(lineup[place], Team.levelOf(place), state, () => this.OnClickPos(place));
    }
  }

  /** `from` and `to` count spots of the field from 1; 0 is outside of all. */
  OnDragEnd(from: number, to: number): void {
    const { Team } = APP.DATA;
    // A copy, so that the swap below doesn't write into the array that the data or the plan holds.
    const formation = [...this.formation];
    // Both sides count from 1 here, so `<=` matches the `<` in `showPlaces`. For `to` 0, the index
    // -1 gives undefined and the comparison is false.
    const isOpen = formation[to - 1]! <= Team.openPlaces;
    const isEmpty = !Team.lineup[formation[from - 1]! - 1];
    // An empty open spot is a valid target, but an empty spot can't itself be dragged elsewhere.
    if (!to || to === from || !isOpen || isEmpty) {
      this.ui.place[from - 1]!.piece.MoveBack();
      return;
    }
    // Swaps the two spots: [1, 2, 3] with `from` 1 and `to` 3 becomes [3, 2, 1]. The line-up
    // itself stays as it is, so `curIndex` still means the same card.
    [formation[from - 1], formation[to - 1]] = [formation[to - 1]!, formation[from - 1]!];
    // The plan has to change before the redraw, since `showPlaces` and `showHearts` read
    // `formation` through it. The reply ends this move and redraws from the data.
    const answered = this.plan.move(formation);
    this.showPlaces();
    this.showHearts();
    Team.ChangeFormation(from, to, MAIN_TEAM, undefined, () => {
      answered();
      this.Refresh();
    });
  }

  // --- The selected card

  private get chosen(): Card | undefined {
    return APP.DATA.Team.lineup[this.curIndex];
  }

  OnClickPos(place: number): void {
    const { Team } = APP.DATA;
    if (Team.lineup[place]) {
      // A second tap on the selected card clears the selection.
      this.curIndex = place === this.curIndex ? NOBODY : place;
      EventManager.TriggerListener(EventType.OnSelectLineUp, place);
      this.OnRefresh();
    } else if (place < Team.openPlaces) this.chooseCard(place);
    else toast(word('unlock_by_level', Team.levelOf(place)));
  }

  /** Selects a card. The card home calls it, so that the player returns to the card that he has last seen there. */
  ChangeSelect(cardId: number): void {
    // A card that has left the team meanwhile leaves the selection untouched.
    const [isThere, place] = APP.DATA.Team.CardContains(cardId);
    if (!isThere) return;
    this.curIndex = place;
    this.Refresh();
  }

  private chooseCard(place: number): void {
    this.Additive('BIZSelectLineUp', place, () => this.Refresh());
  }

  private showChosen(): void {
    const { ui, chosen } = this;
    // `lineup` can have gaps for empty places, which the bonds can't handle.
    const bonds = bondsOf(APP.DATA.Team.lineup.filter((card) => card !== undefined));
    this.showHearts(bonds);
    ui.bonds.list.node.active = !chosen;
    ui.nobody.active = !chosen && !bonds.length;
    if (chosen) {
      // `??=` opens the page only if there is none, so going from one card to another just refills
      // it.
      this.page ??= this.Additive(PAGE, ui.RootDetailInfo, this) as CardPage | null;
      this.page?.FillData(chosen);
      return;
    }
    if (this.page) APP.BIZ.BranchClose(this.page);
    this.page = null;
    ui.bonds.show(bonds, ({ node, bond }, { cards, title, text, isActive, present, skill, activate }) => {
      // A pair that still has attributes to activate isn't shown as active yet, even if both cards
      // are in the team.
      bond.Show(cards, title, text, isActive && !activate, present);
      onClick(node, () => {
        // Activating goes before the skill's details. A bond of race has neither, so tapping it
        // does nothing.
        if (activate) activate(() => bond.Meet(() => this.Refresh()));
        else if (skill) APP.BIZ.Additive('BIZSkillDetail', skill, cards[0]);
      });
    });
  }

  /** Shows a heart between two cards that have an active pair skill and stand in the same or neighbouring columns. */
  private showHearts(bonds: readonly Bond[] = this.bonds): void {
    const { formation } = this;
    const { place, heart } = this.ui;
    this.bonds = bonds;
    const { lineup } = APP.DATA.Team;
    const spotOf = (id: number) => formation.findIndex((each) => lineup[each - 1]?.cfg.ID === id);
    // Only columns count, not rows: spots 1 and 5 are in columns 1 and 2 and get a heart, spots 0
    // and 5 in columns 0 and 2 don't. Active bonds have both cards in the line-up, and the check
    // of `skill` leaves out bonds of race.
    const near = bonds
      .filter(({ isActive, skill }) => isActive && skill)
      .map(({ cards }) => cards.map(spotOf) as [number, number])
      .filter(([a, b]) => Math.abs((a % COLUMNS) - (b % COLUMNS)) < 2);
    // Walks the hearts rather than the pairs: surplus hearts are hidden, and pairs beyond the
    // number of hearts go without one.
    for (const [i, node] of heart.entries()) {
      const [a, b] = near[i] ?? [];
      node.active = a !== undefined;
      if (a === undefined || b === undefined) continue;
      const [one, other] = [place[a]!.node, place[b]!.node];
      node.setPosition((one.x + other.x) / 2, (one.y + other.y) / 2);
    }
  }
  /**
   * The last list shown. A drag changes where cards stand but not which bonds they have, so
   * `OnDragEnd` reuses it.
   */
  private bonds: readonly Bond[] = [];

  // --- Buttons

  protected showShelf(): void {
    const { ui, chosen } = this;
    ui.adjust.active = false;
    const hasCards = APP.DATA.CardBag.GetTotalCount() > 0;
    ui.mainText.text = word(chosen ? 'grow_card' : hasCards ? 'lineup_best' : 'draw_first');
    ui.sideText.text = word(chosen ? 'change' : 'other_teams');
    ui.sideDot.active = chosen !== undefined && isLit(Type.LineupGirl_CanChangeBetter, this.curIndex);
    // These handlers keep the card that was selected when the shelf was drawn, so each change of
    // selection has to redraw it.
    onClick(ui.btnMain, () => (chosen ? this.openCard(chosen) : this.setBestTeam()));
    onClick(ui.btnSide, () => (chosen ? this.chooseCard(this.curIndex) : this.openSettings()));
  }

  private openCard(card: Card, page = 0): void {
    // Passes a copy of the line-up keyed by place, so that replacing a card in the team later
    // doesn't alter the list handed over.
    APP.BIZ.Active('BIZCardHome', { ...APP.DATA.Team.lineup }, card.uniqueId, page);
  }

  private setBestTeam(): void {
    const { CardBag, Team } = APP.DATA;
    if (!CardBag.GetTotalCount()) APP.BIZ.Active('BIZGachaMain');
    else if (!Team.SetBestLineUp(() => this.Refresh())) toast(word('lineup_is_best'), 2);
  }

  private openSettings(): void {
    const { lineupCount, openPlaces } = APP.DATA.Team;
    // Other teams open up once every open place is filled: with 4 open places, 3 cards only bring
    // the message.
    if (lineupCount && lineupCount >= openPlaces) this.Additive('BIZTeamSetting', MAIN_TEAM);
    else toast(word('lock_multiple_team'), 2);
  }

  private rename(): void {
    const { Team } = APP.DATA;
    const teamId = Team.GetTeamOnBattle(MAIN_TEAM);
    renameTeam(MAIN_TEAM, teamId, Team.teamName, () => this.Refresh());
  }
}

/** The same screen before a fight, with the choice of the team. */
export class BIZTeamAdjust extends BIZTeam {
  /**
   * The base class calls this from `OnOpen` and `OnRefresh`. It doesn't call `super`, which would
   * hide `adjust` again and bind the two buttons that are hidden here.
   */
  protected override showShelf(): void {
    const { ui } = this;
    const { Team } = APP.DATA;
    for (const button of [ui.btnMain, ui.btnSide]) button.node.active = false;
    ui.adjust.active = true;
    ui.lineupCount.text = word('lineup_num', `${Team.GetValidCardNum()}/${Team.lineupNum}`);
    ui.teams.ShowTeamChoose(MAIN_TEAM, Team.GetTeamOnBattle(MAIN_TEAM), (teamId) =>
      Team.SetTeamOnBattle(MAIN_TEAM, teamId, () => this.OnTeamChange()),
    );
  }

  OnTeamChange(): void {
    this.Refresh();
  }
}

registerController('BIZTeam', BIZTeam);
registerController('BIZTeamAdjust', BIZTeamAdjust);

/**
 * Adds both screens to the shared `Screens` type. This has no effect at run time, where the
 * registrations above count.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZTeam: BIZTeam;
    BIZTeamAdjust: BIZTeamAdjust;
  }
}
