/*
 * Registers a tab that shows heads, buttons, a text field and dropdowns in various states. The
 * dropdowns report through a short tip, and one button opens the popup by its registered name, so
 * the popup's file must have been imported too.
 */
import { APP } from '../../../src/core/app.ts';
import { Button } from '../../../src/engine/controls/button.ts';
import { EditBox } from '../../../src/engine/controls/edit-box.ts';
import { registerController } from '../../../src/ui/controller/registry.ts';
import { onClick } from '../../../src/ui/nodes/clicks.ts';
import { withView } from '../../../src/ui/view/screen.ts';
import { Dropdown } from '../../../src/ui/widgets/dropdown.ts';
import { ImageChange } from '../../../src/ui/widgets/image-change.ts';
import { RankTypeDropdown } from '../../../src/ui/widgets/rank-type-dropdown.ts';
import { RoleHead } from '../../../src/ui/widgets/role-head.ts';
import { TextChange } from '../../../src/ui/widgets/text-change.ts';
import { UIRoleHead } from '../../../src/ui/widgets/ui-role-head.ts';
import { loadWidgets } from './load.ts';

class BIZWidgetControls extends withView({
  name: 'UIWidgetControls',
  load: loadWidgets,
  layer: 1,
  ui: {
    UIRoleInfo: UIRoleHead,
    head: [RoleHead],
    btnUp: Button,
    btnPopup: Button,
    words: EditBox,
    tint: ImageChange,
    rankType: RankTypeDropdown,
    qualityScreen: Dropdown,
  },
}) {
  override OnOpen(): void {
    const { head, btnUp, btnPopup, words, tint, rankType, qualityScreen } = this.ui;
    const say = (what: unknown) => APP.Tips.Show_AutoClose(String(what), 1);
    for (const [i, each] of head.entries()) {
      // The index picks a different first argument for each head, while the second repeats after
      // three and the third grows by ten: head 3 gets 905030, 4800000 and 31. The list has five
      // entries, so a sixth head would get undefined.
      each.Show([0, 101010, 101030, 905030, 905040][i], 4800000 + (i % 3), 10 * i + 1, () =>
        each.SetRed(true),
      );
    }
    for (const target of [btnUp, tint]) {
      let state = 0;
      onClick(target, () => {
        state = 1 - state;
        // Each target has its own state, which goes 0, 1, 0. Either component may be absent from
        // the node, and is then skipped.
        target.node.getComponent(ImageChange)?.ShowImage(state);
        target.node.getComponent(TextChange)?.ChangeStatus(state);
      });
    }
    onClick(btnPopup, () => this.Additive('BIZWidgetPopup'));
    words.text = '很长的文字 that does not fit into its field';
    rankType.Init(say, ['战力榜', '关卡榜', '公会榜'], 1);
    qualityScreen.Bind(say);
  }
}

registerController('BIZWidgetControls', BIZWidgetControls);
