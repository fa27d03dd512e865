import type { List } from '../../../engine/controls/list.ts';
import { Widget } from '../../../engine/layout/widget.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { CardFigure } from './card-figure.ts';

const SLEEPERS = ['sloth', 'koala', 'otter', 'hamster', 'panda'] as const;

const SMALLEST_SCALE = 0.7;
const GAP = 16;
/** Share of the free room that lies below the sleeper. */
const SHARE_BELOW = 0.4;

interface Rows {
  readonly list: List;
  readonly rowHeight: number;
}

/** The height that a list has left below its head and `count` rows. */
export const roomBelow = ({ list, rowHeight }: Rows, count: number): number =>
  list.node.height - (list.head?.height ?? 0) - Math.ceil(count / list.columns) * rowHeight;

/** A sleeping figure that fills the room below a short list. */
export class Guest extends madeOf({ figure: CardFigure }) {
  /** Keeps the figure above the list's lower edge. */
  private readonly bed = this.node.getComponent(Widget);
  foot = Number(this.bed?.bottom ?? 0);

  /** Shows the sleeper if there is room. The screen's name decides which figure it is. */
  ShowBelow(rows: Rows, count: number, screen: string): void {
    this.ShowIn(roomBelow(rows, count), screen);
  }

  /** Scales the figure down if there is little room, and hides it if there is too little. */
  ShowIn(room: number, screen: string): void {
    const scale = Math.min(1, (room - GAP) / this.node.height);
    this.node.active = scale > SMALLEST_SCALE;
    this.node.setScale(scale, scale);
    if (this.bed) {
      this.bed.bottom = this.foot + Math.max(0, room - scale * this.node.height) * SHARE_BELOW;
      this.bed.updateAlignment();
    }
    this.ui.figure.ShowFigure(SLEEPERS[screen.length % SLEEPERS.length]!);
  }
}
