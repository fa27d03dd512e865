import { ItemMajorType, type Node, registerController, resourceManager, textOf } from '../ui/index.ts';
import { type OnFilter, withFilter } from './filter.ts';

/** 全部, and the parts of the equipment in their order. */
const ALL = 10130;

/** For which part of the equipment the bag lists gems. */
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
