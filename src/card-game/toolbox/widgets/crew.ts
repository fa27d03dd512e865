import { madeOf } from '../../../ui/view/parts.ts';
import { CardFigure } from './card-figure.ts';

const FRONT_ROW = 3;

/** A team's figures on an island, by their places. */
export class Crew extends madeOf({ member: [CardFigure] }) {
  /** Cards by places; 0 leaves a place empty. After a defeat, they go back to sleep. */
  Show(cards: readonly number[], isAsleep = false): void {
    const { member } = this.ui;
    for (const [i, place] of member.entries()) {
      // Cards begin with the front row, nodes with the back row, which is drawn first.
      const card = cards[(i + FRONT_ROW) % member.length];
      place.node.active = !!card;
      if (card) place.Show(card);
      place.Sleep(isAsleep);
    }
  }
}
