import { madeOf, Node, onClick, type ScrollView, Widget } from '../ui/index.ts';

interface Entry {
  node: Node;
  red: Node;
}

/** Seconds that scrolling to the other end takes. */
const SCROLL_SECONDS = 0.3;
/** Height of an entry, and the gap to the next one. */
const ENTRY_HEIGHT = 92;
const ENTRY_GAP = 4;

/** The arrow below a column that doesn't fit its window. Has a red point if a hidden entry has one. */
export class ScrollHint extends madeOf({ arrow: Node, red: Node }) {
  private scroll: ScrollView | null = null;
  private entries: readonly Entry[] = [];

  /** Follows a column. A tap on the arrow scrolls to the other end. */
  watch(scroll: ScrollView): void {
    this.scroll = scroll;
    this.fit();
    scroll.node.parent!.on('size-changed', this.fit, this);
    scroll.node.on('scrolling', this.refresh, this);
    onClick(this.node, () =>
      this.isAtEnd ? scroll.scrollToTop(SCROLL_SECONDS) : scroll.scrollToBottom(SCROLL_SECONDS),
    );
  }

  /** Shortens the column's window to whole entries. */
  private fit(): void {
    const { node } = this.scroll!;
    const window = node.getComponent(Widget)!;
    window.bottom = (node.parent!.height + ENTRY_GAP) % (ENTRY_HEIGHT + ENTRY_GAP);
    window.updateAlignment();
    this.refresh();
  }

  /** Sets the column's entries. Call it again when one of their red points changes. */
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
