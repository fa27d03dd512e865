import {
  type Action,
  at,
  cardView,
  copies,
  EventType,
  fitRows,
  Label,
  PriceButton,
  RichText,
  rows,
  withPopUp,
} from '../../toolbox/index.ts';
import { type Line, Lines } from './lines.ts';
import { type Piece, PieceCell } from './piece.ts';

export interface WearPopUpRecord {
  title: string;
  piece: Piece;
  /** Rich text. */
  name: string;
  note: string;
  lines: readonly Line[];
  actions?: readonly Action[];
}

/**
 * A pop-up about one thing that cards wear. Its height fits the text. Subclasses only describe it:
 *
 *     protected override makeRecord() {
 *       return {
 *         title: '核心',
 *         piece: { item: core.id },
 *         name: core.cfg.name,
 *         note: '',
 *         lines: [{ text: '…' }, ...attributeLines(valuesOf(row))],
 *         actions: [this.leaveTo('收好', () => {}, 'gold')],
 *       };
 *     }
 */
export abstract class WearPopUp extends withPopUp({
  name: 'UIWearSheet',
  load: cardView('wear/UIWearSheet'),
  layer: 3,
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    title: Label,
    piece: PieceCell,
    name: at('content/head/name', RichText),
    note: at('content/head/note', Label),
    facts: Lines,
    actions: copies({ action: at('', PriceButton) }),
  },
}) {
  protected abstract makeRecord(): WearPopUpRecord | null;

  override OnRefresh(): void {
    const record = this.makeRecord();
    if (!record) return;
    const { ui } = this;
    const { title, piece, name, note, lines, actions = [] } = record;
    ui.title.text = title;
    ui.piece.Show(piece);
    ui.name.text = name;
    ui.note.text = note;
    ui.facts.Show(lines);
    ui.actions.node.active = actions.length > 0;
    ui.actions.show(actions, ({ action }, each) => action.Show(each));
  }

  /** A button that closes the pop-up before it calls `go`. */
  protected leaveTo(text: string, go: () => void, tone?: Action['tone']): Action {
    return {
      text,
      tone,
      go: () => {
        this.Leave();
        go();
      },
    };
  }
}

export interface Choice {
  piece: Piece;
  /** Rich text. */
  name: string;
  text: string;
  action: Action;
}

/** Rows that fit without scrolling. */
const ROWS = 5.4;

/** A pop-up with a list of things, of which the player chooses one. */
export abstract class ChoiceList extends withPopUp({
  name: 'UIWearList',
  load: cardView('wear/UIWearList'),
  layer: 3,
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    title: Label,
    rows: rows({
      piece: PieceCell,
      name: at('name', RichText),
      text: at('text', Label),
      action: PriceButton,
    }),
    nothing: Label,
  },
}) {
  protected abstract makeRecord(): { title: string; nothing: string; choices: readonly Choice[] };

  override OnRefresh(): void {
    const { ui } = this;
    const { title, nothing, choices } = this.makeRecord();
    ui.title.text = title;
    ui.nothing.text = nothing;
    ui.nothing.node.active = !choices.length;
    fitRows(ui.rows, choices.length, ROWS);
    ui.rows.show(choices, (row, { piece, name, text, action }) => {
      row.piece.Show(piece);
      row.name.text = name;
      row.text.text = text;
      row.action.Show(action);
    });
  }
}
