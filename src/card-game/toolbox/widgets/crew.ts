import { madeOf } from '../../../ui/view/parts.ts';
import { CardFigure } from './card-figure.ts';

const ROW = 3;

/** A team as it stands, on an island of its own. */
export class Crew extends madeOf({ member: [CardFigure] }) {
  /** By places; 0 for an empty one. */
  Show(cards: readonly number[]): void {
    const { member } = this.ui;
    for (const [i, place] of member.entries()) {
      // The front row is told first and stands before the other.
      const card = cards[(i + ROW) % member.length];
      place.node.active = !!card;
      if (card) place.Show(card);
    }
  }
}
