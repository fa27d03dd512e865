import { settingOf } from '../../../config/legacy/system-config.ts';
import type { Card } from '../../data/cards/card.ts';
import {
  APP,
  askWithRetry,
  Button,
  C2S,
  cardView,
  EventType,
  Label,
  Node,
  onClick,
  registerController,
  rows,
  showGain,
  TapGroup,
  withView,
  word,
} from '../../toolbox/index.ts';
import { cardsByRace, type Entry, isPieces, type PieceEntry } from './card-lists.ts';
import { GirlCardUnit } from './girl-card-unit.ts';

const DIVISION = 56;
/** Cards that a row of the view has. Phones have room for one less. */
const MOST_ACROSS = 5;
/** Width of a card with the gap to the next one. */
const CARD = 181;

const inRows = (entries: readonly Entry[], across: number): Entry[][] =>
  Array.from({ length: Math.ceil(entries.length / across) }, (_, i) =>
    entries.slice(i * across, (i + 1) * across),
  );

/**
 * All cards, by race: first the player's own, then those he lacks, with their pieces. Pieces that make a card:
 * `src/card-game/rules/pieces.ts`. A card that the player gets again turns into its pieces.
 */
export class BIZCardList extends withView({
  name: 'UICardList',
  load: cardView('cards/UICardList'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    selected_bar: TapGroup,
    scroller: rows({ girls: Node, girl: [GirlCardUnit], division: Node }),
    nobody: Node,
    count: Label,
    btnSell: Button,
  },
}) {
  /** The race; 0 for all. */
  private tab = 0;
  private here: Entry[] = [];
  private missing: PieceEntry[] = [];

  override OnOpen(): void {
    const { ui } = this;
    this.tab = 0;
    this.Listen(EventType.OnBagChanged, this.RefreshPanel);
    onClick(ui.btnSell, () => APP.BIZ.Additive('BIZCardPieceSell'));
    ui.scroller.list.node.on('size-changed', this.RefreshPanel, this);
    ui.selected_bar.SetTags(0);
    ui.selected_bar.OnClick = (tab) => {
      if (tab === this.tab) return;
      this.tab = tab;
      this.RefreshPanel();
      ui.scroller.list.scrollTo(0);
    };
  }

  override OnRefresh(): void {
    this.RefreshPanel();
  }

  RefreshPanel(): void {
    const { ui } = this;
    [this.here, this.missing] = cardsByRace(this.tab);
    const { list } = ui.scroller;
    const across = Math.min(MOST_ACROSS, Math.floor(list.node.width / CARD));
    const first = inRows(this.here, across);
    const lines = [...first, ...inRows(this.missing, across)];
    ui.nobody.active = !lines.length;
    ui.count.text = `${word('collection_number')} ${APP.DATA.CardBag.GetTotalCount()}/${settingOf('GirlCarryMaxLimit')}`;
    ui.scroller.show(lines, ({ node, girls, girl, division }, entries, line) => {
      girls.width = across * CARD;
      for (const [i, unit] of girl.entries()) {
        const entry = entries[i];
        unit.node.active = entry !== undefined;
        if (entry)
          unit.Show(entry, { open: (one) => this.open(one), compose: (id) => this.GetFragmentGirl(id) });
      }
      // A line between the player's cards and the others
      division.active = line === first.length - 1 && this.missing.length > 0;
      node.height = girl[0]!.node.height + (division.active ? DIVISION : 0);
    });
  }

  private open(entry: Entry): void {
    if (isPieces(entry)) {
      const list = this.missing.includes(entry) ? this.missing : this.here.filter(isPieces);
      const ids = list.map(({ id }) => id);
      APP.BIZ.Active('BIZGirlDetailInfo', ids.indexOf(entry.id), ids, undefined, undefined, false);
      return;
    }
    const cards = this.here.filter((one): one is Card => !isPieces(one));
    const isOutside = !APP.DATA.Team.CardInsIsLineUp(entry.uniqueId);
    APP.BIZ.Active('BIZCardHome', cards, entry.uniqueId, 0, isOutside || undefined);
  }

  /** Makes a card out of its pieces, and shows it. */
  GetFragmentGirl(id: number): void {
    const show = () => {
      const display = APP.BIZ.Active('BIZGachaCardDisplay', [id]);
      if (display) display.onBack = () => APP.BIZ.FallBack();
    };
    askWithRetry(C2S('cs.SyntheticFragments'), { id, num: 1 }, () => showGain(show));
  }
}

registerController('BIZCardList', BIZCardList);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCardList: BIZCardList;
  }
}
