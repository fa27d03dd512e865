/*
 * Registers the menu that narrows the list of runes to one slot; withFilter stores the choice and
 * calls back, while this class supplies the prefab, the item type and the captions.
 */
import { ItemMajorType, type Node, registerController, resourceManager, textOf } from '../ui/index.ts';
import { type OnFilter, withFilter } from './filter.ts';
import { slotName } from './runes.ts';

const ALL = 10130;

/** Filter of the free runes by the slot that they fit. */
export class BIZRuneScreen extends withFilter({
  name: 'UIRuneScreen',
  load: () => resourceManager.resPregabGem.loadUIRuneScreen(),
  type: ItemMajorType.Rune,
  // Choice 0 stands for all slots and has its own text; other choices are slot numbers from 1.
  nameOf: (slot) => (slot ? slotName(slot) : textOf(ALL)),
}) {
  override OnOpen(button: Node, callback: OnFilter): void {
    this.offer(button, callback);
  }
}

registerController('BIZRuneScreen', BIZRuneScreen);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRuneScreen: BIZRuneScreen;
  }
}
