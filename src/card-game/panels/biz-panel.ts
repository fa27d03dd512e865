import { Label, withView } from '../../ui/index.ts';
import { placeOf } from '../ground/places.ts';
import { cardView } from '../ground/views.ts';

/** Answers for a screen that nobody has written yet: it says so and leads back. */
export class BIZPanel extends withView({
  name: 'UICardPanel',
  load: cardView('panels/UICardPanel'),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnBack'],
  ui: { title: Label },
}) {
  override OnOpen(): void {
    this.ui.title.text = placeOf(this.Name)?.name ?? '还没开门';
  }
}
