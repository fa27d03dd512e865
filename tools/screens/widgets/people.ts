/*
 * Registers a tab with two lists of people made from the same names: one with a note on when they
 * were last seen and a gift button, the other with ranks.
 */
import { registerController } from '../../../src/ui/controller/registry.ts';
import { GetLastSeen } from '../../../src/ui/toolbox/texts.ts';
import { at } from '../../../src/ui/view/parts.ts';
import { rows } from '../../../src/ui/view/rows.ts';
import { withView } from '../../../src/ui/view/screen.ts';
import { PersonRow } from '../../../src/ui/widgets/person-row.ts';
import { StateButton } from '../../../src/ui/widgets/state-button.ts';
import { loadWidgets } from './load.ts';

const NAMES = ['城头看日落', 'Leo在修墙', '一个有十二个字的很长的名字', '小满_', '<b>粗</b>'];

class BIZWidgetPeople extends withView({
  name: 'UIWidgetPeople',
  load: loadWidgets,
  layer: 1,
  ui: {
    people: rows({ person: at('', PersonRow), btnGift: StateButton }),
    ranks: rows({ person: at('', PersonRow) }),
  },
}) {
  override OnOpen(): void {
    const now = Date.now() / 1000;
    this.ui.people.show(NAMES, ({ person, btnGift }, name, i) => {
      // The first person gets 0 instead of a time. The others were last seen ever longer ago:
      // 18,000 seconds (5 hours) for index 1, then 45 hours, about 17 days and about 152 days.
      const note = GetLastSeen(i && now - 2000 * 9 ** i);
      person.Show({ name, level: 80 - i, power: Math.round(12_345_678 / 7 ** i), note });
      btnGift.Show('送体力', i % 2 === 0);
    });
    this.ui.ranks.show(NAMES, ({ person }, name, i) => {
      // Ranks 1 to 4 are numbers; the fifth person gets a text instead.
      person.Show({ name, level: 80 - i, power: 12_345_678 - i, rank: i < 4 ? i + 1 : '无' });
    });
  }
}

registerController('BIZWidgetPeople', BIZWidgetPeople);
