import type { WheelTurn } from '../input/wheel.ts';
import { registerComponent } from '../node/registry.ts';
import { List } from './list.ts';

/** Share of a page that a drag, including its momentum, must cover to turn the page. */
const TURN = 0.2;
const TURN_SECONDS = 0.3;

/**
 * A list whose rows are pages as large as the view: it always stops at a whole page. Emits "page-changed" on its
 * node, with the page's index, when it stops at another page than before.
 */
export class PageView extends List {
  override horizontal = true;
  override vertical = false;
  private page = 0;
  private lastEmitted = 0;

  /** The page that is shown, or that it is scrolling to. */
  get currentPage(): number {
    return this.page;
  }

  skipPage(page: number, seconds = 0): void {
    this.page = Math.max(0, Math.min(page, this.numItems - 1));
    this.scrollTo(this.page, seconds);
  }

  protected override released(): void {
    const { axis, page } = this;
    if (!axis || !this.numItems) return;
    const way = axis.landing - this.lines.start(page);
    const turns = Math.abs(way) > axis.windowSize * TURN ? Math.sign(way) : 0;
    this.skipPage(page + turns, TURN_SECONDS);
  }

  protected override wheeled({ dx, isStart }: WheelTurn): void {
    if (isStart) this.skipPage(this.page + Math.sign(dx), TURN_SECONDS);
  }

  protected override ended(): void {
    super.ended();
    const { axis } = this;
    if (!axis || !this.numItems) return;
    this.page = this.lines.firstEndingAfter(axis.offset + axis.windowSize / 2);
    if (this.page === this.lastEmitted) return;
    this.lastEmitted = this.page;
    this.node.emit('page-changed', this.page);
  }

  // Not called in this client

  prePage(seconds = TURN_SECONDS): void {
    this.skipPage(this.page - 1, seconds);
  }

  nextPage(seconds = TURN_SECONDS): void {
    this.skipPage(this.page + 1, seconds);
  }
}

registerComponent('PageView', PageView);
