/*
 * Registers a popup whose text and list grow and shrink by one with two buttons, to show how its
 * content copes with different lengths. The list itself holds the current count, and each click
 * draws everything anew from it.
 */
import { Button } from '../../../src/engine/controls/button.ts';
import { Label } from '../../../src/engine/text/label.ts';
import { registerController } from '../../../src/ui/controller/registry.ts';
import { onClick } from '../../../src/ui/nodes/clicks.ts';
import { at } from '../../../src/ui/view/parts.ts';
import { rows } from '../../../src/ui/view/rows.ts';
import { withView } from '../../../src/ui/view/screen.ts';
import { BoostRow } from '../../../src/ui/widgets/boost-row.ts';
import { loadWidgets } from './load.ts';

const MOST = 6;

class BIZWidgetPopup extends withView({
  name: 'UIWidgetPopup',
  load: loadWidgets,
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnClose'],
  ui: { words: Label, lines: rows({ line: at('', BoostRow) }), btnLess: Button, btnMore: Button },
}) {
  override OnOpen(): void {
    this.show(2);
    onClick(this.ui.btnLess, () => this.show(this.ui.lines.list.numItems - 1));
    onClick(this.ui.btnMore, () => this.show(this.ui.lines.list.numItems + 1));
  }

  private show(count: number): void {
    const { words, lines } = this.ui;
    words.text = '一段会变长的说明。'.repeat(count);
    // The height follows the rows up to `MOST`: 2 lines make it two rows high, 8 lines still six.
    lines.list.node.height = Math.min(count, MOST) * lines.rowHeight;
    // The zeros only set the number of rows; the texts come from the index.
    lines.show(Array(Math.max(0, count)).fill(0), ({ line }, _, i) => line.Show(`${i}级`, `${i + 1}级`));
  }
}

registerController('BIZWidgetPopup', BIZWidgetPopup);
