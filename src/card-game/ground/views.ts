import { ResLoadBase } from '../../core/resources/res-load-base.ts';

/** The bundle with all that only the card game shows. */
export const CARD_GAME = 'card-game';

class CardViews extends ResLoadBase {
  /** What `withView` takes: `load: cardView('home/UICardGame')`. The views stand in `content/card-game/views`. */
  readonly cardView = (path: string) => this.one(path, CARD_GAME);
}

export const { cardView } = new CardViews();
