/*
 * Shows gained items from a queue: `show` fills it, and `next` takes out one item at a time. A
 * call may come before or after the view opens: `OnOpen` starts the queue in the first case, and
 * `show` itself in the second.
 */
import {
  cardView,
  GetItemName,
  itemPath,
  Label,
  Node,
  onClick,
  put,
  registerController,
  Sprite,
  withView,
} from '../../toolbox/index.ts';

/** Shows gained items: one until the player taps it, or several one after the other, for a second each. */
class BIZAbysmTips extends withView({
  name: 'UITips_Abysm',
  load: cardView('camp/UITips_Abysm'),
  layer: 4,
  ui: { note: Node, icon: Sprite, text: Label },
}) {
  private waiting: (readonly [id: number, count: number])[] = [];
  private done: (() => void) | undefined;
  /** Whether the item stays until a tap. */
  private isWaiting = false;

  override OnOpen(): void {
    onClick(this.ui.note, () => this.isWaiting && this.Leave());
    this.next();
  }

  ShowWithItems(ids: readonly number[], counts: readonly number[], done?: () => void): void {
    this.show(ids, counts, false);
    // Must follow `show`, which clears the callback of the previous call.
    this.done = done;
  }

  private show(ids: readonly number[], counts: readonly number[], isWaiting: boolean): void {
    // An item without a count of its own counts as 1.
    this.waiting = ids.map((id, i) => [id, counts[i] ?? 1]);
    this.isWaiting = isWaiting;
    this.done = undefined;
    if (this.ui?.isOpen) this.next();
  }

  private next(): void {
    const { ui } = this;
    const item = this.waiting.shift();
    // An empty queue hides the note and starts no timer.
    ui.note.active = !!item;
    if (!item) return;
    const [id, count] = item;
    put(ui.icon, itemPath(id));
    ui.text.text = `${GetItemName(id)} +${count}`;
    // Drops the timer of an item that a new call has replaced; it would otherwise cut the new one
    // short.
    ui.text.unscheduleAllCallbacks();
    if (this.isWaiting) return;
    ui.text.scheduleOnce(() => {
      if (this.waiting.length) {
        this.next();
        return;
      }
      this.Leave();
      this.done?.();
    }, 1);
  }

  // Not called in this client

  ShowWithItem(id: number, count: number): void {
    this.show([id], [count], true);
  }
}

registerController('BIZAbysmTips', BIZAbysmTips);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmTips: BIZAbysmTips;
  }
}
