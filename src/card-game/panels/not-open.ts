import { at, Label, onClick, withView } from '../../ui/index.ts';
import { placeOf } from '../ground/places.ts';
import { cardView } from '../ground/views.ts';
import { CardFigure } from '../toolbox/widgets/index.ts';
import { closedPlaces, notYet } from './closed-places.ts';
import { withPanel } from './panel.ts';

/** Tells what a place will be once it opens. */
class ClosedPanel extends withPanel((panel) => {
  const { title, line, scene, rows } = closedPlaces[panel.Name]!;
  return {
    title: placeOf(panel.Name)?.name ?? title,
    line,
    scene,
    state: { text: '还没开门', hint: '等里面的人睡醒，就可以：', picture: 'icon/zzz' },
    rows: rows.map(([picture, name, text], i) => ({ picture, name, text, rarity: 2 + (i % 3) })),
    next: { text: '那我也再睡会儿', go: () => panel.Leave() },
  };
}) {}

/** The same for a part of a screen. */
class ClosedNote extends withView({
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
    line.text = notYet[this.Name.length % notYet.length]!;
    figure.ShowFigure('owl');
    onClick(figure.node, () => figure.Play('walk'));
  }
}

/** Who answers for a screen that nobody has written yet. */
export const standInFor = (name: string) => (name in closedPlaces ? ClosedPanel : ClosedNote);
