import type { List } from '../../../engine/controls/list.ts';
import { Widget } from '../../../engine/layout/widget.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { CardFigure } from './card-figure.ts';

const SLEEPERS = ['sloth', 'koala', 'otter', 'hamster', 'panda'] as const;

const SMALLEST = 0.7;
const GAP = 16;
/** Of the free room, how much lies below it: in a large one it would lie at the very bottom. */
const RISE = 0.4;

interface Rows {
  readonly list: List;
  readonly rowHeight: number;
}

/** What so many rows leave of their list's height. */
export const roomBelow = ({ list, rowHeight }: Rows, count: number): number =>
  list.node.height - Math.ceil(count / list.columns) * rowHeight;

/** Sleeps below a list that is too short for its place. */
export class Guest extends madeOf({ figure: CardFigure }) {
  /** What holds it above the list's lower edge, which code may move. */
  private readonly bed = this.node.getComponent(Widget);
  foot = Number(this.bed?.bottom ?? 0);

  /** Each screen has a sleeper of its own. */
  ShowBelow(rows: Rows, count: number, screen: string): void {
    this.ShowIn(roomBelow(rows, count), screen);
  }

  /** Makes itself small where there is hardly room. */
  ShowIn(room: number, screen: string): void {
    const scale = Math.min(1, (room - GAP) / this.node.height);
    this.node.active = scale > SMALLEST;
    this.node.setScale(scale, scale);
    if (this.bed) {
      this.bed.bottom = this.foot + Math.max(0, room - scale * this.node.height) * RISE;
      this.bed.updateAlignment();
    }
    this.ui.figure.ShowFigure(SLEEPERS[screen.length % SLEEPERS.length]!);
  }
}
