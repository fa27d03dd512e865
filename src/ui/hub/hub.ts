import { APP } from '../../core/app.ts';
import type { BIZBase } from '../controller/biz-base.ts';
import { at } from '../view/parts.ts';
import { Screen } from '../view/screen.ts';
import type { UIViewBase } from '../view/ui-view-base.ts';
import { View, type ViewOptions } from '../view/view.ts';
import { TapGroup } from '../widgets/tap-group.ts';

/**
 * A tab's controller can handle "back" itself by returning false, for example to close a detail view inside the tab.
 */
interface Tab extends BIZBase {
  OnCheckClickBack?(): boolean;
}

interface HubView extends UIViewBase {
  readonly tabs: TapGroup;
}

/**
 * A screen with tabs, each of which opens a controller, one at a time. A full-screen hub hides the main bar and shows
 * its own; a pop-up keeps the main bar.
 */
export class Hub extends Screen<HubView> {
  private index = -1;
  private tab: Tab | null = null;

  constructor(
    view: View,
    protected tabs: readonly string[],
  ) {
    super(view);
  }

  /** The arguments for a tab's controller. */
  protected argumentsOf?(index: number): unknown[];

  override OnOpen(index = 0): void {
    this.tab = null;
    this.ui.tabs.OnClick = (tapped) => this.choose(tapped);
    this.ui.tabs.SetTags(index);
  }

  /** Changes to another tab while the hub is open: `hub.showTab(0)`. */
  showTab(index: number): void {
    this.ui.tabs.SetTags(index);
  }

  override OnPassive(): void {
    super.OnPassive();
    this.tab = null;
  }

  override Leave(): void {
    if (this.tab?.OnCheckClickBack?.() !== false) super.Leave();
  }

  private choose(index: number): void {
    if (index === this.index && this.tab?.IsActive) return;
    this.index = index;
    // Other branches stay open, such as a reward that arrived while the hub was loading.
    if (this.tab) {
      this.RemoveBranch(this.tab);
      APP.BIZ.BranchClose(this.tab);
    }
    const name = this.tabs[index];
    this.tab = name ? this.openPart(() => this.Additive(name, ...(this.argumentsOf?.(index) ?? []))) : null;
  }
}

export interface HubOptions extends Pick<ViewOptions, 'name' | 'load' | 'pop'> {
  /** The controllers of the tabs, in order. Their views open on layer 1, or on 2 if a pop-up leads here. */
  tabs: readonly string[];
  /** Path of the tab bar's node. */
  bar?: string;
  back?: string | readonly string[];
}

/**
 * Base class of a screen with tabs. Its view is made with `hub`, the views of its tabs with `hubPage`:
 *
 *     registerController('BIZWall', class extends withTabs({
 *       name: 'UIWall',
 *       load: () => resourceManager.resBases.loadWall(),
 *       tabs: ['BIZWallUp', 'BIZWallSkin', 'BIZWallSkillEquip'],
 *     }) {});
 *
 * The argument is the index of the tab to show: `APP.BIZ.Additive('BIZWall', 1)`. In a pop-up (`pop`), the tabs'
 * views open inside it: `argumentsOf` passes the node to them, and their `layer` returns it.
 */
export function withTabs({
  tabs,
  bar = 'BottomBack/bg/tapRoot',
  back = 'BottomBack/bg/CommonBack',
  ...options
}: HubOptions): new () => Hub {
  const ui = { tabs: at(bar, TapGroup) };
  const isFull = !options.pop;
  const view: View = new View({ ...options, layer: 2, isFull, back: [back].flat(), ui });
  return class extends Hub {
    constructor() {
      super(view, tabs);
    }
  };
}
