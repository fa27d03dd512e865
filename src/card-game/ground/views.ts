import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Sprite } from '../../engine/look/sprite.ts';

/** The bundle with all that only the card game shows. */
export const CARD_GAME = 'card-game';

class CardViews extends ResLoadBase {
  /** What `withView` takes: `load: cardView('home/UICardGame')`. The views stand in `content/card-game/views`. */
  readonly cardView = (path: string) => this.one(path, CARD_GAME);
}

/** Shows a picture of `content/card-game/pictures` as soon as it is there. */
export const cardPicture = (path: string, sprite: Sprite) =>
  resourceManager.loadSprite$(path, sprite, CARD_GAME);

export const { cardView } = new CardViews();
