/*
 * Opens and closes a list of option nodes that already exist in the view, and copies the label of
 * the chosen one to the button. `onLoad` collects the nodes and `Bind` connects their taps, so
 * `Bind` has to come after loading: before it, there are no options to connect. A tap on an option
 * goes through `choose`, which updates the dropdown before it tells the callback.
 */
import { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { at, type Bound, bindParts } from '../view/parts.ts';
import { TextChange } from './text-change.ts';

const OPTION = { root: at('', Node), Label, select: Node, look: at('', TextChange) };

/** A dropdown whose options are nodes of the view. */
export class Dropdown extends Component {
  static override readonly saved = ['dropdownContent'];

  /** The list of options. Without it, the dropdown never opens. */
  dropdownContent: Node | null = null;
  contentShow: Label | null = null;
  onClickOption: ((index: number) => void) | null = null;
  private curSelect = 0;
  private options: Bound<typeof OPTION>[] = [];

  override onLoad(): void {
    this.contentShow = this.node.getChild('content')?.getComponent(Label) ?? null;
    const options = this.dropdownContent?.getChild('options')?.children ?? [];
    this.options = options.map((option) => bindParts(option, OPTION));
    this.SetContentShow(false);
  }

  get CurSelect(): number {
    return this.curSelect;
  }

  /** `onToggle` is called when the player opens or closes the list. */
  Bind(onOption: (index: number) => void, onToggle?: (() => void) | null): void {
    const { dropdownContent, node, options } = this;
    if (!dropdownContent) return;
    this.onClickOption = onOption;
    onClick(node, () => {
      this.SetContentShow(!dropdownContent.active);
      // Runs for taps on the button alone. Choosing an option closes the list too, but through
      // `choose`, which reports to `onOption` instead.
      onToggle?.();
    });
    options.forEach(({ root }, index) => {
      onClick(root, () => this.choose(index));
    });
    this.showChoice(0);
  }

  SetContentShow(isShown: boolean): void {
    if (this.dropdownContent) this.dropdownContent.active = isShown;
    // The marks are set on opening and on closing, from `curSelect`, so they are right whenever
    // the list appears.
    this.options.forEach(({ select, look }, index) => {
      select.active = index === this.curSelect;
      look.ChangeStatus(index === this.curSelect ? 1 : 0);
    });
  }

  private choose(index: number): void {
    // Has to come first, as `SetContentShow` marks the options by this index. The callback comes
    // last and finds the list closed and `CurSelect` up to date.
    this.curSelect = index;
    this.SetContentShow(false);
    this.showChoice(index);
    this.onClickOption?.(index);
  }

  private showChoice(index: number): void {
    // The text becomes empty if the view has no option at this index.
    if (this.contentShow) this.contentShow.text = this.options[index]?.Label.text ?? '';
  }
}

registerComponent('Dropdown', Dropdown);
