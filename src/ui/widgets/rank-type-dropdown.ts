/*
 * Builds a dropdown from a template node and a list of labels, and keeps track of the selected
 * option. `Init` has to run first, since it checks the nodes, connects the buttons and makes one
 * copy of the template for each label. A tap on an option goes through the `CurSelectIndex`
 * setter, which moves the mark, closes the list and updates the button's label, and then reaches
 * the caller's callback.
 */
import { clone } from '../../engine/assets/instantiate.ts';
import type { Button } from '../../engine/controls/button.ts';
import type { Layout } from '../../engine/layout/layout.ts';
import { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { UpdateButtonLabel } from '../toolbox/view-chores.ts';
import { at, type Bound, bindParts } from '../view/parts.ts';
import { TextChange } from './text-change.ts';

const OPTION = { text: Label, select: Node, textChange: at('', TextChange) };

/** One option of the dropdown. */
export class RankTypeOption {
  private readonly ui: Bound<typeof OPTION>;

  constructor(
    readonly trans: Node,
    label: string,
    onChoose: () => void,
  ) {
    this.ui = bindParts(trans, OPTION);
    this.ui.text.text = label;
    onClick(trans, onChoose);
    this.SetSelect(false);
  }

  get Label(): string {
    return this.ui.text.text;
  }

  SetSelect(isSelected: boolean): void {
    this.ui.select.active = isSelected;
    this.ui.textChange.ChangeStatus(isSelected ? 1 : 0);
  }
}

/** A dropdown whose options are set by code. */
export class RankTypeDropdown extends Component {
  static override readonly saved = ['btnDropdown', 'dropdownContent', 'dropdownOption', 'btnMask'];

  btnDropdown: Button | null = null;
  dropdownContent: Layout | null = null;
  /** The node from which the options are copied. */
  dropdownOption: Node | null = null;
  /** Covers the screen behind the open list, which a touch on it closes. */
  btnMask: Button | null = null;
  dropdownOptions: RankTypeOption[] = [];
  private curSelectIndex: number | undefined;

  /** Call once for each view. */
  Init(onOption: (index: number) => void, labels: readonly string[] = [], index = 0): void {
    const { btnDropdown, dropdownContent, dropdownOption, btnMask, node } = this;
    if (!btnDropdown || !dropdownContent) {
      console.error('Dropdown button and content cant be null.');
      return;
    }
    if (!dropdownOption) {
      console.error('Dropdown option prefab cant be null.');
      return;
    }
    // Moves the template out of the list and hides it, so that only its copies appear as options.
    dropdownOption.parent = node;
    dropdownOption.active = false;
    this.open(false);
    btnMask?.node.on('touch-start', () => this.open(false));
    onClick(btnDropdown, () => this.open(!dropdownContent.node.active));
    this.dropdownOptions = labels.map((label, i) => {
      const option = clone(dropdownOption);
      option.active = true;
      dropdownContent.node.addChild(option);
      // The selection changes before the callback, so the callback can already read the new
      // `CurSelectIndex`. The callback also runs when the selected option is tapped again.
      return new RankTypeOption(option, label, () => {
        this.CurSelectIndex = i;
        onOption(i);
      });
    });
    dropdownContent.updateLayout();
    // Selects the first option shown without calling `onOption`. Index 0 passes the setter's check
    // too, because the field starts as undefined.
    this.CurSelectIndex = index;
  }

  get CurSelectIndex(): number | undefined {
    return this.curSelectIndex;
  }
  /** Closes the list, unless this option is selected already. */
  set CurSelectIndex(index: number) {
    if (index === this.curSelectIndex) return;
    // Before the first selection, -1 finds no option, so nothing is unmarked.
    this.dropdownOptions[this.curSelectIndex ?? -1]?.SetSelect(false);
    this.curSelectIndex = index;
    this.open(false);
    const option = this.dropdownOptions[index];
    // An index without an option is still stored and closes the list, but the button keeps its
    // label.
    if (!option) return;
    option.SetSelect(true);
    UpdateButtonLabel(this.btnDropdown!.node, option.Label);
  }

  private open(isOpen: boolean): void {
    this.dropdownContent!.node.active = isOpen;
    if (this.btnMask) this.btnMask.node.active = isOpen;
  }
}

registerComponent('RankTypeDropdown', RankTypeDropdown);
