import { madeOf, Node, onClick, type ScrollView, Widget } from '../ui/index.ts';

interface Entry {
  node: Node;
  red: Node;
}

/** Seconds on the way to the other end. */
const WAY = 0.3;
/** Of an entry, and to the next one. */
const HEIGHT = 92;
const GAP = 4;

/** Under a column that is longer than its window: that there is more, and whether something new is in it. */
export class MoreSign extends madeOf({ arrow: Node, red: Node }) {
  private scroll: ScrollView | null = null;
  private entries: readonly Entry[] = [];

  /** A tap leads to the other end. */
  watch(scroll: ScrollView): void {
    this.scroll = scroll;
    this.fit();
    scroll.node.parent!.on('size-changed', this.fit, this);
    scroll.node.on('scrolling', this.refresh, this);
    onClick(this.node, () => (this.isAtEnd ? scroll.scrollToTop(WAY) : scroll.scrollToBottom(WAY)));
  }

  /** Shortens the column to whole entries. */
  private fit(): void {
    const { node } = this.scroll!;
    const window = node.getComponent(Widget)!;
    window.bottom = (node.parent!.height + GAP) % (HEIGHT + GAP);
    window.updateAlignment();
    this.refresh();
  }

  /** What the column holds; again whenever a red point of theirs comes or goes. */
  show(entries: readonly Entry[]): void {
    this.entries = entries;
    this.refresh();
  }

  private get hidden(): number {
    const { content, node } = this.scroll!;
    return content!.height - node.height;
  }

  private get isAtEnd(): boolean {
    return this.scroll!.offsetY >= this.hidden - 1;
  }

  private refresh(): void {
    if (!this.scroll) return;
    this.node.active = this.hidden > 1;
    this.ui.arrow.scaleY = this.isAtEnd ? -1 : 1;
    this.ui.red.active = this.entries.some(({ node, red }) => red.active && !this.isInWindow(node));
  }

  private isInWindow({ y }: Node): boolean {
    const below = -y - this.scroll!.offsetY;
    return below > 0 && below < this.scroll!.node.height;
  }
}
