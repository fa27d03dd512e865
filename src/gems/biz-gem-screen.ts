import { ItemMajorType, type Node, registerController, resourceManager, textOf } from '../ui/index.ts';
import { type OnFilter, withFilter } from './filter.ts';

/** Text id of "all"; the names of the equipment's parts follow it. */
const ALL = 10130;

/** Filter of the bag's gems by the part of the equipment that they fit. */
class BIZGemScreen extends withFilter({
  name: 'UIGemScreen',
  load: () => resourceManager.resPregabGem.load('UIGemScreen'),
  type: ItemMajorType.Gem,
  nameOf: (part) => textOf(ALL + part),
}) {
  override OnOpen(button: Node, _gems: readonly unknown[], callback: OnFilter): void {
    this.offer(button, callback);
  }
}

registerController('BIZGemScreen', BIZGemScreen);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGemScreen: BIZGemScreen;
  }
}
