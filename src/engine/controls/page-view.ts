import { registerComponent } from '../node/registry.ts';
import { List } from './list.ts';

/** Share of a page that a finger, or the swing that it gave, must go to turn it. */
const TURN = 0.2;
const TURN_SECONDS = 0.3;

/**
 * A list whose rows are pages, each as large as its window: it comes to rest on one of them. Emits
 * "page-changed" on its node, with the page's index, when it rests on another than before.
 */
export class PageView extends List {
  override horizontal = true;
  override vertical = false;
  private page = 0;
  private told = 0;

  /** The one that it shows or is on its way to. */
  get currentPage(): number {
    return this.page;
  }

  skipPage(page: number, seconds = 0): void {
    this.page = Math.max(0, Math.min(page, this.numItems - 1));
    this.scrollTo(this.page, seconds);
  }

  prePage(seconds = TURN_SECONDS): void {
    this.skipPage(this.page - 1, seconds);
  }

  nextPage(seconds = TURN_SECONDS): void {
    this.skipPage(this.page + 1, seconds);
  }

  protected override released(): void {
    const { axis, page } = this;
    if (!axis || !this.numItems) return;
    const way = axis.landing - this.lines.start(page);
    const turns = Math.abs(way) > axis.room * TURN ? Math.sign(way) : 0;
    this.skipPage(page + turns, TURN_SECONDS);
  }

  protected override ended(): void {
    super.ended();
    const { axis } = this;
    if (!axis || !this.numItems) return;
    this.page = this.lines.after(axis.offset + axis.room / 2);
    if (this.page === this.told) return;
    this.told = this.page;
    this.node.emit('page-changed', this.page);
  }
}

registerComponent('PageView', PageView);
