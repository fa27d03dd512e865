import { attempt } from '../../core/utils/attempt.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { Hub } from '../../ui/hub/hub.ts';
import { Button, onClick, TapGroup } from '../../ui/index.ts';
import { View } from '../../ui/view/view.ts';
import { isOpen } from '../ground/places.ts';
import { cardView } from '../ground/views.ts';
import type { FunctionType } from '../tables/enums/functions.ts';
import { Purse } from '../toolbox/widgets/index.ts';

/** What a host asks of the page that it shows. */
export interface Page extends BIZBase {
  /** Explains what stands there: the question mark runs it. */
  onClickTips?: (() => void) | null;
}

/** Pages behind tabs, with a purse above them. Each page is opened with its host. */
export class PageHost extends Hub {
  declare readonly ui: Hub['ui'] & { readonly purse: Purse; readonly btnHelp: Button };

  /** Something waits on that page. */
  protected hasNews?(index: number): boolean;
  /** Its tab doesn't show before. */
  protected opensWith?(index: number): FunctionType | undefined;

  protected override argumentsOf(_index: number): unknown[] {
    return [this];
  }

  override OnOpen(index = 0): void {
    onClick(this.ui.btnHelp, () => this.page?.onClickTips?.());
    super.OnOpen(index);
  }

  private get page(): Page | undefined {
    return this.awake().find(({ Name }) => this.tabs.includes(Name)) as Page | undefined;
  }

  /** A page tells what it costs, and what explains it, once it is open. */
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
  /** Its view's path: a `pageHost` of the kit. */
  view: string;
  /** The pages' controllers, in the order of the tabs. Their views stand on layer 1. */
  pages: readonly string[];
}

/**
 * What such a screen begins with:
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
