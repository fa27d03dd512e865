import { attempt } from '../../core/utils/attempt.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { Hub } from '../../ui/hub/hub.ts';
import { Button, onClick, TapGroup } from '../../ui/index.ts';
import { View } from '../../ui/view/view.ts';
import { isOpen } from '../ground/places.ts';
import { cardView } from '../ground/views.ts';
import type { FunctionType } from '../tables/enums/functions.ts';
import { Purse } from '../toolbox/widgets/index.ts';

/** What a host uses of its pages. */
export interface Page extends BIZBase {
  /** Called by the question mark, to explain the page. Without it, the question mark is hidden. */
  onClickTips?: (() => void) | null;
}

/** A screen with tabs, each of which opens a page below a purse. A page gets its host as argument. */
export class PageHost extends Hub {
  declare readonly ui: Hub['ui'] & { readonly purse: Purse; readonly btnHelp: Button };

  /** The tab that opens again on the way back from another screen. */
  private last = 0;

  /** Whether a tab has a red point. */
  protected hasNews?(index: number): boolean;
  /** The function that unlocks a tab. Before, the tab is hidden. */
  protected opensWith?(index: number): FunctionType | undefined;

  protected override argumentsOf(index: number): unknown[] {
    this.last = index;
    return [this];
  }

  override OnOpen(index = this.last): void {
    onClick(this.ui.btnHelp, () => this.page?.onClickTips?.());
    super.OnOpen(index);
  }

  override Leave(): void {
    super.Leave();
    if (!this.IsActive) this.last = 0;
  }

  private get page(): Page | undefined {
    return this.activeBranches().find(({ Name }) => this.tabs.includes(Name)) as Page | undefined;
  }

  /** Each page calls this once it is open, with the items that the purse shows. */
  RefreshAssest(items: readonly number[]): void {
    this.ui.purse.Show([...new Set(items)]);
    this.ui.btnHelp.node.active = Boolean(this.page?.onClickTips);
    for (const [i, { node }] of this.ui.tabs.items.entries()) {
      node.active = isOpen({ opensWith: this.opensWith?.(i) }) || this.tabs[i] === this.page?.Name;
      node.find('dot')!.active = attempt(`tab ${this.tabs[i]}`, () => this.hasNews?.(i)) ?? false;
    }
  }
}

interface HostOptions {
  name: string;
  /** Path of its view, which is made with `pageHost` of the views' kit. */
  view: string;
  /** Names of the pages' controllers, in the order of the tabs. Their views use layer 1. */
  pages: readonly string[];
}

/**
 * Makes the base class of a screen with pages:
 *
 *     registerController('BIZGachaMain', class extends withPages({
 *       name: 'UIGachaMain',
 *       view: 'draws/UIGachaMain',
 *       pages: ['BIZDrawCard_3', 'BIZDrawCardAct_1', 'BIZDrawCard_2', 'BIZDrawCardAct'],
 *     }) {});
 */
export function withPages({ name, view: path, pages }: HostOptions): new () => PageHost {
  const view: View = new View({
    name,
    load: cardView(path),
    layer: 2,
    isFull: true,
    back: ['shelf/btnBack'],
    ui: { tabs: TapGroup, purse: Purse, btnHelp: Button },
  });
  return class extends PageHost {
    constructor() {
      super(view, pages);
    }
  };
}
