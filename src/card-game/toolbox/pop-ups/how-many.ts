/*
 * Shows a pop-up that asks for a count and, if several goods are offered, for one of them.
 * Subclasses call `ask` from their `OnOpen`; it fills the view and reports both answers through
 * `done` when the player confirms.
 */
import { at, Button, GetItemName, ImageChange, Label, onClick, rows, withPopUp } from '../../../ui/index.ts';
import { cardView } from '../../ground/views.ts';
import { CountChoice } from '../widgets/count-choice.ts';
import { fitRows } from '../widgets/fit-rows.ts';
import { type Goods, GoodsCell } from '../widgets/goods-cell.ts';

export interface Question {
  title: string;
  text: string;
  /** With more than one, the player chooses one of them. */
  goods: readonly Goods[];
  most: number;
  /** The button's text for a count. */
  action(count: number): string;
  /**
   * `chosen` is the index in `goods`, and 0 if there was nothing to choose.
   */
  done(count: number, chosen: number): void;
}

/** Rows that fit without scrolling. */
const ROWS = 2.4;

/** Asks for a count, and for one of several goods if there is a choice. */
export class HowMany extends withPopUp({
  name: 'UIHowMany',
  load: cardView('toolbox/UIHowMany'),
  ui: {
    title: Label,
    text: at('content/text', Label),
    single: GoodsCell,
    options: rows({ back: at('', ImageChange), cell: GoodsCell, name: Label }),
    amount: CountChoice,
    btnOK: Button,
    action: at('content/btnOK/label', Label),
  },
}) {
  private chosen = 0;

  protected ask({ title, text, goods, most, action, done }: Question): void {
    const { ui } = this;
    const isChoice = goods.length > 1;
    ui.title.text = title;
    ui.text.text = text;
    ui.single.node.active = goods.length === 1;
    if (goods.length === 1) ui.single.Show(goods[0]!, '');
    // Passes 0 rows without a choice, since one item appears in `single` instead and an empty list
    // shows neither.
    fitRows(ui.options, isChoice ? goods.length : 0, ROWS);
    // Must come before `showOptions`, which marks the row with this index.
    this.chosen = 0;
    if (isChoice) this.showOptions(goods);
    ui.amount.Show(most, (count) => {
      ui.action.text = action(count);
    });
    onClick(ui.btnOK, () => {
      const { count } = ui.amount;
      this.Leave();
      // Reads `chosen` at the tap, so the latest choice counts, not the one at opening.
      done(count, this.chosen);
    });
  }

  private showOptions(goods: readonly Goods[]): void {
    this.ui.options.show(goods, ({ node, back, cell, name }, each, i) => {
      back.ShowImage(Number(i === this.chosen));
      cell.Show(each);
      name.text = GetItemName(each.value);
      const choose = () => {
        this.chosen = i;
        // Draws all rows again to move the mark: after choosing index 2, that row gets image 1 and
        // the others image 0.
        this.showOptions(goods);
      };
      onClick(node, choose);
      // A tap on the picture chooses just like one on the row around it.
      onClick(cell.node, choose);
    });
  }
}
