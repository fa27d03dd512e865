import type { List } from '../../../engine/controls/list.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { CardFigure } from './card-figure.ts';

const SLEEPERS = ['sloth', 'koala', 'otter', 'hamster', 'panda'] as const;

/** Sleeps below a list that is too short for its place. */
export class Guest extends madeOf({ figure: CardFigure }) {
  /** Each screen has a sleeper of its own. */
  ShowBelow({ list, rowHeight }: { list: List; rowHeight: number }, count: number, screen: string): void {
    const room = list.node.height - Math.ceil(count / list.columns) * rowHeight;
    this.node.active = room > this.node.height;
    this.ui.figure.ShowFigure(SLEEPERS[screen.length % SLEEPERS.length]!);
  }
}
