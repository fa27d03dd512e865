/*
 * Fills a pop-up with a fixed title, one of four lines and an owl that walks when tapped.
 */
import { at, Label, onClick, withView } from '../../ui/index.ts';
import { cardView } from '../ground/views.ts';
import { CardFigure } from '../toolbox/widgets/index.ts';

const LINES = [
  '里面的人说，再睡五分钟就开门。',
  '门牌挂好了，门还在路上。',
  '负责这里的人按掉了闹钟。',
  '油漆没干，椅子没到，老板没醒。',
] as const;

/** Opens in place of a screen that isn't written yet (`ground/missing-screens.ts`). */
export class ClosedNote extends withView({
  name: 'UICardNote',
  load: cardView('panels/UICardNote'),
  layer: 3,
  pop: 'content',
  back: ['mask', 'content/btnClose', 'content/btnBack'],
  ui: { title: Label, line: at('content/line', Label), figure: CardFigure },
}) {
  override OnOpen(): void {
    const { title, line, figure } = this.ui;
    title.text = '还没开门';
    // The remainder keeps the index in range and gives the same name the same line: 7 characters
    // give 7 % 4 = 3, the last one.
    line.text = LINES[this.Name.length % LINES.length]!;
    figure.ShowFigure('owl');
    onClick(figure.node, () => figure.Play('walk'));
  }
}
