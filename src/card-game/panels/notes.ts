import { Label, Node, RichText, rows, Sprite, withPopUp } from '../../ui/index.ts';
import { cardView } from '../ground/views.ts';
import { fitRows, type Pictured, putPictured } from '../toolbox/widgets/index.ts';

export interface Note extends Pictured {
  name: string;
  /** Rich text. */
  text: string;
  /** Shows a tick: the note already applies. */
  isDone?: boolean;
}

/** Rows that fit without scrolling. */
const MOST_ROWS = 6.4;

/** A pop-up with a list of notes to read. Subclasses call `showNotes` in their `OnOpen`. */
export class Notes extends withPopUp({
  name: 'UICardNotes',
  load: cardView('cards/UICardNotes'),
  layer: 3,
  ui: { title: Label, notes: rows({ icon: Sprite, name: Label, text: RichText, done: Node }) },
}) {
  protected showNotes(title: string, notes: readonly Note[]): void {
    const { ui } = this;
    ui.title.text = title;
    fitRows(ui.notes, notes.length, MOST_ROWS);
    ui.notes.show(notes, (row, note) => {
      const { name, text, isDone = false } = note;
      putPictured(row.icon, note);
      row.name.text = name;
      row.text.text = text;
      row.done.active = isDone;
    });
  }
}
