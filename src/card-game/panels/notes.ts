import { Label, Node, RichText, rows, Sprite, withPopUp } from '../../ui/index.ts';
import { cardView } from '../ground/views.ts';
import { fitRows, put } from '../toolbox/widgets/index.ts';

export interface Note {
  /** In the bundle of the card game. */
  picture: string;
  name: string;
  /** Rich text. */
  text: string;
  /** It is so already. */
  isDone?: boolean;
}

/** Others are scrolled to. */
const MOST = 6.4;

/** Several things to read over whatever is open. A screen with this look tells them in its `OnOpen`. */
export class Notes extends withPopUp({
  name: 'UICardNotes',
  load: cardView('cards/UICardNotes'),
  layer: 3,
  ui: { title: Label, notes: rows({ icon: Sprite, name: Label, text: RichText, done: Node }) },
}) {
  protected tell(title: string, notes: readonly Note[]): void {
    const { ui } = this;
    ui.title.text = title;
    fitRows(ui.notes, notes.length, MOST);
    ui.notes.show(notes, (row, { picture, name, text, isDone = false }) => {
      put(row.icon, picture);
      row.name.text = name;
      row.text.text = text;
      row.done.active = isDone;
    });
  }
}
