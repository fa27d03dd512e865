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

/** Shows gained items one after the other, for a second each. */
class BIZAbysmTips extends withView({
  name: 'UITips_Abysm',
  load: cardView('camp/UITips_Abysm'),
  layer: 4,
  ui: { note: Node, icon: Sprite, text: Label },
}) {
  private waiting: (readonly [id: number, count: number])[] = [];
  private done: (() => void) | undefined;

  override OnOpen(): void {
    onClick(this.ui.note, () => this.Leave());
    this.next();
  }

  ShowWithItems(ids: readonly number[], counts: readonly number[], done?: () => void): void {
    this.waiting = ids.map((id, i) => [id, counts[i] ?? 1]);
    this.done = done;
    if (this.ui?.isOpen) this.next();
  }

  private next(): void {
    const { ui } = this;
    const item = this.waiting.shift();
    ui.note.active = !!item;
    if (!item) return;
    const [id, count] = item;
    put(ui.icon, itemPath(id));
    ui.text.text = `${GetItemName(id)} +${count}`;
    ui.text.unscheduleAllCallbacks();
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
    this.ShowWithItems([id], [count]);
  }
}

registerController('BIZAbysmTips', BIZAbysmTips);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmTips: BIZAbysmTips;
  }
}
