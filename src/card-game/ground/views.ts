import { type Loader, ResLoadBase } from '../../core/resources/res-load-base.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Sprite } from '../../engine/look/sprite.ts';

/** The bundle with all that only the card game shows. */
export const CARD_GAME = 'card-game';

class CardViews extends ResLoadBase {
  /**
   * What `withView` takes: `load: cardView('home/UICardGame')`, and behind the screen's own view those that it opens
   * inside. They stand in `content/card-game/views`.
   */
  readonly cardView = (...paths: string[]): Loader<unknown> => {
    const loaders = paths.map((path) => this.one(path, CARD_GAME));
    return () => Promise.all(loaders.map((load) => load()));
  };
}

/** Shows a picture of `content/card-game/pictures` as soon as it is there. */
export const cardPicture = (path: string, sprite: Sprite) =>
  resourceManager.loadSprite$(path, sprite, CARD_GAME);

export const { cardView } = new CardViews();
