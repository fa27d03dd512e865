/*
 * Opens a pop-up with a text field that starts with the current name, and hands the entered text
 * to the caller's callback. It can also show an item and a price, but it neither checks nor
 * charges them.
 */
import {
  Button,
  EditBox,
  Label,
  Node,
  onClick,
  registerController,
  Sprite,
  withView,
} from '../../../ui/index.ts';
import { cardView } from '../../ground/views.ts';
import { itemPath, put } from '../widgets/pictures.ts';

/** Asks for a new name and passes it to `done`, which has to check it. */
class BIZCommonRename extends withView({
  name: 'UICommonRename',
  load: cardView('toolbox/UICommonRename'),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnClose', 'content/btnCancel'],
  ui: { title: Label, tips: Label, inputName: EditBox, cost: Node, icon: Sprite, num: Label, btnOK: Button },
}) {
  override OnOpen(
    title: string,
    tips: string,
    name: string,
    maxLength: number,
    done: (name: string) => void,
    costItem?: number | null,
    price: string | number = '',
  ): void {
    const { ui } = this;
    ui.title.text = title;
    ui.tips.text = tips;
    ui.inputName.maxLength = maxLength;
    ui.inputName.text = name;
    // Null, undefined and 0 all mean that renaming is free: the cost is hidden, and the icon keeps
    // its old picture unseen.
    ui.cost.active = Boolean(costItem);
    if (costItem) put(ui.icon, itemPath(costItem));
    ui.num.text = String(price);
    onClick(ui.btnOK, () => {
      const { text } = ui.inputName;
      // Closes before `done` runs, so a refused name doesn't bring the player back here unless the
      // caller opens the pop-up again.
      this.Leave();
      done(text);
    });
  }
}
registerController('BIZCommonRename', BIZCommonRename);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCommonRename: BIZCommonRename;
  }
}
